/*
 * Checks how effects run in a real store: which answers are dispatched, which errors are reported,
 * and what happens once a question has been left. Each test builds a store with its own effects,
 * so they don't meet. The order of dispatching, leaving and waiting is what the later tests are
 * about.
 */
import { createAction } from '@reduxjs/toolkit';
import { delay } from 'es-toolkit';
import { expect, test, vi } from 'vitest';
import * as facade from '@/core/facade';
import { setLoading } from '@/core/rootActions';
import { eventually } from '../../scripts/eventually';
import { answerTo, leave, on, onLookUp, onRequest, tellAskerAnd } from './effects';
import { createAppStore } from './store';

test('a request whose answer can’t be read ends as failed, and is reported', async () => {
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const start = createAction<{ items: string[] }>('START');
  // Has to be async: `onRequest` catches the rejected promise, while an error thrown directly
  // would pass it by. With `{}` as payload, `items` is undefined and reading its length gives the
  // TypeError.
  const load = async ({ payload }: ReturnType<typeof start>) =>
    setLoading({ status: payload.items.length > 0 });
  const store = createAppStore({ effects: [onRequest(start, load, () => setLoading({ status: true }))] });
  store.dispatch(start({} as { items: string[] }));
  await eventually(() => expect(store.getState().main.loading).toBe(true));
  expect(complaint).toHaveBeenCalledWith(expect.any(TypeError));
});

test('an effect sees the reduced state, and one that throws stops no other', async () => {
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const start = createAction<string>('START');
  const seen: unknown[] = [];
  const store = createAppStore({
    effects: [
      on(start, () => {
        throw new Error('broken');
      }),
      on([start, setLoading], ({ payload }, { getState }) => {
        seen.push([payload, getState().main.loading]);
      }),
    ],
  });
  store.dispatch(setLoading({ status: true }));
  store.dispatch(start('again'));
  await eventually(() => expect(complaint).toHaveBeenCalled());
  store.dispatch(start('and again'));
  // The first entry already shows `true`, so the reducer ran before the effect. The last one is
  // there without any waiting, and shows that the broken effect still stops nothing the second
  // time.
  expect(seen).toEqual([
    [{ status: true }, true],
    ['again', true],
    ['and again', true],
  ]);
});

test.each([
  ['an answer', () => setLoading({ status: true })],
  [
    'a failure',
    () => {
      throw new Error('too late');
    },
  ],
])('who has left a look-up gets no answer, also where %s comes later', async (_, end) => {
  const find = createAction('FIND');
  const failed = vi.fn(() => setLoading({ status: true }));
  const lookUp = onLookUp(find, () => delay(1).then(end), failed);
  const store = createAppStore({ effects: [lookUp] });
  // The answer is delayed, so the question is left while the look-up is still running.
  const question = store.dispatch(find());
  leave(question);
  // Neither way of ending may yield an action: an error that comes too late must not even call
  // `failed`.
  expect(await answerTo(question)).toBeUndefined();
  expect([store.getState().main.loading, failed.mock.calls.length]).toEqual([false, 0]);
});

test('why a question has no answer is told to whoever still waits for it', async () => {
  const told = vi.spyOn(facade, 'showModal').mockClear();
  const ask = createAction('ASK');
  // Rejects with a plain object, which isn't a TypeError and so isn't reported as a defect.
  const fail = () => delay(1).then(() => Promise.reject({ message: 'too late' }));
  const store = createAppStore({
    effects: [
      onRequest(
        ask,
        fail,
        tellAskerAnd(() => setLoading({ status: false })),
      ),
    ],
  });
  // The calls add up over both rounds, so the question that is left must come first: 0 calls after
  // it, then 1.
  for (const [isLeft, times] of [
    [true, 0],
    [false, 1],
  ] as const) {
    // Leaving marks this one action object. The next round makes a new one, which is still waited
    // for.
    const question = store.dispatch(ask());
    if (isLeft) leave(question);
    await answerTo(question);
    expect(told).toHaveBeenCalledTimes(times);
  }
});
