/*
 * Reads the payment transactions and charges of a quotation from an answer of unknown form, giving
 * empty lists where there are none to read.
 */
import { anyRecord, givenKey, partial, type Read, record, type Shape } from '../shapes';
import { currencyAmount } from './amounts';
import { recordsOf, withoutNothing } from './reading';
import { reservationCharge } from './reservation';

const quoted = record(
  { currencyAmounts: recordsOf(currencyAmount), processingCurrencyAmounts: recordsOf(currencyAmount) },
  {
    /** One that the request would make has none; a booking's says so by an explicit null. */
    key: givenKey as Shape<string | null>,
  },
);
export type QuotedTransaction = Read<typeof quoted>;

/**
 * The key is looked up in the received entry itself, so that an explicit null is put back over
 * what was read, while a missing key isn't turned into null.
 */
const transaction: Shape<QuotedTransaction> = (received) => {
  const read = quoted(withoutNothing(received));
  return read && (anyRecord<QuotedTransaction>(received)?.key === null ? { ...read, key: null } : read);
};

const charges = partial({ charges: recordsOf(reservationCharge) });

export function readQuotation(answer: unknown) {
  const { paymentTransactions } = anyRecord<{ paymentTransactions?: unknown }>(answer) ?? {};
  const listed = Array.isArray(paymentTransactions) ? paymentTransactions : [];
  // An entry that `transaction` can't read becomes an empty list, which `flatMap` drops.
  return {
    paymentTransactions: listed.flatMap((one) => transaction(one) ?? []),
    charges: charges(withoutNothing(answer))?.charges ?? [],
  };
}
