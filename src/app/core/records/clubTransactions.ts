import { amount, anyText, day, instant, type Read, record, type Shape, words } from '../shapes';

/** "2026-03-01" alone says enough, too. */
const dayOrTime: Shape<string> = (received) => instant(received) ?? day(received);

/** A movement on a club member's card, as the older API tells it. */
export const clubTransaction = record(
  {
    transactionDate: dayOrTime,
    /** One of another kind stays in the list, which doesn't show it. */
    transactionType: anyText as Shape<'PAYMENT' | 'TOPUP' | 'TOPUP_PROMOTION'>,
    transactionAmount: amount,
    transactionCurrency: words,
    balance: amount,
    cardNumber: words,
    /** The reservation code. */
    narrative: words,
  },
  { bank: anyText },
);
export type ClubTransaction = Read<typeof clubTransaction>;
