import type { UnknownAction } from '@reduxjs/toolkit';
import { backendClients } from '@/app/core/clients';
import { External3rdPartyPaymentStep as Step, TYPE_CALL } from '@/app/core/constants/enums';
import { covered } from '@/app/core/facade';
import { getReservationDetails, getReservationDetailsSuccess } from '../booking/actions';
import { answerTo, type EffectApi } from '../effects';
import { call, type Enveloped, path, query } from '../http';
import { refreshReservation } from '../myBooking/actions';
import {
  type ServerReservation,
  transformServerlessReservationsData,
} from '../myBooking/reservationAdapters';
import { mapDataReservation } from '../myBooking/reservationView';
import type { Reservation } from '../myBooking/types';
import type { RootState } from '../rootState';
import { clearPayment, paymentMayBeMade } from './actions';
import { giveBack } from './giveBack';
import { bankFormOf, isPaid, isUnseen } from './isPaid';
import { takeOut } from './reservationPayments';
import type { ExternalPaymentResult, PaymentResult } from './types';

async function readReservation(
  locator: string,
  owner: { name?: string; surName?: string } | undefined,
): Promise<Reservation | undefined> {
  const name = { passengerLastName: owner?.surName, passengerFirstName: owner?.name };
  const { data } = await backendClients.sls.get<Enveloped<ServerReservation | undefined>>(
    `/mobile/reservations${query({ reservationLocator: locator, ...name })}`,
  );
  return data.data && transformServerlessReservationsData(data.data);
}

const isConfirmed = ({ bookingInformation: { hold, cancellation } }: Reservation) => !hold && !cancellation;

/** A bank that gets its customers by a form may look for the money when it is asked. */
async function askBank(payment: PaymentResult): Promise<void> {
  const { locator, paymentTransactions } = payment.data;
  const paymentMethodIdentifier = paymentTransactions[0]?.paymentMethod.identifier;
  const referenceNumber = bankFormOf(payment)?.postParameters.reference_number;
  if (!paymentMethodIdentifier || !referenceNumber) return;
  const which = query({ paymentMethodIdentifier, reservationLocator: locator, referenceNumber });
  await call<unknown>({
    sls: (client) => client.get(`/mobile/reservations/thirdPartyPaymentStatus${which}`),
    api: (client) => client.get(`/api/payments/thirdPartyPaymentStatus${which}`),
  }).catch(() => undefined);
}

/** Whether the money is on its way through a gateway, whatever its page says. */
export async function isUnderWay({ velaMetadata }: PaymentResult['data']): Promise<boolean> {
  const paymentId = velaMetadata?.externalPayment?.paymentId;
  if (!paymentId) return false;
  const { data } = await backendClients.velaApi.get<ExternalPaymentResult>(
    path`/externalPayments/${paymentId}`,
  );
  return data.paymentStep === Step.Processing || data.paymentStep === Step.Paid;
}

/**
 * Whether the money may still come. A gateway keeps a record that tells; what happens on a bank's page nobody sees.
 * Where it may, the payment is neither cancelled nor sent again.
 */
async function mayStillBePaid(payment: PaymentResult, { getState, dispatch }: EffectApi): Promise<boolean> {
  if (getState().payment.mayBePaid || isUnseen(payment)) return true;
  // Without an answer it may be, too.
  const isComing = await isUnderWay(payment.data).catch(() => true);
  if (isComing) dispatch(paymentMayBeMade(true));
  return isComing;
}

/** What follows from a new booking as it is now; nothing while its money may still come. */
async function decide(payment: PaymentResult, api: EffectApi): Promise<UnknownAction | undefined> {
  const state = api.getState();
  const { locator, cancellationToken } = payment.data;
  if (isUnseen(payment)) await askBank(payment);
  const reservation = await readReservation(locator, state.booking.passengers[0]);
  if (!reservation) return undefined;
  if (isConfirmed(reservation)) {
    const view = mapDataReservation(reservation, { services: state.service, flow: TYPE_CALL.BOOKING });
    return getReservationDetailsSuccess({ payment: { data: view, isBooking: true } });
  }
  if (!reservation.bookingInformation.hold) return clearPayment();
  if (!cancellationToken || (await mayStillBePaid(payment, api))) return undefined;
  return giveBack(payment.data);
}

async function settle(payment: PaymentResult, api: EffectApi): Promise<boolean> {
  const outcome = await decide(payment, api).catch(() => undefined);
  // Giving a booking back takes another request.
  if (outcome) await answerTo(api.dispatch(outcome));
  return Boolean(outcome && getReservationDetailsSuccess.match(outcome));
}

const settling = new Map<string, Promise<boolean>>();

/**
 * The traveller has left a bank's or gateway's page before the app knows how the payment ended. Says whether the
 * booking stands; one that wasn't paid and won't be is given back. The page that was left and the one that opens
 * may both ask: it is done once.
 */
export function settleReturnedPayment(api: EffectApi): Promise<boolean> {
  const { payment } = api.getState().payment;
  if (!payment) return Promise.resolve(false);
  const { locator } = payment.data;
  const underWay = settling.get(locator);
  if (underWay) return underWay;
  const settled = covered(() => settle(payment, api)).finally(() => settling.delete(locator));
  settling.set(locator, settled);
  return settled;
}

/** How a booking that existed before stands after somebody has tried to pay for it. */
export type Settled =
  /** Paid by now, whatever anybody has said. */
  | 'paid'
  /** What was to be paid is part of the booking, and the money for it isn't there. */
  | 'owed'
  /** As before: it can be paid in any way. */
  | 'payable';

async function isPaidByNow(locator: string, { dispatch }: EffectApi): Promise<boolean> {
  const answer = await answerTo(dispatch(getReservationDetails({ reservationLocator: locator })));
  return Boolean(answer && getReservationDetailsSuccess.match(answer) && isPaid(answer.payload.payment));
}

/**
 * The same for a booking that existed before. Extras that won't be paid are taken out again; another flight stays, as
 * does everything while the money may still come. The app holds afterwards what the reservation system has.
 */
export async function settleReservation(api: EffectApi): Promise<Settled> {
  const { getState, dispatch } = api;
  const { reservation: before } = getState().myBooking;
  const { payment, unpaidExtras } = getState().payment;
  if (!before) return 'payable';
  return covered(async () => {
    if (payment) {
      if (await isPaidByNow(payment.data.locator, api)) return 'paid';
      const isOver = !(await mayStillBePaid(payment, api));
      const isOut = isOver && unpaidExtras !== undefined && (await takeOut(unpaidExtras, getState()));
      if (isOut || (isOver && payment.isOver)) dispatch(clearPayment());
    }
    await answerTo(dispatch(refreshReservation()));
    const { reservation: now = before } = getState().myBooking;
    // Whoever got no answer to a payment finds it here.
    const hasArrived = now.paymentTransactions.length > before.paymentTransactions.length;
    if (hasArrived && now.remainingAmount <= 0 && (await isPaidByNow(now.locator, api))) return 'paid';
    return now.remainingAmount > before.remainingAmount ? 'owed' : 'payable';
  });
}

/** For whoever doesn't want to pay them any more. */
export const takeOutUnpaidExtras = ({ getState, dispatch }: EffectApi) =>
  covered(async () => {
    const { unpaidExtras } = getState().payment;
    const isOut = unpaidExtras !== undefined && (await takeOut(unpaidExtras, getState()));
    await answerTo(dispatch(refreshReservation()));
    return isOut;
  });

const received = ({ paymentTransactions }: Pick<Reservation, 'paymentTransactions'>) =>
  paymentTransactions.filter(({ key }) => key).length;

/** Whether the money has come for what was still to be paid then; "never" once there is nothing left to wait for. */
export async function hasMoneyCome(
  begun: PaymentResult['data'],
  { service }: RootState,
): Promise<boolean | 'never'> {
  const now = await readReservation(begun.locator, begun.passengers[0]);
  if (!now) return false;
  if (now.bookingInformation.cancellation) return 'never';
  const { remainingAmount } = mapDataReservation(now, { services: service });
  if (remainingAmount > 0) return false;
  return received(now) > received(begun) || 'never';
}
