/*
 * Checks what a store leaves in the key-value store and the secure store, and what a later or
 * parallel store makes of it. A launch stands for a new start of the app or for another tab, since
 * the stores of a test share one storage and earlier ones stay alive. The tests dispatch actions,
 * await written() so that the queued write is through, and then launch again or read the entries
 * directly. Where one tab must hear of another, the test catches the listeners and calls the
 * second tab's by hand.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import * as facade from '@/core/facade';
import type { UserProfile } from '@/core/records/account';
import type { Trip } from '@/core/records/trips';
import { setLoading } from '@/core/rootActions';
import { keyValueStore } from '@/platform/keyValueStore/keyValueStore';
import { otherTabs } from '@/platform/otherTabs/otherTabs';
import { secureStore } from '@/platform/secureStore/secureStore';
import { getHistoryFlight_ok, getProfileSuccess, signInSuccess } from './auth/actions';
import { endSession } from './auth/ownRequest';
import type { EffectApi } from './effects';
import { beginPayment } from './payment/begin';
import { paymentMoved, paymentRefused } from './payment/records';
import type { PaymentRecord } from './payment/types';
import { bindLogOutElsewhere, persist } from './persistence';
import { clear_token, loginSocialSuccess, setLang } from './sharedActions';
import { createAppStore } from './store';
import { setShowOnboarding } from './system/actions';

/**
 * Restoring ends with subscribing to the store, so an action dispatched before restored settles
 * would schedule no write of its own.
 */
async function launch() {
  const store = createAppStore({ effects: [] });
  const persistor = persist(store);
  await persistor.restored;
  return { ...persistor, store };
}

const session = JSON.stringify({ token: 'secret', owner: 'lan', signIn: {} });

const signIn = () =>
  loginSocialSuccess({ accessToken: 'secret' } as Parameters<typeof loginSocialSuccess>[0]);

beforeEach(async () => {
  // Without this entry a launch counts as a new installation and removes the session and the
  // payments from the secure store. That is why payments need no clean-up here, and why a test
  // that plants a session must plant this entry too if the session is to survive.
  await keyValueStore.removeItem('root');
  await secureStore.removeItem('session');
});

test('the next launch has the session and the settings, and nothing else', async () => {
  const first = await launch();
  first.store.dispatch(setLoading({ status: true }));
  first.store.dispatch(setLang({ language: 'vi-VN' }));
  first.store.dispatch(signIn());
  await first.written();
  // The token belongs in the secure store alone; this entry takes nothing but listed fields of
  // system and flightStatus.
  expect(await keyValueStore.getItem('root')).not.toContain('secret');

  const second = await launch();
  const { auth, system, main } = second.store.getState();
  expect([auth.token, system.language, main.loading]).toEqual(['secret', 'vi-VN', false]);
  // A field of a kept slice that isn't listed for keeping comes back with its initial value, even
  // though its neighbour, the language, is restored.
  expect(system.codePushUpdateInfo).toEqual({ syncComplete: false });

  second.store.dispatch(clear_token());
  await second.written();
  expect((await launch()).store.getState().auth.token).toBe('');
});

test('two tabs that change different settings keep both changes', async () => {
  await (await launch()).written();
  const [one, other] = [await launch(), await launch()];
  one.store.dispatch(setLang({ language: 'vi-VN' }));
  await one.written();
  // This tab still has the language it started with, so on writing it lets the stored 'vi-VN'
  // stand and adds only the setting it has changed itself.
  other.store.dispatch(setShowOnboarding(true));
  await other.written();
  const { system } = (await launch()).store.getState();
  expect([system.language, system.shownOnboarding]).toEqual(['vi-VN', true]);
});

test('a tab that was open before knows of another one’s payment, and leaves it to that one', async () => {
  await (await launch()).written();
  const [one, other] = [await launch(), await launch()];
  const { begun } = beginPayment(one.store.getState(), { purpose: 'trip', kind: 'qr_code' });
  one.store.dispatch(paymentMoved(begun));
  await one.written();
  // allPayments reads the secure store anew, so this tab can warn of the payment. Its own records
  // stay empty, because only the tab that began a payment settles and shows it.
  expect(await other.allPayments()).toMatchObject([{ id: begun.id, stage: 'lost' }]);
  expect(other.store.getState().paymentRecords).toEqual([]);

  // A paid record is no longer kept. As this tab had written it before, its absence now counts as
  // an end, and the joined list becomes empty.
  one.store.dispatch(paymentMoved({ ...begun, stage: 'paid' }));
  await one.written();
  expect(await other.allPayments()).toEqual([]);
});

test('two tabs that both pay for a booking lose neither’s attempt, whichever writes last or has paid', async () => {
  await (await launch()).written();
  // Attempts are told apart by their begin time. Counting from one start lets the expectations
  // name them 1, 2 and 3.
  const start = Date.now();
  const first = await launch();
  const { begun } = beginPayment(first.store.getState(), { purpose: 'trip', kind: 'pay_later' });
  const booking = { key: '1', locator: 'ABC123', firstName: 'Lan', lastName: 'Tran' };
  const held = {
    ...begun,
    booking,
    stage: 'open' as const,
    sources: [{ begun: start + 1, state: 'open' as const }],
  };
  first.store.dispatch(paymentMoved(held));
  // This first write also creates the 'root' entry. Without it the next launches would take
  // themselves for new installations and remove the payment.
  await first.written();
  const [one, other] = [await launch(), await launch()];
  const tryAt = async ({ store, written }: typeof one, ...times: number[]) => {
    store.dispatch(
      paymentMoved({
        ...held,
        stage: 'sent',
        sources: times.map((time) => ({ begun: start + time, state: 'unanswered' })),
      }),
    );
    await written();
  };
  // Looks through a fresh launch, which restores before it subscribes and so writes nothing back.
  // The offsets must stay single digits, since sort() without a comparer orders numbers as text.
  const kept = async () =>
    (await launch()).store
      .getState()
      .paymentRecords.map(({ stage, sources }) => [
        stage,
        ...sources.map(({ begun }) => begun - start).sort(),
      ]);

  await tryAt(one, 1, 2);
  await tryAt(other, 1, 3);
  // The other tab knew attempt 1, found 1 and 2 stored and had 1 and 3 itself: the join keeps all
  // three instead of letting the last writer win.
  expect(await kept()).toEqual([['lost', 1, 2, 3]]);
  // One of the attempts was refused, and the other tab still waits for its answer.
  one.store.dispatch(paymentRefused({ id: held.id, before: held }));
  await one.written();
  // Going back to the record before the attempt takes away 2, which this tab had written itself.
  // It never knew of 3, so 3 stays.
  expect(await kept()).toEqual([['open', 1, 3]]);
  one.store.dispatch(paymentMoved({ ...held, stage: 'paid' }));
  await one.written();
  // Paid in one tab doesn't end the record while the store holds attempt 3, which only the other
  // tab can settle.
  expect(await kept()).toEqual([['open', 1, 3]]);
  other.store.dispatch(paymentMoved({ ...held, stage: 'paid' }));
  await other.written();
  // The other tab knew both remaining attempts, so once it has dropped the record nothing is left
  // to keep.
  expect(await kept()).toEqual([]);
});

test('what a provider has told one tab isn’t lost when another one writes later', async () => {
  await (await launch()).written();
  const first = await launch();
  const { begun } = beginPayment(first.store.getState(), { purpose: 'trip', kind: 'qr_code' });
  const booking = { key: '1', locator: 'ABC123', firstName: 'Lan', lastName: 'Tran' };
  const [source] = [{ begun: begun.begun, state: 'open' as const }];
  first.store.dispatch(paymentMoved({ ...begun, booking, stage: 'open', sources: [source] }));
  await first.written();
  const [one, other] = [await launch(), await launch()];
  const change = async ({ store, written }: typeof one, changes: Partial<PaymentRecord>) => {
    for (const payment of store.getState().paymentRecords)
      store.dispatch(paymentMoved({ ...payment, ...changes }));
    await written();
  };
  await change(one, { sources: [{ ...source, state: 'promised', heard: source.begun + 1 }] });
  // This tab still holds the source as 'open', the state it was restored with. Its write must
  // bring in leftAt without setting the promise back to 'open'.
  await change(other, { leftAt: 0 });
  expect(await other.allPayments()).toMatchObject([{ leftAt: 0, sources: [{ state: 'promised' }] }]);
});

test('of a profile the device keeps the name and the address, and nothing after its owner has left', async () => {
  const { store, written } = await launch();
  store.dispatch(signIn());
  const name = { email: 'lan@example.com', displayName: 'Lan Tran', firstName: 'Lan', lastName: 'Tran' };
  store.dispatch(
    getProfileSuccess({ ...name, birthDate: '1990-04-12', nationalId: '079' } as unknown as UserProfile),
  );
  await written();
  // Reads the raw entry, since a restored state couldn't show whether the birth date or the
  // national id had been written and then ignored.
  expect(JSON.parse((await secureStore.getItem('session')) ?? '').infoUser).toEqual(name);
  expect((await launch()).store.getState().auth.infoUser).toEqual(name);

  store.dispatch(clear_token());
  await written();
  expect(await secureStore.getItem('session')).toBeNull();
  expect(await keyValueStore.getItem('root')).not.toMatch(/Lan|Tran/);
});

test('a tab follows when another one logs out or in, and writes nothing back', async () => {
  // Each launch adds one listener at the end of restoring, so index 0 is the first tab and index 1
  // the other. The launches must therefore stay in this order, one awaited after the other.
  const changes: (() => void)[] = [];
  const listening = vi
    .spyOn(otherTabs, 'onEntryChanged')
    .mockImplementation((_, listener) => void changes.push(listener));
  const one = await launch();
  one.store.dispatch(signIn());
  await one.written();
  const other = await launch();
  listening.mockRestore();
  // The first tab must have written before the other is told, because the listener carries no data
  // and the other tab reads the entry itself. Its step joins the queue, so written() waits for it.
  const tellOther = async () => {
    await one.written();
    changes[1]?.();
    await other.written();
  };

  one.store.dispatch(clear_token());
  await tellOther();
  // An unrelated change makes this tab write. If it still held the old token, the write would
  // bring the ended session back.
  other.store.dispatch(setLang({ language: 'vi-VN' }));
  await other.written();
  expect(other.store.getState().auth.token).toBe('');
  expect(await secureStore.getItem('session')).toBeNull();

  one.store.dispatch(
    loginSocialSuccess({ accessToken: 'of the next', userName: 'bob@example.com' } as never),
  );
  await tellOther();
  // The address comes from the names stored with the session, which stand in until the profile is
  // loaded.
  expect(other.store.getState().auth).toMatchObject({
    token: 'of the next',
    infoUser: { email: 'bob@example.com' },
  });
});

test.each([
  ['says so when a session has ended unasked', endSession, 1],
  ['is silent when the traveller has logged out', ({ dispatch }: EffectApi) => dispatch(clear_token()), 0],
  ['says what is gone of an open trip then', ({ dispatch }: EffectApi) => dispatch(clear_token()), 1, true],
])('another tab %s', async (_, end, dialogs, isTripAtStake = false) => {
  // The binding is one variable for the whole module, so each row sets it anew and none inherits
  // the trip of another.
  bindLogOutElsewhere(() => (isTripAtStake ? () => facade.tell('It is gone') : undefined));
  const changes: (() => void)[] = [];
  const listening = vi
    .spyOn(otherTabs, 'onEntryChanged')
    .mockImplementation((_key, listener) => void changes.push(listener));
  const one = await launch();
  one.store.dispatch(signIn());
  await one.written();
  const other = await launch();
  listening.mockRestore();
  end(one.store);
  await one.written();
  // Spying starts only after the first tab has ended its session, so a dialog of its own isn't
  // counted; mockClear drops calls left from earlier rows.
  const shown = [vi.spyOn(facade, 'showModal').mockClear(), vi.spyOn(facade, 'tell').mockClear()];
  changes[1]?.();
  await other.written();
  expect(other.store.getState().auth.token).toBe('');
  // The sum leaves open which of the two functions speaks, and also fails if both do.
  expect(shown.reduce((count, { mock }) => count + mock.calls.length, 0)).toBe(dialogs);
});

test('a new token or password of the same person is taken over by the other tabs, and takes nothing from them', async () => {
  const changes: (() => void)[] = [];
  const listening = vi
    .spyOn(otherTabs, 'onEntryChanged')
    .mockImplementation((_key, listener) => void changes.push(listener));
  const one = await launch();
  one.store.dispatch(loginSocialSuccess({ accessToken: 'first', userId: 'ann', userName: 'Ann' } as never));
  await one.written();
  const other = await launch();
  listening.mockRestore();
  const profile = { email: 'ann@example.com', birthDate: '1990-04-12' } as unknown as UserProfile;
  other.store.dispatch(getProfileSuccess(profile));
  const trips = [{ reservationLocator: 'ABC123' }] as Trip[];
  other.store.dispatch(getHistoryFlight_ok(trips));
  await other.written();

  // The owner is the same, so the other tab isn't signed out first, which would cost it the trips.
  // The empty userName must not replace the loaded profile either.
  one.store.dispatch(signInSuccess({ accessToken: 'second', userId: 'ann', userName: '' } as never));
  await one.written();
  changes[1]?.();
  await other.written();
  expect(other.store.getState().auth).toMatchObject({
    token: 'second',
    owner: 'ann',
    infoUser: profile,
    historyFlight: trips,
  });
});

test('a new name that one tab learns holds in the others, and none of them brings the old one back', async () => {
  const changes: (() => void)[] = [];
  const listening = vi
    .spyOn(otherTabs, 'onEntryChanged')
    .mockImplementation((_key, listener) => void changes.push(listener));
  const one = await launch();
  const ann = {
    email: 'ann@example.com',
    firstName: 'Ann',
    middleName: 'Eva',
    lastName: 'Berg',
  } as UserProfile;
  one.store.dispatch(loginSocialSuccess({ accessToken: 'first', userId: 'ann', userName: 'Ann' } as never));
  one.store.dispatch(getProfileSuccess(ann));
  await one.written();
  const other = await launch();
  listening.mockRestore();
  other.store.dispatch(getProfileSuccess({ ...ann, phoneNumber: '+84905550123' }));
  await other.written();

  // Leaving out the middle name checks that a removed name goes as well: the names are taken over
  // as a full set, with undefined for a missing one.
  const { middleName: _, ...renamed } = { ...ann, lastName: 'Lindqvist' };
  one.store.dispatch(getProfileSuccess(renamed));
  await one.written();
  // The other tab renews its token before it hears of the name.
  other.store.dispatch(signInSuccess({ accessToken: 'second', userId: 'ann', userName: '' } as never));
  // Before writing its new token, this tab follows the stored session of the same owner. It takes
  // 'Lindqvist' from there and keeps 'second', because the stored token is still the 'first' it
  // knew.
  await other.written();
  changes[1]?.();
  await other.written();
  // The phone number isn't among the names that tabs exchange, so it must outlast the change.
  expect(other.store.getState().auth.infoUser).toEqual({ ...renamed, phoneNumber: '+84905550123' });
  expect((await launch()).store.getState().auth).toMatchObject({ token: 'second', infoUser: renamed });
});

test('a new installation does not inherit a session from the keychain', async () => {
  await secureStore.setItem('session', session);
  const { store } = await launch();
  expect(store.getState().auth.token).toBe('');
  expect(await secureStore.getItem('session')).toBeNull();
});

test('a keychain that can’t be read signs out and keeps the settings', async () => {
  const { store, written } = await launch();
  store.dispatch(setLang({ language: 'vi-VN' }));
  store.dispatch(signIn());
  await written();
  // Taken before the spy is set: inside the mock, secureStore.getItem would be the mock itself and
  // call itself without end.
  const { getItem } = secureStore;
  const read = vi.spyOn(secureStore, 'getItem').mockImplementation(async (key) => {
    if (key === 'session') throw new Error('locked');
    return getItem(key);
  });
  const { auth, system } = (await launch()).store.getState();
  read.mockRestore();
  expect([auth.token, system.language]).toEqual(['', 'vi-VN']);
});

test.each(['{"system":', 'null', '{"version":1,"system":5}', '{"version":1,"system":{"language":5}}'])(
  'what doesn’t fit counts as none, and costs nobody the session: %s',
  async (kept) => {
    // Any text that isn't empty shows that the app has run here before, so the session stays.
    // Broken JSON and null give no state at all, while a wrong slice or field is dropped by its
    // shape.
    await keyValueStore.setItem('root', kept);
    await secureStore.setItem('session', session);
    const { auth, system } = (await launch()).store.getState();
    expect([system.language, auth.token]).toEqual(['', 'secret']);
  },
);

test('one damaged field leaves the others as they were', async () => {
  const { store, written } = await launch();
  const initial = store.getState();
  store.dispatch(setLang({ language: 'vi-VN' }));
  await written();
  const kept = JSON.parse((await keyValueStore.getItem('root')) ?? '');
  Object.assign(kept.system, {
    currency: { code: 5 },
    serverlessConfigs: 'nowhere',
    shownOnboarding: 'perhaps',
  });
  // The session has its own entry, so an auth slice in this one is ignored, whatever it holds.
  Object.assign(kept, { auth: { infoUser: null } });
  kept.flightStatus.flightStatus = [null];
  await keyValueStore.setItem('root', JSON.stringify(kept));

  const { auth, system, flightStatus } = (await launch()).store.getState();
  // Comparing the whole slice shows that each damaged field fell back to its initial value and
  // that the language beside them survived.
  expect(system).toEqual({ ...initial.system, language: 'vi-VN' });
  expect([auth, flightStatus]).toEqual([initial.auth, initial.flightStatus]);
});
