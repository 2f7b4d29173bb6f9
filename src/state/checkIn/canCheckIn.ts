import { fliesOn } from '../myBooking/allowance';
import type { JourneyView } from '../myBooking/types';
import { filterInfantPass } from '../service/choices';
import { checkSeatJourney } from './reservation';
import type { CheckInPassenger, CheckInReservation } from './types';

/** Who checks in for a journey: whoever has given it up doesn't, and infants come along. */
export function travellersOn(
  journey: JourneyView,
  { journeys, cancelledJourneys, passengers, passengerLegDetails }: CheckInReservation,
): CheckInPassenger[] {
  const ways = [...journeys, ...cancelledJourneys];
  const flying = passengers.filter(({ passengerKey: key }) => fliesOn(journey, { key }, ways));
  return checkSeatJourney(filterInfantPass(flying), journey, passengerLegDetails);
}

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
export const isEverybodyCheckedIn = (reservation: CheckInReservation | undefined): boolean =>
  reservation?.journeys.every((journey) => !travellersOn(journey, reservation).some(canCheckIn)) ?? false;
