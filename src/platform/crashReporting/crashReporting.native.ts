import { captureException, init } from '@sentry/react-native';
import type { CrashReporting } from './types';

export const crashReporting: CrashReporting = {
  start: ({ dsn, environment }) => {
    if (dsn) init({ dsn, environment });
  },
  report: (failure) => {
    console.error(failure);
    captureException(failure, { tags: { manuallyCaptured: true } });
  },
};
