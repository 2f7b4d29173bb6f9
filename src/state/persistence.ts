import { createAction, type Reducer, type Store, type UnknownAction } from '@reduxjs/toolkit';
import { isEqual, mapValues, pick, pickBy } from 'es-toolkit';
import {
  onSignInRemembered,
  rememberedSignIn,
  type SignIn,
  takeOverSignIn,
} from '@/core/backends/firebaseSession';
import type { UserProfile } from '@/core/records/account';
import {
  anyNumber,
  anyRecord,
  anyFlag as flag,
  listOf,
  mapOf,
  partial,
  record,
  type Shape,
  type ShapesOf,
  text,
} from '@/core/shapes';
import { keyValueStore } from '@/platform/keyValueStore/keyValueStore';
import { otherTabs } from '@/platform/otherTabs/otherTabs';
import { secureStore } from '@/platform/secureStore/secureStore';
import { getProfile, signInSuccess, takeOverNames } from './auth/actions';
import { showSessionIsOver } from './auth/ownRequest';
import { joinPayments } from './payment/joinPayments';
import { keptPayments, paymentsRestored, restoredPayment } from './payment/records';
import type { PaymentRecord } from './payment/types';
import type { RootState } from './rootState';
import { clear_token } from './sharedActions';

const STORAGE_KEY = 'root';
/** One entry for all that a session is: whoever reads it has the whole of it. */
const SESSION_KEY = 'session';
/** Payments that have come to no end: they name a booking and its traveller. */
const PAYMENTS_KEY = 'payments';

type KeptState = { [Slice in 'system' | 'flightStatus']?: Partial<RootState[Slice]> };

/** The only fields of the profile that are kept, since the start shows them: the rest is loaded anew. */
const nameFields = ['userId', 'email', 'displayName', 'firstName', 'middleName', 'lastName'] as const;

/**
 * What survives a restart, but for the token, which is a secret and kept apart. Each field is checked when it
 * comes back: a wrong one could keep the app from starting at every launch.
 */
const keptFields = {
  system: {
    language: text,
    fallbackLanguageCode: text,
    currency: record({ code: text }, { format: text }),
    currencySelectedByUser: flag,
    chosenCurrency: text,
    serverlessConfigs: partial({ enabled: flag, baseUrl: text }),
    shownOnboarding: flag,
  },
  flightStatus: {
    flightStatus: listOf(partial({ ident: text, flightCode: text, departureTime: text, arrivalTime: text })),
    query: record({ FlightCode: text, Departure: text }),
    departure: text,
    arrival: text,
  },
} satisfies { [Slice in keyof KeptState]-?: { [Field in keyof RootState[Slice]]?: Shape<unknown> } };

/** The fields of a slice that are kept from one launch to the next, as far as they still fit. */
const fitting = (slice: unknown, shapes: Record<string, Shape<unknown>>) =>
  pickBy(
    mapValues(shapes, (shape, name) => shape(anyRecord<Record<string, unknown>>(slice)?.[name])),
    (value) => value !== undefined,
  );

const pickKept = ({ system, flightStatus }: Record<keyof KeptState, unknown>): KeptState => ({
  system: fitting(system, keptFields.system),
  flightStatus: fitting(flightStatus, keptFields.flightStatus),
});

/** Reads the kept state. One that was damaged counts as none. */
function readState(kept: string): KeptState {
  try {
    return pickKept(JSON.parse(kept));
  } catch {
    return {};
  }
}

const restoreState = createAction<KeptState & { auth: Partial<RootState['auth']> }>('RESTORE_STATE');

/** Lays the kept fields over the initial ones, so a field that was not kept has its initial value. */
export function withRestore(reducer: Reducer<RootState>): Reducer<RootState> {
  const restored = (state: RootState, kept: Parameters<typeof restoreState>[0]): RootState => {
    const initial = reducer(undefined, { type: restoreState.type });
    return {
      ...state,
      auth: { ...initial.auth, ...kept.auth },
      system: { ...initial.system, ...kept.system },
      flightStatus: { ...initial.flightStatus, ...kept.flightStatus },
    };
  };
  return (state, action: UnknownAction) =>
    reducer(state && restoreState.match(action) ? restored(state, action.payload) : state, action);
}

interface KeptSession {
  token: string;
  owner: string;
  infoUser: Partial<UserProfile>;
  /** What the sign-in library remembers, for all tabs, so that none of them renews what another one has replaced. */
  signIn: SignIn;
  /** Whether the session has ended without the traveller's wish, which the other tabs say, too. */
  hasEndedUnasked?: boolean;
}

const sessionShape = partial({
  token: text,
  owner: text,
  infoUser: partial(Object.fromEntries(nameFields.map((name) => [name, text]))),
  signIn: mapOf(text),
  hasEndedUnasked: flag,
});

const noSession: KeptSession = { token: '', owner: '', infoUser: {}, signIn: {} };

function parseSession(kept: string): KeptSession {
  try {
    return { ...noSession, ...sessionShape(JSON.parse(kept)) };
  } catch {
    return noSession;
  }
}

/** A keychain that can't be read means signed out, and costs the traveller none of the settings. */
const readSessionText = async () => (await secureStore.getItem(SESSION_KEY).catch(() => null)) ?? '';

function sessionTextOf({ auth: { token, owner, infoUser, awaited } }: RootState): string {
  if (token) {
    const names = pick(infoUser as UserProfile, nameFields);
    return JSON.stringify({
      token,
      owner,
      infoUser: names,
      signIn: rememberedSignIn(),
    } satisfies KeptSession);
  }
  return awaited ? JSON.stringify({ hasEndedUnasked: true }) : '';
}

/** The state to write. Another tab may have changed settings meanwhile: they hold where this one hasn't touched them. */
function withOwnChanges(stored: KeptState, before: KeptState, present: KeptState): KeptState {
  const merge = <Fields extends object>(theirs: Fields = {} as Fields, known?: Fields, own?: Fields) => ({
    ...own,
    ...pickBy(theirs, (_, name) => isEqual(own?.[name as keyof Fields], known?.[name as keyof Fields])),
  });
  return {
    system: merge(stored.system, before.system, present.system),
    flightStatus: merge(stored.flightStatus, before.flightStatus, present.flightStatus),
  };
}

async function readKept(): Promise<KeptState> {
  const stored = await keyValueStore.getItem(STORAGE_KEY);
  if (!stored) {
    // A phone's keychain outlives the app: a new installation must not inherit a session.
    await Promise.all([SESSION_KEY, PAYMENTS_KEY].map((key) => secureStore.removeItem(key)));
    return {};
  }
  return readState(stored);
}

const booked = record({ locator: text, firstName: text, lastName: text });
const before = record({
  received: anyNumber,
  money: anyNumber,
  contents: text,
} satisfies ShapesOf<PaymentRecord['before']>);
const paymentShape = record({
  id: text,
  owner: text,
  stage: text,
  purpose: text,
  begun: anyNumber,
  charged: text,
  sources: listOf(anyRecord),
  leftAt: anyNumber,
  before,
  // The payment of a new trip has no booking until an answer names it.
  booking: (received) => (received === undefined ? null : booked(received)),
} satisfies ShapesOf<PaymentRecord> & Record<'booking', Shape<unknown>>);
const isPayment = (received: unknown): received is PaymentRecord => paymentShape(received) !== undefined;

async function readPayments(): Promise<PaymentRecord[]> {
  try {
    const payments: unknown = JSON.parse((await secureStore.getItem(PAYMENTS_KEY)) ?? '[]');
    return Array.isArray(payments) ? payments.filter(isPayment) : [];
  } catch {
    return [];
  }
}

/** Called before a logout in another tab counts here, it gives back what tells afterwards what is gone. Trips bring it along. */
let logOutElsewhere: () => (() => void) | undefined = () => undefined;

export function bindLogOutElsewhere(act: typeof logOutElsewhere): void {
  logOutElsewhere = act;
}

/** How long what is paid stays on the device, unless a page has said so by then. */
const PAID_STAYS_MS = 3000;

export interface Persistor {
  /** Settles once the state of the last run is back; it never fails. */
  restored: Promise<void>;
  /** Settles once everything changed so far is written. */
  written: () => Promise<void>;
  /** The payments of all tabs as they stand now, for a warning: only a tab that has begun one settles and shows it. */
  allPayments: () => Promise<PaymentRecord[]>;
  /** Has home tell of a payment that was made, if the page is closed or loaded anew right now. */
  keepPaid: (payment: PaymentRecord) => void;
  /** Home needn't tell any more: a page has said so. */
  releasePaid: () => void;
}

/** Restores the state of the last run, then writes every later change. */
export function persist(store: Store<RootState>): Persistor {
  let storedText = '';
  let known: KeptState = {};
  let storedSession = '';
  let knownPayments: PaymentRecord[] = [];
  const justPaid = new Set<PaymentRecord>();
  let writing = Promise.resolve();
  let isScheduled = false;

  /** Writes the session, which the other tabs then read. One that this tab has only renewed may be over in another. */
  async function writeSession(): Promise<void> {
    if (sessionTextOf(store.getState()) === storedSession) return;
    const { owner } = store.getState().auth;
    if (owner && owner === parseSession(storedSession).owner) await follow();
    const text = sessionTextOf(store.getState());
    if (text === storedSession) return;
    await (text ? secureStore.setItem(SESSION_KEY, text) : secureStore.removeItem(SESSION_KEY));
    storedSession = text;
  }

  const allPayments = async (own = keptPayments(store.getState())) =>
    joinPayments(await readPayments(), knownPayments, own);

  async function writePayments(): Promise<void> {
    const own = [...keptPayments(store.getState()), ...justPaid];
    if (isEqual(own, knownPayments)) return;
    const all = await allPayments(own);
    await (all.length
      ? secureStore.setItem(PAYMENTS_KEY, JSON.stringify(all))
      : secureStore.removeItem(PAYMENTS_KEY));
    knownPayments = own;
  }

  async function write(): Promise<void> {
    isScheduled = false;
    const present = pickKept(store.getState());
    const text = JSON.stringify(present);
    // The end of a session, or its beginning, comes first, also when the app is closed right now.
    await writeSession();
    await writePayments();
    if (text !== storedText) {
      const stored = readState((await keyValueStore.getItem(STORAGE_KEY)) ?? '');
      await keyValueStore.setItem(STORAGE_KEY, JSON.stringify(withOwnChanges(stored, known, present)));
      known = present;
      storedText = text;
    }
  }

  /** Takes one step after the other: a write that is under way must not bring back what another tab has ended. */
  function queue(step: () => Promise<void>): void {
    writing = writing.then(step).catch((error) => console.warn('The state could not be kept:', error));
  }

  /** Plans one write for all the changes that come in while another is under way. */
  function schedule(): void {
    if (isScheduled) return;
    isScheduled = true;
    queue(write);
  }

  function keepPaid(payment: PaymentRecord): void {
    const kept: PaymentRecord = { ...payment, stage: 'open' };
    justPaid.add(kept);
    schedule();
    setTimeout(() => {
      justPaid.delete(kept);
      schedule();
    }, PAID_STAYS_MS);
  }

  function releasePaid(): void {
    justPaid.clear();
    schedule();
  }

  /** Begins a session that another tab has begun. Its names say who is there until the profile comes, if none is there yet. */
  function join({ token, owner, infoUser }: KeptSession): void {
    const isHere = store.getState().auth.owner === owner;
    const { email: userName = '', displayName = '', ...names } = isHere ? {} : infoUser;
    store.dispatch(signInSuccess({ ...names, accessToken: token, userId: owner, userName, displayName }));
    store.dispatch(getProfile());
  }

  /** A browser has one session. What another tab has made of it, this one takes over: its beginning, renewal or end. */
  async function follow(): Promise<void> {
    const text = await readSessionText();
    if (text === storedSession) return;
    const session = parseSession(text);
    const known = parseSession(storedSession);
    const { owner } = store.getState().auth;
    storedSession = text;
    if (owner && owner !== session.owner) {
      const tellWhatIsGone = session.hasEndedUnasked ? showSessionIsOver : logOutElsewhere();
      store.dispatch(clear_token({ isElsewhere: true, isUnasked: session.hasEndedUnasked }));
      tellWhatIsGone?.();
    }
    // What the other tab hasn't changed may have been renewed in this one, so it stays.
    const isSame = owner === session.owner;
    if (!isSame || !isEqual(session.signIn, known.signIn)) await takeOverSignIn(session.signIn);
    if (session.token && !(isSame && session.token === known.token)) join(session);
    // Another tab has learned a new name. What else is new comes with the profile.
    if (isSame && session.token && !isEqual(session.infoUser, known.infoUser)) {
      const names = nameFields.map((name) => [name, session.infoUser[name]]);
      store.dispatch(takeOverNames(Object.fromEntries(names)));
      store.dispatch(getProfile());
    }
  }

  async function restore(): Promise<void> {
    const kept = await readKept().catch((): KeptState => ({}));
    storedSession = await readSessionText();
    const { token, owner, infoUser, signIn } = parseSession(storedSession);
    await takeOverSignIn(signIn);
    store.dispatch(restoreState({ ...kept, auth: { token, owner, infoUser: infoUser as UserProfile } }));
    known = pickKept(store.getState());
    const payments = (await readPayments()).map((payment) => restoredPayment(payment));
    if (payments.length) store.dispatch(paymentsRestored(payments));
    knownPayments = payments;
    store.subscribe(schedule);
    onSignInRemembered(schedule);
    otherTabs.onEntryChanged(SESSION_KEY, () => queue(follow));
  }

  return {
    restored: restore(),
    written: () => writing,
    allPayments: () => allPayments(),
    keepPaid,
    releasePaid,
  };
}
