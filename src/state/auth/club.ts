import { dayjs } from '@/core/dates';
import { main } from '@/core/device';
import { getMoneyByCode } from '@/core/money';
import { type ClubTransaction, clubTransaction } from '@/core/records/clubTransactions';
import { anyText } from '@/core/shapes';
import { dateFormat } from '@/core/texts/translation';
import { onRequest, tellAnd } from '../effects';
import { callForAnswer, callForRecords, query } from '../http';
import { trackLatest, whileWanted } from '../latest';
import {
  get_transaction_history,
  get_transaction_history_fail,
  get_transaction_history_success,
  redirectChangePassword,
  redirectChangePasswordFail,
  redirectChangePasswordSuccess,
} from './actions';
import { trackTraveller } from './ownRequest';
import type { TransactionHistoryEntry } from './types';

// Only the older backend talks to the loyalty club, whichever of them the app uses for the rest.

export function transactionEntry(transaction: ClubTransaction): TransactionHistoryEntry {
  const { transactionDate, transactionType, transactionAmount, transactionCurrency, balance } = transaction;
  const money = getMoneyByCode(transactionCurrency)?.func ?? String;
  return {
    ...transaction,
    date: dateFormat(dayjs(transactionDate).toDate(), '%H:%M, %d %b %Y'),
    titleKey: transactionType,
    amount: money(transactionAmount),
    balanceFormat: money(balance),
  };
}

/** Other days may be asked for before the transactions of these have come: only the last answer counts. */
const beginTransactions = trackLatest();

const loadTransactions = onRequest(
  get_transaction_history,
  ({ payload: { startDate, endDate } }, api) => {
    const [isStillHere, isLatest] = [trackTraveller(api), beginTransactions()];
    return whileWanted(
      () => isStillHere() && isLatest(),
      async () => {
        const range = query({ DateStart: startDate, DateEnd: endDate });
        const transactions = await callForRecords({
          api: `/api/user/transactionHistory${range}`,
          read: clubTransaction,
        });
        return get_transaction_history_success(transactions.map(transactionEntry));
      },
    );
  },
  get_transaction_history_fail,
);

/** How many signs of the club's address are left out at its end: a query that its page doesn't take. */
const SURPLUS = 3;

/** Asks for the page on which a member changes the club's password. */
const findPasswordPage = onRequest(
  redirectChangePassword,
  async () => {
    const { RedirectUri, ResponseParamKey, ResponseParamValue } = main.changePasswordKey;
    const back = query({ RedirectUri, [ResponseParamKey]: ResponseParamValue });
    const address = await callForAnswer({
      api: `/api/user/changePasswordAurel${back}`,
      read: anyText,
    });
    if (!address) throw new TypeError('The club names no page for its password');
    return redirectChangePasswordSuccess(address.slice(0, -SURPLUS));
  },
  tellAnd(redirectChangePasswordFail),
);

export const clubEffects = [loadTransactions, findPasswordPage];
