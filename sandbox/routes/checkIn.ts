/*
 * Shows the departures of a booking, takes in the passengers' travel details, and checks
 * passengers in for one journey. Two backends ask for the check-in with different bodies; the
 * older one is regrouped into the newer form, so both run through `answer`. Journeys and
 * passengers are counted from 1 here, and their keys are compared with keys built from the
 * reservation's key and that number. What is changed just for an answer is changed on a copy of
 * the reservation.
 */
import { checkIn } from '../checkIn/checkIn';
import { departureRecords, olderDepartureRecord } from '../checkIn/departures';
import { type Answer, data, done, fieldsOf, type Router, refuse, whole } from '../http';
import { known } from '../refusal';
import type { RequestedPassenger } from '../reservations/bookingRequest';
import { findReservation, type Reservation } from '../reservations/reservation';
import { journeyKey, passengerKey } from '../reservations/reservationRecord';
import type { SandboxState } from '../state';

interface CheckInBody {
  reservationLocator?: string;
  journeyKey?: string;
  passengers?: readonly { key: string; seatSelections?: readonly { selectionKey: string }[] }[];
}

/**
 * Has one row for each passenger and seat, where the newer body nests the seats under the
 * passenger.
 */
interface OlderCheckInBody extends Omit<CheckInBody, 'passengers'> {
  listSupportCheckin?: readonly { passengerKey: string; selectionKey: string }[];
}

type TravelDetails = { passengerKey?: string; documents?: readonly object[] } & Record<string, unknown>;

/** What a flight has to know of its passengers, and the check-in itself. */
export function registerCheckInRoutes(router: Router, state: SandboxState): void {
  router.get('/RESTv1/departures', ({ query }) => {
    const { reservationLocator, passengerFirstName: first, passengerLastName: last } = query;
    const found = known(findReservation(state, reservationLocator, { first, last }));
    const { lateMs = 0, passesAheadMs = 0 } = found.gate ?? {};
    // Works on a copy, so the two delays are added up for this answer only. With 60000 and 30000
    // the departures are built with 90000, and asking again doesn't add them twice.
    const reservation = { ...found, gate: { ...found.gate, lateMs: lateMs + passesAheadMs } };
    // A flight that has left is no departure any more.
    const journeys = reservation.fares.flatMap(({ itinerary }, way) =>
      itinerary[0].departure > Date.now() ? [way + 1] : [],
    );
    return whole(journeys.flatMap((journey) => departureRecords(reservation, journey)));
  });

  router.put('/mobile/reservations/:key/passengers/advancePassengerInformation/bulk', ({ params, body }) => {
    const reservation = known(state.reservations.find(({ key }) => key === params.key));
    const details = (body ?? []) as readonly TravelDetails[];
    // Details that came earlier are replaced as a whole, not merged. A passenger whom the request
    // doesn't name keeps what was there.
    reservation.passengers = reservation.passengers.map((passenger, position): RequestedPassenger => {
      const own = details.find((one) => one.passengerKey === passengerKey(reservation.key, position + 1));
      return own ? { ...passenger, advancePassengerInformation: own } : passenger;
    });
  });

  type Departures = ReturnType<typeof departureRecords>;
  // Serves both check-in routes. `show` gives the departures the shape that the asking backend
  // uses and leaves them as they are by default.
  const answer = (
    { reservationLocator, journeyKey: wanted, passengers = [] }: CheckInBody,
    show: (departures: Departures) => unknown = (departures) => departures,
  ): Answer => {
    const reservation = known(findReservation(state, reservationLocator));
    const ways = reservation.fares.map((_, way) => way + 1);
    // The journey's number can't be read off its key, so the key of each way is built and
    // compared.
    const journey = known(ways.find((way) => journeyKey(reservation.key, way) === wanted));
    const wishes = passengers.map(({ key, seatSelections = [] }) => ({
      passenger: numberOf(key, reservation),
      selectionKeys: seatSelections.map(({ selectionKey }) => selectionKey),
    }));
    // An empty list means success. Any message in it turns the answer into a 409 that carries the
    // list.
    const listMessage = checkIn(reservation, journey, wishes, state, Date.now());
    if (listMessage.length) return refuse(409, 'No seat is left.', { listMessage });
    // Where things take their time, the codes for the gate are still to come.
    const atDesk = state.manners.lateMs
      ? reservation.passengers.map((_, position) => position + 1)
      : reservation.atDesk;
    return data(show(departureRecords({ ...reservation, atDesk }, journey)));
  };

  router.post('/mobile/oci/checkIn', (request) => answer(fieldsOf<CheckInBody>(request)));

  // The older backend
  router.put('/api/checkin/checkin', ({ body }) => {
    const { listSupportCheckin = [], ...request } = (body ?? {}) as OlderCheckInBody;
    // Groups the rows by passenger: A with seat 1, A with seat 2 and B without a seat become A
    // with two seats and B with none. B is still checked in, so rows without a seat are dropped
    // only in `seatsOf`.
    const keys = [...new Set(listSupportCheckin.map((row) => row.passengerKey))];
    const seatsOf = (key: string) =>
      listSupportCheckin.filter((row) => row.passengerKey === key && row.selectionKey);
    const passengers = keys.map((key) => ({ key, seatSelections: seatsOf(key) }));
    return answer({ ...request, passengers }, (departures) => departures.map(olderDepartureRecord));
  });
  router.post('/api/checkin/checkinDCS', () => done());
}

/**
 * The passenger's number, counted from 1. A key that fits nobody gives 0, as `findIndex` returns
 * -1.
 */
const numberOf = (key: string, { key: owner, passengers }: Reservation) =>
  passengers.findIndex((_, position) => passengerKey(owner, position + 1) === key) + 1;
