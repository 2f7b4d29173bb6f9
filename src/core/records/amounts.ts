import { amount, anyNumber, codeIfAny, type Read, record, type Shape } from '../shapes';

const sums = record(
  { discountAmount: amount, taxAmount: amount, currency: codeIfAny },
  {
    baseAmount: anyNumber,
    totalAmount: anyNumber,
    exchangeRate: anyNumber,
    /** In fares: what one primary passenger pays in all. */
    grandTotalAmount: anyNumber,
  },
);

export interface CurrencyAmount extends Read<typeof sums> {
  baseAmount: number;
  totalAmount: number;
}

/**
 * An amount, of whose price and total a missing one is worked out from the other. Where records have a list of amounts, only its
 * first entry counts.
 */
export const currencyAmount: Shape<CurrencyAmount> = (received) => {
  const read = sums(received);
  if (!read) return undefined;
  const { baseAmount, totalAmount } = read;
  if (baseAmount !== undefined && totalAmount !== undefined) return read as CurrencyAmount;
  const added = read.taxAmount - read.discountAmount;
  const total = totalAmount ?? (baseAmount ?? 0) + added;
  return { ...read, baseAmount: baseAmount ?? (total && total - added), totalAmount: total };
};
