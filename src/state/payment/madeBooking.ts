import { backendClients } from '@/app/core/clients';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { ToastError } from '@/app/core/messages';
import {
  cancelPayment,
  getReservationDetails,
  getReservationDetailsFail,
  getReservationDetailsSuccess,
} from '../booking/actions';
import { onRequest } from '../effects';
import { call, type Enveloped, query } from '../http';
import {
  type ServerReservation,
  transformServerlessReservationsData,
} from '../myBooking/reservationAdapters';
import { mapDataReservation } from '../myBooking/reservationView';
import { clearPayment } from './actions';

/** Gives back a booking that was made but not paid. If that fails, it ends by itself when its time is up. */
export const cancelUnpaidBooking = onRequest(
  cancelPayment,
  async ({ payload: { reservationCode, cancellationToken, cancellationReason: reason } }) => {
    await call({
      sls: (client) => client.put('/mobile/reservations/cancel', { cancellationToken, reason }),
      api: (client) => client.delete(`/api/cancelBooking${query({ reservationCode })}`),
    });
    return clearPayment();
  },
  () => clearPayment(),
);

/** Reads a booking that was just paid, for the page that says so. */
export const loadPaidBooking = onRequest(
  getReservationDetails,
  async ({ payload: { reservationLocator } }, { getState }) => {
    const { data } = await backendClients.sls.get<Enveloped<ServerReservation>>(
      `/mobile/reservations${query({ reservationLocator })}`,
    );
    const reservation = transformServerlessReservationsData(data.data);
    const view = mapDataReservation(reservation, {
      services: getState().service,
      flow: TYPE_CALL.BOOKING,
      isHistory: true,
    });
    return getReservationDetailsSuccess({ payment: { data: view, isBooking: true } });
  },
  (error) => {
    ToastError(error);
    return getReservationDetailsFail(error);
  },
);
