import type { CheckInPassenger } from '@/state/checkIn/types';
import { hasFreeSeat } from '@/state/service/seatGrid';
import type { SeatChoice, SeatMapsByFlight } from '@/state/service/types';

export const seatsOf = ({ passengerKey }: { passengerKey: string }, seats: readonly SeatChoice[] = []) =>
  seats.filter(({ passenger }) => passenger.key === passengerKey);

/**
 * Those who choose a seat before they go on: everybody with a flight without one, as soon as somebody has none at
 * all. Nobody chooses from a full aircraft.
 */
export function passengersToSeat(
  passengers: readonly CheckInPassenger[],
  maps: SeatMapsByFlight = {},
): CheckInPassenger[] {
  const isOpen = ({ flightCode }: { flightCode: string }) => maps[flightCode]?.some(hasFreeSeat) ?? false;
  const lacking = passengers.filter(({ segmentNotSeat }) => segmentNotSeat.some(isOpen));
  return lacking.some(({ seatChoose }) => !seatChoose.length) ? lacking : [];
}
