import type { UnknownAction } from '@reduxjs/toolkit';
import { backendClients } from '@/app/core/clients';
import { External3rdPartyPaymentStep as Step, TYPE_CALL } from '@/app/core/constants/enums';
import { covered } from '@/app/core/facade';
import { isUnanswered } from '@/app/core/failures';
import { getReservationDetails, getReservationDetailsSuccess } from '../booking/actions';
import { answerTo, type EffectApi } from '../effects';
import { call, type Enveloped, path, query } from '../http';
import {
  type ServerReservation,
  transformServerlessReservationsData,
} from '../myBooking/reservationAdapters';
import { mapDataReservation } from '../myBooking/reservationView';
import type { Reservation } from '../myBooking/types';
import type { RootState } from '../rootState';
import { clearPayment, paymentMayBeMade } from './actions';
import { giveBack } from './giveBack';
import { isPaid } from './isPaid';
import type { ExternalPaymentResult, PaymentResult } from './types';

async function readReservation(locator: string, { booking }: RootState): Promise<Reservation | undefined> {
  const [owner] = booking.passengers;
  const name = { passengerLastName: owner?.surName, passengerFirstName: owner?.name };
  const { data } = await backendClients.sls.get<Enveloped<ServerReservation | undefined>>(
    `/mobile/reservations${query({ reservationLocator: locator, ...name })}`,
  );
  return data.data && transformServerlessReservationsData(data.data);
}

const isConfirmed = ({ bookingInformation: { hold, cancellation } }: Reservation) => !hold && !cancellation;

interface OutsideCriteria {
  thirdParty?: { postParameters?: { reference_number?: string } };
}

/** Whether the bank knows of the payment that was to be made on its own page. */
async function isKnownToBank({ paymentTransactions }: PaymentResult['data'], locator: string) {
  const [transaction] = paymentTransactions;
  const criteria = transaction?.paymentMethodCriteria as OutsideCriteria | null | undefined;
  const paymentMethodIdentifier = transaction?.paymentMethod.identifier;
  const referenceNumber = criteria?.thirdParty?.postParameters?.reference_number;
  if (!paymentMethodIdentifier || !referenceNumber) return false;
  const which = query({ paymentMethodIdentifier, reservationLocator: locator, referenceNumber });
  try {
    const status = await call<unknown>({
      sls: (client) => client.get(`/mobile/reservations/thirdPartyPaymentStatus${which}`),
      api: (client) => client.get(`/api/payments/thirdPartyPaymentStatus${which}`),
    });
    return Boolean(status);
  } catch (error) {
    // Without an answer the bank may have been paid: nothing may be given back.
    if (isUnanswered(error)) throw error;
    return false;
  }
}

/** Whether the money is on its way through a gateway, though its page was left. */
async function isUnderWay({ velaMetadata }: PaymentResult['data']): Promise<boolean> {
  const paymentId = velaMetadata?.externalPayment?.paymentId;
  if (!paymentId) return false;
  const { data } = await backendClients.velaApi.get<ExternalPaymentResult>(
    path`/externalPayments/${paymentId}`,
  );
  return data.paymentStep === Step.Processing || data.paymentStep === Step.Paid;
}

/** What follows from the reservation as it is now; nothing when that can't be told. */
async function decide(
  { data }: PaymentResult,
  { getState, dispatch }: EffectApi,
): Promise<UnknownAction | undefined> {
  const state = getState();
  const { locator, cancellationToken } = data;
  const confirmed = (reservation: Reservation) => {
    const view = mapDataReservation(reservation, { services: state.service, flow: TYPE_CALL.BOOKING });
    return getReservationDetailsSuccess({ payment: { data: view, isBooking: true } });
  };

  const reservation = await readReservation(locator, state);
  if (!reservation) return undefined;
  if (isConfirmed(reservation)) return confirmed(reservation);
  if (!reservation.bookingInformation.hold) return clearPayment();
  if (state.payment.mayBePaid) return undefined;
  // Nobody pays again unasked while the money is on its way.
  if (await isUnderWay(data)) return paymentMayBeMade(true);
  if (!cancellationToken) return undefined;
  if (await isKnownToBank(data, reservation.locator)) {
    const latest = await readReservation(locator, state);
    if (latest && isConfirmed(latest)) return confirmed(latest);
    dispatch(paymentMayBeMade(true));
    return clearPayment();
  }
  return giveBack(data);
}

/**
 * The traveller is back from a bank's or gateway's page before the app knows how the payment ended. Says
 * whether the booking stands; one that was never paid is given back.
 */
export async function settleReturnedPayment(api: EffectApi): Promise<boolean> {
  const { getState, dispatch } = api;
  const { payment } = getState().payment;
  if (!payment) return false;
  return covered(async () => {
    const outcome = await decide(payment, api).catch(() => undefined);
    // Giving a booking back takes another request.
    if (outcome) await answerTo(dispatch(outcome));
    return Boolean(outcome && getReservationDetailsSuccess.match(outcome));
  });
}

/**
 * The same for a booking that existed before: says whether it is paid by now. It stays whatever happened, and so does
 * the payment, which can be gone on with.
 */
export async function findReturnedPayment({ getState, dispatch }: EffectApi): Promise<boolean> {
  const { payment } = getState().payment;
  if (!payment) return false;
  const { data } = payment;
  return covered(async () => {
    const answer = await answerTo(dispatch(getReservationDetails({ reservationLocator: data.locator })));
    if (answer && getReservationDetailsSuccess.match(answer) && isPaid(answer.payload.payment)) return true;
    // Without an answer the money may be on its way, too.
    const mayBePaid = async () => (await isUnderWay(data)) || isKnownToBank(data, data.locator);
    if (await mayBePaid().catch(() => true)) dispatch(paymentMayBeMade(true));
    return false;
  });
}
