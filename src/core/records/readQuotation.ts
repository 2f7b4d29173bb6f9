import { givenKey, isRecord, listOf, partial, type Read, record, type Shape, saysNothing } from '../shapes';
import { currencyAmount } from './amounts';
import { recordsOf } from './reading';
import { reservationCharge } from './reservation';

const quoted = record(
  { currencyAmounts: recordsOf(currencyAmount), processingCurrencyAmounts: recordsOf(currencyAmount) },
  {
    /** One that the request would make has none; a booking's says so by an explicit null. */
    key: givenKey as Shape<string | null>,
  },
);
export type QuotedTransaction = Read<typeof quoted>;

const transaction: Shape<QuotedTransaction> = (received) => {
  const read = quoted(received);
  const isNew = isRecord(received) && 'key' in received && saysNothing(received.key);
  return read && (isNew ? { ...read, key: null } : read);
};

/** Here nothing has to be left as it is: it tells what is new. */
const transactions = partial({ paymentTransactions: listOf(transaction) });

const charges = partial({ charges: recordsOf(reservationCharge) });

export function readQuotation(answer: unknown) {
  if (!isRecord(answer) || !('paymentTransactions' in answer || 'charges' in answer)) return undefined;
  const { paymentTransactions = [] } = transactions(answer) ?? {};
  return { paymentTransactions, charges: charges(answer)?.charges ?? [] };
}
