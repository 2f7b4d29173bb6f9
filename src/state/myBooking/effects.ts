/*
 * Carries out the reservation actions: it asks the backend and answers with an action for the
 * store. A lookup passes through find, which chooses the request, and open, which adds the flight
 * statuses and shapes the record for the page. A refresh takes the same path with the lookup kept
 * in the state. Mailing the itinerary stands apart and ends in the same action whether it succeeds
 * or fails.
 */
import { LONGEST_WAIT_MS } from '@/core/backends/clients';
import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import type { Reservation } from '@/core/records/reservation';
import { isTour } from '@/core/trips';
import { onLookUp, onRequest, tellAnd } from '../effects';
import { call, getPatiently, query } from '../http';
import { tellMailSent } from '../mailSent';
import { hasEnded } from '../payment/bookingState';
import type { RootState } from '../rootState';
import { sendMailComplete } from '../sharedActions';
import {
  get_reservation,
  get_reservation_detail_history,
  get_reservation_fail,
  get_reservation_success,
  refreshReservation,
  refreshReservationFail,
  sendMailTrip,
} from './actions';
import { callForReservation } from './callForReservation';
import { findReplacementFlights } from './changeFlightSearch';
import { inEitherSpelling } from './eitherSpelling';
import { fetchJourneyStatuses } from './journeyStatuses';
import { mapDataReservation } from './reservationView';
import type { OwnTripLookup, ReservationLookup } from './types';

/**
 * The statuses come first, because they drop journeys cancelled in the reservation, and the flow
 * is chosen by those that remain. A tour overrides the typeCall asked for, also for an own trip.
 */
async function open(found: Promise<Reservation>, typeCall: TypeCall, isHistory: boolean, state: RootState) {
  const reservation = await fetchJourneyStatuses(await found);
  const flow = isTour(reservation.journeys) ? TYPE_CALL.MULTI_CITY_MY_BOOKING : typeCall;
  const context = { services: state.service, flow, isHistory };
  const { journeys } = reservation;
  // Of a reservation that has been flown, some airlines keep no flights.
  const isFlown =
    journeys.length > 0 && !journeys.some(({ segments }) => segments.length) && !hasEnded(reservation);
  // A flown trip is shown without journeys, as none of them has a flight left to describe.
  return get_reservation_success(
    isFlown
      ? { ...mapDataReservation({ ...reservation, journeys: [] }, context), isFlown }
      : mapDataReservation(reservation, context),
  );
}

/**
 * The first name stays the same in both tries. With MULLER and MUELLER as surnames, the second is
 * asked for only when the first is unknown, not after some other failure.
 */
const findByName = ({ reservation, firstName, ...surname }: ReservationLookup) =>
  inEitherSpelling(surname, (lastName) => {
    const name = { passengerLastName: lastName, passengerFirstName: firstName };
    return callForReservation({
      sls: getPatiently('/mobile/reservations', { reservationLocator: reservation, ...name }),
      api: getPatiently('/api/checkin/reservation', { reservationNumber: reservation, ...name }),
    });
  });

const findOwnTrip = ({ reservation: reservationLocator }: OwnTripLookup) =>
  callForReservation({
    sls: getPatiently('/mobile/reservations', { reservationLocator }),
    api: getPatiently('/api/checkin/reservationDetail', { reservationLocator }),
  });

/**
 * The lastName key alone tells the two lookups apart. A refresh relies on it too, as it passes the
 * stored lookup back in here.
 */
const find = (lookup: ReservationLookup | OwnTripLookup, state: RootState) =>
  'lastName' in lookup
    ? open(findByName(lookup), lookup.typeCall, false, state)
    : open(findOwnTrip(lookup), lookup.typeCall, true, state);

const lookUpReservation = onLookUp(
  [get_reservation, get_reservation_detail_history],
  ({ payload }, { getState }) => find(payload, getState()),
  tellAnd(get_reservation_fail),
);

const renewReservation = onRequest(
  refreshReservation,
  async (_, { getState }) => {
    // Read before the request, because this key is compared with a fresh read of the state once
    // the answer is in.
    const { lookup, reservation } = getState().myBooking;
    if (!lookup || !reservation) return undefined;
    const found = await find(lookup, getState());
    // The traveller may have closed it meanwhile, or opened another one.
    return getState().myBooking.reservation?.key === reservation.key ? found : undefined;
  },
  refreshReservationFail,
);

const mailItinerary = onRequest(
  sendMailTrip,
  async ({ payload: { reservationCode, email } }) => {
    await call({
      sls: (client) =>
        client.post('/mobile/reservations/emailItinerary', { reservationLocator: reservationCode, email }),
      api: (client) =>
        client.get(`/api/reserve/sendMail${query({ ReservationCode: reservationCode, Email: email })}`, {
          timeout: LONGEST_WAIT_MS,
        }),
    });
    // Reached only when the request went through; a failure skips it and is told by the handler
    // below.
    tellMailSent();
    return sendMailComplete();
  },
  tellAnd(() => sendMailComplete()),
);

export const myBookingEffects = [lookUpReservation, renewReservation, mailItinerary, findReplacementFlights];
