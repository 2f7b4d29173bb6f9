import { isInfant } from '../isInfant';
import type { JourneyView, ReservationView } from '../myBooking/types';
import { standingOf } from './checkedIn';
import type { CheckInPassenger } from './types';

/** What they check in for: their way, or once they are on it, also a later flight for which they still have no pass. */
export const wantedBy = (
  { flightsToCome }: Pick<CheckInPassenger, 'flightsToCome'>,
  journey: Pick<JourneyView, 'departure' | 'segments'>,
): Pick<JourneyView, 'departure'>[] => [
  journey,
  ...journey.segments.filter(({ flightCode }) => flightsToCome?.includes(flightCode)),
];

/** Whether the check-in still has something to do for them. */
export const canCheckIn = ({
  isCheckin,
  flightsToCome,
}: Pick<CheckInPassenger, 'isCheckin' | 'flightsToCome'>) => !isCheckin || Boolean(flightsToCome?.length);

/** Nothing is left to do, and nothing to be lost. */
export const isEverybodyCheckedIn = (
  reservation: Pick<ReservationView, 'journeys' | 'passengers' | 'passengerLegDetails'> | undefined,
): boolean =>
  reservation?.journeys.every((journey) =>
    reservation.passengers.every(
      (passenger) =>
        isInfant(passenger) ||
        !canCheckIn(standingOf(journey, passenger.passengerKey, reservation.passengerLegDetails)),
    ),
  ) ?? false;
