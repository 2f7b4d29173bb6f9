/*
 * Meets the window's contract with functions that do nothing and look at nothing.
 */
import type { AppWindow } from './types';

export const appWindow: AppWindow = {
  isInsideApp: () => false,
  shareWithOthers: () => undefined,
  askBeforeEnd: () => () => undefined,
  endUnasked: () => undefined,
};
