import { discretion, type Report } from './discretion';
import type { ReportingService } from './types';

/** What both reporters start with. Each report says which page was open. */
export const reporterOptions = ({ dsn, environment, openPage }: ReportingService) => ({
  ...discretion,
  dsn,
  environment,
  beforeSend: <Event extends Report>(event: Event): Event => ({
    ...discretion.beforeSend(event),
    // A report from before the reporter was there brings its own page along.
    tags: { page: openPage(), ...event.tags },
  }),
});

/**
 * Adds the components that React was drawing as the failure's cause: only a stack of an error is led back from the
 * built script to the lines of the source.
 */
export function withComponents(failure: unknown, componentStack?: string | null): unknown {
  if (componentStack && failure instanceof Error && Object.isExtensible(failure)) {
    const components = Object.assign(new Error('While these components were drawn'), {
      stack: componentStack,
    });
    failure.cause ??= Object.assign(components, { name: 'React' });
  }
  return failure;
}
