export interface FlightStatusEnd {
  airport: { code: string; name?: string; utcOffset?: string };
  /** Airport wall time, "YYYY-MM-DD HH:mm:ss". Neither is known of every flight. */
  localEstimatedTime?: string;
  estimatedTime?: string;
}

export interface ScheduledEnd {
  scheduledTime?: string;
  localScheduledTime?: string;
}

export interface FlightStatusLeg {
  departure: FlightStatusEnd;
  arrival: FlightStatusEnd;
  flightLeg?: { departure?: ScheduledEnd; arrival?: ScheduledEnd };
  aircraftModel?: { name?: string };
  delays?: { delayApplicability: { departure: boolean; arrival: boolean }; delayMinutes: number }[];
  flightLegStatus?: { cancelled: boolean };
  flight?: { airlineCode: { code: string } };
}

export interface FlightStatusRecord {
  airlineCode: { code: string };
  flightNumber: string;
  legs: FlightStatusLeg[];
}
