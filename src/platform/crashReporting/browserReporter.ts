import { captureException, init } from '@sentry/browser';
import { identity } from '../identity/identity';
import { discretion } from './discretion';
import type { ReportingService } from './types';

export function startReporter({ dsn, environment }: ReportingService) {
  // Phones name theirs in the same way, with the app's identifier.
  const release = `web@${identity.appVersion}+${identity.appBuildNumber}`;
  init({ ...discretion, dsn, environment, release });
  return (failure: unknown, wasCaught: boolean): void => {
    captureException(failure, wasCaught ? { tags: { manuallyCaptured: true } } : undefined);
  };
}
