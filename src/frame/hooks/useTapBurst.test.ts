import { afterEach, expect, test, vi } from 'vitest';
import { createTapBurst } from './useTapBurst';

afterEach(() => void vi.useRealTimers());

test('only the end of a burst of taps counts, and the next one starts anew', () => {
  vi.useFakeTimers();
  const bursts: number[] = [];
  const { tap } = createTapBurst((taps) => bursts.push(taps));
  for (let taps = 0; taps < 5; taps += 1) {
    tap();
    vi.advanceTimersByTime(400);
  }
  expect(bursts).toEqual([]);
  vi.advanceTimersByTime(100);
  tap();
  vi.advanceTimersByTime(500);
  expect(bursts).toEqual([5, 1]);
});
