import type { CrashReporting, ReportingService } from './types';

type Send = (failure: unknown, wasCaught: boolean) => void;

let service: ReportingService | undefined;
let loading: Promise<Send> | undefined;

/** Home is then not only reached, but drawn. */
const LOAD_AFTER_MS = 3000;

/** Until the reporter is there and listens by itself. */
const early = new AbortController();

async function load(wanted: ReportingService): Promise<Send> {
  try {
    const { startReporter } = await import('./browserReporter');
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

function send(failure: unknown, wasCaught: boolean): void {
  reporter()?.then(
    (sendNow) => sendNow(failure, wasCaught),
    () => undefined,
  );
}

export const crashReporting: CrashReporting = {
  start(wanted) {
    if (!wanted.dsn) return;
    service = wanted;
    const { signal } = early;
    window.addEventListener('error', ({ error }) => send(error, false), { signal });
    window.addEventListener('unhandledrejection', ({ reason }) => send(reason, false), { signal });
  },
  homeIsShown: () => void setTimeout(() => reporter()?.catch(() => undefined), LOAD_AFTER_MS),
  report(failure) {
    console.error(failure);
    send(failure, true);
  },
};
