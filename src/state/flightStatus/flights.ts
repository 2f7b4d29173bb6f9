import { sumBy } from 'es-toolkit';
import { dayjs } from '@/app/core/dates';
import { dateFormat } from '@/app/core/translation';
import type { FlightStatusItem, FlightStatusLeg, FlightStatusQuery, FlightStatusRecord } from './types';

const WALL_TIME = 'YYYY-MM-DD HH:mm:ss';

/** What is kept of a query once the answer is there. */
type Route = Pick<FlightStatusQuery, 'Origin' | 'Destination'>;

/** An airport's wall time as the date that shows it, whatever zone the phone is in. */
export const wallDate = (wallTime: string): Date => dayjs(wallTime, WALL_TIME).toDate();

const leaves = (code: string | undefined) => (leg: FlightStatusLeg) => leg.departure.airport.code === code;
const reaches = (code: string | undefined) => (leg: FlightStatusLeg) => leg.arrival.airport.code === code;

/** Whether one flight, perhaps with stops, brings somebody from the one airport to the other. */
function connects({ legs }: FlightStatusRecord, { Origin, Destination }: Route): boolean {
  const first = legs.findIndex(leaves(Origin));
  return first >= 0 && legs.slice(first).some(reaches(Destination));
}

/** The legs on which somebody boards and leaves the flight. */
function endsOf({ legs }: FlightStatusRecord, { Origin, Destination }: Route) {
  const departure = legs.find(leaves(Origin)) ?? legs[0];
  const last = Origin || Destination ? (legs.find(reaches(Destination)) ?? departure) : legs.at(-1);
  return { departure, arrival: last };
}

function delayOf({ delays = [] }: FlightStatusLeg, side: 'departure' | 'arrival'): number {
  const own = delays.filter(({ delayApplicability }) => delayApplicability[side]);
  return sumBy(own, ({ delayMinutes }) => delayMinutes);
}

function complete(record: FlightStatusRecord, route: Route): FlightStatusItem[] {
  const { departure: leaving, arrival: landing } = endsOf(record, route);
  if (!leaving || !landing) return [];
  const { departure } = leaving;
  const { arrival } = landing;
  const ident = record.airlineCode.code + record.flightNumber;
  const shown = (wallTime: string) => dateFormat(wallDate(wallTime), '%a %I:%M %p');
  const departureDelayMinutes = delayOf(leaving, 'departure');
  const arrivalDelayMinutes = delayOf(landing, 'arrival');
  return [
    {
      ...record,
      ident,
      flightCode: ident,
      departureCode: departure.airport.code,
      departureName: departure.airport.name,
      arrivalCode: arrival.airport.code,
      arrivalName: arrival.airport.name,
      estimatedDepartureTimeMoment: departure.localEstimatedTime,
      estimatedArrivalTimeMoment: arrival.localEstimatedTime,
      departureTime: shown(departure.localEstimatedTime),
      arrivalTime: shown(arrival.localEstimatedTime),
      offTime: departure.estimatedTime,
      inTime: arrival.estimatedTime,
      departureScheduledTime: leaving.flightLeg.departure.scheduledTime,
      departureScheduledLocalTime: leaving.flightLeg.departure.localScheduledTime,
      arrivalScheduledTime: landing.flightLeg.arrival.scheduledTime,
      arrivalScheduledLocalTime: landing.flightLeg.arrival.localScheduledTime,
      departureUtcOffset: departure.airport.utcOffset,
      arrivalUtcOffset: arrival.airport.utcOffset,
      aircraftModel: leaving.aircraftModel,
      departureDelayMinutes,
      isDepartureDelay: departureDelayMinutes > 0,
      arrivalDelayMinutes,
      isArrivalDelay: arrivalDelayMinutes > 0,
    },
  ];
}

/** The flights that serve the searched route, the next to take off first. */
export function flightsOf(
  records: readonly FlightStatusRecord[],
  { Origin, Destination }: Route,
): FlightStatusItem[] {
  const route = { Origin, Destination };
  const isPair = Boolean(Origin && Destination);
  return records
    .filter((record) => !isPair || connects(record, route))
    .flatMap((record) => complete(record, route))
    .sort((one, other) => Date.parse(one.offTime) - Date.parse(other.offTime));
}
