import { chance } from '../flights/chance';

/** A movement on a member's card. Amounts are in US dollars. */
interface Transaction {
  transactionDate: string;
  transactionType: 'PAYMENT' | 'TOPUP' | 'TOPUP_PROMOTION';
  transactionAmount: number;
  transactionCurrency: 'USD';
  /** What is on the card afterwards. */
  balance: number;
  cardNumber: string;
  /** The code of the booking that was paid. */
  narrative: string;
  bank: string;
}

export interface ClubCard {
  number: string;
  /** The newest first. */
  transactions: readonly Transaction[];
}

const DAY_MS = 24 * 60 * 60_000;
const DAYS_BACK = 2 * 365;
const TOP_UP = 200;
const GIFT = 15;
const DAYS_BETWEEN_GIFTS = 45;
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ';

const bookingCode = (day: number) =>
  Array.from(
    { length: 6 },
    (_, place) => LETTERS[Math.floor(chance('code', day, place) * LETTERS.length)],
  ).join('');

/** Two years of somebody who flies every week or so, and fills up the card when it runs low. */
function twoYearsOfTransactions(cardNumber: string, now: number): Transaction[] {
  const transactions: Transaction[] = [];
  let balance = TOP_UP;

  function add(
    transactionType: Transaction['transactionType'],
    transactionAmount: number,
    time: number,
    details: { narrative?: string; bank?: string } = {},
  ) {
    balance += transactionType === 'PAYMENT' ? -transactionAmount : transactionAmount;
    transactions.unshift({
      transactionDate: new Date(time).toISOString(),
      transactionType,
      transactionAmount,
      transactionCurrency: 'USD',
      balance,
      cardNumber,
      narrative: '',
      bank: '',
      ...details,
    });
  }

  for (let daysAgo = DAYS_BACK; daysAgo > 0; daysAgo -= 1) {
    const time = now - daysAgo * DAY_MS;
    const day = Math.floor(time / DAY_MS);
    if (day % DAYS_BETWEEN_GIFTS === 0) add('TOPUP_PROMOTION', GIFT, time);
    if (chance('trip', day) > 0.4) continue;
    const price = 40 + Math.floor(chance('price', day) * 120);
    if (balance < price) add('TOPUP', TOP_UP, time + 10 * 60_000, { bank: 'Kovabank' });
    add('PAYMENT', price, time + 25 * 60_000, { narrative: bookingCode(day) });
  }
  return transactions;
}

export const clubCard = (number: string, now: number): ClubCard => ({
  number,
  transactions: twoYearsOfTransactions(number, now),
});

export const balanceOf = ({ transactions }: ClubCard) => transactions[0]?.balance ?? 0;

const dayOf = (time: string) => new Date(time).toLocaleDateString('sv');

/** Both days, as "YYYY-MM-DD", belong to the range. */
export const transactionsBetween = ({ transactions }: ClubCard, from = '', to = '9999') =>
  transactions.filter(
    ({ transactionDate }) => dayOf(transactionDate) >= from && dayOf(transactionDate) <= to,
  );
