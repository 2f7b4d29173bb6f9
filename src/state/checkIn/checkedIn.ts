import { partition } from 'es-toolkit';
import { now } from '@/app/core/clock';
import { type BoardingPassTicket, isMissing } from '@/app/core/records/boardingPasses';
import type { PassengerLegDetail } from '@/app/core/records/reservation';
import { instantOf } from '../booking/flightTimes';
import { isInfant } from '../isInfant';
import { isCheckedInPassenger } from '../myBooking/allowance';
import type { JourneyView, ReservationView } from '../myBooking/types';
import type { CheckInPassenger, CheckInReservation } from './types';

// People check in for a way, and have a pass for each of its flights, which may come one by one. So whoever is checked in
// for one of the flights is checked in, and the passes for the others are to come. What a booking says of somebody is true
// for the way; a pass says it for its flight.

type Details = CheckInReservation['passengerLegDetails'];

/** What is known of a pass, in the booking's words. */
export const saidOf = (
  { key, journeyKey, from }: BoardingPassTicket,
  checkedIn: boolean,
): Details[number] => ({
  passenger: { key },
  journey: { key: journeyKey },
  from,
  travelStatus: { checkedIn },
});

/** What the passes say of who is checked in. */
export const saidByPasses = (passes: readonly BoardingPassTicket[]): Details =>
  passes.filter((pass) => !isMissing(pass)).map((pass) => saidOf(pass, true));

/** Of whom nothing is said isn't. */
export const isCheckedInFor = (
  journey: Pick<JourneyView, 'key'>,
  passengerKey: string,
  details: readonly PassengerLegDetail[],
) => isCheckedInPassenger({ passengerKey }, [journey], details);

type Way = Pick<JourneyView, 'key' | 'segments'>;

export const flightsAhead = ({ segments }: Pick<Way, 'segments'>) =>
  segments.filter(({ departure }) => instantOf(departure) > now());

/** What is said of somebody's way: by passes, and by the booking. */
const saidOfWay = (journey: Pick<Way, 'key'>, passengerKey: string, details: Details) =>
  partition(
    details.filter((detail) => detail.passenger.key === passengerKey && detail.journey.key === journey.key),
    ({ from }) => from !== undefined,
  );

/** How somebody stands with a way: whether they are checked in, and for which of its flights they still have no pass. */
export function standingOf(
  journey: Way,
  passengerKey: string,
  details: Details,
): Required<Pick<CheckInPassenger, 'isCheckin' | 'flightsToCome'>> {
  const isCheckin = isCheckedInFor(journey, passengerKey, details);
  const [atAirport, byBooking] = saidOfWay(journey, passengerKey, details);
  const byPass = atAirport.filter(({ travelStatus }) => travelStatus.checkedIn);
  if (!isCheckin || (byBooking.length && byBooking.every(({ travelStatus }) => travelStatus.checkedIn)))
    return { isCheckin, flightsToCome: [] };
  const hasPass = ({ departure }: Way['segments'][number], position: number) =>
    // The booking doesn't say which of the flights it means; they open in their order.
    byPass.length ? byPass.some(({ from }) => !from || from === departure.airport.code) : position === 0;
  const without = journey.segments.filter((segment, position) => !hasPass(segment, position));
  return {
    isCheckin,
    flightsToCome: flightsAhead({ segments: without }).map(({ flightCode }) => flightCode),
  };
}

/**
 * Whether the booking denies passes that were read before it: the counter has undone the check-in since. Where planes are
 * changed it may only wait for the passes that are still to come.
 */
export function isUndone(journey: Way, passengerKey: string, details: Details): boolean {
  const [, byBooking] = saidOfWay(journey, passengerKey, details);
  const isDenied =
    byBooking.length > 0 && byBooking.every(({ travelStatus }) => travelStatus.checkedIn === false);
  return isDenied && !standingOf(journey, passengerKey, details).flightsToCome.length;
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
