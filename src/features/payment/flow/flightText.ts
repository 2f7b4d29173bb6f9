import type { FlightEnd } from '@/app/core/records/flights';
import { clockOf, dayOf } from '@/state/booking/flightTimes';

/** "MA123, Sun, 10 May 2026, 08:35" */
export const flightText = ({ flightCode, departure }: { flightCode: string; departure: FlightEnd }) =>
  `${flightCode}, ${dayOf(departure)}, ${clockOf(departure)}`;
