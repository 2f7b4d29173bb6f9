import { anyText, number, or, record, type Shape } from '../shapes';

/** Of a list of these only the first entry counts, everywhere. */
export interface CurrencyAmount {
  baseAmount: number;
  discountAmount: number;
  taxAmount: number;
  totalAmount: number;
  currency: { code: string };
  exchangeRate?: number;
  /** In fares: what one primary passenger pays in all. */
  grandTotalAmount?: number;
}

/** A part that isn't named comes to nothing. */
const sum = or(number, 0);

export const currencyAmount: Shape<CurrencyAmount> = record(
  {
    baseAmount: sum,
    discountAmount: sum,
    taxAmount: sum,
    totalAmount: sum,
    currency: or(record({ code: anyText }), { code: '' }),
  },
  { exchangeRate: number, grandTotalAmount: number },
);
