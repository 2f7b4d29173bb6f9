import { clamp } from 'es-toolkit';
import { getDurationString } from '@/core/durations';
import type { FlightStatusItem } from '@/state/flightStatus/types';

const MINUTE = 60_000;

/** The share of the way at which the plane shows before it leaves, so that it can be seen. */
const SHORTEST_SHARE = 0.05;

const instant = (time: string) => Date.parse(time);
const minutesBetween = (earlier: number, later: number) => Math.trunc((later - earlier) / MINUTE);
/** The time until a later moment; nothing once that has passed. */
const spanUntil = (later: number, earlier: number) => getDurationString({ later, earlier, absolute: false });

/** How far a flight is, in words and as a share of its way. */
export function progressOf(flight: FlightStatusItem, now: number) {
  const takeOff = instant(flight.offTime);
  const landing = instant(flight.inTime);
  const sinceTakeOff = minutesBetween(takeOff, now);
  const remaningDurationStr = spanUntil(landing, now);
  const share = sinceTakeOff / minutesBetween(takeOff, landing);
  return {
    totalDurationStr: getDurationString({ later: landing, earlier: takeOff }),
    elapsedDurationStr: getDurationString({ later: now, earlier: takeOff }),
    remaningDurationStr,
    isActive: !flight.isCancelled && sinceTakeOff >= 0 && Boolean(remaningDurationStr),
    partDurationTime: share < 0 ? SHORTEST_SHARE : clamp(share, 0, 1),
    timeLandedStr: spanUntil(now, landing),
    timeEnroute: remaningDurationStr,
    timeDepartStr: spanUntil(takeOff, now),
  };
}

/** How much later or earlier than planned a flight leaves and lands, and whether anybody knows. */
export function punctualityOf(flight: FlightStatusItem) {
  const late = (isLate: boolean, minutes: number) =>
    isLate ? getDurationString({ later: minutes * MINUTE, earlier: 0 }) : undefined;
  const isKnown = flight.legs.some(({ departure }) => departure.estimatedTime);
  return {
    departure: {
      isKnown,
      late: late(flight.isDepartureDelay, flight.departureDelayMinutes),
      early: spanUntil(instant(flight.departureScheduledTime), instant(flight.offTime)),
    },
    arrival: {
      isKnown,
      late: late(flight.isArrivalDelay, flight.arrivalDelayMinutes),
      early: spanUntil(instant(flight.arrivalScheduledTime), instant(flight.inTime)),
    },
  };
}
