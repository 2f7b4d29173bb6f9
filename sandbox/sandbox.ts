import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as delay } from 'node:timers/promises';
import { type AccountWish, openAccount, readyEmail } from './accounts/accounts';
import type { Purpose } from './accounts/codes';
import { readyPeople } from './accounts/readyPeople';
import { noteLogin } from './accounts/session';
import { type SignInService, signInService } from './accounts/signInService';
import { undoCheckIn } from './checkIn/checkIn';
import { compress } from './compress';
import {
  type AnswerRule,
  Control,
  changedAnswer,
  namesOf,
  prescribedAnswer,
  registerControlRoutes,
  untilReleased,
} from './control';
import { serveApp, servePicture } from './files';
import { type Answer, cutOff, done, Router, refuse, type SandboxRequest, send } from './http';
import { forwardSockets, serveLiveApp } from './liveApp';
import { inManner, withOwnKeys } from './manners/answers';
import type { Manners } from './manners/manners';
import { asSeen, isLookingUp, keepPast } from './manners/past';
import { refusalOf } from './manners/requests';
import { endReviews } from './payment/reviews';
import { known } from './refusal';
import { type BookingWish, bookForTest } from './reservations/bookForTest';
import { addReadyBookings } from './reservations/readyBookings';
import { endHolds, findReservation } from './reservations/reservation';
import { reservationRecord } from './reservations/reservationRecord';
import { registerAccountRoutes } from './routes/accounts';
import { registerBankPaymentRoutes } from './routes/bankPayments';
import { registerBoardingPassRoutes } from './routes/boardingPasses';
import { registerCheckInRoutes } from './routes/checkIn';
import { registerClubRoutes } from './routes/club';
import { registerContentRoutes } from './routes/content';
import { registerFareRoutes } from './routes/fares';
import { registerFlightRoutes } from './routes/flights';
import { registerLanguageRoutes } from './routes/languages';
import { registerNotificationRoutes } from './routes/notifications';
import { registerOlderAccountRoutes } from './routes/olderAccounts';
import { registerPayerAuthenticationRoutes } from './routes/payerAuthentication';
import { registerPaymentRoutes } from './routes/payment';
import { registerPaymentProviderRoutes } from './routes/paymentProviders';
import { registerPreferenceRoutes } from './routes/preferences';
import { registerProviderRoutes } from './routes/providers';
import { registerQuotationRoutes } from './routes/quotations';
import { registerReferenceDataRoutes } from './routes/referenceData';
import { registerReservationRoutes } from './routes/reservations';
import { registerServiceRoutes } from './routes/services';
import { registerSettingRoutes } from './routes/settings';
import { registerTravelInformationRoutes } from './routes/travelInformation';
import { takeSeat } from './services/takenSeats';
import { answerSignIn } from './signIn';
import { createState, type SandboxState } from './state';
import { languageOf } from './texts/text';

export type { AnswerRule } from './control';

export interface SandboxOptions {
  /** 0 takes any free port. */
  port?: number;
  /** The built web app, served beside the backends so that both share one origin. */
  appDir?: string;
  /** In its place: the address of the bundler that rebuilds the app on every change. */
  appUrl?: string;
  /** Address of the sign-in emulator; without it nobody can sign in. */
  signInUrl?: string;
  /** Begins with bookings in every state, under the codes that the README names. */
  hasReadyBookings?: boolean;
  /** In which it answers until `setManners` says otherwise, and again after each reset. */
  manners?: Partial<Manners>;
}

export type Sandbox = Awaited<ReturnType<typeof startSandbox>>;

export async function startSandbox({
  port = 0,
  appDir,
  appUrl,
  signInUrl,
  hasReadyBookings = false,
  manners,
}: SandboxOptions = {}) {
  const state = createState();
  const signIn = signInService(signInUrl);
  const makeReady = async () => {
    Object.assign(state.manners, manners);
    // Nobody is invited to what can't work.
    if (!signInUrl) state.parameters.set('feature_authentication', { enabled: false });
    if (!hasReadyBookings) return;
    addReadyBookings(state, Date.now());
    await openAccount({ email: readyEmail, isMember: true, hasProfiles: true }, state, signIn);
    for (const person of Object.values(readyPeople)) await openAccount(person, state, signIn);
  };
  await makeReady();
  const control = new Control();
  const firstBuilds = appDir ? [appDir] : [];
  /** The newest comes first. */
  let builds = firstBuilds;
  const reset = () => {
    builds = firstBuilds;
    // The routes hold this record, so it stays and only its members are new.
    Object.assign(state, createState());
    makeReady().catch(console.error);
    control.reset();
  };

  const controlRouter = new Router();
  registerControlRoutes(controlRouter, control, state, reset);

  const router = routesOf(state, signIn);
  const seen = { ...state };
  const lookUps = routesOf(seen, signIn);

  async function backendAnswer(asked: SandboxRequest): Promise<Answer | undefined> {
    const request = withOwnKeys(asked);
    const looksUp = isLookingUp(request);
    const route = (looksUp ? lookUps : router).find(request.method, request.path);
    if (!route) return undefined;
    if (looksUp) Object.assign(seen, asSeen(state, Date.now()));
    else keepPast(state, Date.now());
    noteLogin(request, state);
    const refusal = state.manners.strict ? refusalOf(request, `${route.method} ${route.path}`) : undefined;
    const answer = refusal ?? (await route.handler({ ...request, params: route.params }));
    return inManner(answer, asked, state);
  }

  async function usualAnswer(request: SandboxRequest): Promise<Answer> {
    endReviews(state, Date.now());
    endHolds(state, Date.now());
    const answer = await backendAnswer(request);
    if (answer) return answer;
    return (
      (await answerSignIn(request, signInUrl, state)) ??
      (await servePicture(request)) ??
      (builds.length ? await serveApp(builds, request) : undefined) ??
      (appUrl ? await serveLiveApp(appUrl, request) : undefined) ??
      refuse(404, `Nothing answers ${request.method} ${request.path}.`)
    );
  }

  async function handle(incoming: IncomingMessage, response: ServerResponse): Promise<void> {
    if (incoming.method === 'OPTIONS') return send(response, done());
    const request = await readRequest(incoming);
    const controlRoute = controlRouter.find(request.method, request.path);
    if (controlRoute) {
      return send(response, await controlRoute.handler({ ...request, params: controlRoute.params }));
    }
    const entry = control.record(request);
    const rule = control.takeRule(request);
    if (rule?.delayMs) await delay(rule.delayMs);
    await rule?.after;
    if (rule?.drop === true) return cutOff(response);
    const usual = async () => {
      const answer = await usualAnswer(request);
      return rule ? changedAnswer(rule, answer) : answer;
    };
    const answer = (rule && prescribedAnswer(rule)) ?? (await usual());
    entry.status = answer.status;
    if (answer.status === 0 || rule?.drop) return cutOff(response);
    send(response, await compress(answer, request));
  }

  const server = createServer((incoming, response) => {
    handle(incoming, response).catch((error: unknown) => {
      console.error(`${incoming.method} ${incoming.url} failed:`, error);
      if (!response.headersSent) send(response, refuse(500, 'The sandbox failed; its console says why.'));
    });
  });
  if (appUrl) forwardSockets(server, appUrl);
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, resolve);
  });

  const url = `http://localhost:${(server.address() as AddressInfo).port}`;
  return {
    url,
    close: () =>
      new Promise<void>((resolve, reject) => {
        server.close((error) => (error ? reject(error) : resolve()));
        server.closeAllConnections();
      }),
    /** A clean slate: state, changed answers, parameters and request log. */
    reset,
    answer: (rule: AnswerRule) => control.answer(rule),
    /** Holds answers back until what it gives back is called, so that a test decides which of two comes last. */
    hold: (path: AnswerRule['path'], answer?: Partial<AnswerRule>) => control.hold(path, answer),
    clearAnswers: () => control.clearAnswers(),
    /**
     * Puts another build of the app in the place of the one that is served. The scripts of the earlier ones stay for
     * those who have them open, as on a server, unless it keeps none.
     */
    publish(dir: string, { keepsEarlier } = { keepsEarlier: true }) {
      builds = [dir, ...(keepsEarlier ? builds : [])];
    },
    /** undefined takes the parameter out of the list. */
    setParameter(key: string, value: unknown) {
      state.parameters.set(key, value);
    },
    /** Answers as another airline does, which is as right. What isn't named stays as it is. Gives back how it was. */
    setManners(changed: Partial<Manners>): Manners {
      const before = { ...state.manners };
      Object.assign(state.manners, changed);
      return before;
    },
    /** Puts on sixty flights a day, in three cabins, between Da Nang and Ho Chi Minh City. */
    setBusy(busy: boolean) {
      state.busy = busy;
    },
    /** Banks and providers keep the money that comes late until what it gives back is called. */
    holdPayments() {
      const [released, release] = untilReleased();
      state.latePayment = () => released;
      return release;
    },
    /** The cards that are looked at are booked or refused now. */
    endReviews: () => endReviews(state, Date.now(), Infinity),
    /** Somebody else takes a seat, "12A", on the flights of a fare, also after a traveller has seen it free. */
    takeSeat: (bookingKey: string, seat: string) => takeSeat(bookingKey, seat, state.assignedSeats),
    /** Makes a booking, and answers by which code and names it is found. */
    book: (wish: BookingWish = {}) => namesOf(bookForTest(wish, state, Date.now())),
    /** The counter undoes a check-in for the first journey. Passengers are counted from 1. */
    undoCheckIn(locator: string, passenger = 1) {
      const reservation = known(findReservation(state, locator));
      undoCheckIn(reservation, { passenger, journey: 1 }, state, Date.now());
    },
    /** Opens an account that can sign in at once. */
    async account(wish: AccountWish = {}) {
      const { email, password = '' } = await openAccount(wish, state, signIn);
      return { email, password };
    },
    /** The newest code that was sent to an address. */
    codeFor: (email: string, purpose: Purpose) =>
      state.mails.find((mail) => mail.to === email && mail.purpose === purpose)?.code,
    requests: (path?: AnswerRule['path']) => control.requests(path),
    /** All that was booked, as the reservation system shows it. */
    reservations() {
      endReviews(state, Date.now());
      return state.reservations.map((one) => reservationRecord(one, { language: 'en-US', origin: url }));
    },
  };
}

/** All that the airline answers, out of a state. */
function routesOf(state: SandboxState, signIn: SignInService): Router {
  const router = new Router();
  registerReferenceDataRoutes(router, state);
  registerContentRoutes(router);
  registerLanguageRoutes(router);
  registerNotificationRoutes(router, state);
  registerSettingRoutes(router);
  registerFlightRoutes(router, state);
  registerFareRoutes(router);
  registerServiceRoutes(router, state);
  registerPaymentRoutes(router, state);
  registerPayerAuthenticationRoutes(router, state);
  registerBankPaymentRoutes(router, state);
  registerPaymentProviderRoutes(router, state);
  registerQuotationRoutes(router, state);
  registerReservationRoutes(router, state);
  registerCheckInRoutes(router, state);
  registerBoardingPassRoutes(router, state);
  registerAccountRoutes(router, state, signIn);
  registerPreferenceRoutes(router, state);
  registerProviderRoutes(router);
  registerClubRoutes(router, state, signIn);
  registerOlderAccountRoutes(router, state, signIn);
  registerTravelInformationRoutes(router, state);
  return router;
}

async function readRequest(incoming: IncomingMessage): Promise<SandboxRequest> {
  const origin = `http://${incoming.headers.host ?? 'localhost'}`;
  const url = new URL(incoming.url ?? '/', origin);
  return {
    method: incoming.method ?? 'GET',
    path: url.pathname,
    query: Object.fromEntries(url.searchParams),
    params: {},
    headers: incoming.headers,
    body: await readBody(incoming),
    origin,
    language: languageOf(incoming.headers['accept-language']),
  };
}

async function readBody(incoming: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of incoming) chunks.push(chunk as Buffer);
  const body = Buffer.concat(chunks).toString('utf8');
  if (!body) return undefined;
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}
