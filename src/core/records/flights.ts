import { uniq } from 'es-toolkit';
import {
  anyFlag,
  anyNumber,
  anyText,
  coded,
  codeIfAny,
  day,
  filledListOf,
  givenKey,
  instant,
  isSo,
  keyIfAny,
  listOf,
  mapOf,
  or,
  partial,
  type Read,
  record,
  type Shape,
  saysNothing,
  wallTime,
} from '../shapes';
import { currencyAmount } from './amounts';
import { listIn, madeFrom, readEach } from './reading';

/** The airline's code, in which digits may stand, too ("U2", "3K"), or its longer one of letters alone. */
const AIRLINE = /^(?:[a-z]{3}|[a-z][a-z\d]|\d[a-z])[\s-]*(?=\d)/i;

/** Some backends write "0118" for flight 118, others "MQ118" or "MQ 118", though the airline has a member of its own. */
export const flightNumber: Shape<string> = (received) =>
  anyText(received)
    ?.replace(AIRLINE, '')
    .replace(/^0+(?=\d)/, '');

interface FlightName {
  flightNumber: string;
  /** As its backend writes it, where that is otherwise: requests that name the flight have it so. */
  givenNumber?: string;
}

/** Reads a flight that requests will name: it keeps the number as its backend writes it. */
export const named =
  <Flight extends FlightName>(read: Shape<Flight>): Shape<Flight & FlightName> =>
  (received) => {
    const flight = read(received);
    const givenNumber = partial({ flightNumber: anyText })(received)?.flightNumber;
    return flight && givenNumber !== flight.flightNumber ? { ...flight, givenNumber } : flight;
  };

export const numberAsGiven = ({ flightNumber, givenNumber = flightNumber }: FlightName) => givenNumber;

const NUMBER_LENGTH = 4;

/** The spellings by which a backend may know a flight's number, the likeliest first. */
export const spellingsOf = (flight: FlightName) =>
  uniq([numberAsGiven(flight), flight.flightNumber, flight.flightNumber.padStart(NUMBER_LENGTH, '0')]);

/** The departure or arrival of a flight. Where its moment isn't told, the time at the airport is near enough. */
export const flightEnd = madeFrom(
  record(
    {
      airport: madeFrom(record({ code: anyText }, { name: anyText }), ({ code, name = code }) => ({
        code,
        name,
      })),
      /** The airport's wall time, "YYYY-MM-DD HH:mm:ss". */
      localScheduledTime: wallTime,
    },
    { scheduledTime: instant },
  ),
  (end) => {
    const { scheduledTime = instant(end.localScheduledTime) ?? '' } = end;
    return { ...end, scheduledTime };
  },
);
export interface FlightEnd extends Read<typeof flightEnd> {
  /** When it leaves or lands there as things stand: only who has asked for the flight's status knows it. */
  localEstimatedTime?: string;
}

/** The entries of a list without those that say nothing. */
const filled = (received: unknown): unknown[] => listIn(received).filter((entry) => !saysNothing(entry));

const listOfEach =
  <Read>(read: Shape<Read>): Shape<Read[]> =>
  (received) =>
    readEach(filled(received), read);

const amounts = listOf(currencyAmount);

/** One charge of a fare. A search brings tens of thousands of them, so this has to be quick. */
const fareCharge = record(
  {
    chargeType: codeIfAny,
    /** Only the first amount counts. */
    currencyAmounts: or(amounts, []),
  },
  { passengerApplicability: mapOf(anyFlag), applicablePassengerTypeCodes: listOf(coded) },
);
export type FareCharge = Read<typeof fareCharge>;

const fareOption = record(
  {
    bookingKey: givenKey,
    fareType: record({ identifier: anyText }),
    fareCharges: or(listOf(fareCharge), []),
    fareValidity: or(record({ soldOut: isSo }), { soldOut: false }),
  },
  {
    fareClass: partial({ key: givenKey, code: anyText, description: anyText }),
    cabinClass: coded,
    /** Seats left at this fare. */
    availability: anyNumber,
    cheapestFareOption: anyFlag,
    promoCodeApplied: anyFlag,
  },
);

export interface FareOption extends Read<typeof fareOption> {
  /** May not be combined with the chosen outbound fare. */
  isNonCombinable?: boolean;
}

const soldFlight = record(
  {
    key: keyIfAny,
    airlineCode: codeIfAny,
    flightNumber: or(flightNumber, ''),
    departure: flightEnd,
    arrival: flightEnd,
  },
  { aircraftModel: partial({ identifier: anyText, name: anyText }) },
);

const readableFlights = filledListOf(soldFlight);

/** All flights of a journey or nothing: without one of them it would be sold as another journey. */
const allFlights: Shape<Read<typeof soldFlight>[]> = (received) => {
  const flights = readableFlights(received);
  const sent = Array.isArray(received) ? received.filter((one) => !saysNothing(one)).length : 1;
  return flights?.length === sent ? flights : undefined;
};

const cityPair = record({ identifier: anyText });

/** A journey of one day as it is sold. What its record leaves out is worked out from its flights. */
const soldOption = madeFrom(
  record(
    { flights: allFlights, fareOptions: listOfEach(fareOption) },
    {
      key: givenKey,
      departureDate: day,
      cityPair,
      /** One more than there are: 1 for a journey without stops. */
      numberOfStops: anyNumber,
      /** Differs from `cityPair` for a journey through other airports than those asked for. */
      originalCityPair: cityPair,
    },
  ),
  (option) => {
    const { flights } = option;
    const departure = flights[0]?.departure;
    const ends = { identifier: `${departure?.airport.code}-${flights.at(-1)?.arrival.airport.code}` };
    const { departureDate = day(departure?.localScheduledTime), cityPair = ends } = option;
    const { numberOfStops = flights.length } = option;
    return departureDate && { ...option, departureDate, cityPair, numberOfStops };
  },
);
/** One journey of one day as it is sold; `TravelOption` adds what the lists show. */
export type SoldOption = Read<typeof soldOption>;

/** The journeys on sale; an answer without a body has none. */
export const readTravelOptions = (answer: unknown): SoldOption[] =>
  readEach(filled(answer || undefined), soldOption);

export interface TravelOptionFlight extends Read<typeof soldFlight> {
  dateTimeDeparture: string;
  dateTimeArrival: string;
  flightCode: string;
  cityPair: string;
  duration: string;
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
}

export const nonCombinableFare = record({ fareClass: record({ key: givenKey }) });
export type NonCombinableFare = Read<typeof nonCombinableFare>;
