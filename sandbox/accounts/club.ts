import { chance } from '../flights/chance';

/** A movement on a member's card. Amounts are in US dollars. */
interface Transaction {
  transactionDate: string;
  transactionType: 'PAYMENT' | 'TOPUP' | 'TOPUP_PROMOTION';
  transactionAmount: number;
  transactionCurrency: 'USD';
  /** The card's balance after the movement. */
  balance: number;
  cardNumber: string;
  /** The code of the booking that was paid. */
  narrative: string;
  bank: string;
}

export interface ClubCard {
  number: string;
  /** The movements on the card, the newest first. */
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

type Details = Partial<Pick<Transaction, 'narrative' | 'bank'>>;

/** The card after one more movement. */
function withMovement(
  { number: cardNumber, transactions }: ClubCard,
  transactionType: Transaction['transactionType'],
  transactionAmount: number,
  time: number,
  details: Details = {},
): ClubCard {
  const before = transactions[0]?.balance ?? 0;
  const balance = before + (transactionType === 'PAYMENT' ? -transactionAmount : transactionAmount);
  const movement: Transaction = {
    transactionDate: new Date(time).toISOString(),
    transactionType,
    transactionAmount,
    transactionCurrency: 'USD',
    balance,
    cardNumber,
    narrative: '',
    bank: '',
    ...details,
  };
  return { number: cardNumber, transactions: [movement, ...transactions] };
}

/** The card after a payment. One that runs low fills itself up first. */
export function payByCard(card: ClubCard, price: number, narrative: string, time: number): ClubCard {
  const missing = Math.max(0, price - clubBalanceOf(card));
  const filled = missing
    ? withMovement(card, 'TOPUP', TOP_UP * Math.ceil(missing / TOP_UP), time - 60_000, { bank: 'Kovabank' })
    : card;
  return withMovement(filled, 'PAYMENT', price, time, { narrative });
}

/** A card with two years of movements, of somebody who flies every week or so. */
export function clubCard(number: string, now: number): ClubCard {
  let card = withMovement({ number, transactions: [] }, 'TOPUP', TOP_UP, now - (DAYS_BACK + 1) * DAY_MS, {
    bank: 'Kovabank',
  });
  for (let daysAgo = DAYS_BACK; daysAgo > 0; daysAgo -= 1) {
    const time = now - daysAgo * DAY_MS;
    const day = Math.floor(time / DAY_MS);
    if (day % DAYS_BETWEEN_GIFTS === 0) card = withMovement(card, 'TOPUP_PROMOTION', GIFT, time);
    if (chance('trip', day) > 0.4) continue;
    const price = 40 + Math.floor(chance('price', day) * 120);
    card = payByCard(card, price, bookingCode(day), time + 25 * 60_000);
  }
  return card;
}

export const clubBalanceOf = ({ transactions }: ClubCard) => transactions[0]?.balance ?? 0;

const dayOf = (time: string) => new Date(time).toLocaleDateString('sv');

/** The movements between two days, "YYYY-MM-DD", with those of both days. */
export const transactionsBetween = ({ transactions }: ClubCard, from = '', to = '9999') =>
  transactions.filter(
    ({ transactionDate }) => dayOf(transactionDate) >= from && dayOf(transactionDate) <= to,
  );
