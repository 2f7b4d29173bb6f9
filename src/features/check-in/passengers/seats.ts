import type { CheckInPassenger } from '@/state/checkIn/types';
import { hasFreeSeat } from '@/state/service/seatGrid';
import type { SeatChoice, SeatMapsByFlight } from '@/state/service/types';

export const seatsOf = ({ passengerKey }: { passengerKey: string }, seats: readonly SeatChoice[] = []) =>
  seats.filter(({ passenger }) => passenger.key === passengerKey);

/** Keys may be the same on another flight, and others in each answer. */
const placeOf = ({ segmentInfo, seatName }: SeatChoice) => `${segmentInfo?.flightCode} ${seatName}`;

/** The seats that these passengers have now. Whoever had picked one of them before and isn't among them loses it. */
export function pickSeats(
  before: readonly SeatChoice[],
  passengers: readonly { passengerKey: string }[],
  all: readonly SeatChoice[],
): SeatChoice[] {
  const own = passengers.flatMap((passenger) => seatsOf(passenger, all));
  const taken = new Set(own.map(placeOf));
  const isPicking = ({ passenger }: SeatChoice) =>
    passengers.some(({ passengerKey }) => passengerKey === passenger.key);
  return [...before.filter((seat) => !isPicking(seat) && !taken.has(placeOf(seat))), ...own];
}

/** Somebody to check in has no seat on one of the flights. */
export const mayNeedSeat = ({ isCheckin, segmentNotSeat }: CheckInPassenger) =>
  !isCheckin && segmentNotSeat.length > 0;

/**
 * Passengers who choose a seat before they go on, with the flights on which they can: all with a flight without one, as soon
 * as somebody has none at all. Nobody chooses from a full aircraft, or from one that has no map. Without `maps`, which
 * couldn't be loaded, the choice tries once more.
 */
export function passengersToSeat(
  passengers: readonly CheckInPassenger[],
  everybody: readonly CheckInPassenger[],
  maps: SeatMapsByFlight | undefined,
): CheckInPassenger[] {
  const held = everybody.flatMap(({ seatChoose }) => seatChoose);
  const isOpen = ({ flightCode }: { flightCode: string }) =>
    !maps || (maps[flightCode]?.some((map) => hasFreeSeat(map, held)) ?? false);
  const lacking = passengers
    .map((passenger) => ({ ...passenger, segmentNotSeat: passenger.segmentNotSeat.filter(isOpen) }))
    .filter(({ segmentNotSeat }) => segmentNotSeat.length);
  return lacking.some(({ seatChoose }) => !seatChoose.length) ? lacking : [];
}
