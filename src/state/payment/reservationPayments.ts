import { backendClients } from '@/app/core/clients';
import { App } from '@/app/core/constants/app';
import { isUnanswered } from '@/app/core/failures';
import { type Enveloped, path } from '../http';
import {
  callForReservation,
  type ServerReservation,
  transformServerlessReservationsData,
} from '../myBooking/reservationAdapters';
import { mapDataReservation } from '../myBooking/reservationView';
import type { Reservation, ReservationView } from '../myBooking/types';
import type { RootState } from '../rootState';
import { paymentChangeFlight, paymentDueBalance, paymentReservationAddAncillary } from './actions';
import { emailItinerary, emailItineraryRestv1 } from './emailItinerary';
import { paying } from './pay';
import type { ReservationChangeRequest } from './types';

const isPaidOutside = ({ PaymentType }: ReservationChangeRequest) =>
  PaymentType === App.paymentType.payment_external_3rd_party;

/** Whoever pays outside gets the itinerary with that payment, not before. */
const itineraryOf = (request: ReservationChangeRequest, { system }: RootState) =>
  isPaidOutside(request) && request.paymentTransactions?.length
    ? undefined
    : emailItinerary({ language: system.language, passengers: request.passengers });

/** The part of the request that the serverless API adds to a change: what is paid with it, and who hears of it. */
const paymentPart = (request: ReservationChangeRequest, state: RootState) => ({
  paymentTransactions: isPaidOutside(request) ? undefined : request.paymentTransactions,
  velaMetadata: { emailItinerary: itineraryOf(request, state) },
});

/** Registers a payment that will be made on a gateway's page; the answer has the number of that payment. */
async function registerOutsidePayment(
  { reservationKey, paymentTransactions }: ReservationChangeRequest,
  itinerary: object | undefined,
): Promise<Reservation> {
  const reservationPath = path`/RESTv1/reservations/${reservationKey}`;
  const registered = await backendClients.velaApi.post<Pick<Reservation, 'velaMetadata'>>(
    `${reservationPath}/paymentTransactions`,
    { ...paymentTransactions?.[0], velaMetadata: { emailItinerary: itinerary } },
  );
  const { data } = await backendClients.velaApi.get<ServerReservation>(reservationPath);
  return transformServerlessReservationsData({
    ...data,
    velaMetadata: registered.data.velaMetadata,
    paymentTransactions: paymentTransactions ?? [],
  });
}

/** What has been changed is paid with the change itself, or afterwards outside the app. */
async function finishChange(
  changed: Reservation,
  request: ReservationChangeRequest,
  { service, system }: RootState,
): Promise<ReservationView> {
  const view = mapDataReservation(changed, { services: service });
  if (!isPaidOutside(request) || view.remainingAmount <= 0) return view;
  const addressee = { language: system.language, passengers: request.passengers };
  const unpaid = await registerOutsidePayment(request, emailItineraryRestv1(addressee, true));
  return mapDataReservation(unpaid, { services: service });
}

function changeServices(request: ReservationChangeRequest, state: RootState): Promise<Reservation> {
  const { handlingSeat, handlingAncillary, PaymentType, ...rest } = request;
  const change = {
    ...rest,
    ...paymentPart(request, state),
    seatSelections: handlingSeat,
    ancillaryPurchases: handlingAncillary,
  };
  const headers = request.extraHeadersData;
  return callForReservation({
    sls: (client) =>
      client.post(path`/mobile/reservations/${request.reservationKey}/changeSeatsAndAncillaries`, change, {
        headers,
      }),
    api: (client) => client.post('/api/ChangeFlight/handlingAncillary', request),
  });
}

function changeJourney(request: ReservationChangeRequest, state: RootState): Promise<Reservation> {
  const { SeatSelections, Ancillaries, journeyKey = '', PaymentType, ...rest } = request;
  const change = {
    ...rest,
    ...paymentPart(request, state),
    key: journeyKey,
    seatSelections: SeatSelections,
    ancillaryPurchases: Ancillaries,
  };
  const headers = request.extraHeadersData;
  return callForReservation({
    sls: (client) =>
      client.put(path`/mobile/reservations/${request.reservationKey}/journeys/${journeyKey}`, change, {
        headers,
      }),
    api: (client) => client.put('/api/ChangeFlight/changeJourney', request),
  });
}

/** There is no older form of it. */
async function payBalance(request: ReservationChangeRequest, state: RootState): Promise<Reservation> {
  const itinerary = itineraryOf(request, state);
  if (isPaidOutside(request)) return registerOutsidePayment(request, itinerary);
  const { data } = await backendClients.sls.put<Enveloped<ServerReservation>>(
    path`/mobile/reservations/${request.reservationKey}/pay`,
    { ...request, velaMetadata: { emailItinerary: itinerary } },
    { headers: request.extraHeadersData },
  );
  return transformServerlessReservationsData(data.data);
}

/** The change that puts back what was there before. */
const undoOf = (request: ReservationChangeRequest): ReservationChangeRequest => {
  const { handlingSeat, handlingAncillary, oldSeat, oldAncillary } = request;
  return {
    ...request,
    handlingSeat: oldSeat,
    handlingAncillary: oldAncillary,
    oldSeat: handlingSeat,
    oldAncillary: handlingAncillary,
    SeatSelections: oldSeat,
    Ancillaries: oldAncillary,
    paymentTransactions: null,
    insurancePolicies: null,
    Insurance: null,
    purchaseKey: undefined,
  };
};

/** Takes out extras that nobody has paid. Where that fails, they stay, and are owed. */
export const takeOut = (undo: ReservationChangeRequest, state: RootState) =>
  changeServices(undo, state).then(
    () => true,
    () => false,
  );

export const payServices = paying(paymentReservationAddAncillary, {
  send: async (request, state) => {
    const undo = undoOf(request);
    const changed = await changeServices(request, state);
    const data = await finishChange(changed, request, state).catch(async (error: unknown) => {
      // The extras are in the booking already. Without an answer they may be paid.
      if (!isUnanswered(error)) await takeOut(undo, state);
      throw error;
    });
    return {
      data,
      typePayment: request.typePayment,
      isBooking: false,
      isAncillaryMore: Boolean(request.Ancillaries?.length || request.SeatSelections?.length),
      ...(data.remainingAmount > 0 && { undo }),
    };
  },
});

export const payFlightChange = paying(paymentChangeFlight, {
  send: async (request, state) => ({
    data: await finishChange(await changeJourney(request, state), request, state),
    typePayment: request.typePayment,
    isEditFlight: true,
  }),
});

export const payDueBalance = paying(paymentDueBalance, {
  send: async (request, state) => ({
    data: mapDataReservation(await payBalance(request, state), { services: state.service }),
    typePayment: request.typePayment,
    isEditFlight: true,
  }),
});
