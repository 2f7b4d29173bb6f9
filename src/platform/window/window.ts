import type { AppWindow } from './types';

export const appWindow: AppWindow = {
  isInsideApp() {
    try {
      return window.parent !== window && window.parent.location.origin === window.location.origin;
    } catch {
      return false;
    }
  },
};
