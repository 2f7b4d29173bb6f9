/*
 * Checks that `askToLeave` calls `leave` itself only when nobody has prevented the `confirm`
 * event.
 */
import { expect, test, vi } from 'vitest';
import { askToLeave } from './askToLeave';

test.each([
  ['a page without an objection is left at once', false, 1],
  ['a page that wants to ask first is left by itself', true, 0],
])('%s', (_name, defaultPrevented, times) => {
  const leave = vi.fn();
  const emit = vi.fn(() => ({ defaultPrevented }));
  askToLeave({ navigation: { emit } as never, route: { routes: [{ key: 'tabs' }] } }, leave);
  expect(leave).toHaveBeenCalledTimes(times);
  // Both cases send `leave` along as `actionConfirm`, so a page that objects can still run it.
  expect(emit).toHaveBeenCalledWith(
    expect.objectContaining({ type: 'confirm', target: 'tabs', data: { actionConfirm: leave } }),
  );
});
