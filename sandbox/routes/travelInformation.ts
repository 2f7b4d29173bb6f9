/*
 * Answers questions about flight statuses, shipments and destinations, for the newer and the older
 * backend side by side. Destinations start in `suggestions`, which prices a trip to each place
 * from live query values; the older routes translate the query before it and the result after it.
 * Favourites are sets of place ids in the sandbox state, kept by the email of the signed-in
 * account and shared by both backends, so a change through one shows in the other.
 */
import { signedIn } from '../accounts/session';
import { articleRecord, olderArticleRecord } from '../data/article';
import { places } from '../data/articles/destinations';
import { trackShipment } from '../data/shipments';
import { cheapestDays } from '../flights/cheapestDays';
import { addDays, daysBetween, isDay } from '../flights/days';
import { defaultCurrency, isCurrency } from '../flights/money';
import { findRoute, reverse } from '../flights/routes';
import { flightStatuses, type StatusSearch } from '../flights/statuses';
import { data, fieldsOf, type Router, refuse, type SandboxRequest } from '../http';
import { Refusal } from '../refusal';
import type { SandboxState } from '../state';

/** How many days behind the one that was asked for a fare may lie. */
const DAYS_TO_CHOOSE_FROM = 14;

/** What can be looked up without a booking: where flights are, where parcels are, and where to go. */
export function registerTravelInformationRoutes(router: Router, state: SandboxState): void {
  // Both status routes rename their fields and end here. The day is taken apart from the rest
  // because `isDay` has to accept it before a search can be made; a missing or malformed one is
  // answered with 400.
  const statuses = ({ day, ...flight }: Partial<StatusSearch>, { language }: SandboxRequest) =>
    isDay(day)
      ? data(flightStatuses({ day, ...flight }, state.reservations, language))
      : refuse(400, 'Which day is meant?');
  router.get('/mobile/flightStatuses', (request) => {
    const {
      departure: day,
      flightNumber: number,
      departureAirport: from,
      arrivalAirport: to,
    } = request.query;
    return statuses({ day, number, from, to }, request);
  });
  router.post('/api/flightCheck/', (request) => {
    // XY123 is searched as 123. The default keeps `slice` from failing when the code is missing.
    const { FlightCode = '', Departure: day, Origin: from, Destination: to } = fieldsOf(request);
    // The code of the airline is part of the flight's.
    return statuses({ day, number: FlightCode.slice(2), from, to }, request);
  });

  router.get('/api/cargo/tracking/:waybill', ({ params, language }) => {
    const trackItems = trackShipment(params.waybill ?? '', language, Date.now());
    return trackItems ? data({ trackItems }) : refuse(404, 'shipment_not_found');
  });

  router.get('/mobile/destinations', (request) => data(suggestions(request)));

  // The set is put back into the state even when it is new, so callers can change what they get
  // and the change is kept without another write.
  const favoritesOf = (request: SandboxRequest) => {
    const { email } = signedIn(request, state);
    const favorites = state.favoriteDestinations.get(email) ?? new Set<string>();
    state.favoriteDestinations.set(email, favorites);
    return favorites;
  };
  router.get('/mobile/users/favoriteDestinations', (request) => {
    const favorites = favoritesOf(request);
    // Filtering the suggestions keeps their order by price. A favourite that has no flight from
    // the chosen airport, or costs more than the given price, is left out of the answer but stays
    // in the set.
    return data(suggestions(request).filter(({ id }) => favorites.has(id)));
  });
  router.post('/mobile/users/favoriteDestinations', (request) =>
    addFavorite(favoritesOf(request), fieldsOf(request).id),
  );
  router.delete('/mobile/users/favoriteDestinations/:id', (request) => {
    // Removing an id that isn't in the set changes nothing and is no error.
    favoritesOf(request).delete(request.params.id ?? '');
  });

  // The older backend
  const olderSuggestions = (request: SandboxRequest) => {
    // Query values are text, so the number is compared as "1". For any other value the type is
    // dropped, and `suggestions` then decides by the return date alone.
    const { tripType, ...query } = request.query;
    const isOneWay = tripType === String(tripTypes.one_way);
    return suggestions({ ...request, query: isOneWay ? { ...query, tripType: 'one_way' } : query });
  };
  router.get('/api/destination', (request) => data(olderSuggestions(request).map(olderSuggestion)));
  router.get('/api/destination/favorites/', (request) => {
    const favorites = favoritesOf(request);
    const kept = olderSuggestions(request).filter(({ id }) => favorites.has(id));
    return data(kept.map(olderSuggestion));
  });
  // The same request adds a place to the favourites, and takes it off again.
  router.post('/api/destination/favorite/:id', (request) => {
    const { id = '' } = request.params;
    const favorites = favoritesOf(request);
    // `delete` tells whether the id was there. Only when it wasn't does the id go on to
    // `addFavorite`, which refuses unknown places.
    if (!favorites.delete(id)) addFavorite(favorites, id);
  });
}

/**
 * Checks the id before it touches the set, so a refused request leaves the favourites as they
 * were.
 */
function addFavorite(favorites: Set<string>, id: string | undefined): void {
  if (!places.some((place) => place.id === id)) throw new Refusal(404, 'There is no such destination.');
  favorites.add(String(id));
}

/** The numbers by which the older backend knows the types of trips. */
const tripTypes = { round_trip: 0, one_way: 1 } as const;

/**
 * Takes out the fields that the older backend names or shapes differently; the others, such as
 * `id` and `currencyCode`, pass through in `suggestion`.
 */
function olderSuggestion({
  article,
  departureAirports,
  arrivalAirports,
  tripType,
  departureLowestFareOption: outbound,
  returnLowestFareOption: back,
  ...suggestion
}: ReturnType<typeof suggestions>[number]) {
  // Airports go out as JSON inside a string, so a list with DAD becomes the text ["DAD"]. On a
  // one-way trip `back` is undefined, and both return fields vanish when the answer is written as
  // JSON.
  return {
    ...suggestion,
    departureAirports: JSON.stringify(departureAirports),
    arrivalAirports: JSON.stringify(arrivalAirports),
    tripType: tripTypes[tripType],
    articleLanguage: olderArticleRecord(article).articleLanguages[0],
    departureLowestPrice: outbound.baseAmount,
    departureLowestFareDate: outbound.departureDate,
    returnLowestPrice: back?.baseAmount,
    returnLowestFareDate: back?.departureDate,
  };
}

/** The places to which somebody can fly from an airport, the cheapest first. */
function suggestions(request: SandboxRequest) {
  const { query } = request;
  const { departureAirport: from = 'DAD', currencyCode = defaultCurrency, price } = query;
  const now = Date.now();
  // This is the day in UTC, which can differ from the local one around midnight.
  const today = new Date(now).toISOString().slice(0, 10);
  const firstDay = isDay(query.departureDate) ? query.departureDate : today;
  // A round trip needs a valid return date too; without one the search falls back to one way.
  const isRoundTrip = query.tripType !== 'one_way' && isDay(query.returnDate);
  const nights = isRoundTrip ? daysBetween(firstDay, query.returnDate ?? firstDay).length - 1 : 0;
  const search = { currency: isCurrency(currencyCode) ? currencyCode : defaultCurrency, now };

  return places
    .flatMap((place) => {
      // `flatMap` lets a place drop out by giving an empty list, here when no route leads to it.
      const route = `${from}-${place.airport}`;
      if (!findRoute(route)) return [];
      const lastDay = addDays(firstDay, DAYS_TO_CHOOSE_FROM);
      // The window for the way back is the outbound one moved by the length of the stay. With
      // three nights, flights out between the 1st and the 15th are matched with flights back
      // between the 4th and the 18th.
      const daysBack = isRoundTrip
        ? cheapestDays(reverse(route), addDays(firstDay, nights), addDays(lastDay, nights), search)
        : [];
      const backFrom = (day: string) => daysBack.find((back) => back.day === addDays(day, nights));
      // Some places have no flight back on each day.
      const outbound = cheapestDays(route, firstDay, lastDay, search).find(
        ({ day }) => !isRoundTrip || backFrom(day),
      );
      if (!outbound) return [];
      const back = backFrom(outbound.day);
      // The limit on the price and the order of the list both go by this sum, not by the fare out
      // alone.
      const total = outbound.price + (back?.price ?? 0);
      return [{ place, outbound, back, total }];
    })
    .filter(({ total }) => !price || total <= Number(price))
    .sort((one, other) => one.total - other.total)
    .map(({ place, outbound, back }) => ({
      id: place.id,
      currencyCode: search.currency,
      departureAirports: [from],
      arrivalAirports: [place.airport],
      tripType: back ? ('round_trip' as const) : ('one_way' as const),
      article: articleRecord(place, request),
      departureLowestFareOption: { baseAmount: outbound.price, departureDate: outbound.day },
      returnLowestFareOption: back && { baseAmount: back.price, departureDate: back.day },
    }));
}
