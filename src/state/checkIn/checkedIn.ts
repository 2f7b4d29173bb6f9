import { isEqual, partition } from 'es-toolkit';
import { now } from '@/core/backends/clock';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import type { PassengerLegDetail } from '@/core/records/reservation';
import { instantOf } from '../booking/flightTimes';
import { isCheckedInPassenger } from '../myBooking/allowance';
import type { JourneyView } from '../myBooking/types';
import { isOnSameWay, type OnWay, type Place } from './movedPasses';
import type { CheckInPassenger, CheckInReservation } from './types';

// This file loads with home, unlike all else about who can check in.
//
// People check in for a way, and have a pass for each of its flights, which may come one by one. So whoever is checked in
// for one of the flights is checked in, and the passes for the others are to come. What a booking says of somebody is true
// for the way; a pass says it for its flight, and so do the departures.

type Details = CheckInReservation['passengerLegDetails'];

/** The record with which a booking would say that somebody is checked in for this flight. */
export const saidOf = ({ key, journeyKey, from }: Place): Details[number] => ({
  passenger: { key },
  journey: { key: journeyKey },
  from,
  travelStatus: { checkedIn: true },
});

/** In its last hour nobody checks in for a flight any more, and lists may drop it while it boards. */
const BOARDING_MS = 60 * 60_000;

/**
 * The reservation with what the passes say. Travellers with a pass are checked in, and those whose pass has gone from the list
 * aren't: the booking may learn of either much later. It decides for all others, as the list need not name everybody.
 */
export function withPasses<Held extends Pick<CheckInReservation, 'journeys' | 'passengerLegDetails'>>(
  reservation: Held,
  passes: readonly BoardingPassTicket[],
  gone: readonly OnWay[],
): Held {
  const boards = (journeyKey: string) =>
    reservation.journeys.some(
      ({ key, segments: [first] }) =>
        key === journeyKey && first && instantOf(first.departure) < now() + BOARDING_MS,
    );
  const undone = gone.filter(({ journeyKey }) => !boards(journeyKey));
  const byOthers = reservation.passengerLegDetails.filter(
    ({ passenger: { key }, journey, isByPass }) =>
      !isByPass && !undone.some((way) => isOnSameWay(way, { key, journeyKey: journey.key })),
  );
  const byPasses = passes
    .filter(({ mayBeVoid }) => !mayBeVoid)
    .map((pass) => ({ ...saidOf(pass), isByPass: true }));
  const passengerLegDetails = [...byOthers, ...byPasses];
  // The same object where nothing is new, so that values worked out from the reservation aren't worked out again.
  return isEqual(passengerLegDetails, reservation.passengerLegDetails)
    ? reservation
    : { ...reservation, passengerLegDetails };
}

/** Whether a passenger is checked in for a journey; without any word about them they aren't. */
export const isCheckedInFor = (
  journey: Pick<JourneyView, 'key'>,
  passengerKey: string,
  details: readonly PassengerLegDetail[],
) => isCheckedInPassenger({ passengerKey }, [journey], details);

type Way = Pick<JourneyView, 'key' | 'segments'>;

export const flightsAhead = ({ segments }: Pick<Way, 'segments'>) =>
  segments.filter(({ departure }) => instantOf(departure) > now());

/** The details about a passenger's way, parted into those for single flights and those for the whole way. */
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
  const [byFlight, byBooking] = saidOfWay(journey, passengerKey, details);
  if (!isCheckin || (byBooking.length && byBooking.every(({ travelStatus }) => travelStatus.checkedIn)))
    return { isCheckin, flightsToCome: [] };
  const hasPass = ({ departure }: Way['segments'][number], position: number) =>
    // A booking's detail doesn't say which flight it means: the first, as flights open for check-in in their order.
    byFlight.length ? byFlight.some(({ from }) => !from || from === departure.airport.code) : position === 0;
  const without = journey.segments.filter((segment, position) => !hasPass(segment, position));
  return {
    isCheckin,
    flightsToCome: flightsAhead({ segments: without }).map(({ flightCode }) => flightCode),
  };
}
