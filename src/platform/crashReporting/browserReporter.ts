import { addBreadcrumb, captureException, init } from '@sentry/browser';
import { identity } from '../identity/identity';
import { reporterOptions, withComponents } from './reporterOptions';
import type { FailurePlace, Note, ReportingService } from './types';

export function startReporter(service: ReportingService) {
  // The phones' reports name their release in the same way, with the app's identifier in place of "web".
  const release = `web@${identity.appVersion}+${identity.appBuildNumber}`;
  init({ ...reporterOptions(service), release });
  return {
    add: (note: Note) => addBreadcrumb(note),
    send(failure: unknown, { page, componentStack, wasCaught }: FailurePlace): void {
      captureException(withComponents(failure, componentStack), {
        tags: { ...(page && { page }), ...(wasCaught && { manuallyCaptured: true }) },
      });
    },
  };
}
