import type { PassengerLegDetail } from '@/app/core/records/reservation';
import type { JourneyView } from '../myBooking/types';

/** Of whom nothing is said, they aren't. */
const areCheckedIn = (legs: readonly PassengerLegDetail[]) =>
  legs.length > 0 && legs.every(({ travelStatus }) => travelStatus.checkedIn);

/** Whether somebody has passes for all flights of a journey. */
export const isCheckedInFor = (
  { key }: Pick<JourneyView, 'key'>,
  passengerKey: string,
  legDetails: readonly PassengerLegDetail[],
): boolean =>
  areCheckedIn(legDetails.filter((leg) => leg.passenger.key === passengerKey && leg.journey.key === key));

/** Nothing is left to do, and nothing to be lost. */
export const isEverybodyCheckedIn = (
  reservation: { passengerLegDetails: readonly PassengerLegDetail[] } | undefined,
): boolean => reservation !== undefined && areCheckedIn(reservation.passengerLegDetails);
