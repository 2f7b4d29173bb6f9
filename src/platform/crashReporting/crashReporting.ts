import { laterScripts } from '../laterScripts/laterScripts';
import type { CrashReporting, FailurePlace, ReportingService } from './types';

type Send = (failure: unknown, place: FailurePlace) => void;

let service: ReportingService | undefined;
let loading: Promise<Send> | undefined;

/** Home is then not only reached, but drawn. */
const LOAD_AFTER_MS = 3000;

/** Ends the listeners below as soon as the reporter is there, which brings its own. */
const early = new AbortController();

async function load(wanted: ReportingService): Promise<Send> {
  try {
    const { startReporter } = await laterScripts.load(() => import('./browserReporter'));
    early.abort();
    return startReporter(wanted);
  } catch (error) {
    // The next failure tries again.
    loading = undefined;
    throw error;
  }
}

/** The reporter's script waits for the first page, unless something fails before. */
function reporter(): Promise<Send> | undefined {
  if (service) loading ??= load(service);
  return loading;
}

function send(failure: unknown, place: Omit<FailurePlace, 'page'>): void {
  const page = service?.openPage();
  reporter()?.then(
    (sendNow) => sendNow(failure, { ...place, page }),
    () => undefined,
  );
}

export const crashReporting: CrashReporting = {
  start(wanted) {
    if (!wanted.dsn) return;
    service = wanted;
    const { signal } = early;
    window.addEventListener('error', ({ error }) => send(error, {}), { signal });
    window.addEventListener('unhandledrejection', ({ reason }) => send(reason, {}), { signal });
  },
  homeIsShown: () => void setTimeout(() => reporter()?.catch(() => undefined), LOAD_AFTER_MS),
  report(failure, componentStack) {
    console.error(failure);
    send(failure, { wasCaught: true, componentStack });
  },
};
