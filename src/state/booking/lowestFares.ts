import { sortBy, uniqBy } from 'es-toolkit';
import { type Day, dateOf } from '@/core/dates';
import { exact } from '@/core/money';
import { type LowFare, lowFare } from '@/core/records/flightDates';
import type { AirportRecord } from '@/core/records/reference';
import { callForRecords, fetchOptions, query } from '../http';
import { isSoldOut } from './buyableFares';
import { seatsNeeded } from './prices';
import { countsByName, searchedCabins } from './searchRequest';
import type { FlightSearchCriteria } from './types';

export interface LowFareDay {
  departureDate: Day;
  baseAmount: number;
  discountAmount: number;
  /** Net of the discount. */
  totalAmount: number;
}

/** Answers by month ("MM-YYYY"), so that they can be merged into what is already known. */
export interface LowestFares {
  /** null: the request failed. */
  data: Record<string, LowFareDay[] | null>;
  cheapestData: Record<string, number>;
}

export const CheapestFare = { NoFares: -1, Failed: -2 } as const;

function toLowFareDay({ departureDate, fareOption }: LowFare): LowFareDay {
  const { baseAmount = 0, discountAmount = 0 } = fareOption.fareCharges[0]?.currencyAmounts[0] ?? {};
  return { departureDate, baseAmount, discountAmount, totalAmount: exact(baseAmount - discountAmount) };
}

type SearchedAirport = Pick<AirportRecord, 'airportID'>;

/** What the criteria say about a search for the lowest fares. Given airports take the place of those in the criteria. */
function getPayloadBasicBooking(
  { from, to, currency, promoCode, pax }: FlightSearchCriteria,
  departure: SearchedAirport = from,
  arrival: SearchedAirport = to,
) {
  return {
    cityPair: `${departure.airportID}-${arrival.airportID}`,
    currencyCode: currency.code,
    promoCode: promoCode || undefined,
    ...countsByName(pax),
  };
}

interface Month {
  /** "MM-YYYY" */
  dateTime: string;
  /** The first day to look at: today, or the first of a later month. */
  dateFetch: Day;
}

/** The lowest fare of each day of a month. The promise always resolves, also after `cancelRequest`. */
export function getFetchFlightCheap(
  { dateTime, dateFetch }: Month,
  criteria: FlightSearchCriteria,
  departure?: SearchedAirport,
  arrival?: SearchedAirport,
): { promise: Promise<LowestFares>; cancelRequest: () => void } {
  const controller = new AbortController();
  const { signal } = controller;
  const trip = getPayloadBasicBooking(criteria, departure, arrival);
  const { cityPair, currencyCode, promoCode, ...counts } = trip;
  const firstDay = dateOf(dateFetch);
  const answer = callForRecords({
    sls: (client) =>
      client.get(
        `/mobile/lowFareOptions${query({
          cityPair,
          departure: dateFetch,
          currency: currencyCode,
          cabinClasses: searchedCabins(criteria.cabinClass),
          daysAfterDeparture: firstDay.endOf('month').diff(firstDay, 'day'),
          ...counts,
          promoCode,
        })}`,
        { signal },
      ),
    api: (client) =>
      client.post(
        '/api/travelOption/lowestFares',
        { ...trip, departureTime: dateFetch },
        { ...fetchOptions, signal },
      ),
    read: lowFare,
  });

  const promise = answer.then(
    (found): LowestFares => {
      const seats = seatsNeeded(criteria.pax);
      const buyable = found.filter(({ fareOption }) => !isSoldOut(fareOption, seats)).map(toLowFareDay);
      // Some backends answer in another order, or with a fare for each cabin.
      const days = uniqBy(sortBy(buyable, ['departureDate', 'totalAmount']), (day) => day.departureDate);
      const cheapest = days.length
        ? Math.min(...days.map(({ totalAmount }) => totalAmount))
        : CheapestFare.NoFares;
      return { data: { [dateTime]: days }, cheapestData: { [dateTime]: cheapest } };
    },
    (): LowestFares => ({ data: { [dateTime]: null }, cheapestData: { [dateTime]: CheapestFare.Failed } }),
  );
  return { promise, cancelRequest: () => controller.abort() };
}
