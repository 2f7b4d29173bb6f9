import { memoize } from 'es-toolkit';
import { App } from '@/core/airline/app';
import type { PassengerTypeCode } from '@/core/airline/parameters';
import { getDurationString } from '@/core/durations';
import { getActionsMain } from '@/core/facade';
import { exact } from '@/core/money';
import type {
  FareOption,
  FlightEnd,
  SoldOption,
  TravelOption,
  TravelOptionFlight,
} from '@/core/records/flights';
import { isSoldOut } from './buyableFares';
import { dateTimeOf, instantOf, shownEnds, waitBetween } from './flightTimes';
import { calculateTotalChargesForPrimaryPax, seatsNeeded } from './prices';
import { nameOfFlights } from './sameFare';
import type { PaxCounts } from './types';

/** What the options of one answer are written with. */
export interface OptionContext {
  /** The kind of passenger whose total a fare shows. */
  primary: Pick<PassengerTypeCode, 'key' | 'code'> | undefined;
  /** How many seats all travellers need together. */
  seats: number;
  /** Name of an airport in the app's language. */
  placeName: (code: string) => string | undefined;
}

/** Makes such a context. Names are looked up once: an answer names few airports, thousands of times. */
export const createOptionContext = (pax: PaxCounts): OptionContext => ({
  primary: App.passengerTypeCodes.find(({ key }) => (pax[key] ?? 0) > 0),
  seats: seatsNeeded(pax),
  placeName: memoize((code: string) => getActionsMain()?.getTranslatePlace(code)?.airportLanguageName),
});

const toFlightEnd = (end: FlightEnd, { placeName }: OptionContext): FlightEnd => ({
  airport: { code: end.airport.code, name: placeName(end.airport.code) ?? end.airport.name },
  scheduledTime: end.scheduledTime,
  localScheduledTime: end.localScheduledTime,
});

function toFlight(
  flight: SoldOption['flights'][number],
  previous: TravelOptionFlight | undefined,
  context: OptionContext,
): TravelOptionFlight {
  const { airlineCode, flightNumber } = flight;
  const departure = toFlightEnd(flight.departure, context);
  const arrival = toFlightEnd(flight.arrival, context);
  const flightCode = `${airlineCode.code}${flightNumber}`;
  const start = instantOf(departure);
  const end = instantOf(arrival);
  return {
    key: flight.key,
    airlineCode,
    flightNumber,
    aircraftModel: flight.aircraftModel,
    departure,
    arrival,
    dateTimeDeparture: dateTimeOf(departure),
    dateTimeArrival: dateTimeOf(arrival),
    flightCode,
    cityPair: `${departure.airport.code}-${arrival.airport.code}`,
    duration: getDurationString({ later: end, earlier: start }) ?? '',
    ...waitBetween(previous, { departure, arrival, flightCode }),
  };
}

/**
 * Makes the fare what lists show: net of the discount, with what the primary passenger pays in all, and sold out where
 * it has fewer seats than the travellers need. The answer's own records are changed,
 * since copies of these tens of thousands would hold the page up.
 */
export function completeFare(fare: FareOption, { primary, seats }: OptionContext): void {
  fare.fareValidity = { soldOut: isSoldOut(fare, seats) };
  const grandTotalAmount = primary && exact(calculateTotalChargesForPrimaryPax(fare, 'totalAmount', primary));
  for (const { currencyAmounts } of fare.fareCharges) {
    for (const amount of currencyAmounts) {
      amount.baseAmount -= amount.discountAmount;
      amount.grandTotalAmount = grandTotalAmount;
    }
  }
}

export function toTravelOption(
  option: SoldOption,
  fareOptions: FareOption[],
  context: OptionContext,
): TravelOption | undefined {
  const flights: TravelOptionFlight[] = [];
  for (const flight of option.flights) flights.push(toFlight(flight, flights.at(-1), context));
  const departure = flights[0]?.departure;
  const arrival = flights.at(-1)?.arrival;
  if (!departure || !arrival) return undefined;

  const [start, end] = [instantOf(departure), instantOf(arrival)];
  return {
    key: option.key,
    departureDate: option.departureDate,
    cityPair: option.cityPair,
    originalCityPair: option.originalCityPair,
    numberOfStops: option.numberOfStops,
    flights,
    fareOptions,
    keyFlightFirst: nameOfFlights(option),
    ...shownEnds({ departure, arrival }),
    duration: getDurationString({ later: end, earlier: start }) ?? '',
  };
}
