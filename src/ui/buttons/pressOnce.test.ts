/*
 * Checks which presses of a quick series act, by running `pressOnce` on a fake clock. Each case
 * lists presses and the times of those that should get through.
 */
import type { GestureResponderEvent } from 'react-native';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { pressOnce } from './usePressOnce';

beforeAll(() => {
  vi.useFakeTimers();
});
afterAll(() => {
  vi.useRealTimers();
});

/**
 * Buttons are told apart by identity alone, so each `{}` in a case is a new button.
 */
const next = {};
const plus = {};

/** Presses by their time, place and button; what acted. */
function acting(...presses: [at: number, x: number | undefined, button: object][]): number[] {
  const acted: number[] = [];
  const begin = performance.now();
  for (const [at, pageX, button] of presses) {
    // Times count from the start of the case: after a press at 60, one at 120 moves the clock by
    // 60.
    vi.advanceTimersByTime(begin + at - performance.now());
    // Without `pageX` there is no `pageY` either, which makes it a press without a spot, as from a
    // keyboard.
    const event = { nativeEvent: { pageX, pageY: pageX && 700 } } as GestureResponderEvent;
    pressOnce(event, button, button === plus, () => acted.push(at));
  }
  return acted;
}

test.each<[string, Parameters<typeof acting>, number[]]>([
  [
    'a double press counts once, however many follow',
    [
      [0, 99, next],
      [250, 99, next],
      [500, 99, next],
    ],
    [0],
  ],
  [
    'also with the keyboard',
    [
      [0, undefined, next],
      [250, undefined, next],
    ],
    [0],
  ],
  [
    'a later press counts',
    [
      [0, 99, next],
      [510, 99, next],
    ],
    [0, 510],
  ],
  [
    'what has come under the finger isn’t pressed',
    [
      [0, 99, next],
      [250, 105, {}],
      [500, 99, {}],
    ],
    [0],
  ],
  [
    'buttons side by side can be pressed quickly',
    [
      [0, 99, next],
      [60, 130, {}],
      [120, 99, next],
    ],
    [0, 60, 120],
  ],
  [
    'a plus can be pressed quickly',
    [
      [0, 99, plus],
      [60, 99, plus],
      [120, 99, plus],
    ],
    [0, 60, 120],
  ],
])('%s', (_, presses, expected) => {
  // `pressOnce` remembers the last press between cases. This outlasts its 500 ms, or the first
  // press on `next` could be swallowed.
  vi.advanceTimersByTime(1000);
  expect(acting(...presses)).toEqual(expected);
});
