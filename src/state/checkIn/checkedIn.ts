import type { PassengerLegDetail } from '@/app/core/records/reservation';
import type { JourneyView } from '../myBooking/types';

/** Whether somebody has passes for all flights of a journey. */
export const isCheckedInFor = (
  { key }: Pick<JourneyView, 'key'>,
  passengerKey: string,
  legDetails: readonly PassengerLegDetail[],
): boolean => {
  const own = legDetails.filter((leg) => leg.passenger.key === passengerKey && leg.journey.key === key);
  return own.length > 0 && own.every(({ travelStatus }) => travelStatus.checkedIn);
};
