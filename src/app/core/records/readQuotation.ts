import { anyRecord, anyText, partial, record, type Shape } from '../shapes';
import { type CurrencyAmount, currencyAmount } from './amounts';
import { recordsOf, withoutNothing } from './reading';
import { reservationCharge } from './readReservation';
import type { ReservationCharge } from './reservation';

export interface QuotedTransaction {
  /** One that the request would make has none; a booking's says so by an explicit null. */
  key?: string | null;
  currencyAmounts: CurrencyAmount[];
  processingCurrencyAmounts: CurrencyAmount[];
}

export interface Quotation {
  paymentTransactions: QuotedTransaction[];
  charges: ReservationCharge[];
}

const quoted = record(
  {
    currencyAmounts: recordsOf(currencyAmount),
    processingCurrencyAmounts: recordsOf(currencyAmount),
  },
  { key: anyText },
);

const transaction: Shape<QuotedTransaction> = (received) => {
  const read = quoted(withoutNothing(received));
  return read && (anyRecord<QuotedTransaction>(received)?.key === null ? { ...read, key: null } : read);
};

const charges = partial({ charges: recordsOf(reservationCharge) });

export function readQuotation(answer: unknown): Quotation {
  const { paymentTransactions } = anyRecord<{ paymentTransactions?: unknown }>(answer) ?? {};
  const listed = Array.isArray(paymentTransactions) ? paymentTransactions : [];
  return {
    paymentTransactions: listed.flatMap((one) => transaction(one) ?? []),
    charges: charges(withoutNothing(answer))?.charges ?? [],
  };
}
