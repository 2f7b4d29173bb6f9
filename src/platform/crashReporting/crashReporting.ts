import { laterScripts } from '../laterScripts/laterScripts';
import type { CrashReporting, FailurePlace, Note, ReportingService } from './types';

interface Reporter {
  add: (note: Note) => void;
  send: (failure: unknown, place: FailurePlace) => void;
}

let service: ReportingService | undefined;
let loading: Promise<Reporter> | undefined;
/** Notes that wait for the reporter's script. */
let notes: Note[] = [];

const MOST_NOTES = 50;

/** How long after home opens the reporter's script loads: by then home is drawn, too. */
const LOAD_AFTER_MS = 3000;

/** Ends the listeners below as soon as the reporter is there, which brings its own. */
const early = new AbortController();

async function load(wanted: ReportingService): Promise<Reporter> {
  try {
    const { startReporter } = await laterScripts.load(() => import('./browserReporter'));
    early.abort();
    const started = startReporter(wanted);
    for (const note of notes) started.add(note);
    notes = [];
    return started;
  } catch (error) {
    // The next failure tries again.
    loading = undefined;
    throw error;
  }
}

/** The reporter's script waits for the first page, unless something fails before. */
function reporter(): Promise<Reporter> | undefined {
  if (service) loading ??= load(service);
  return loading;
}

function send(failure: unknown, place: Omit<FailurePlace, 'page'>): void {
  const page = service?.openPage();
  reporter()?.then(
    (started) => started.send(failure, { ...place, page }),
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
  note(message) {
    const note = { category: 'app', message, timestamp: Date.now() / 1000 };
    const wait = () => {
      notes = [...notes, note].slice(-MOST_NOTES);
    };
    if (loading) loading.then(({ add }) => add(note), wait);
    else wait();
  },
};
