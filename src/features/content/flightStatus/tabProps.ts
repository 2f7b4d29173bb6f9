import type { FlightStatusQuery } from '@/state/flightStatus/types';

/** What both ways to look for a flight get. */
export interface TabProps {
  departureDate: Date;
  onChangeDepartureDate: (date: Date) => void;
  onSearch: (query: FlightStatusQuery) => void;
}
