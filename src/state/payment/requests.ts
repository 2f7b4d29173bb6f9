import { delay } from 'es-toolkit';
import { type Answer, backendClients } from '@/core/backends/clients';
import { refusalOf } from '@/core/backends/failures';
import { type ExternalPaymentResult, externalPaymentResult } from '@/core/records/payments';
import { contentOf } from '@/core/records/reading';
import { readPaidReservation, readReservationIfAny } from '@/core/records/readReservation';
import type { Reservation } from '@/core/records/reservation';
import { isRecord } from '@/core/shapes';
import { call, path, query } from '../http';
import type { BankReference, BankTransaction, PaymentRecord } from './types';

// Who knows what has become of a payment: the reservation, a gateway's own record, and a bank.

/** A booking as the airline has it now; nothing when it knows none by that code. */
export async function fetchReservation(
  reservationLocator: string,
  name?: { passengerLastName: string; passengerFirstName: string },
): Promise<Reservation | undefined> {
  const answer = await backendClients.sls.get(
    `/mobile/reservations${query({ reservationLocator, ...name })}`,
  );
  return readReservationIfAny(contentOf(answer));
}

export const isUnknownBooking = (error: unknown) => [400, 404].includes(refusalOf(error)?.status ?? 0);

/** The error for an answer that has no booking in it. */
export const unknownBooking = () =>
  Object.assign(new Error('The airline knows no such booking'), { response: { status: 404 } });

/** Waits until the airline finds a booking: for one that was made a moment ago that may take some seconds. */
export async function untilKnown({ locator, lastName, firstName }: NonNullable<PaymentRecord['booking']>) {
  const name = { passengerLastName: lastName, passengerFirstName: firstName };
  for (let times = 0; times < 10; times += 1) {
    const hasEnd = await fetchReservation(locator, name).then(Boolean, (error) => !isUnknownBooking(error));
    if (hasEnd) return;
    await delay(3000);
  }
}

/** What a gateway knows of a payment. An answer that gets lost is as good as "not yet". */
export const fetchFromGateway = (paymentId: string): Promise<ExternalPaymentResult | undefined> =>
  backendClients.velaApi.get(path`/externalPayments/${paymentId}`).then(
    ({ data }) => externalPaymentResult(data),
    () => undefined,
  );

/** Transactions whose booking has gone out by e-mail with the bank's yes. */
const mailed = new Set<string>();

/** Asks a bank with a page of its own, which may register money only then. Asking again takes none, and mails nothing twice. */
export async function askForTransaction({ SendMail, ...transaction }: BankTransaction): Promise<Answer> {
  const { transactionID: id } = transaction;
  const answer = await backendClients.api.post('/api/Payments/checkTransactionVNPay', {
    ...transaction,
    SendMail: SendMail && !mailed.has(id),
  });
  const booking = contentOf(answer);
  // Words in place of the booking say no.
  if (isRecord(booking) && 'journeys' in booking) mailed.add(id);
  return answer;
}

/** Asks a bank that gets its customers by a form, which may look for the money only then. */
export async function fetchFromBank(
  reservationLocator: string,
  reference: BankReference,
): Promise<Reservation> {
  const which = query({
    paymentMethodIdentifier: reference.paymentMethodIdentifier,
    reservationLocator,
    referenceNumber: reference.referenceNumber,
  });
  const answer = await call({
    sls: (client) => client.get(`/mobile/reservations/thirdPartyPaymentStatus${which}`),
    api: (client) => client.get(`/api/payments/thirdPartyPaymentStatus${which}`),
  });
  return readPaidReservation(contentOf(answer), reservationLocator);
}
