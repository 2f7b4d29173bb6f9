import { backendClients } from '@/app/core/clients';
import { covered } from '@/app/core/facade';
import { getReservationDetailsSuccess } from '../booking/actions';
import type { EffectApi } from '../effects';
import { type Enveloped, query } from '../http';
import {
  type ServerReservation,
  transformServerlessReservationsData,
} from '../myBooking/reservationAdapters';
import { mapDataReservation } from '../myBooking/reservationView';
import type { RootState } from '../rootState';
import { isPaid } from './isPaid';
import type { PaymentResult } from './types';

/** Reservations that are paid at the bank, or with a code, once they are made. Only these have such a number. */
const isPaidAtBank = ({ data }: PaymentResult) => Boolean(data.transactionID);

/**
 * A payment that the traveller can still make, wherever the app is meanwhile: with the bank's own app, for example.
 * It must be neither cancelled nor sent again.
 */
export function openBankPayment({ payment: { payment } }: RootState): PaymentResult | undefined {
  return payment && isPaidAtBank(payment) && !isPaid(payment) ? payment : undefined;
}

async function readAgain(payment: PaymentResult, { service }: RootState): Promise<PaymentResult> {
  const { locator, typeCall } = payment.data;
  const { data } = await backendClients.sls.get<Enveloped<ServerReservation>>(
    `/mobile/reservations${query({ reservationLocator: locator })}`,
  );
  const reservation = transformServerlessReservationsData(data.data);
  return { ...payment, data: mapDataReservation(reservation, { services: service, flow: typeCall }) };
}

/** Whether the money has reached the reservation system, which alone knows. Without an answer: not yet. */
export async function hasBankPaymentArrived({ getState, dispatch }: EffectApi): Promise<boolean> {
  const begun = openBankPayment(getState());
  if (!begun) return false;
  const payment = await covered(() => readAgain(begun, getState())).catch(() => undefined);
  if (!payment || !isPaid(payment)) return false;
  dispatch(getReservationDetailsSuccess({ payment }));
  return true;
}
