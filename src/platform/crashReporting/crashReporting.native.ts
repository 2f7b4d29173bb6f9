import { captureException, init } from '@sentry/react-native';
import { discretion } from './discretion';
import type { CrashReporting } from './types';

export const crashReporting: CrashReporting = {
  start: ({ dsn, environment }) => {
    if (dsn) init({ ...discretion, dsn, environment });
  },
  // The reporter is part of the app's one script.
  homeIsShown: () => undefined,
  report: (failure) => {
    console.error(failure);
    captureException(failure, { tags: { manuallyCaptured: true } });
  },
};
