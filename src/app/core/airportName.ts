import type { AirportRecord } from './records/reference';

/** "Da Nang (DAD)" */
export const nameWithCode = ({ airportName, airportID }: AirportRecord) => `${airportName} (${airportID})`;
