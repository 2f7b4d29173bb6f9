import { addBreadcrumb, captureException, init } from '@sentry/react-native';
import { reporterOptions, withComponents } from './reporterOptions';
import type { CrashReporting } from './types';

export const crashReporting: CrashReporting = {
  start: (service) => {
    if (service.dsn) init(reporterOptions(service));
  },
  // The reporter is part of the app's one script.
  homeIsShown: () => undefined,
  report: (failure, componentStack) => {
    console.error(failure);
    captureException(withComponents(failure, componentStack), { tags: { manuallyCaptured: true } });
  },
  note: (message) => addBreadcrumb({ category: 'app', message }),
};
