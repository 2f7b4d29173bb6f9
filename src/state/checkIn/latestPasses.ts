import { isEqual, maxBy, pull, uniqBy, uniqWith } from 'es-toolkit';
import { type BoardingPassTicket, isMissing } from '@/core/records/boardingPasses';
import { nameOnTicket } from '@/core/text';
import type { SeatChoice } from '../service/types';
import { flightsAhead } from './checkedIn';
import { isOnSameWay, isSamePlace, type OnWay, type Place } from './movedPasses';
import { checkSeatJourney } from './reservation';
import type { CheckInReservation } from './types';

// A boarding pass comes in steps after the airline has accepted a traveller: first one made by the app, which only holds its
// place, then the airline's, and some time later its code for the gate.

const unknown = {
  gate: '-',
  SEQ: '-',
  BCBP: '',
  passengerKey: '',
  passengerJourneyDetailKey: '',
  departureKey: '',
};

/** Names a traveller on a flight; an infant has the name of the adult who carries it. */
export const placeOf = ({ key, journeyKey, from }: Place) => [key, journeyKey, from].join();

/**
 * These passes, and those still to come for the travellers who are checked in on these ways, with the seats that they have or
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
      name: nameOnTicket(passenger?.name, passenger?.middleName, passenger?.surName),
      reservationLocator: locator,
      journeyKey,
    }));
  });
  return [...passes, ...all.filter((pass) => !passes.some((there) => isSamePlace(there, pass)))];
}

/** What tells whose a pass is, from the surest on: lists may spell a name otherwise, and share keys or change them. */
const marks = [
  ({ name, passengerKey }: BoardingPassTicket) => `${name} ${passengerKey}`,
  ({ name }: BoardingPassTicket) => name,
  ({ passengerKey }: BoardingPassTicket) => passengerKey,
  () => 'whatever is left',
];

/**
 * These passes for one place, each with its code, or with the one that it had before. An infant has its pass among those of its
 * adult, in any order, and no code belongs to both.
 */
function withCodes(passes: readonly BoardingPassTicket[], before: readonly BoardingPassTicket[]) {
  const left = [...before];
  const codes = new Map<BoardingPassTicket, string>();
  for (const markOf of marks) {
    for (const pass of passes.filter((one) => !codes.has(one))) {
      const known = left.find((one) => markOf(one) === markOf(pass));
      if (!known) continue;
      pull(left, [known]);
      codes.set(pass, known.BCBP);
    }
  }
  return passes.map((pass) => ({ ...pass, BCBP: pass.BCBP || (codes.get(pass) ?? '') }));
}

const readAtOf = ([pass]: readonly BoardingPassTicket[]) => pass?.readAt ?? 0;

/**
 * The newest form of these passes: a list read later may have the code, or another gate. Of several lists the one read last
 * counts.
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
    // A newer list without the code for the gate doesn't take it away, unless it has another seat.
    const withCode = lists.filter(([pass]) => pass?.BCBP && pass.seat === last[0]?.seat);
    const coded = maxBy(withCode, readAtOf) ?? last;
    return withCodes(last, coded);
  });
  return uniqWith(latest, isEqual);
}

/** What a traveller has for a flight. */
type PassState =
  | 'ready'
  /** The pass or its code may still come within a moment. */
  | 'onItsWay'
  /** The pass has no code for the gate: the airline wants to see papers first. */
  | 'atDesk'
  /** The traveller has a pass for another flight of the way; this one is made later, or by another airline. */
  | 'later'
  /** The traveller has no pass for any flight of the way. */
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
