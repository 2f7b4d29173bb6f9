import { createAction, type Reducer, type Store, type UnknownAction } from '@reduxjs/toolkit';
import { pick } from 'es-toolkit';
import { keyValueStore } from '@/platform/keyValueStore/keyValueStore';
import { secureStore } from '@/platform/secureStore/secureStore';
import type { RootState } from './store';

const STORAGE_KEY = 'root';
const TOKEN_KEY = 'session.token';

/** What survives a restart, but for the token, which is a secret and kept apart. */
const keptFields = {
  auth: ['fingerprintFace', 'infoUser'],
  system: [
    'language',
    'fallbackLanguageCode',
    'currency',
    'currencySelectedByUser',
    'mode',
    'firstInstall',
    'serverlessConfigs',
    'shownOnboarding',
  ],
} as const;

const pickKept = ({ auth, system, flightStatus }: RootState) => ({
  auth: pick(auth, keptFields.auth),
  system: pick(system, keptFields.system),
  flightStatus,
});

type KeptState = { [Slice in 'auth' | 'system' | 'flightStatus']?: Partial<RootState[Slice]> };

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
  const kept: KeptState = JSON.parse(stored);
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
    const text = JSON.stringify(pickKept(store.getState()));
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
