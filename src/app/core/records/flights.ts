import {
  anyFlag,
  anyText,
  coded,
  day,
  filledListOf,
  instant,
  isSo,
  number,
  or,
  partial,
  type Read,
  record,
  type Shape,
  wallTime,
  words,
} from '../shapes';
import type { CurrencyAmount } from './amounts';
import { listIn, madeFrom, readEach, saysNothing } from './reading';

/** Some backends write "0118" for flight 118. */
export const flightNumber: Shape<string> = (received) => anyText(received)?.replace(/^0+(?=\d)/, '');

export const flightEnd = record({
  airport: madeFrom(record({ code: anyText }, { name: anyText }), ({ code, name = code }) => ({
    code,
    name,
  })),
  scheduledTime: instant,
  /** The airport's wall time, "YYYY-MM-DD HH:mm:ss". */
  localScheduledTime: wallTime,
});
export type FlightEnd = Read<typeof flightEnd>;

export interface FareCharge {
  chargeType: { code: string };
  passengerApplicability?: Record<string, boolean>;
  applicablePassengerTypeCodes?: { code: string }[];
  currencyAmounts: CurrencyAmount[];
}

/** Entries of a list that say nothing are none. */
const filled = (received: unknown): unknown[] => listIn(received).filter((entry) => !saysNothing(entry));

const listOfEach =
  <Read>(read: Shape<Read>): Shape<Read[]> =>
  (received) =>
    readEach(filled(received), read);

const sumOf = (received: unknown): number =>
  typeof received === 'number' ? received : (number(received) ?? 0);

/** A search brings tens of thousands of these: they are put right where they stand, since copies would hold the page up. */
function fareCharges(received: unknown): FareCharge[] {
  const charges = listIn<FareCharge | null>(received).filter((charge) => charge !== null);
  for (const charge of charges) {
    charge.chargeType ??= { code: '' };
    // Of the amounts only the first counts.
    const amount = charge.currencyAmounts?.[0];
    charge.currencyAmounts = amount ? [amount] : [];
    if (!amount) continue;
    amount.baseAmount = sumOf(amount.baseAmount);
    amount.discountAmount = sumOf(amount.discountAmount);
    amount.taxAmount = sumOf(amount.taxAmount);
    amount.totalAmount = sumOf(amount.totalAmount);
    if (amount.exchangeRate) amount.exchangeRate = sumOf(amount.exchangeRate);
    amount.currency ??= { code: '' };
  }
  return charges;
}

const fareOption = record(
  {
    bookingKey: anyText,
    fareType: record({ identifier: anyText }),
    fareCharges,
    fareValidity: or(record({ soldOut: isSo }), { soldOut: false }),
  },
  {
    fareClass: partial({ key: anyText, code: anyText, description: anyText }),
    cabinClass: coded,
    /** Seats left at this fare. */
    availability: number,
    cheapestFareOption: anyFlag,
    promoCodeApplied: anyFlag,
  },
);

export interface FareOption extends Read<typeof fareOption> {
  /** May not be combined with the chosen outbound fare. */
  isNonCombinable?: boolean;
}

const soldFlight = record(
  { key: words, airlineCode: coded, flightNumber, departure: flightEnd, arrival: flightEnd },
  { aircraftModel: partial({ identifier: anyText, name: anyText }) },
);

const cityPair = record({ identifier: anyText });

const soldOption = record(
  {
    departureDate: day,
    cityPair,
    numberOfStops: or(number, 1),
    flights: filledListOf(soldFlight),
    fareOptions: listOfEach(fareOption),
  },
  {
    key: anyText,
    /** Differs from `cityPair` for a journey through other airports than those asked for. */
    originalCityPair: cityPair,
  },
);
/** One journey of one day as it is sold; `TravelOption` adds what the lists show. */
export type SoldOption = Read<typeof soldOption>;

/** An answer without a body has none. */
export const readTravelOptions = (answer: unknown): SoldOption[] =>
  readEach(filled(answer || undefined), soldOption);

export interface TravelOptionFlight extends Read<typeof soldFlight> {
  dateTimeDeparture: string;
  dateTimeArrival: string;
  flightCode: string;
  cityPair: string;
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
  /** Wall times in seconds, for ordering and comparing only. */
  fromMinutes: number;
  toMinutes: number;
}

export interface TravelOption extends SoldOption, ShownEnds {
  flights: TravelOptionFlight[];
  fareOptions: FareOption[];
  /** Tells the journeys of one day apart. */
  keyFlightFirst: string;
  duration: string;
  durationShort: string;
}

export const nonCombinableFare = record({ fareClass: record({ key: anyText }) });
export type NonCombinableFare = Read<typeof nonCombinableFare>;
