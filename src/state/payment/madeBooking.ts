import { retry } from 'es-toolkit';
import { isOutage } from '@/core/backends/failures';
import { onRequest, tellAnd } from '../effects';
import { call, query } from '../http';
import {
  cancelPayment,
  clearPayment,
  getReservationDetails,
  getReservationDetailsFail,
  getReservationDetailsSuccess,
} from './actions';
import { renewed, viewOf } from './bookingView';
import { fetchReservation, isUnknownBooking, unknownBooking } from './requests';

/** How often cancelling is tried, which the traveller waits for. */
const CANCELLING = { retries: 2, delay: 1000, shouldRetry: isOutage };
const LONGEST_WAIT = { timeout: 10_000 };

/** Gives back a booking that was made but not paid. If that fails, it ends by itself when its time is up. */
export const cancelUnpaidBooking = onRequest(
  cancelPayment,
  async ({ payload: { reservationCode, cancellationToken, cancellationReason: reason } }) => {
    const cancel = () =>
      call({
        sls: (client) =>
          client.put('/mobile/reservations/cancel', { cancellationToken, reason }, LONGEST_WAIT),
        api: (client) => client.delete(`/api/cancelBooking${query({ reservationCode })}`, LONGEST_WAIT),
      });
    await retry(cancel, CANCELLING);
    return clearPayment(reservationCode);
  },
  (_, { payload }) => clearPayment(payload.reservationCode),
);

/** Reads the reservation of the payment under way again: it alone knows whether the money is there. */
export const loadPaidBooking = onRequest(
  getReservationDetails,
  async ({ payload: { reservationLocator } }, { getState }) => {
    const reservation = await fetchReservation(reservationLocator);
    if (!reservation) throw unknownBooking();
    const state = getState();
    return getReservationDetailsSuccess({ payment: renewed(viewOf(reservation, state), state) });
  },
  // What a missing booking means, whoever asks knows.
  (error) =>
    isUnknownBooking(error) ? getReservationDetailsFail(error) : tellAnd(getReservationDetailsFail)(error),
);
