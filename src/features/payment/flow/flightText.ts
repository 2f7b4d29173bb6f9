import { clockOf, dayOf } from '@/state/booking/flightTimes';
import type { FlightEnd } from '@/state/booking/types';

/** "MA123, Sun, 10 May 2026, 08:35" */
export const flightText = ({ flightCode, departure }: { flightCode: string; departure: FlightEnd }) =>
  `${flightCode}, ${dayOf(departure)}, ${clockOf(departure)}`;
