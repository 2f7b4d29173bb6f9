import type { Day } from '@/core/dates';
import type { FlightStatusQuery } from '@/state/flightStatus/types';

/** What both ways to look for a flight get. */
export interface TabProps {
  departureDate: Day;
  onChangeDepartureDate: (day: Day) => void;
  onSearch: (query: FlightStatusQuery) => void;
}
