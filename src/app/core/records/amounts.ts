import { amount, codeIfAny, number, type Read, record } from '../shapes';

/** Of a list of these only the first entry counts, everywhere. */
export const currencyAmount = record(
  {
    baseAmount: amount,
    discountAmount: amount,
    taxAmount: amount,
    totalAmount: amount,
    currency: codeIfAny,
  },
  {
    exchangeRate: number,
    /** In fares: what one primary passenger pays in all. */
    grandTotalAmount: number,
  },
);
export type CurrencyAmount = Read<typeof currencyAmount>;
