import type { IncomingHttpHeaders } from 'node:http';
import { type Answer, data, fieldsOf, type Router, refuse, type SandboxRequest, whole } from './http';
import { otherManners, usualManners } from './manners/manners';
import { maskedBody, maskedHeaders } from './maskedBody';
import { type BookingWish, bookForTest } from './reservations/bookForTest';
import type { Reservation } from './reservations/reservation';
import { takeSeat } from './services/takenSeats';
import { type Slip, withSlip } from './slips';
import type { SandboxState } from './state';

/** Changes what the sandbox answers. Without status and body the usual answer is given, only later. */
export interface AnswerRule {
  method?: string;
  /** A text must equal the path; a pattern is tried on path and query. */
  path: string | RegExp;
  /** For how many requests the rule holds; without it until the rules are cleared. */
  times?: number;
  status?: number;
  body?: unknown;
  delayMs?: number;
  /** The answer goes out when this promise is settled. */
  after?: Promise<void>;
  /** Cuts the connection, as a phone sees it in a tunnel: before anything is done, or "late", when only the answer is lost. */
  drop?: boolean | 'late';
  /** The usual answer with its optional fields "empty" or "null", or with a "broken" record in each list. */
  slip?: Slip;
}

interface RecordedRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: IncomingHttpHeaders;
  body: unknown;
  /** 0 until the answer has gone out, and for a cut connection. */
  status: number;
  at: string;
}

/** A promise to wait for, and the function that ends the wait. */
export function untilReleased(): [released: Promise<void>, release: () => void] {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  return [released, release];
}

/** What tests and developers steer: changed answers and the log of what was asked. */
export class Control {
  private rules: AnswerRule[] = [];
  private log: RecordedRequest[] = [];

  answer(rule: AnswerRule): void {
    this.rules.unshift({ ...rule });
  }

  hold(path: AnswerRule['path'], answer: Partial<AnswerRule> = {}): () => void {
    const [after, release] = untilReleased();
    this.answer({ ...answer, path, after });
    return release;
  }

  clearAnswers(): void {
    this.rules = [];
  }

  reset(): void {
    this.clearAnswers();
    this.log = [];
  }

  record(request: SandboxRequest): RecordedRequest {
    const { method, path, query } = request;
    const headers = maskedHeaders(request.headers);
    const body = maskedBody(request.body);
    const entry = { method, path, query, headers, body, status: 0, at: new Date().toISOString() };
    this.log.push(entry);
    return entry;
  }

  requests(path?: string | RegExp): RecordedRequest[] {
    return path === undefined ? [...this.log] : this.log.filter((entry) => matchesPath(path, entry));
  }

  /** The newest rule for the request; a rule with `times` is used up by this. */
  takeRule(request: SandboxRequest): AnswerRule | undefined {
    const rule = this.rules.find(
      ({ method, path }) =>
        (!method || method.toUpperCase() === request.method) && matchesPath(path, request),
    );
    if (rule?.times !== undefined) {
      rule.times -= 1;
      if (rule.times <= 0) this.rules = this.rules.filter((other) => other !== rule);
    }
    return rule;
  }
}

/** The answer that a rule prescribes, if it prescribes one. */
export function prescribedAnswer({ status = 200, body }: AnswerRule): Answer | undefined {
  if (body !== undefined) return whole(body, status);
  if (status >= 400) return refuse(status, 'The service is not available at the moment.');
  return status === 200 ? undefined : { status };
}

/** The usual answer, as the rule wants it. */
export function changedAnswer({ slip }: AnswerRule, answer: Answer): Answer {
  const isJson = answer.headers?.['Content-Type']?.startsWith('application/json');
  if (!slip || !isJson || answer.status !== 200) return answer;
  return { ...answer, body: JSON.stringify(withSlip(JSON.parse(String(answer.body)), slip)) };
}

function matchesPath(expected: string | RegExp, request: { path: string; query: Record<string, string> }) {
  if (typeof expected === 'string') return expected === request.path;
  const query = new URLSearchParams(request.query).toString();
  return new RegExp(expected.source, expected.flags.replace(/[gy]/g, '')).test(
    query ? `${request.path}?${query}` : request.path,
  );
}

/** The controls of this file as requests, for trying things by hand. A path between slashes is a pattern. */
export function registerControlRoutes(
  router: Router,
  control: Control,
  state: SandboxState,
  reset: () => void,
): void {
  router.get('/__sandbox/requests', ({ query }) =>
    data(control.requests(query.path ? readPath(query.path) : undefined)),
  );
  router.post('/__sandbox/answers', ({ body }) => {
    const rule = body as Partial<AnswerRule> | undefined;
    if (typeof rule?.path !== 'string') return refuse(400, 'Give at least {"path": "/mobile/…"}.');
    control.answer({ ...rule, path: readPath(rule.path) });
  });
  router.delete('/__sandbox/answers', () => control.clearAnswers());
  router.put('/__sandbox/parameters/:key', ({ params, body }) => {
    state.parameters.set(params.key ?? '', body);
  });
  router.put('/__sandbox/manners', ({ body }) => {
    Object.assign(state.manners, body === 'other' ? otherManners : body === 'usual' ? usualManners : body);
  });
  router.put('/__sandbox/busy', ({ body }) => {
    state.busy = body === true;
  });
  router.put('/__sandbox/takenSeats', (request) => {
    const { bookingKey = '', seat = '' } = fieldsOf(request);
    if (!takeSeat(bookingKey, seat, state.assignedSeats))
      return refuse(400, 'Give the booking key of a fare and a seat, {"bookingKey": "…", "seat": "12A"}.');
  });
  router.post('/__sandbox/reservations', (request) =>
    data(namesOf(bookForTest(fieldsOf<BookingWish>(request), state, Date.now()))),
  );
  router.post('/__sandbox/reset', () => reset());
}

/** What somebody has to know to find a booking. */
export function namesOf({ key, locator, passengers }: Reservation) {
  const { firstName = '', lastName = '' } = passengers[0]?.reservationProfile ?? {};
  return { key, locator, firstName, lastName };
}

function readPath(path: string): string | RegExp {
  const pattern = /^\/(.+)\/$/.exec(path)?.[1];
  return pattern === undefined ? path : new RegExp(pattern);
}
