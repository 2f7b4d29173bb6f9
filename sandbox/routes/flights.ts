import { pick } from 'es-toolkit';
import type { Cabin } from '../flights/aircraft';
import { addDays, isDay } from '../flights/days';
import { findItinerary } from '../flights/itineraries';
import { adultPrice, lowestFares } from '../flights/lowestFares';
import { defaultCurrency, isCurrency, toAmount } from '../flights/money';
import { readParty } from '../flights/passengers';
import { knownPromotion } from '../flights/pricing';
import { reverse } from '../flights/routes';
import { type Search, travelOptions } from '../flights/travelOptions';
import { type Answer, data, type Router, refuse, type SandboxRequest, whole } from '../http';
import { positionIn } from '../reservations/changeRequest';
import { currencyOf, type Reservation } from '../reservations/reservation';
import type { SandboxState } from '../state';

type Query = Record<string, string | undefined>;

const hour = 3_600_000;
/** How far ahead flights are on sale. */
const daysOnSale = 335;

export function registerFlightRoutes(router: Router, state: SandboxState): void {
  /** Answers a request about flights, or says what is missing in it. */
  function answer(
    { language }: SandboxRequest,
    query: Query,
    payload: (cityPair: string, departure: string, search: Search) => Answer,
  ): Answer {
    const { cityPair, departure } = query;
    const currency = query.currency || defaultCurrency;
    if (!cityPair || !isDay(departure)) return refuse(400, 'Give a city pair and a day.');
    if (!isCurrency(currency)) return refuse(400, `There are no fares in ${currency}.`);
    return payload(cityPair, departure, {
      cabins: readCabins(query.cabinClass ?? query.cabinClasses),
      currency,
      party: readParty(query),
      promoCode: knownPromotion(query.promoCode),
      language,
      sold: state.soldSeats,
      busy: state.busy,
      now: Date.now(),
    });
  }

  router.get('/RESTv1/travelOptions', (request) => {
    const { reservation: key, journey } = request.query;
    const reservation = state.reservations.find((one) => one.key === key);
    if (!reservation) {
      return answer(request, request.query, (...asked) => whole(optionsBothWays(request.query, ...asked)));
    }
    // Another flight for a journey that is booked has to be in the same money, and between the other journeys.
    const query = { ...request.query, currency: currencyOf(reservation) };
    const fits = ({ key: flights }: { key: string }) => fitsInto(reservation, journey ?? '', flights);
    return answer(request, query, (...asked) => whole(optionsBothWays(query, ...asked).filter(fits)));
  });
  // One way, for whoever tries the payment out.
  router.get('/mobile/travelOptions', (request) =>
    answer(request, request.query, (cityPair, departure, search) =>
      data(travelOptions(cityPair, departure, lastDay(departure, request), search)),
    ),
  );
  const calendar = (request: SandboxRequest) =>
    answer(request, request.query, (...asked) => {
      const [cityPair] = asked;
      const { collectsFares } = state.manners;
      const isFirst = !state.collectedRoutes.has(cityPair);
      state.collectedRoutes.add(cityPair);
      const dates = availableDates(...asked);
      if (!collectsFares || (collectsFares === 'atFirst' && !isFirst)) return data(dates);
      const found = dates.availableDates.slice(0, collectsFares === 'atFirst' ? 2 : undefined);
      return whole({
        data: { ...dates, availableDates: found, baseFares: pick(dates.baseFares, found) },
        message: 'travel_options_available_dates_fetching',
      });
    });
  router.get('/mobile/travelOptions/availableDates', calendar);
  router.get('/mobile/lowFareOptions', (request) =>
    answer(request, request.query, (cityPair, departure, search) =>
      lowFareOptions(cityPair, departure, lastDay(departure, request), search),
    ),
  );

  // The older backend
  router.post('/api/travelOption', (request) => {
    const query = readOlderSearch(request.body);
    return answer(request, query, (...asked) => data({ travelOptionData: optionsBothWays(query, ...asked) }));
  });
  router.get('/api/travelOption/availableDates', calendar);
  router.post('/api/travelOption/lowestFares', (request) => {
    const query = readOlderSearch(request.body);
    return answer(request, query, (cityPair, departure, search) =>
      lowFareOptions(cityPair, departure, lastDayOfMonth(departure), search),
    );
  });
}

function fitsInto({ fares }: Reservation, journeyKey: string, flights: string): boolean {
  const itinerary = findItinerary(flights);
  const way = positionIn(journeyKey) - 1;
  const before = fares[way - 1]?.itinerary.at(-1);
  const after = fares[way + 1]?.itinerary[0];
  const [departure, arrival] = [itinerary?.[0].departure ?? 0, itinerary?.at(-1)?.arrival ?? 0];
  return (!before || before.arrival < departure) && (!after || arrival < after.departure);
}

function optionsBothWays(query: Query, cityPair: string, departure: string, search: Search) {
  const around = (pair: string, day: string, before?: string, after?: string) =>
    travelOptions(pair, addDays(day, -count(before)), addDays(day, count(after)), search);
  return [
    ...around(cityPair, departure, query.daysBeforeDeparture, query.daysAfterDeparture),
    ...(isDay(query.return)
      ? around(reverse(cityPair), query.return, query.daysBeforeReturn, query.daysAfterReturn)
      : []),
  ];
}

function availableDates(cityPair: string, departure: string, search: Search) {
  const fares = lowestFares(cityPair, departure, addDays(departure, daysOnSale), search);
  return {
    availableDates: fares.map(({ day }) => day),
    baseFares: Object.fromEntries(fares.map(({ day, base }) => [day, toAmount(base, search.currency)])),
    cacheTimestamp: new Date(Math.floor(search.now / hour) * hour).toISOString(),
  };
}

function lowFareOptions(cityPair: string, firstDay: string, lastDay: string, search: Search): Answer {
  // Lists show what an adult pays in all, so the days to compare say the same.
  return data(
    lowestFares(cityPair, firstDay, lastDay, search, adultPrice).map(({ day, fare }) => ({
      departureDate: day,
      fareOption: {
        fareCharges: [{ currencyAmounts: [{ baseAmount: adultPrice(fare), discountAmount: 0 }] }],
      },
    })),
  );
}

/** Reads the wished cabins, one code or several; without any, the cabins of an ordinary day. */
function readCabins(codes: string | undefined): Cabin[] {
  const known = ['Y', 'W', 'C'] as const;
  return codes ? known.filter((cabin) => codes.split(',').includes(cabin)) : ['Y', 'C'];
}

/** Reads how many days are wanted; nobody gets more than two months at once. */
function count(days: string | undefined): number {
  return Math.min(62, Math.max(0, Math.floor(Number(days)) || 0));
}

/** Reads a search for the older backend, which takes a record with names and dates of its own, "MM-DD-YYYY". */
function readOlderSearch(body: unknown): Query {
  const fields = Object.entries((body ?? {}) as Record<string, unknown>);
  const record: Query = Object.fromEntries(
    fields.map(([key, value]) => [key, value === null || value === undefined ? undefined : String(value)]),
  );
  return {
    ...record,
    currency: record.currencyCode,
    departure: readOlderDay(record.departureTime),
    return: readOlderDay(record.returnTime),
    adultCount: record.adultCount ?? record.adult,
    childCount: record.childCount ?? record.child,
    infantCount: record.infantCount ?? record.infant,
  };
}

function readOlderDay(text: string | undefined): string | undefined {
  return text?.replace(/^(\d\d)-(\d\d)-(\d{4})$/, '$3-$1-$2');
}

const lastDay = (departure: string, { query }: SandboxRequest) =>
  addDays(departure, count(query.daysAfterDeparture));

function lastDayOfMonth(day: string): string {
  const date = new Date(day);
  return new Date(Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1, 0)).toISOString().slice(0, 10);
}
