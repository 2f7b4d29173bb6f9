import type { FareOption, TravelOption, TravelOptionFlight } from '@/core/records/flights';
import { isFilled } from '../emptyRecord';
import type { DirectionCalendar, SelectedFlight } from './types';

// A backend's keys are for the next request, and may be others in each answer. Two answers are compared by what they tell.

type Flown = Pick<TravelOptionFlight, 'airlineCode' | 'flightNumber' | 'departure' | 'arrival'>;

/** The flights of a journey by number, day and airports: one number may serve two airports of a place. */
export const nameOfFlights = ({ flights }: { flights: readonly Flown[] }): string =>
  flights
    .map(
      ({ airlineCode, flightNumber, departure, arrival }) =>
        `${airlineCode.code}${flightNumber} ${departure.localScheduledTime.slice(0, 10)} ${departure.airport.code}-${arrival.airport.code}`,
    )
    .join();

const nameOfClass = ({ fareType, fareClass }: Pick<FareOption, 'fareType' | 'fareClass'>) =>
  [fareType.identifier, fareClass?.code].join(' ');

/** A fare by its flights, type and class. */
export const nameOfFare = ({ flight, fareOption }: Pick<SelectedFlight, 'flight' | 'fareOption'>): string =>
  `${nameOfFlights(flight)} ${nameOfClass(fareOption)}`;

interface PresentFare {
  /** Absent: the flight isn't sold any more. */
  flight?: TravelOption;
  /** Absent as well where the list just doesn't name it. */
  fareOption?: FareOption;
}

/** A chosen fare as its day holds it by now; nothing while the day is yet to be loaded again. */
export function findPresentFare(
  { flight: { departureDate, ...chosen }, fareOption }: SelectedFlight,
  calendar: DirectionCalendar | null | undefined,
): PresentFare | undefined {
  const options = isFilled(calendar) ? calendar.data[departureDate] : undefined;
  if (!options) return undefined;
  const flight = options.find((option) => nameOfFlights(option) === nameOfFlights(chosen));
  const name = nameOfClass(fareOption);
  return { flight, fareOption: flight?.fareOptions.find((fare) => nameOfClass(fare) === name) };
}
