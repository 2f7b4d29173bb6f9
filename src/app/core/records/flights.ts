import {
  anyText,
  day,
  instant,
  listOf,
  mapOf,
  number,
  partial,
  record,
  type Shape,
  wallTime,
} from '../shapes';
import { type CurrencyAmount, currencyAmount } from './amounts';
import { recordsOf } from './reading';

export interface FareCharge {
  chargeType: { code: string };
  passengerApplicability?: Record<string, boolean>;
  applicablePassengerTypeCodes?: { code: string }[];
  currencyAmounts: CurrencyAmount[];
}

export interface FareOption {
  bookingKey: string;
  fareType: { identifier: string; description?: string };
  fareClass?: { key?: string; code?: string; description?: string };
  cabinClass?: { code: string; description?: string };
  fareCharges: FareCharge[];
  fareValidity: { soldOut: boolean };
  /** Seats left at this fare. */
  availability?: number;
  cheapestFareOption?: boolean;
  promoCodeApplied?: boolean;
  /** May not be combined with the chosen outbound fare. */
  isNonCombinable?: boolean;
}

export interface FlightEnd {
  airport: { code: string; name: string };
  /** ISO 8601 */
  scheduledTime: string;
  /** The airport's wall time, "YYYY-MM-DD HH:mm:ss". */
  localScheduledTime: string;
}

/** Some backends write "0118" for flight 118. */
export const flightNumber: Shape<string> = (received) => anyText(received)?.replace(/^0+(?=\d)/, '');

const airport = record({ code: anyText }, { name: anyText });

export const flightEnd: Shape<FlightEnd> = record({
  airport: (received) => {
    const read = airport(received);
    return read && { ...read, name: read.name ?? read.code };
  },
  scheduledTime: instant,
  localScheduledTime: wallTime,
});

export interface TravelOptionFlight {
  key: string;
  airlineCode: { code: string };
  flightNumber: string;
  aircraftModel?: { identifier?: string; name?: string };
  departure: FlightEnd;
  arrival: FlightEnd;
  dateTimeDeparture: string;
  dateTimeArrival: string;
  flightCode: string;
  cityPair: string;
  duration: string;
  durationShort: string;
  /** The wait before this flight: on the same flight number, or for a change of flight. */
  stopOverTime?: string;
  layOverTime?: string;
}

/** Where and when a journey begins and ends, as lists show it. */
export interface ShownEnds {
  from: FlightEnd['airport'];
  to: FlightEnd['airport'];
  fromTimeHours: string;
  toTimeHours: string;
  fromDateTime: string;
  toDateTime: string;
  /** Wall times in seconds, for ordering and comparing only. */
  fromMinutes: number;
  toMinutes: number;
}

export interface TravelOption extends ShownEnds {
  key?: string;
  /** "YYYY-MM-DD" */
  departureDate: string;
  cityPair: { identifier: string };
  /** Differs from `cityPair` for a journey through other airports than those asked for. */
  originalCityPair?: { identifier: string };
  numberOfStops: number;
  flights: TravelOptionFlight[];
  fareOptions: FareOption[];
  /** Tells the journeys of one day apart. */
  keyFlightFirst: string;
  duration: string;
  durationShort: string;
}

export interface NonCombinableFare {
  fareClass: { key: string };
}

export const nonCombinableFare: Shape<NonCombinableFare> = record({ fareClass: record({ key: anyText }) });

/** The days on which somebody flies, and what that costs at least. */
export interface FlightDates {
  availableDates: string[];
  baseFares: Record<string, number>;
  /** When the airline has worked them out, in ISO 8601. */
  cacheTimestamp?: string;
}

const timestamp: Shape<string> = (received) => {
  const moment = new Date(number(received) ?? Number.NaN);
  return Number.isNaN(moment.getTime()) ? instant(received) : moment.toISOString();
};

const flightDates = partial({
  availableDates: listOf(day),
  baseFares: mapOf(number),
  cacheTimestamp: timestamp,
});

export const readFlightDates = (answer: unknown): FlightDates => ({
  availableDates: [],
  baseFares: {},
  ...flightDates(answer),
});

/** The lowest fare of a day. */
export const lowFare = record({
  departureDate: day,
  fareOption: record({ fareCharges: recordsOf(record({ currencyAmounts: recordsOf(currencyAmount) })) }),
});
