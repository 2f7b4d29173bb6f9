import { isCalled, type Name, type Reservation } from '../reservations/reservation';
import { passengerKey } from '../reservations/reservationRecord';
import type { SandboxState } from '../state';
import { departureRecords } from './departures';

export type Departure = ReturnType<typeof departureRecords>[number];
export type BoardPassenger = Departure['passengers'][number];

/** The pass of one passenger, who is checked in, for one flight. */
export interface BoardingPass {
  departure: Departure;
  passenger: BoardPassenger;
}

export interface PassKeys {
  passengerJourneyDetailKey?: string;
}

const isCheckedIn = ({ passengerJourneyDetail }: BoardPassenger) =>
  passengerJourneyDetail.travelStatus.checkedIn;

/** The flights for which somebody has a boarding pass. A cancelled booking has none. */
export const departuresWithPasses = (reservations: readonly Reservation[]): Departure[] =>
  reservations
    .filter(({ cancellation }) => !cancellation)
    .flatMap((reservation) => departureRecords(reservation))
    .filter(({ passengers }) => passengers.some(isCheckedIn));

/** The flights of a booking with boarding passes, as far as somebody of this name gets to see them. */
export function departuresFor(reservation: Reservation, name: Name): Departure[] {
  const { key, passengers, gate } = reservation;
  const everybody = gate?.tellsByDepartures ? [] : departuresWithPasses([reservation]);
  if (!gate?.namesAskerOnly) return everybody;
  const askers = passengers.flatMap((one, position) =>
    isCalled(name)(one) ? [passengerKey(key, position + 1)] : [],
  );
  const isAsker = ({ reservation: { reservationSummary } }: BoardPassenger) =>
    askers.includes(reservationSummary.passenger.key);
  return everybody
    .map((departure) => ({ ...departure, passengers: departure.passengers.filter(isAsker) }))
    .filter(({ passengers }) => passengers.some(isCheckedIn));
}

/**
 * The passes of a passenger for all flights of a journey. An adult who carries an infant gets the infant's, too.
 */
export function findPasses({ reservations }: SandboxState, { passengerJourneyDetailKey: key }: PassKeys) {
  const wanted = [key, `${key}-infant`];
  return departuresWithPasses(reservations).flatMap((departure) =>
    departure.passengers
      .filter((passenger) => isCheckedIn(passenger) && wanted.includes(passenger.passengerJourneyDetail.key))
      .map((passenger): BoardingPass => ({ departure, passenger })),
  );
}
