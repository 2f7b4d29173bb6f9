import type { CrashReporting } from './types';

/** Reports come from phones only; whoever runs the app in a browser has its console. */
export const crashReporting: CrashReporting = {
  start: () => undefined,
  report: (failure) => console.error(failure),
};
