import { type Fare, findFare } from '../flights/bookingKey';
import { type Answer, data, type Router, refuse } from '../http';
import { extraOptions, olderExtraOptions } from '../services/extraOptions';
import { insuranceQuote } from '../services/insurance';
import { seatMaps } from '../services/seatMaps';
import type { SandboxState } from '../state';

/** What can be bought along with a fare: seats, extras and insurance. */
export function registerServiceRoutes(router: Router, state: SandboxState): void {
  const seats = (bookingKey: string | undefined) =>
    withFare(bookingKey, (fare) => data(seatMaps(fare, state.assignedSeats)));

  router.get('/mobile/seatSelectionOptions', ({ query }) => seats(query.bookingKey));
  router.get('/mobile/ancillaryOptions', (request) =>
    withFare(request.query.bookingKey, (fare) => data(extraOptions(fare, request))),
  );
  router.put('/mobile/insurancePolicyOptions', ({ body }) => insurance(body));

  // The older backend
  router.get('/api/reserve/getSeatAtBooking/:bookingKey', ({ params }) => seats(params.bookingKey));
  router.get('/api/reserve/getSeatAtBookingEdit', ({ query }) => seats(query.travelBookingKey));
  // A reservation's key follows after an ampersand, without a question mark.
  router.get('/api/ancillary/getAncillary/:keys', (request) =>
    withFare(request.params.keys?.split('&')[0], (fare) => data(olderExtraOptions(fare, request))),
  );
  router.put('/api/reserve/insurance', ({ body }) =>
    insurance((body as { Data?: { orsinaData?: unknown } } | undefined)?.Data?.orsinaData),
  );
  router.put('/api/ChangeFlight/insurancePolicyOptions', ({ body }) => insurance({ journeys: [body] }));
}

function withFare(bookingKey: string | undefined, answer: (fare: Fare) => Answer): Answer {
  const fare = findFare(bookingKey ?? '');
  return fare ? answer(fare) : refuse(400, 'This fare is not on sale any more.');
}

interface InsuredJourneys {
  journeys?: { passengerJourneyDetails?: { bookingKey?: string }[] }[];
}

/** Every journey names its fare once for each traveller. Without journeys there is nothing to insure. */
function insurance(body: unknown): Answer {
  const { journeys = [] } = (body ?? {}) as InsuredJourneys;
  const details = journeys.map((journey) => journey.passengerJourneyDetails ?? []);
  const travellers = Math.max(0, ...details.map((list) => list.length));
  const quote = insuranceQuote(
    travellers,
    details.map(([first]) => first?.bookingKey ?? ''),
  );
  return data(quote ? [quote] : []);
}
