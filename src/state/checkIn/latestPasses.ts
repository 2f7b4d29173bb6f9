import { isEqual, maxBy, uniqBy, uniqWith } from 'es-toolkit';
import { type BoardingPassTicket, isMissing } from '@/core/records/boardingPasses';
import { createFullName } from '@/core/values';
import type { SeatChoice } from '../service/types';
import { flightsAhead } from './checkedIn';
import { isOnSameWay, isSamePlace, type OnWay, type Place } from './movedPasses';
import { checkSeatJourney } from './reservation';
import type { CheckInReservation } from './types';

// Whoever the airline accepts for a flight has a pass there that comes in steps: one of our own as long as nothing says
// that they are checked in, then the airline's, and some time later its code for the gate.

const unknown = {
  gate: '-',
  SEQ: '-',
  BCBP: '',
  passengerKey: '',
  passengerJourneyDetailKey: '',
  departureKey: '',
};

/** A traveller on a flight, with whoever sits on their lap. */
export const placeOf = ({ key, journeyKey, from }: Place) => [key, journeyKey, from].join();

/**
 * These passes, and those that are still to come for whoever is checked in on these ways, with the seats that they have or
 * have `picked`.
 */
export function withComing(
  passes: readonly BoardingPassTicket[],
  ways: readonly OnWay[],
  { locator, passengers, journeys, passengerLegDetails }: CheckInReservation,
  picked: readonly SeatChoice[] = [],
): BoardingPassTicket[] {
  const all = uniqBy(ways, ({ key, journeyKey }) => `${key} ${journeyKey}`).flatMap(({ key, journeyKey }) => {
    const journey = journeys.find((one) => one.key === journeyKey);
    if (!journey) return [];
    const passenger = checkSeatJourney(passengers, journey, passengerLegDetails).find(
      ({ passengerKey }) => passengerKey === key,
    );
    const seats = [...(passenger?.seatChoose ?? []), ...picked.filter((seat) => seat.passenger.key === key)];
    return flightsAhead(journey).map(({ flightCode, departure, arrival }) => ({
      ...unknown,
      seat: seats.find(({ segmentInfo }) => segmentInfo?.flightCode === flightCode)?.seatName ?? '-',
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
  return [...passes, ...all.filter((pass) => !passes.some((there) => isSamePlace(there, pass)))];
}

const readAtOf = ([pass]: readonly BoardingPassTicket[]) => pass?.readAt ?? 0;

/**
 * What was read since takes the place of what the check-in has answered: a code may have come, or another gate. One of the lists
 * may have come last some time ago.
 */
export function latestPasses(
  tickets: readonly BoardingPassTicket[],
  ...read: readonly (readonly BoardingPassTicket[])[]
): BoardingPassTicket[] {
  const latest = tickets.flatMap((ticket) => {
    const ownIn = (passes: readonly BoardingPassTicket[]) =>
      passes.filter((pass) => !pass.mayBeVoid && isSamePlace(pass, ticket));
    const own = ownIn(tickets);
    const lists = [...read.map(ownIn).filter(({ length }) => length >= own.length), own];
    const last = maxBy(lists, readAtOf) ?? own;
    // Nobody loses the code with which they board to a list that doesn't have it, unless they have another seat there.
    const withCode = lists.filter(([pass]) => pass?.BCBP && pass.seat === last[0]?.seat);
    const coded = maxBy(withCode, readAtOf) ?? last;
    return last.map((pass, position) => ({ ...pass, BCBP: pass.BCBP || (coded[position]?.BCBP ?? '') }));
  });
  return uniqWith(latest, isEqual);
}

/** What a traveller has for a flight. */
type PassState =
  | 'ready'
  /** It may still come within a moment. */
  | 'onItsWay'
  /** It has no code for the gate: the airline wants to see papers first. */
  | 'atDesk'
  /** They have a pass for another flight of the way. This one is made later, or by another airline. */
  | 'later'
  /** They have none at all. */
  | 'none';

export function stateOf(
  pass: BoardingPassTicket,
  passes: readonly BoardingPassTicket[],
  isWaiting = false,
): PassState {
  if (pass.BCBP) return 'ready';
  if (isWaiting) return 'onItsWay';
  if (!isMissing(pass)) return 'atDesk';
  return passes.some((other) => isOnSameWay(other, pass) && !isMissing(other)) ? 'later' : 'none';
}
