import type { FlightStatusRecord } from '@/core/records/flightStatuses';
export interface FlightStatusQuery {
  /** Airline code and number in upper case; empty for a search by route. */
  FlightCode: string;
  /** "YYYY-MM-DD" */
  Departure: string;
  /** Airport codes; empty for a search by number. */
  Origin?: string;
  Destination?: string;
}

/**
 * A flight with the two ends that were searched for. The list is kept across launches as text, so its
 * times stay the texts that the backend sent.
 */
export interface FlightStatusItem extends FlightStatusRecord {
  ident: string;
  flightCode: string;
  /** Whether one of the legs between the two ends doesn't take place. */
  isCancelled: boolean;
  departureCode: string;
  departureName: string;
  arrivalCode: string;
  arrivalName: string;
  /** Airport wall times, the planned ones where nothing else is known. */
  estimatedDepartureTimeMoment: string;
  estimatedArrivalTimeMoment: string;
  /** The airport wall times as shown, e.g. "Mon 09:30". */
  departureTime: string;
  arrivalTime: string;
  /** The moments of taking off and landing, as estimated and as planned. */
  offTime: string;
  inTime: string;
  departureScheduledTime: string;
  arrivalScheduledTime: string;
  aircraftModel?: { name?: string };
  departureDelayMinutes: number;
  isDepartureDelay: boolean;
  arrivalDelayMinutes: number;
  isArrivalDelay: boolean;
  /** When the airline said all this, in milliseconds. */
  readAt: number;
}

export interface FlightStatusState {
  /** The flights that were found, by estimated departure. */
  flightStatus: FlightStatusItem[];
  /** The search that has found the flights. */
  query?: FlightStatusQuery;
  /** Airport codes chosen on the route form. */
  departure?: string;
  arrival?: string;
}
