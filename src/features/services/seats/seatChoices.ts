import { reduceFlightToSegments } from '@/state/booking/segments';
import type { TravelOption } from '@/state/booking/types';
import type { JourneyView } from '@/state/myBooking/types';
import { getChosenSeatTitle } from '@/state/service/choiceTexts';
import type {
  ChosenSeatSegment,
  SeatCell,
  SeatChoice,
  SeatMapGrid,
  SeatsByTrip,
} from '@/state/service/types';
import { isSeat } from './seatCells';
import { isOnSegment, type SeatStep } from './seatLook';

export type Trip = keyof SeatsByTrip;

export type SeatSegment = ChosenSeatSegment & { flightCode: string; cityPair: string };

/** The flights that a seat is chosen for; one with a stop counts once. */
export function listSegments(flight: TravelOption | JourneyView | undefined): SeatSegment[] {
  if (!flight) return [];
  if (!('segments' in flight)) {
    return reduceFlightToSegments(flight).map(({ key, flightCode, cityPair }) => ({
      key,
      flightCode,
      cityPair,
    }));
  }
  return flight.segments.map(
    ({ key, flightCode, cityPair, flight: { airlineCode, flightNumber }, legs }) => ({
      key,
      flightCode,
      cityPair,
      legs: legs.map(({ departure, arrival }) => ({
        airlineCode: airlineCode.code,
        flightNumber,
        departureAirport: departure.airport.code,
        arrivalAirport: arrival.airport.code,
      })),
    }),
  );
}

interface ChosenPlace {
  trip: Trip;
  step: SeatStep;
  passengerKey?: string;
  segment?: SeatSegment;
  /** Key of a managed reservation's journey. */
  journeyKey?: string;
}

export const createSeatChoice = (seat: SeatCell, place: ChosenPlace): SeatChoice => ({
  seatName: seat.seatName,
  selectionKey: seat.selectionKey,
  seatCharges: seat.seatCharges[0],
  nameCategory: getChosenSeatTitle(seat).noNameSeat,
  passengerKey: place.passengerKey ?? '',
  passenger: { index: place.step.passenger + 1, key: place.passengerKey },
  journey: { index: place.trip === 'departure' ? 1 : 2, key: place.journeyKey },
  segmentInfo: place.segment,
  segment: { index: place.step.segment + 1, key: place.segment?.key, legs: place.segment?.legs },
});

export const findChoice = (choices: readonly SeatChoice[], step: SeatStep) =>
  choices.find(
    (choice) => choice.passenger.index === step.passenger + 1 && isOnSegment(choice, step.segment),
  );

/** Each passenger has one seat on a segment: another one takes its place, the same one again gives it back. */
export function chooseSeat(choices: readonly SeatChoice[], chosen: SeatChoice) {
  const before = choices.find(
    ({ passenger, segment }) =>
      passenger.index === chosen.passenger.index && segment?.index === chosen.segment?.index,
  );
  if (!before) return { choices: [...choices, chosen], isGivenBack: false };
  const isGivenBack = before.selectionKey === chosen.selectionKey;
  return {
    choices: choices.flatMap((choice) => {
      if (choice !== before) return [choice];
      return isGivenBack ? [] : [chosen];
    }),
    isGivenBack,
  };
}

interface WayBack {
  segments: readonly SeatSegment[];
  /** One for each segment; absent where no seats are offered. */
  grids: readonly (SeatMapGrid | undefined)[];
  journeyKey?: string;
}

/** The same seats on the way back, as far as they are free there. */
export function copySeatsToReturn(
  departure: readonly SeatChoice[],
  { segments, grids, journeyKey }: WayBack,
) {
  const copies: SeatChoice[] = [];
  for (const { seatName, passenger, segment } of departure) {
    const position = (segment?.index ?? 1) - 1;
    const seat = grids[position]?.seats
      .flat()
      .filter(isSeat)
      .find((cell) => cell.seatName === seatName);
    const isGone = copies.some(
      (copy) => isOnSegment(copy, position) && copy.selectionKey === seat?.selectionKey,
    );
    if (!seat?.selectionValidity.available || isGone) continue;
    copies.push(
      createSeatChoice(seat, {
        trip: 'return',
        step: { passenger: passenger.index - 1, segment: position },
        passengerKey: passenger.key,
        segment: segments[position],
        journeyKey,
      }),
    );
  }
  return copies;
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
