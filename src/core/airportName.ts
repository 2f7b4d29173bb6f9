import type { AirportRecord } from './records/reference';

/** "Da Nang (DAD)" */
export const nameWithCode = ({ airportName, airportID }: Pick<AirportRecord, 'airportName' | 'airportID'>) =>
  `${airportName} (${airportID})`;
