import { sumBy } from 'es-toolkit';
import { now } from '@/core/backends/clock';
import { dayjs } from '@/core/dates';
import type { FlightStatusLeg, FlightStatusRecord } from '@/core/records/flightStatuses';
import { readEach } from '@/core/records/reading';
import { dateFormat } from '@/core/texts/translation';
import type { FlightStatusItem, FlightStatusQuery } from './types';

const WALL_TIME = 'YYYY-MM-DD HH:mm:ss';

/** What is kept of a query once the answer is there. */
type Route = Pick<FlightStatusQuery, 'Origin' | 'Destination'>;

/** An airport's wall time as the date that shows it, whatever zone the phone is in. */
export const wallDate = (wallTime: string): Date => dayjs(wallTime, WALL_TIME).toDate();

const leaves = (code: string | undefined) => (leg: FlightStatusLeg) => leg.departure.airport.code === code;
const reaches = (code: string | undefined) => (leg: FlightStatusLeg) => leg.arrival.airport.code === code;

/** Whether one flight, perhaps with stops, brings somebody from the one airport to the other. */
function connects({ legs }: FlightStatusRecord, { Origin, Destination }: Route): boolean {
  // The backend has searched by where the flight leaves, which may be a city with several airports.
  const first = Math.max(0, legs.findIndex(leaves(Origin)));
  return legs.slice(first).some(reaches(Destination));
}

/** The legs from where somebody boards the flight to where they leave it. */
function flownLegs({ legs }: FlightStatusRecord, { Origin, Destination }: Route): FlightStatusLeg[] {
  const ahead = legs.slice(Math.max(0, legs.findIndex(leaves(Origin))));
  if (!Origin && !Destination) return ahead;
  return ahead.slice(0, Math.max(0, ahead.findIndex(reaches(Destination))) + 1);
}

/** A moment, and the time at the airport. Either alone says too little. */
const timesFrom = (instant: string | undefined, wallTime: string | undefined) =>
  instant && wallTime ? { instant, wallTime } : undefined;

/** When a leg leaves or lands by the present estimate. Without one, as planned. */
function timesOf(leg: FlightStatusLeg, side: 'departure' | 'arrival') {
  const { estimatedTime, localEstimatedTime } = leg[side];
  const { scheduledTime, localScheduledTime } = leg.flightLeg[side] ?? {};
  const planned = timesFrom(scheduledTime, localScheduledTime);
  const known = timesFrom(estimatedTime, localEstimatedTime) ?? planned;
  if (!known) throw new Error('The flight has no time');
  return { ...known, planned: planned ?? known };
}

function delayOf({ delays }: FlightStatusLeg, side: 'departure' | 'arrival'): number {
  const own = delays.filter(({ delayApplicability }) => delayApplicability[side]);
  return sumBy(own, ({ delayMinutes }) => delayMinutes);
}

function complete(record: FlightStatusRecord, route: Route): FlightStatusItem | undefined {
  const flown = flownLegs(record, route);
  const [leaving] = flown;
  const landing = flown.at(-1);
  if (!leaving || !landing) return undefined;
  const { airport: from } = leaving.departure;
  const { airport: to } = landing.arrival;
  const departure = timesOf(leaving, 'departure');
  const arrival = timesOf(landing, 'arrival');
  const ident = record.airlineCode.code + record.flightNumber;
  const shown = (wallTime: string) => dateFormat(wallDate(wallTime), '%a %H:%M');
  const departureDelayMinutes = delayOf(leaving, 'departure');
  const arrivalDelayMinutes = delayOf(landing, 'arrival');
  return {
    ...record,
    ident,
    flightCode: ident,
    isCancelled: flown.some(({ flightLegStatus }) => flightLegStatus?.cancelled),
    departureCode: from.code,
    departureName: from.name || from.code,
    arrivalCode: to.code,
    arrivalName: to.name || to.code,
    estimatedDepartureTimeMoment: departure.wallTime,
    estimatedArrivalTimeMoment: arrival.wallTime,
    departureTime: shown(departure.wallTime),
    arrivalTime: shown(arrival.wallTime),
    offTime: departure.instant,
    inTime: arrival.instant,
    departureScheduledTime: departure.planned.instant,
    arrivalScheduledTime: arrival.planned.instant,
    aircraftModel: leaving.aircraftModel,
    departureDelayMinutes,
    isDepartureDelay: departureDelayMinutes > 0,
    arrivalDelayMinutes,
    isArrivalDelay: arrivalDelayMinutes > 0,
    readAt: now(),
  };
}

/** The flights that serve the searched route, the next to take off first. */
export function flightsOf(
  records: readonly FlightStatusRecord[],
  { Origin, Destination }: Route,
): FlightStatusItem[] {
  const route = { Origin, Destination };
  const isPair = Boolean(Origin && Destination);
  const serving = readEach(records, (record) => {
    if (isPair && !connects(record, route)) return [];
    const flight = complete(record, route);
    return flight && [flight];
  });
  return serving.flat().sort((one, other) => Date.parse(one.offTime) - Date.parse(other.offTime));
}
