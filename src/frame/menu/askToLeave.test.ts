import { expect, test, vi } from 'vitest';
import { askToLeave } from './askToLeave';

test.each([
  ['a page without an objection is left at once', false],
  ['a page that wants to ask first comes into view and is left by itself', true],
])('%s', (_name, defaultPrevented) => {
  const leave = vi.fn();
  const emit = vi.fn(() => ({ defaultPrevented }));
  const dispatch = vi.fn();
  askToLeave({ navigation: { emit, dispatch } as never, route: { routes: [{ key: 'tabs' }] } }, leave);
  expect(leave).toHaveBeenCalledTimes(defaultPrevented ? 0 : 1);
  expect(dispatch.mock.calls).toEqual(defaultPrevented ? [[{ type: 'CLOSE_DRAWER' }]] : []);
  expect(emit).toHaveBeenCalledWith(
    expect.objectContaining({ type: 'confirm', target: 'tabs', data: { actionConfirm: leave } }),
  );
});
