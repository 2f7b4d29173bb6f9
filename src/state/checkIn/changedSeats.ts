import { type BoardingPassTicket, isMissing } from '@/core/records/boardingPasses';
import type { SeatChoice } from '../service/types';
import type { CheckInPassenger } from './types';

interface ChangedSeat<Passenger> {
  passenger: Passenger;
  /** The seat that the traveller has read before checking in. */
  before: string;
  /** The seat on the pass; absent where the pass names none. */
  now?: string;
}

/** Finds passes with another seat than was booked or picked: until the check-in a seat may still go to somebody else. */
export const findChangedSeats = <Passenger extends Pick<CheckInPassenger, 'passengerKey' | 'seatChoose'>>(
  passengers: readonly Passenger[],
  picked: readonly SeatChoice[],
  passes: readonly Pick<BoardingPassTicket, 'key' | 'flightCode' | 'seat' | 'departureKey'>[],
): ChangedSeat<Passenger>[] =>
  passengers.flatMap((passenger) => {
    const own = picked.filter((seat) => seat.passenger.key === passenger.passengerKey);
    return [...passenger.seatChoose, ...own].flatMap(({ seatName: before, segmentInfo }) => {
      const seats = passes
        .filter(
          (pass) =>
            !isMissing(pass) &&
            pass.key === passenger.passengerKey &&
            pass.flightCode === segmentInfo?.flightCode,
        )
        .map(({ seat }) => seat);
      if (!seats.length || seats.includes(before)) return [];
      // An infant's pass has no seat of its own.
      return [{ passenger, before, now: seats.find((seat) => seat !== '-') }];
    });
  });
