/*
 * Turns a flight status answer into a record whose legs carry both ends, planned times, delays and
 * cancellation. `readFlightStatus` hands the entries of `legs` to `leg`, which reads departure and
 * arrival through the same `end` shape. The number passes through `flightNumber`, which drops
 * leading zeros, so "0118" comes out as "118".
 */
import { anyFlag, anyText, instant, number, or, partial, record, type Shape, wallTime } from '../shapes';
import { flightNumber } from './flights';
import { recordsOf } from './reading';

export interface FlightStatusEnd {
  airport: { code: string; name?: string; utcOffset?: string };
  /** Airport wall time, "YYYY-MM-DD HH:mm:ss". Neither is known of every flight. */
  localEstimatedTime?: string;
  /** ISO 8601 */
  estimatedTime?: string;
}

export interface ScheduledEnd {
  scheduledTime?: string;
  localScheduledTime?: string;
}

export interface FlightStatusLeg {
  departure: FlightStatusEnd;
  arrival: FlightStatusEnd;
  /**
   * Planned times stand here, estimated ones in `departure` and `arrival` above, so comparing the
   * two takes both places.
   */
  flightLeg: { departure?: ScheduledEnd; arrival?: ScheduledEnd };
  aircraftModel?: { name?: string };
  delays: { delayApplicability: { departure?: boolean; arrival?: boolean }; delayMinutes: number }[];
  flightLegStatus?: { cancelled?: boolean };
  flight?: { airlineCode?: { code: string } };
}

export interface FlightStatusRecord {
  airlineCode: { code: string };
  flightNumber: string;
  legs: FlightStatusLeg[];
}

const end: Shape<FlightStatusEnd> = record(
  { airport: record({ code: anyText }, { name: anyText, utcOffset: anyText }) },
  { localEstimatedTime: wallTime, estimatedTime: instant },
);
const planned: Shape<ScheduledEnd> = partial({ scheduledTime: instant, localScheduledTime: wallTime });
const airlineCode = record({ code: anyText });

/**
 * Where `flightLeg` can't be read the leg gets an empty object, so `flightLeg.departure` can be
 * asked for directly but may be undefined.
 */
const leg: Shape<FlightStatusLeg> = record(
  {
    departure: end,
    arrival: end,
    flightLeg: or(partial({ departure: planned, arrival: planned }), {}),
    delays: recordsOf(
      record({ delayApplicability: partial({ departure: anyFlag, arrival: anyFlag }), delayMinutes: number }),
    ),
  },
  {
    aircraftModel: partial({ name: anyText }),
    flightLegStatus: partial({ cancelled: anyFlag }),
    flight: partial({ airlineCode }),
  },
);

export const readFlightStatus: Shape<FlightStatusRecord> = record({
  airlineCode,
  flightNumber,
  legs: recordsOf(leg),
});
