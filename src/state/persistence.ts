import { createAction, type Reducer, type Store, type UnknownAction } from '@reduxjs/toolkit';
import { isNil, pick } from 'es-toolkit';
import { followFirebaseSession } from '@/app/core/firebaseSession';
import { keyValueStore } from '@/platform/keyValueStore/keyValueStore';
import { otherTabs } from '@/platform/otherTabs/otherTabs';
import { secureStore } from '@/platform/secureStore/secureStore';
import { getProfile, signInSuccess } from './auth/actions';
import { showSessionIsOver } from './auth/ownRequest';
import type { UserProfile } from './auth/types';
import { keptPayments, type PaymentRecord, paymentsRestored } from './payment/records';
import type { RootState } from './rootState';
import { clear_token } from './sharedActions';

const STORAGE_KEY = 'root';
const TOKEN_KEY = 'session.token';
/** Payments that have come to no end: they name a booking and its traveller. */
const PAYMENTS_KEY = 'payments';
/** Is there while the last session has ended without the traveller's wish, for the other tabs to say so. */
const ENDED_KEY = 'session.ended';

/** To be raised when a kept field changes its meaning: what an older app has kept then counts as none. */
const VERSION = 1;

type KeptState = { [Slice in 'auth' | 'system' | 'flightStatus']?: Partial<RootState[Slice]> };

type Check = (value: unknown) => boolean;
const isText: Check = (value) => typeof value === 'string';
const isSwitch: Check = (value) => typeof value === 'boolean';
const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A record whose members, where it has them, fit. */
const having =
  (members: Record<string, Check>): Check =>
  (value) =>
    isRecord(value) &&
    Object.entries(members).every(([name, fits]) => isNil(value[name]) || fits(value[name]));

const isCurrency: Check = (value) => value === null || having({ code: isText, format: isText })(value);

/** Of the profile only what the start shows: the rest is loaded anew. */
const nameFields = ['userId', 'email', 'displayName', 'firstName', 'middleName', 'lastName'] as const;

const isFlight = having({ ident: isText, flightCode: isText, departureTime: isText, arrivalTime: isText });

/**
 * What survives a restart, but for the token, which is a secret and kept apart. Each field is checked when it
 * comes back: a wrong one could keep the app from starting at every launch.
 */
const keptFields = {
  auth: {
    fingerprintFace: isSwitch,
    infoUser: having(Object.fromEntries(nameFields.map((name) => [name, isText]))),
  },
  system: {
    language: isText,
    fallbackLanguageCode: isText,
    currency: isCurrency,
    currencySelectedByUser: isSwitch,
    mode: isText,
    firstInstall: isSwitch,
    serverlessConfigs: having({ enabled: isSwitch, baseUrl: isText }),
    shownOnboarding: isSwitch,
  },
  flightStatus: {
    flightStatus: (value) => Array.isArray(value) && value.every(isFlight),
    departure: isText,
    arrival: isText,
  },
} satisfies { [Slice in keyof KeptState]-?: { [Field in keyof RootState[Slice]]?: Check } };

/** The fields of a slice that are kept from one launch to the next, as far as they still fit. */
const fitting = (slice: unknown, checks: Record<string, Check>) =>
  Object.fromEntries(
    Object.entries(checks).flatMap(([name, fits]) =>
      isRecord(slice) && fits(slice[name]) ? [[name, slice[name]]] : [],
    ),
  );

function pickKept({ auth, system, flightStatus }: Record<keyof KeptState, unknown>): KeptState {
  const { infoUser, ...switches }: KeptState['auth'] = fitting(auth, keptFields.auth);
  return {
    auth: { ...switches, ...(infoUser && { infoUser: pick(infoUser, nameFields) as UserProfile }) },
    system: fitting(system, keptFields.system),
    flightStatus: fitting(flightStatus, keptFields.flightStatus),
  };
}

/** What an older app wrote, or what was damaged, counts as none. */
function readState(text: string): KeptState {
  try {
    const { version, ...state } = JSON.parse(text);
    return version === VERSION ? pickKept(state) : {};
  } catch {
    return {};
  }
}

const restoreState = createAction<KeptState>('RESTORE_STATE');

/** Lays the kept fields over the initial ones, so a field that was not kept has its initial value. */
export function withRestore(reducer: Reducer<RootState>): Reducer<RootState> {
  const restored = (state: RootState, kept: KeptState): RootState => {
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

/** A keychain that can't be read means signed out, and costs the traveller none of the settings. */
const readToken = async () => (await secureStore.getItem(TOKEN_KEY).catch(() => null)) ?? '';

async function readKept(): Promise<KeptState> {
  const stored = await keyValueStore.getItem(STORAGE_KEY);
  if (!stored) {
    // A phone's keychain outlives the app: a new installation must not inherit a session.
    await Promise.all([TOKEN_KEY, PAYMENTS_KEY].map((key) => secureStore.removeItem(key)));
    return {};
  }
  const { auth, ...kept } = readState(stored);
  const { infoUser, ...switches } = auth ?? {};
  const token = await readToken();
  return { ...kept, auth: { ...switches, token, ...(token && infoUser && { infoUser }) } };
}

const isPayment = (value: unknown): value is PaymentRecord =>
  isRecord(value) &&
  [value.id, value.stage, value.purpose, value.owner].every(isText) &&
  typeof value.begun === 'number' &&
  having({ locator: isText, firstName: isText, lastName: isText })(value.booking);

async function readPayments(): Promise<PaymentRecord[]> {
  try {
    const payments: unknown = JSON.parse((await secureStore.getItem(PAYMENTS_KEY)) ?? '[]');
    return Array.isArray(payments) ? payments.filter(isPayment) : [];
  } catch {
    return [];
  }
}

export interface Persistor {
  /** Settles once the state of the last run is back; it never fails. */
  restored: Promise<void>;
  /** Settles once everything changed so far is written. */
  written: () => Promise<void>;
}

/** Restores the state of the last run, then writes every later change. */
export function persist(store: Store<RootState>): Persistor {
  let storedText = '';
  let storedToken = '';
  let storedPayments = '[]';
  const knownPayments = new Set<string>();
  let writing = Promise.resolve();
  let isScheduled = false;

  async function writeToken(token: string): Promise<void> {
    if (token === storedToken) return;
    // The other tabs look at it as soon as the token changes.
    if (!token && store.getState().auth.hasEndedUnasked) await keyValueStore.setItem(ENDED_KEY, '1');
    else await keyValueStore.removeItem(ENDED_KEY);
    await (token ? secureStore.setItem(TOKEN_KEY, token) : secureStore.removeItem(TOKEN_KEY));
    storedToken = token;
  }

  /** Each tab writes those that it knows, and leaves another's. */
  async function writePayments(): Promise<void> {
    const kept = keptPayments(store.getState());
    const text = JSON.stringify(kept);
    if (text === storedPayments) return;
    const others = (await readPayments()).filter(({ id }) => !knownPayments.has(id));
    for (const { id } of kept) knownPayments.add(id);
    const all = [...others, ...kept];
    await (all.length
      ? secureStore.setItem(PAYMENTS_KEY, JSON.stringify(all))
      : secureStore.removeItem(PAYMENTS_KEY));
    storedPayments = text;
  }

  async function write(): Promise<void> {
    isScheduled = false;
    const text = JSON.stringify({ version: VERSION, ...pickKept(store.getState()) });
    const { token } = store.getState().auth;
    // The end of a session comes first, also when the app is closed right now.
    if (!token) await writeToken(token);
    await writePayments();
    if (text !== storedText) {
      await keyValueStore.setItem(STORAGE_KEY, text);
      storedText = text;
    }
    await writeToken(token);
  }

  /** One after the other: a write that is under way must not bring back what another tab has ended. */
  function queue(step: () => Promise<void>): void {
    writing = writing.then(step).catch((error) => console.warn('The state could not be kept:', error));
  }

  /** One write for all the changes that come in while another is under way. */
  function schedule(): void {
    if (isScheduled) return;
    isScheduled = true;
    queue(write);
  }

  /** Another tab has logged in or out, and a browser has one session: this tab ends its own and joins that one. */
  async function follow(): Promise<void> {
    const { token = '', infoUser } = (await readKept()).auth ?? {};
    if (token === storedToken) return;
    storedToken = '';
    if (store.getState().auth.token) {
      if (!token && (await keyValueStore.getItem(ENDED_KEY))) showSessionIsOver();
      store.dispatch(clear_token({ isElsewhere: true }));
    }
    await followFirebaseSession();
    if (!token) return;
    storedToken = token;
    const { email: userName = '', displayName = '', ...names } = (infoUser ?? {}) as Partial<UserProfile>;
    store.dispatch(signInSuccess({ accessToken: token, userName, displayName, ...names }));
    store.dispatch(getProfile());
  }

  async function restore(): Promise<void> {
    const kept = await readKept().catch((): KeptState => ({}));
    store.dispatch(restoreState(kept));
    storedToken = store.getState().auth.token;
    const payments = await readPayments();
    for (const { id } of payments) knownPayments.add(id);
    if (payments.length) store.dispatch(paymentsRestored(payments));
    storedPayments = JSON.stringify(payments);
    store.subscribe(schedule);
    otherTabs.onEntryChanged(TOKEN_KEY, () => queue(follow));
  }

  return { restored: restore(), written: () => writing };
}
