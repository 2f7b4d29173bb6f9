import { createAction, type Reducer, type Store, type UnknownAction } from '@reduxjs/toolkit';
import { isNil } from 'es-toolkit';
import { keyValueStore } from '@/platform/keyValueStore/keyValueStore';
import { secureStore } from '@/platform/secureStore/secureStore';
import type { RootState } from './rootState';

const STORAGE_KEY = 'root';
const TOKEN_KEY = 'session.token';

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

const isFlight = having({ ident: isText, flightCode: isText, departureTime: isText, arrivalTime: isText });

/**
 * What survives a restart, but for the token, which is a secret and kept apart. Each field is checked when it
 * comes back: a wrong one could keep the app from starting at every launch.
 */
const keptFields = {
  auth: {
    fingerprintFace: isSwitch,
    infoUser: having({
      userId: isText,
      email: isText,
      displayName: isText,
      firstName: isText,
      lastName: isText,
    }),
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

/** Those fields of a slice that are kept and fit. */
const fitting = (slice: unknown, checks: Record<string, Check>) =>
  Object.fromEntries(
    Object.entries(checks).flatMap(([name, fits]) =>
      isRecord(slice) && fits(slice[name]) ? [[name, slice[name]]] : [],
    ),
  );

const pickKept = ({ auth, system, flightStatus }: Record<keyof KeptState, unknown>): KeptState => ({
  auth: fitting(auth, keptFields.auth),
  system: fitting(system, keptFields.system),
  flightStatus: fitting(flightStatus, keptFields.flightStatus),
});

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
    await secureStore.removeItem(TOKEN_KEY);
    return {};
  }
  const kept = readState(stored);
  return { ...kept, auth: { ...kept.auth, token: await readToken() } };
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
  let writing = Promise.resolve();
  let isScheduled = false;

  async function write(): Promise<void> {
    isScheduled = false;
    const text = JSON.stringify({ version: VERSION, ...pickKept(store.getState()) });
    const { token } = store.getState().auth;
    if (text !== storedText) {
      await keyValueStore.setItem(STORAGE_KEY, text);
      storedText = text;
    }
    if (token !== storedToken) {
      await (token ? secureStore.setItem(TOKEN_KEY, token) : secureStore.removeItem(TOKEN_KEY));
      storedToken = token;
    }
  }

  /** One write after the other, and one for all the changes that come in while another is under way. */
  function schedule(): void {
    if (isScheduled) return;
    isScheduled = true;
    writing = writing.then(write).catch((error) => console.warn('The state could not be kept:', error));
  }

  async function restore(): Promise<void> {
    const kept = await readKept().catch((): KeptState => ({}));
    store.dispatch(restoreState(kept));
    storedToken = store.getState().auth.token;
    store.subscribe(schedule);
  }

  return { restored: restore(), written: () => writing };
}
