import { attempt, sumBy } from 'es-toolkit';
import type { Answer } from '@/core/backends/clients';
import { refusalOf } from '@/core/backends/failures';
import { type BankForm, noMethod, type PaymentTransaction } from '@/core/records/payments';
import { recordIn } from '@/core/records/reading';
import { readReservation } from '@/core/records/readReservation';
import type { Reservation } from '@/core/records/reservation';
import { amountOf } from '../booking/prices';
import type { ReservationView } from '../myBooking/types';
import { ROUNDED_AWAY, receivedBy, withoutAwaited } from './bookingState';
import { rulesOf } from './kinds';
import { wordsIn } from './payFailure';
import type { BankTransaction, PaymentResult } from './types';

/** The booking in the answer to a request that may charge. A refusal may bring one, too, that was made without its money. */
export async function answeredBooking(sent: Promise<Answer>, read = readReservation): Promise<Reservation> {
  try {
    return recordIn(await sent, read);
  } catch (error) {
    const [, booking] = attempt(() => read(refusalOf(error)?.body.data));
    // A refusal may also bring a booking that was left as it was.
    const isOwed =
      booking && sumBy(booking.charges, (charge) => amountOf(charge)) - receivedBy(booking) > ROUNDED_AWAY;
    if (!isOwed) throw error;
    // Other airlines list a refused payment in the booking: this stands for it.
    const refused = { key: 'refused', paymentMethod: noMethod, currencyAmounts: [] };
    const paymentTransactions = [...booking.paymentTransactions, refused];
    return { ...booking, paymentTransactions, refusal: wordsIn(error) };
  }
}

/**
 * The booking from which a page is opened to pay on. What is `asked` for there hasn't come in yet, though some answers list it
 * as any other payment; others list it only once it is made.
 */
export function asAwaited(booking: ReservationView, listed: number, asked: PaymentTransaction) {
  const rest = withoutAwaited(booking, listed);
  if (rest.paymentTransactions.some(({ key }) => !key)) return rest;
  const awaited = booking.paymentTransactions.find((one) => !rest.paymentTransactions.includes(one)) ?? asked;
  return { ...rest, paymentTransactions: [{ ...awaited, key: null }, ...rest.paymentTransactions] };
}

/** The payment that is still to be made. What a voucher has paid may stand before it. */
export const awaitedIn = ({ paymentTransactions }: Pick<Reservation, 'paymentTransactions'>) =>
  paymentTransactions.find(({ key }) => !key) ?? paymentTransactions[0];

/** With this a bank that has a page of its own is asked for the money. `SendMail`: the booking goes out by e-mail then. */
export function bankTransactionOf(
  { data: { transactionID }, typePayment }: PaymentResult,
  SendMail = true,
): BankTransaction | undefined {
  const keySuccess = rulesOf(typePayment)?.verifiedAs;
  return keySuccess && transactionID ? { keySuccess, transactionID, SendMail } : undefined;
}

/** The form by which travellers come to the bank, for banks that want one. */
export const bankFormOf = ({ data }: Pick<PaymentResult, 'data'>) =>
  (awaitedIn(data)?.paymentMethodCriteria as { thirdParty?: BankForm } | null | undefined)?.thirdParty;
