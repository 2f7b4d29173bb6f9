import type { PassengerLegDetail } from '@/app/core/records/reservation';
import { isInfant } from '../isInfant';
import type { JourneyView, ReservationView } from '../myBooking/types';

/** Whether somebody has passes for all flights of a journey. Of whom nothing is said hasn't. */
export function isCheckedInFor(
  { key }: Pick<JourneyView, 'key'>,
  passengerKey: string,
  legDetails: readonly PassengerLegDetail[],
): boolean {
  const legs = legDetails.filter((leg) => leg.passenger.key === passengerKey && leg.journey.key === key);
  return legs.length > 0 && legs.every(({ travelStatus }) => travelStatus.checkedIn);
}

/** Nothing is left to do, and nothing to be lost. */
export const isEverybodyCheckedIn = (
  reservation: Pick<ReservationView, 'journeys' | 'passengers' | 'passengerLegDetails'> | undefined,
): boolean =>
  reservation?.journeys.every((journey) =>
    reservation.passengers.every(
      (passenger) =>
        isInfant(passenger) ||
        isCheckedInFor(journey, passenger.passengerKey, reservation.passengerLegDetails),
    ),
  ) ?? false;
