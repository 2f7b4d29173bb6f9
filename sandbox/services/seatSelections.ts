/*
 * Finds, prices, gives out and releases seats by a key of fare, flight and seat name. Each key is
 * resolved against the fare's flights and the aircraft's seats; which seats are gone is kept in
 * the caller's assigned set.
 */
import { bookingKeyOf, type Fare, findFare } from '../flights/bookingKey';
import type { Amount } from '../flights/money';
import type { Flight } from '../flights/timetable';
import { Refusal } from '../refusal';
import { type Seat, type SeatKind, seatsOf } from './seats';
import { serviceAmount } from './serviceAmount';
import { type AssignedSeats, assignSeat, releaseSeat, takenSeats } from './takenSeats';

const dollars: Record<SeatKind, number> = { exit: 14, front: 9, standard: 5, upright: 3 };

export interface SeatSelection {
  fare: Fare;
  flight: Flight;
  seat: Seat;
}

export function selectionKeyOf({ fare, flight, seat }: SeatSelection): string {
  return [bookingKeyOf(fare), flight.key, seat.name].join(':');
}

/**
 * The flight must belong to the fare and the seat to its aircraft, otherwise the result is
 * undefined.
 */
export function findSeatSelection(selectionKey: string): SeatSelection | undefined {
  const [bookingKey = '', flightKey, name] = selectionKey.split(':');
  const fare = findFare(bookingKey);
  const flight = fare?.itinerary.find(({ key }) => key === flightKey);
  const seat = flight && seatsOf(flight.aircraft).find((candidate) => candidate.name === name);
  return fare && flight && seat ? { fare, flight, seat } : undefined;
}

export function seatPrice({ fare, flight, seat }: SeatSelection): Amount {
  // A family without freeSeats pays for no seat.
  const isFree = fare.family.freeSeats?.includes(seat.kind) ?? true;
  // Only the seat's own flight counts for the distance: an exit seat costs 14 dollars on a
  // domestic flight, even when a long one follows.
  return serviceAmount(isFree ? 0 : dollars[seat.kind], [flight], fare);
}

/** Gives out all of these seats, or refuses when one of them is gone. */
export function assignSelections(selectionKeys: readonly string[], assigned: AssignedSeats): void {
  for (const { flight, seat } of selectionsOf(selectionKeys)) {
    // Checked anew before each assignment, so seats given out earlier in the same list count too.
    if (takenSeats(flight, assigned).has(seat.name)) {
      throw new Refusal(409, 'SelectedSeatIsAlreadyAssigned');
    }
    assignSeat(flight, seat.name, assigned);
  }
}

export function releaseSelections(selectionKeys: readonly string[], assigned: AssignedSeats): void {
  for (const { flight, seat } of selectionsOf(selectionKeys)) releaseSeat(flight, seat.name, assigned);
}

/**
 * Keys that lead to no seat are left out.
 */
function selectionsOf(selectionKeys: readonly string[]): SeatSelection[] {
  return selectionKeys.map(findSeatSelection).filter((selection) => selection !== undefined);
}
