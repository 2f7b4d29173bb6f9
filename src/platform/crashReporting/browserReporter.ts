import { captureException, init } from '@sentry/browser';
import { identity } from '../identity/identity';
import type { ReportingService } from './types';

export function startReporter({ dsn, environment }: ReportingService) {
  const { bundleId, appVersion, appBuildNumber } = identity;
  // Named as phones name theirs.
  init({ dsn, environment, release: `${bundleId}@${appVersion}+${appBuildNumber}` });
  return (failure: unknown, wasCaught: boolean): void => {
    captureException(failure, wasCaught ? { tags: { manuallyCaptured: true } } : undefined);
  };
}
