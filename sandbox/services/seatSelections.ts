import { bookingKeyOf, type Fare, findFare } from '../flights/bookingKey';
import type { FareFamily } from '../flights/fareFamilies';
import type { Amount } from '../flights/money';
import type { Flight } from '../flights/timetable';
import { type Seat, type SeatKind, seatsOf } from './seats';
import { serviceAmount } from './serviceAmount';
import { type AssignedSeats, assignSeat, releaseSeat, takenSeats } from './takenSeats';

const dollars: Record<SeatKind, number> = { exit: 14, front: 9, standard: 5, upright: 3 };

/** Kinds of seats that cost nothing, by booking class; in the cabins further ahead all are free. */
const freeKinds: Record<string, readonly SeatKind[]> = {
  L: [],
  P: ['standard', 'upright'],
  F: ['standard', 'upright', 'front'],
};

export interface SeatSelection {
  fare: Fare;
  flight: Flight;
  seat: Seat;
}

export function selectionKeyOf({ fare, flight, seat }: SeatSelection): string {
  return [bookingKeyOf(fare), flight.key, seat.name].join(':');
}

export function findSeatSelection(selectionKey: string): SeatSelection | undefined {
  const [bookingKey = '', flightKey, name] = selectionKey.split(':');
  const fare = findFare(bookingKey);
  const flight = fare?.itinerary.find(({ key }) => key === flightKey);
  const seat = flight && seatsOf(flight.aircraft).find((candidate) => candidate.name === name);
  return fare && flight && seat ? { fare, flight, seat } : undefined;
}

export function seatPrice({ fare, flight, seat }: SeatSelection): Amount {
  return serviceAmount(isFree(seat.kind, fare.family) ? 0 : dollars[seat.kind], [flight], fare);
}

function isFree(kind: SeatKind, { code }: FareFamily): boolean {
  return freeKinds[code]?.includes(kind) ?? true;
}

/** Gives out all of these seats, or none when one of them is gone or unknown. */
export function assignSelections(selectionKeys: readonly string[], assigned: AssignedSeats): boolean {
  const selections = selectionKeys.map(findSeatSelection).filter((selection) => selection !== undefined);
  const places = new Set(selections.map(({ flight, seat }) => `${flight.key}.${seat.name}`));
  const allFree = selections.every(({ flight, seat }) => !takenSeats(flight, assigned).has(seat.name));
  if (!allFree || places.size < selectionKeys.length) return false;
  for (const { flight, seat } of selections) assignSeat(flight, seat.name, assigned);
  return true;
}

export function releaseSelections(selectionKeys: readonly string[], assigned: AssignedSeats): void {
  for (const selection of selectionKeys.map(findSeatSelection)) {
    if (selection) releaseSeat(selection.flight, selection.seat.name, assigned);
  }
}
