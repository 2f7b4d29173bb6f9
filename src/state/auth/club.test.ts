/*
 * Checks what the app makes of the loyalty club's answers: the card in a member's profile, the
 * transactions and the address of the password page. The tests sign a member in, set the sandbox's
 * answers where needed, dispatch a request and read the store. Formatting is checked directly on
 * `transactionEntry`. Store and sandbox are shared, so each test that uses them first signs in an
 * account of its own.
 */
import { expect, test } from 'vitest';
import type { Day } from '@/core/dates';
import { clubTransaction } from '@/core/records/clubTransactions';
import { answerTo, isFailure } from '../effects';
import { configureServerless } from '../system/configureServerless';
import { actAs, connectTestBackend } from '../testBackend';
import {
  get_transaction_history,
  getProfile,
  getWaysIn,
  redirectChangePassword,
  redirectChangePasswordSuccess,
  signInSuccess,
} from './actions';
import { transactionEntry } from './club';
import type { LoginResult } from './types';

const backend = await connectTestBackend();
const { sandbox } = backend;
/**
 * A function, because each dispatch may replace the state and a kept copy would be stale.
 */
const authState = () => backend.store.getState().auth;

async function signInMember() {
  const { email } = await sandbox.account({ isMember: true });
  actAs(email);
  backend.store.dispatch(signInSuccess({ accessToken: 'session', userName: email } as LoginResult));
}

test('the profile of a member brings the club’s card along', async () => {
  await signInMember();
  backend.store.dispatch(getProfile());
  await backend.until(({ auth }) =>
    expect(auth.infoUser).toMatchObject({ aurel: { aurelCardNumber: 'AUREL123456' } }),
  );
});

test('a member whose card is refused isn’t taken for none', async () => {
  await signInMember();
  // Has to come after signing in and before the request that it is meant for.
  sandbox.answer({ path: '/api/user/userprofile', status: 403 });
  expect(isFailure(await answerTo(backend.store.dispatch(getWaysIn())))).toBe(true);
  expect(authState().infoUser).not.toHaveProperty('aurel');
});

test('the older backend needn’t list the club among the ways to log in', async () => {
  const { email } = await sandbox.account({ isMember: true });
  // Set before the sign-in, so that the profile is then loaded from the older backend.
  configureServerless({ enabled: false });
  actAs(email);
  backend.store.dispatch(signInSuccess({ accessToken: 'session' } as LoginResult));
  sandbox.answer({ path: '/api/user/customproviderbyemail', body: { data: null } });
  backend.store.dispatch(getProfile());
  await backend.until(({ auth }) =>
    expect(auth.infoUser).toMatchObject({ social: [], aurel: { aurelCardNumber: 'AUREL123456' } }),
  );
});

test('transactions are those of the asked days; where the club refuses, the list empties and the session stays', async () => {
  await signInMember();
  const days = { startDate: '2026-11-01', endDate: '2026-11-30' };
  await answerTo(backend.store.dispatch(get_transaction_history(days)));
  const shown = authState().transactionHistory;
  // Without this, the check of the dates below would also pass on an empty list.
  expect(shown.length).toBeGreaterThan(5);
  expect(shown.every(({ date }) => date.endsWith(' Nov 2026'))).toBe(true);

  sandbox.answer({ path: '/api/user/transactionHistory', status: 401 });
  await answerTo(backend.store.dispatch(get_transaction_history(days)));
  expect(authState()).toMatchObject({ transactionHistory: [], token: 'session' });
  expect(backend.store.getState().modal.modal.status).toBe(false);
});

test('days that were asked for before the present ones, and come later, show nowhere', async () => {
  await signInMember();
  const { dispatch } = backend.store;
  const path = '/api/user/transactionHistory';
  // Just the first request is held back, so the answer for the earlier question arrives last.
  sandbox.answer({ path, times: 1, delayMs: 200 });
  const ask = (startDate: Day) =>
    answerTo(dispatch(get_transaction_history({ startDate, endDate: '2026-11-30' })));
  await Promise.all([ask('2026-11-01'), ask('2026-11-25')]);
  // Skips the seven characters of the time: `05:30, 25 Nov 2026` becomes `25 Nov 2026`. Comparing
  // as text works because all days lie in the same month.
  expect(authState().transactionHistory.every(({ date }) => date.slice(7) >= '25 Nov 2026')).toBe(true);
});

// Month 11 is December. The second date is built from local time, so the expected hour holds in
// whatever time zone the tests run.
test.each([
  ['2026-12-01 05:30:00', '05:30, 01 Dec 2026'],
  [new Date(2026, 11, 1, 5, 30).toISOString(), '05:30, 01 Dec 2026'],
])('the club’s %s shows as %s', (transactionDate, date) => {
  const said = clubTransaction({
    transactionDate,
    transactionType: 'TOPUP',
    transactionAmount: 1,
    balance: 1,
  });
  // `clubTransaction` may yield nothing; the match then fails instead of the formatting.
  expect(said && transactionEntry(said)).toMatchObject({ date });
});

test('an amount without a currency stays a plain number', () => {
  const transaction = {
    transactionDate: '2026-12-01T05:30:00Z',
    transactionType: 'TOPUP',
    transactionAmount: 200,
    transactionCurrency: '',
    balance: 1200.5,
    cardNumber: '1',
    narrative: '',
  } as const;
  // No money format is found for the empty currency, so `String` steps in, without grouping or
  // fixed decimals.
  expect(transactionEntry(transaction)).toMatchObject({ amount: '200', balanceFormat: '1200.5' });
  expect(transactionEntry({ ...transaction, transactionCurrency: 'USD' })).toMatchObject({
    amount: '$200.00',
    balanceFormat: '$1,200.50',
  });
});

test('the page for the club’s password loses the three signs that it doesn’t take', async () => {
  await signInMember();
  // The answer ends in `%22`, exactly the three characters that `SURPLUS` cuts.
  sandbox.answer({
    path: '/api/user/changePasswordAurel',
    body: { data: 'https://bank.example/pass?a=1%22' },
  });
  expect(await answerTo(backend.store.dispatch(redirectChangePassword()))).toEqual(
    redirectChangePasswordSuccess('https://bank.example/pass?a=1'),
  );
});
