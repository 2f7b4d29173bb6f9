import { groupBy, uniq } from 'es-toolkit';
import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { createFullName } from '@/app/core/values';
import type { CheckInRequest, CheckInReservation } from './types';

// Whoever the airline accepts for a flight has a pass there that comes in steps: one of our own as long as nothing says
// that they are checked in, then the airline's, and some time later its code for the gate.

const unknown = {
  gate: '-',
  seat: '-',
  SEQ: '-',
  BCBP: '',
  passengerKey: '',
  passengerJourneyDetailKey: '',
  departureKey: '',
};

/** A traveller on a flight, with whoever sits on their lap. */
export const placeOf = ({ key, journeyKey, from }: Pick<BoardingPassTicket, 'key' | 'journeyKey' | 'from'>) =>
  [key, journeyKey, from].join();

/** The passes that an accepted check-in has brought, and those that are still to come. */
export function withComing(
  passes: readonly BoardingPassTicket[],
  { journeyKey, listSupportCheckin }: CheckInRequest,
  { locator, passengers, journeys }: CheckInReservation,
): BoardingPassTicket[] {
  const there = new Set(passes.map(placeOf));
  const { segments = [] } = journeys.find(({ key }) => key === journeyKey) ?? {};
  const all = uniq(listSupportCheckin.map(({ passengerKey }) => passengerKey)).flatMap((key) => {
    const passenger = passengers.find(({ passengerKey }) => passengerKey === key);
    return segments.map(({ flightCode, departure, arrival }) => ({
      ...unknown,
      flightCode,
      dateTime: departure.localScheduledTime,
      from: departure.airport.code,
      to: arrival.airport.code,
      key,
      name: createFullName(passenger?.name, passenger?.middleName, passenger?.surName),
      reservationLocator: locator,
      journeyKey,
    }));
  });
  return [...passes, ...all.filter((pass) => !there.has(placeOf(pass)))];
}

/** What was read since takes the place of what the check-in has answered: a code may have come, or another gate. */
export function latestPasses(
  tickets: readonly BoardingPassTicket[],
  ...read: readonly (readonly BoardingPassTicket[])[]
): BoardingPassTicket[] {
  const lists = read.map((passes) => groupBy(passes, placeOf));
  return Object.entries(groupBy(tickets, placeOf)).flatMap(
    ([place, own]) =>
      lists.map((known) => known[place] ?? []).find(({ length }) => length >= own.length) ?? own,
  );
}
