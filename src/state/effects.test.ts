import { createAction } from '@reduxjs/toolkit';
import { expect, test, vi } from 'vitest';
import { on } from './effects';
import { setLoading } from './main/actions';
import { createAppStore } from './store';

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
  await vi.waitFor(() => expect(complaint).toHaveBeenCalled());
  store.dispatch(start('and again'));
  expect(seen).toEqual([
    [{ status: true }, true],
    ['again', true],
    ['and again', true],
  ]);
});
