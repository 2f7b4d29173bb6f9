import { numberAsGiven } from '@/core/records/flights';
import type { SeatMapGrid } from '@/core/records/services';
import type { ServiceFlight } from '@/features/common/services/serviceRow';
import { reduceFlightToSegments } from '@/state/booking/segments';
import { createSeatChoice } from '@/state/service/choices';
import { getChosenSeatTitle } from '@/state/service/choiceTexts';
import { isSeat } from '@/state/service/seatGrid';
import type { ChosenSeatSegment, SeatChoice, SeatMapsByFlight } from '@/state/service/types';
import { findChoice } from './seatLook';

export type SeatSegment = ChosenSeatSegment & { flightCode: string; cityPair: string };

/** The flights that a seat is chosen for; one with a stop counts once. */
export function listSegments(chosen: ServiceFlight | null | undefined): SeatSegment[] {
  if (!chosen) return [];
  const { flight } = chosen;
  if (!('segments' in flight)) {
    return reduceFlightToSegments(flight).map(({ key, flightCode, cityPair }) => ({
      key,
      flightCode,
      cityPair,
    }));
  }
  return flight.segments.map(({ key, flightCode, cityPair, flight, legs }) => ({
    key,
    flightCode,
    cityPair,
    legs: legs.map(({ departure, arrival }) => ({
      airlineCode: flight.airlineCode.code,
      flightNumber: numberAsGiven(flight),
      departureAirport: departure.airport.code,
      arrivalAirport: arrival.airport.code,
    })),
  }));
}

/** The map of a flight. Where planes are changed, both parts may have one flight number, and maps of their own. */
export function mapOfFlight(
  maps: SeatMapsByFlight | undefined,
  { flightCode = '', cityPair }: ChosenSeatSegment = {},
): SeatMapGrid | undefined {
  const grids = maps?.[flightCode];
  const isOwn = ({ flightSegment: { legs } }: SeatMapGrid) =>
    legs[0] !== undefined && cityPair?.startsWith(`${legs[0].departure.airport.code}-`);
  return grids?.find(isOwn) ?? grids?.[0];
}

/**
 * The choices after a press. Each passenger has one seat on a flight: another one takes its place, the same one again gives it
 * back.
 */
export function chooseSeat(choices: readonly SeatChoice[], chosen: SeatChoice) {
  const { passenger, segment, segmentInfo } = chosen;
  const { flightCode, cityPair } = segmentInfo ?? {};
  const before = findChoice(choices, { passenger, segment: segment?.index ?? 1, flightCode, cityPair });
  if (!before) return { choices: [...choices, chosen], isGivenBack: false };
  const isGivenBack = before.seatName === chosen.seatName;
  return {
    choices: choices.flatMap((choice) => {
      if (choice !== before) return [choice];
      return isGivenBack ? [] : [chosen];
    }),
    isGivenBack,
  };
}

/**
 * The chosen seats as the maps have them by now, without those that others have taken meanwhile: until it is paid, a seat
 * is kept for nobody.
 */
export const withoutLostSeats = (
  choices: readonly SeatChoice[],
  gridOf: (segment: ChosenSeatSegment | undefined) => SeatMapGrid | undefined,
): SeatChoice[] =>
  choices.flatMap((choice) => {
    const seats = gridOf(choice.segmentInfo)?.seats.flat().filter(isSeat) ?? [];
    const seat = seats.find(({ seatName }) => seatName === choice.seatName);
    if (!seat) return [choice];
    const { selectionKey } = seat;
    if (!seat.selectionValidity.available) return [];
    return [selectionKey === choice.selectionKey ? choice : { ...choice, selectionKey }];
  });

/** The seats that others have taken, from whoever has no other seat there by now. */
export const findLostSeats = (
  before: readonly SeatChoice[],
  now: readonly SeatChoice[],
  gridOf: Parameters<typeof withoutLostSeats>[1],
): SeatChoice[] =>
  before.filter((seat) => {
    const { passenger, segment: { index: segment = 1 } = {}, segmentInfo } = seat;
    const { flightCode, cityPair } = segmentInfo ?? {};
    const hasSeat = findChoice(now, { passenger, segment, flightCode, cityPair }) !== undefined;
    return !hasSeat && withoutLostSeats([seat], gridOf).length === 0;
  });

interface WayBack {
  segments: readonly SeatSegment[];
  /** The map of each segment; absent where no seats are offered. */
  grids: readonly (SeatMapGrid | undefined)[];
  journey?: SeatChoice['journey'];
}

/** The same seats on the way back, as far as they are free there. */
export function copySeatsToReturn(departure: readonly SeatChoice[], { segments, grids, journey }: WayBack) {
  const copies = new Map<string, SeatChoice>();
  for (const { key: mapKey, seatName, nameCategory, passenger, segment: { index = 1 } = {} } of departure) {
    const seats = grids[index - 1]?.seats.flat().filter(isSeat) ?? [];
    const seat = seats.find((cell) => cell.seatName === seatName);
    const place = `${index} ${seatName}`;
    if (!seat?.selectionValidity.available || copies.has(place)) continue;
    // Another aircraft may have its exit there, whose conditions nobody has accepted yet: a front row doesn't tell.
    const { emergencyExit, bulkheadFront } = seat.seatMapCell.seatQualifiers;
    if (emergencyExit && (bulkheadFront || getChosenSeatTitle(seat).noNameSeat !== nameCategory)) continue;
    const segmentInfo = segments[index - 1];
    copies.set(
      place,
      createSeatChoice(seat, { trip: 'return', passenger, segment: index, segmentInfo, journey, mapKey }),
    );
  }
  return [...copies.values()];
}

const countDistinct = (values: readonly (number | undefined)[]) => new Set(values).size;

/** Whether everybody who has a seat on the way out now has one on the way back. */
export function isCopyComplete(
  departure: readonly SeatChoice[],
  copies: readonly SeatChoice[],
  segments: { departure: number; return: number },
): boolean {
  const passengers = countDistinct(departure.map(({ passenger }) => passenger.index));
  const covered = countDistinct(departure.map(({ segment }) => segment?.index));
  const expected =
    segments.departure === segments.return ? Math.min(covered, segments.return) : segments.return;
  return copies.length === expected * passengers;
}
