/*
 * Reads the status of a flight as a list of legs, each with its two ends, planned times and
 * delays. The small readers build up into `leg`, and `readFlightStatus` sets the legs beside the
 * flight's own name. The number passes through the same `flightNumber` reader that sold flights
 * use, so "MQ0118" and "118" come out alike.
 */
import {
  anyFlag,
  anyNumber,
  anyText,
  coded,
  codeIfAny,
  evenAbsent,
  instant,
  or,
  partial,
  type Read,
  record,
  wallTime,
} from '../shapes';
import { flightNumber } from './flights';
import { recordsOf, telling } from './reading';

const end = record(
  { airport: record({ code: anyText }, { name: anyText, utcOffset: anyText }) },
  /** The estimated times, which aren't known of every flight. */
  { localEstimatedTime: wallTime, estimatedTime: instant },
);

const planned = partial({ scheduledTime: instant, localScheduledTime: wallTime });

const leg = record(
  {
    departure: end,
    arrival: end,
    flightLeg: or(partial({ departure: planned, arrival: planned }), {}),
    delays: recordsOf(
      record({
        delayApplicability: evenAbsent(partial({ departure: anyFlag, arrival: anyFlag })),
        delayMinutes: anyNumber,
      }),
    ),
  },
  {
    aircraftModel: partial({ name: anyText }),
    flightLegStatus: partial({ cancelled: anyFlag }),
    flight: partial({ airlineCode: coded }),
  },
);
export type FlightStatusLeg = Read<typeof leg>;

/**
 * A number that can't be read becomes an empty text, so whoever shows or compares it has to expect
 * one.
 */
export const readFlightStatus = telling(
  record({ airlineCode: codeIfAny, flightNumber: or(flightNumber, ''), legs: recordsOf(leg) }),
  ({ legs }) => legs.length,
);
export type FlightStatusRecord = Read<typeof readFlightStatus>;
