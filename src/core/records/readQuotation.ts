import { givenKey, isRecord, listOf, partial, type Read, record, type Shape, saysNothing } from '../shapes';
import { currencyAmount } from './amounts';
import { recordsOf } from './reading';
import { reservationCharge } from './reservation';

const quoted = record(
  { currencyAmounts: recordsOf(currencyAmount), processingCurrencyAmounts: recordsOf(currencyAmount) },
  {
    /** Absent, or an explicit null in a booking's record, for a payment that the request would make. */
    key: givenKey as Shape<string | null>,
  },
);
export type QuotedTransaction = Read<typeof quoted>;

const transaction: Shape<QuotedTransaction> = (received) => {
  const read = quoted(received);
  const isNew = isRecord(received) && 'key' in received && saysNothing(received.key);
  return read && (isNew ? { ...read, key: null } : read);
};

/** In a quotation an explicit null says something: that the payment is new. */
const transactions = partial({ paymentTransactions: listOf(transaction) });

const charges = partial({ charges: recordsOf(reservationCharge) });

export function readQuotation(answer: unknown) {
  if (!isRecord(answer) || !('paymentTransactions' in answer || 'charges' in answer)) return undefined;
  const { paymentTransactions = [] } = transactions(answer) ?? {};
  return { paymentTransactions, charges: charges(answer)?.charges ?? [] };
}
