/*
 * Answers a flight search. For the days between two dates it takes the itineraries of one route,
 * drops those whose sale has ended, and turns the others into plain records with flights, fares,
 * charges and seats left. One `Search` object serves all days, so options differ only by day and
 * itinerary. Within a record, the booking key and the charges come from the same `Fare`, which
 * keeps the price in step with the key that books it.
 */
import type { Airport } from '../data/network';
import { inLanguage } from '../texts/text';
import type { Cabin } from './aircraft';
import { bookingKeyOf, type Fare } from './bookingKey';
import { daysBetween, wallTime } from './days';
import { saleEnd } from './deadlines';
import { type FareFamily, fareClassKey, fareFamilies } from './fareFamilies';
import { type Itinerary, itinerariesOn, itineraryKey } from './itineraries';
import { type Party, seatsNeeded } from './passengers';
import { chargesOf } from './pricing';
import { findRoute } from './routes';
import { isOfKuwait, type SoldSeats, seatsLeft } from './seatsLeft';
import { airline, type Flight } from './timetable';

/** What all directions and days of a search have in common. */
export interface Search {
  cabins: readonly Cabin[];
  currency: string;
  /**
   * Decides only how many seats a family must have free. The charges are made without it, so they
   * don't vary with the party.
   */
  party: Party;
  promoCode?: string;
  language: string;
  sold: SoldSeats;
  busy: boolean;
  /** The present time: flights whose check-in has closed by then are not sold any more. */
  now: number;
}

/**
 * An unknown city pair gives an empty list, like a route without flights. An itinerary whose sale
 * ends exactly at `now` is already left out.
 */
export function travelOptions(cityPair: string, firstDay: string, lastDay: string, search: Search) {
  const route = findRoute(cityPair);
  if (!route) return [];
  return daysBetween(firstDay, lastDay).flatMap((day) =>
    itinerariesOn(route, day, search.busy)
      .filter((itinerary) => saleEnd(itinerary) > search.now)
      .map((itinerary) => optionRecord(itinerary, cityPair, day, search)),
  );
}

/**
 * The fare families that a flight offers. If none can be booked, all are listed, so that the flight shows as sold out. Flights to
 * and from Kuwait always list sold-out families beside the others, at the price that they had.
 */
export function offeredFamilies(
  itinerary: Itinerary,
  { cabins, party, sold }: Pick<Search, 'cabins' | 'party' | 'sold'>,
): { family: FareFamily; left: number }[] {
  const families = fareFamilies
    .filter(({ cabin }) => cabins.includes(cabin))
    .map((family) => {
      // A family with too few seats for the whole party counts as sold out: 3 left for a party
      // that needs 4 become 0, while 4 stay 4.
      const left = seatsLeft(itinerary, family, sold);
      return { family, left: left >= seatsNeeded(party) ? left : 0 };
    });
  const bookable = families.filter(({ left }) => left > 0);
  const listsAll = itinerary.some(isOfKuwait);
  return bookable.length > 0 && !listsAll ? bookable : families;
}

function optionRecord(itinerary: Itinerary, cityPair: string, day: string, search: Search) {
  const families = offeredFamilies(itinerary, search);
  const { currency, promoCode, language } = search;
  // Compares price factors, not charges. On a tie the earlier family stays, so a single one is
  // marked. The list mustn't be empty, since `reduce` has no start value here.
  const cheapest = families.reduce((one, other) => (other.family.factor < one.family.factor ? other : one));
  return {
    key: itineraryKey(itinerary),
    departureDate: day,
    cityPair: { identifier: cityPair },
    originalCityPair: { identifier: cityPair },
    numberOfStops: itinerary.length,
    flights: itinerary.map((flight) => flightRecord(flight, language)),
    fareOptions: families.map(({ family, left }) => ({
      ...fareRecord({ itinerary, family, currency, promoCode }),
      fareValidity: { soldOut: left === 0 },
      availability: left,
      cheapestFareOption: family === cheapest.family,
    })),
  };
}

/**
 * Holds what follows from the fare alone; `optionRecord` adds what depends on the seats left.
 */
export function fareRecord(fare: Fare) {
  const { family, promoCode } = fare;
  return {
    bookingKey: bookingKeyOf(fare),
    fareType: { identifier: family.identifier, description: family.identifier },
    fareClass: { key: fareClassKey(family), code: family.code, description: family.identifier },
    cabinClass: { code: family.cabin },
    fareCharges: chargesOf(fare),
    promoCodeApplied: promoCode !== undefined,
  };
}

function flightRecord(flight: Flight, language: string) {
  const { key, number, from, to, departure, arrival, aircraft } = flight;
  return {
    key,
    airlineCode: { code: airline },
    flightNumber: number,
    departure: stopRecord(from, departure, language),
    arrival: stopRecord(to, arrival, language),
    aircraftModel: { name: aircraft.name, identifier: aircraft.identifier },
  };
}

/**
 * Gives one instant as two wall times: 01:00 in UTC is 08:00 at an airport seven hours ahead.
 */
export function stopRecord({ code, city, timeZone }: Airport, instant: number, language: string) {
  return {
    airport: { code, name: inLanguage(city, language) },
    scheduledTime: wallTime(instant, 'UTC'),
    localScheduledTime: wallTime(instant, timeZone),
  };
}
