/*
 * Offers seats, extras and insurance for a fare, which is named by its booking key. Seat and
 * extras routes turn the key into a fare with fareOf, which refuses one that isn't found, while
 * insurance routes bring their differing requests into one shape, a list of journeys, for a single
 * function to price. Nothing is booked here: the routes read the reservations and assigned seats
 * in the state and leave them unchanged.
 */
import { bookingKeyOf, type Fare, findFare } from '../flights/bookingKey';
import { saleEnd } from '../flights/deadlines';
import { type Answer, data, fieldsOf, type Router } from '../http';
import { known, Refusal } from '../refusal';
import {
  findReservation,
  isCheckedIn,
  linesOf,
  type Reservation,
  seatKeyOf,
} from '../reservations/reservation';
import { extraOptions, olderExtraOptions } from '../services/extraOptions';
import { insuranceQuote } from '../services/insurance';
import { seatMaps } from '../services/seatMaps';
import { releaseSelections } from '../services/seatSelections';
import type { SandboxState } from '../state';

/** What can be bought along with a fare, before or after it was booked: seats, extras and insurance. */
export function registerServiceRoutes(router: Router, state: SandboxState): void {
  const seats = (bookingKey?: string) => data(seatMaps(fareOf(bookingKey), state.assignedSeats));
  /** Seats for those who check in: they may keep theirs, or exchange it with a companion who checks in, too. */
  const seatsToCheckIn = ({ bookingKey, reservationLocator }: CheckInSeats) => {
    const reservation = known(findReservation(state, reservationLocator));
    // A copy, so that the release below holds for this answer alone and state.assignedSeats keeps
    // the seats.
    const assignedToOthers = new Set(state.assignedSeats);
    // Seats of those who have checked in already stay taken. If two of three have, only the third
    // one's seat opens up.
    const open = linesOf(reservation, 'SA').filter((line) => !isCheckedIn(reservation, line));
    releaseSelections(open.map(seatKeyOf), assignedToOthers);
    return data(seatMaps(fareOf(bookingKey), assignedToOthers, true));
  };

  router.get('/mobile/seatSelectionOptions', ({ query }) => seats(query.bookingKey));
  router.get('/mobile/oci/seatSelectionOptions', ({ query }) => seatsToCheckIn(query));
  router.get('/mobile/ancillaryOptions', (request) =>
    data(extraOptions(fareOf(request.query.bookingKey), request, state.manners)),
  );
  // An insured reservation gets an empty list, not a refusal.
  router.put('/mobile/insurancePolicyOptions', ({ query, body }) =>
    // A policy holds for the new flight as well.
    isInsured(state.reservations.find(({ key }) => key === query.reservationKey))
      ? data([])
      : insurance(body),
  );

  // The older backend
  router.get('/api/reserve/getSeatAtBooking/:bookingKey', ({ params }) => seats(params.bookingKey));
  router.get('/api/reserve/getSeatAtBookingEdit', ({ query }) => seats(query.travelBookingKey));
  router.post('/api/checkin/seatCheckin/', (request) => seatsToCheckIn(fieldsOf(request)));
  // A reservation's key follows after an ampersand, without a question mark.
  router.get('/api/ancillary/getAncillary/:keys', (request) =>
    data(olderExtraOptions(fareOf(request.params.keys?.split('&')[0]), request, state.manners)),
  );
  // Three cases: an insured reservation gets no offer, an uninsured one is priced from its own
  // journeys, and without a reservation the journeys come from the body.
  router.put('/api/reserve/insurance', ({ query, body }) => {
    const reservation = state.reservations.find(({ number }) => number === query.reservationNumber);
    if (reservation) return isInsured(reservation) ? data([]) : insurance(journeysToCome(reservation));
    return insurance((body as { Data?: { orsinaData?: unknown } } | undefined)?.Data?.orsinaData);
  });
  router.put('/api/ChangeFlight/insurancePolicyOptions', ({ body }) => {
    const { reservationKey } = fieldsOf({ body });
    const reservation = state.reservations.find(({ key }) => key === reservationKey);
    // The body describes one journey, so it is wrapped into a list to fit InsuredJourneys.
    return isInsured(reservation) ? data([]) : insurance({ journeys: [body] });
  });
}

/**
 * Both fields are optional as they come straight from a query or a body; the lookups deal with
 * missing ones.
 */
interface CheckInSeats {
  bookingKey?: string;
  reservationLocator?: string;
}

/**
 * An unknown reservation counts as not insured, so its request still gets an offer.
 */
const isInsured = (reservation: Reservation | undefined): boolean =>
  reservation !== undefined && linesOf(reservation, 'IN').length > 0;

/**
 * Leaves out flights whose sale has ended. The key is repeated for each passenger because
 * insurance counts travellers by these entries: two passengers on one fare give two equal entries.
 */
const journeysToCome = ({ fares, passengers }: Reservation): InsuredJourneys => ({
  journeys: fares
    .filter(({ itinerary }) => saleEnd(itinerary) > Date.now())
    .map((fare) => ({ passengerJourneyDetails: passengers.map(() => ({ bookingKey: bookingKeyOf(fare) })) })),
});

/**
 * A missing key is looked up as an empty one, and ends in the same refusal as a key without a
 * fare.
 */
function fareOf(bookingKey = ''): Fare {
  const fare = findFare(bookingKey);
  if (!fare) throw new Refusal(400, 'This fare is not on sale any more.');
  return fare;
}

interface InsuredJourneys {
  journeys?: { passengerJourneyDetails?: { bookingKey?: string }[] }[];
}

/** Offers an insurance. Every journey names its fare once for each traveller; without journeys there is nothing to insure. */
function insurance(body: unknown): Answer {
  const { journeys = [] } = (body ?? {}) as InsuredJourneys;
  const details = journeys.map((journey) => journey.passengerJourneyDetails ?? []);
  // The longest list sets the number of travellers: lists of 2 and 3 give 3. The 0 is needed
  // because Math.max of nothing is -Infinity.
  const travellers = Math.max(0, ...details.map((list) => list.length));
  // One key for each journey is enough, that of its first traveller; a journey without details
  // gives an empty key.
  const quote = insuranceQuote(
    travellers,
    details.map(([first]) => first?.bookingKey ?? ''),
  );
  // Without a quote the answer is an empty list, like the one for a reservation that is insured
  // already.
  return data(quote ? [quote] : []);
}
