import type { Day } from '@/core/dates';
import type { FlightStatusQuery } from '@/state/flightStatus/types';

/** What both tabs get, each of which looks for a flight in its own way. */
export interface TabProps {
  departureDate: Day;
  onChangeDepartureDate: (day: Day) => void;
  onSearch: (query: FlightStatusQuery) => void;
}
