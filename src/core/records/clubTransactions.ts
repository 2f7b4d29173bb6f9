import { amount, anyText, day, instant, type Read, record, type Shape, wallTime, words } from '../shapes';

const hasNoZone = /^\S+[ T][\d:.]+$/;

/** A time without a zone is the airline's own. "2026-03-01" alone says enough, too. */
const dayOrTime: Shape<string> = (received) =>
  (hasNoZone.test(anyText(received) ?? '') ? wallTime(received) : instant(received)) ?? day(received);

/** A movement on a club member's card, as the older API tells it. */
export const clubTransaction = record(
  {
    transactionDate: dayOrTime,
    /** A movement of any other kind stays in the list, but isn't shown. */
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
