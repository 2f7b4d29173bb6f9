import { hasSeatFor } from '@/features/common/seatZones';
import type { CheckInPassenger } from '@/state/checkIn/types';
import type { SeatChoice, SeatMapsByFlight } from '@/state/service/types';

export const seatsOf = ({ passengerKey }: { passengerKey: string }, seats: readonly SeatChoice[] = []) =>
  seats.filter(({ passenger }) => passenger.key === passengerKey);

/** Names a seat by flight and place: the backend's keys may be the same on another flight, and others in each answer. */
const placeOf = ({ segmentInfo, seatName }: SeatChoice) =>
  `${segmentInfo?.flightCode} ${segmentInfo?.cityPair} ${seatName}`;

/**
 * The picked seats after these passengers have chosen theirs among `all`, without those that the booking has. Any other passenger
 * who had picked one of them `before` loses it.
 */
export function pickSeats(
  before: readonly SeatChoice[],
  passengers: readonly Pick<CheckInPassenger, 'passengerKey' | 'seatChoose'>[],
  all: readonly SeatChoice[],
): SeatChoice[] {
  const held = new Set(passengers.flatMap(({ seatChoose }) => seatChoose).map(placeOf));
  const own = passengers
    .flatMap((passenger) => seatsOf(passenger, all))
    .filter((seat) => !held.has(placeOf(seat)));
  const taken = new Set(own.map(placeOf));
  const isPicking = ({ passenger }: SeatChoice) =>
    passengers.some(({ passengerKey }) => passengerKey === passenger.key);
  return [...before.filter((seat) => !isPicking(seat) && !taken.has(placeOf(seat))), ...own];
}

/** Whether a passenger is still to be checked in and has no seat on one of the flights. */
export const mayNeedSeat = ({ isCheckin, segmentNotSeat }: CheckInPassenger) =>
  !isCheckin && segmentNotSeat.length > 0;

/**
 * Passengers who choose a seat before they go on, with the flights on which they can. As soon as one of them has no seat at all,
 * everybody who lacks one on some flight chooses. Nobody does where no seat is left for them, or where the flight has no map.
 * If the `maps` couldn't be loaded, the choice tries once more.
 */
export function passengersToSeat(
  passengers: readonly CheckInPassenger[],
  everybody: readonly CheckInPassenger[],
  maps: SeatMapsByFlight | undefined,
): CheckInPassenger[] {
  const held = everybody.flatMap(({ seatChoose }) => seatChoose);
  const lacking = passengers
    .map((passenger) => ({
      ...passenger,
      segmentNotSeat: passenger.segmentNotSeat.filter(
        ({ flightCode }) =>
          !maps || (maps[flightCode]?.some((map) => hasSeatFor(passenger, map, held)) ?? false),
      ),
    }))
    .filter(({ segmentNotSeat }) => segmentNotSeat.length);
  return lacking.some(({ seatChoose }) => !seatChoose.length) ? lacking : [];
}
