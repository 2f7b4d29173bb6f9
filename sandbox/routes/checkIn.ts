import { checkIn } from '../checkIn/checkIn';
import { departureRecords, olderDepartureRecord } from '../checkIn/departures';
import { type Answer, data, done, type Router, refuse, whole } from '../http';
import type { RequestedPassenger } from '../reservations/bookingRequest';
import { findReservation, type Reservation } from '../reservations/reservation';
import { journeyKey, passengerKey } from '../reservations/reservationRecord';
import type { SandboxState } from '../state';
import { notFound, refusing } from './refusing';

interface CheckInBody {
  reservationLocator?: string;
  journeyKey?: string;
  passengers?: readonly { key: string; seatSelections?: readonly { selectionKey: string }[] }[];
}

interface OlderCheckInBody extends Omit<CheckInBody, 'passengers'> {
  listSupportCheckin?: readonly { passengerKey: string; selectionKey: string }[];
}

type TravelDetails = { passengerKey?: string; documents?: readonly object[] } & Record<string, unknown>;

/** What a flight has to know of its passengers, and the check-in itself. */
export function registerCheckInRoutes(router: Router, state: SandboxState): void {
  router.get('/RESTv1/departures', ({ query }) => {
    const { reservationLocator, passengerFirstName: first, passengerLastName: last } = query;
    const reservation = findReservation(state, reservationLocator, { first, last });
    if (!reservation) return notFound();
    // What has left is no departure any more.
    const journeys = reservation.fares.flatMap(({ itinerary }, way) =>
      itinerary[0].departure > Date.now() ? [way + 1] : [],
    );
    return whole(journeys.flatMap((journey) => departureRecords(reservation, journey)));
  });

  router.put('/mobile/reservations/:key/passengers/advancePassengerInformation/bulk', ({ params, body }) => {
    const reservation = state.reservations.find(({ key }) => key === params.key);
    if (!reservation) return notFound();
    const details = (body ?? []) as readonly TravelDetails[];
    reservation.passengers = reservation.passengers.map((passenger, position): RequestedPassenger => {
      const own = details.find((one) => one.passengerKey === passengerKey(reservation.key, position + 1));
      return own ? { ...passenger, advancePassengerInformation: own } : passenger;
    });
    return done();
  });

  type Departures = ReturnType<typeof departureRecords>;
  const answer = (
    { reservationLocator, journeyKey: wanted, passengers = [] }: CheckInBody,
    show: (departures: Departures) => unknown = (departures) => departures,
  ): Answer => {
    const reservation = findReservation(state, reservationLocator);
    const journey = reservation?.fares.findIndex((_, way) => journeyKey(reservation.key, way + 1) === wanted);
    if (!reservation || journey === undefined || journey < 0) return notFound();
    const wishes = passengers.map(({ key, seatSelections = [] }) => ({
      passenger: numberOf(key, reservation),
      selectionKeys: seatSelections.map(({ selectionKey }) => selectionKey),
    }));
    const listMessage = checkIn(reservation, journey + 1, wishes, state, Date.now());
    if (listMessage.length) return refuse(409, 'No seat is left.', { listMessage });
    // Where things take their time, the codes for the gate are still to come.
    const atDesk = state.manners.lateMs
      ? reservation.passengers.map((_, position) => position + 1)
      : reservation.atDesk;
    return data(show(departureRecords({ ...reservation, atDesk }, journey + 1)));
  };

  router.post(
    '/mobile/oci/checkIn',
    refusing(({ body }) => answer((body ?? {}) as CheckInBody)),
  );

  // The older backend
  router.put(
    '/api/checkin/checkin',
    refusing(({ body }) => {
      const { listSupportCheckin = [], ...request } = (body ?? {}) as OlderCheckInBody;
      const keys = [...new Set(listSupportCheckin.map((row) => row.passengerKey))];
      const seatsOf = (key: string) =>
        listSupportCheckin.filter((row) => row.passengerKey === key && row.selectionKey);
      const passengers = keys.map((key) => ({ key, seatSelections: seatsOf(key) }));
      return answer({ ...request, passengers }, (departures) => departures.map(olderDepartureRecord));
    }),
  );
  router.post('/api/checkin/checkinDCS', () => done());
}

const numberOf = (key: string, { key: owner, passengers }: Reservation) =>
  passengers.findIndex((_, position) => passengerKey(owner, position + 1) === key) + 1;
