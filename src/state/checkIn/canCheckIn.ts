import { fliesOn } from '../myBooking/allowance';
import type { JourneyView } from '../myBooking/types';
import { filterInfantPass } from '../service/choices';
import { checkSeatJourney } from './reservation';
import type { CheckInPassenger, CheckInReservation } from './types';

/** The passengers who check in for a journey, without those who have cancelled it. Infants come along with their adults. */
export function travellersOn(
  journey: JourneyView,
  { journeys, cancelledJourneys, passengers, passengerLegDetails }: CheckInReservation,
): CheckInPassenger[] {
  const ways = [...journeys, ...cancelledJourneys];
  const flying = passengers.filter(({ passengerKey: key }) => fliesOn(journey, { key }, ways));
  return checkSeatJourney(filterInfantPass(flying), journey, passengerLegDetails);
}

/** What a passenger can check in for: the journey, and each of its later flights for which the pass is still missing. */
export const wantedBy = (
  { flightsToCome }: Pick<CheckInPassenger, 'flightsToCome'>,
  journey: Pick<JourneyView, 'departure' | 'segments'>,
): Pick<JourneyView, 'departure'>[] => [
  journey,
  ...journey.segments.filter(({ flightCode }) => flightsToCome?.includes(flightCode)),
];

/** Whether the check-in still has something to do for a passenger: they aren't checked in, or lack the pass for a flight. */
export const canCheckIn = ({
  isCheckin,
  flightsToCome,
}: Pick<CheckInPassenger, 'isCheckin' | 'flightsToCome'>) => !isCheckin || Boolean(flightsToCome?.length);

/** Whether nobody is left to check in; then nothing is lost by leaving the check-in. */
export const isEverybodyCheckedIn = (reservation: CheckInReservation | undefined): boolean =>
  reservation?.journeys.every((journey) => !travellersOn(journey, reservation).some(canCheckIn)) ?? false;
