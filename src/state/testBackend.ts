import { afterAll, beforeEach } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import { actionsMainInit } from '@/core/facade';
import { SETTING } from '@/core/settings';
import { accountTexts } from '@/core/texts/accountTexts';
import { formTexts } from '@/core/texts/formTexts';
import { bindLanguage } from '@/core/texts/languageInUse';
import { addTexts } from '@/core/texts/translation';
import { tripTexts } from '@/core/texts/tripTexts';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox';
import { eventually } from '../../scripts/eventually';
import { accountEffects } from './accountEffects';
import { contentEffects } from './contentEffects';
import type { RootState } from './rootState';
import { createAppStore, startEffects } from './store';
import { configureServerless } from './system/configureServerless';
import { tripEffects } from './tripEffects';

export interface TestBackend {
  sandbox: Sandbox;
  store: ReturnType<typeof createAppStore>;
  /** Waits until the state holds what the check expects; the check is the assertion. */
  until: (check: (state: RootState) => void) => Promise<void>;
  /** Begins anew, as each test does: nobody has booked anything, and nothing is remembered. */
  renew: () => void;
}

/** The token of a session as the sign-in emulator writes it, without a signature. */
export const sessionToken = (claims: object) =>
  `.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.`;

/** Makes the next requests a traveller's, whom the sandbox knows by the token; without an address they are nobody's again. */
export function actAs(email: string | undefined): void {
  const Authorization = email && `Bearer ${sessionToken({ user_id: email, email })}`;
  for (const client of [backendClients.sls, backendClients.api]) {
    Object.assign(client.defaults.headers.common, { Authorization });
  }
}

// In the app these texts come with the scripts that need them.
addTexts(tripTexts);
addTexts(accountTexts);
addTexts(formTexts);
// An airline has words of its own for a few things.
const airlineTexts = {
  payment_card_refused: 'Your bank refused the card.',
  CodeExpired: 'The code is too old.',
  not_found_flight_status: 'There is no such flight.',
};
addTexts({ en: airlineTexts, vi: airlineTexts });

/** A store of its own for each test, whose requests go to a sandbox over real HTTP. */
export async function connectTestBackend(): Promise<TestBackend> {
  const sandbox = await startSandbox();
  afterAll(() => sandbox.close());
  Object.assign(SETTING, { baseServerlessUrl: sandbox.url, ipEchoUrl: sandbox.url });
  backendClients.api.defaults.baseURL = sandbox.url;

  const backend: TestBackend = {
    sandbox,
    store: createAppStore(),
    until: (check) => eventually(() => check(backend.store.getState())),
    renew,
  };
  bindLanguage(() => backend.store.getState().system.language);
  function renew(): void {
    sandbox.reset();
    configureServerless({ enabled: true, baseUrl: sandbox.url });
    const store = createAppStore({
      effects: [...startEffects, ...tripEffects, ...accountEffects, ...contentEffects],
    });
    backend.store = store;
    const refreshFacade = () => {
      // An answer to the last test may still come.
      if (backend.store !== store) return;
      const { main, system, booking } = store.getState();
      const { dispatch } = store;
      actionsMainInit({ ...main, ...system, departures: booking.departures, dispatch });
    };
    refreshFacade();
    store.subscribe(refreshFacade);
  }
  beforeEach(renew);
  return backend;
}
