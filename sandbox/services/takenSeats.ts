import type { Cabin } from '../flights/aircraft';
import { findFare } from '../flights/bookingKey';
import { chance } from '../flights/chance';
import { demand } from '../flights/seatsLeft';
import type { Flight } from '../flights/timetable';
import { inFirstWords } from '../manners/keys';
import { seatsOf } from './seats';

/** The seats that were given out here, "MQ112-20260301.12A". */
export type AssignedSeats = Set<string>;

/** The share of travellers who have chosen a seat: not everybody has who has booked. */
const choosers = 0.8;

/** All seats that are gone: those that others chose long ago, the same on every run, and those given out here. */
export function takenSeats(flight: Flight, assigned: AssignedSeats): Set<string> {
  const seats = seatsOf(flight.aircraft);
  const takenIn = (cabin: Cabin) => {
    const names = seats.filter((seat) => seat.cabin === cabin).map(({ name }) => name);
    const order = new Map(names.map((name) => [name, chance(flight.key, name)]));
    names.sort((one, other) => (order.get(one) ?? 0) - (order.get(other) ?? 0));
    return names.slice(0, Math.floor(names.length * demand(flight, { cabin }) * choosers));
  };
  const givenOut = seats.map(({ name }) => name).filter((name) => assigned.has(assignedKey(flight, name)));
  return new Set([...takenIn('Y'), ...takenIn('W'), ...takenIn('C'), ...givenOut]);
}

/** Lets somebody else take a seat on every flight of a fare that has it; false when none has. */
export function takeSeat(bookingKey: string, seat: string, assigned: AssignedSeats): boolean {
  // The app writes "12-A".
  const name = inFirstWords(seat).replace('-', '');
  const flights = (findFare(inFirstWords(bookingKey))?.itinerary ?? []).filter(({ aircraft }) =>
    seatsOf(aircraft).some((candidate) => candidate.name === name),
  );
  for (const flight of flights) assignSeat(flight, name, assigned);
  return flights.length > 0;
}

export function assignSeat(flight: Flight, seat: string, assigned: AssignedSeats): void {
  assigned.add(assignedKey(flight, seat));
}

export function releaseSeat(flight: Flight, seat: string, assigned: AssignedSeats): void {
  assigned.delete(assignedKey(flight, seat));
}

function assignedKey({ key }: Flight, seat: string): string {
  return `${key}.${seat}`;
}
