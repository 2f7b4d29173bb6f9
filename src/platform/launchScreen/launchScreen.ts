import type { LaunchScreen } from './types';

export const launchScreen: LaunchScreen = {
  hide: () => document.getElementById('launch-screen')?.remove(),
};
