import type { LaunchScreen } from './types';

export const launchScreen: LaunchScreen = {
  hide: () => document.getElementById('launch-screen')?.remove(),
  shownForMs: () => {
    const [paint] = performance.getEntriesByName('first-contentful-paint');
    return paint ? performance.now() - paint.startTime : 0;
  },
};
