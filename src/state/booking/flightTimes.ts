import type { Day } from '@/core/dates';
import { getDurationString } from '@/core/durations';
import type { FlightEnd, ShownEnds, TravelOptionFlight } from '@/core/records/flights';
import { dateFormat } from '@/core/texts/translation';

/**
 * Reads a number of "YYYY-MM-DD HH:mm:ss" by its position: a search brings thousands of these texts, and each engine would read
 * them in its own way.
 */
const numberAt = (text: string, start: number, length = 2) => Number(text.slice(start, start + length));

/** The moment of a departure or arrival, in milliseconds. */
export const instantOf = ({ scheduledTime }: Pick<FlightEnd, 'scheduledTime'>) => Date.parse(scheduledTime);

type LocalEnd = Pick<FlightEnd, 'localScheduledTime'>;

const localDay = ({ localScheduledTime: text }: LocalEnd) =>
  new Date(numberAt(text, 0, 4), numberAt(text, 5) - 1, numberAt(text, 8));

/** The airport's day on which a flight leaves or lands. */
export const flightDay = ({ localScheduledTime }: LocalEnd) => localScheduledTime.slice(0, 10) as Day;

/** What the airport's clock shows, in seconds, for comparing times at one place: on no device is an hour of them missing. */
const wallTimeOf = ({ localScheduledTime: text }: LocalEnd) =>
  Date.UTC(
    numberAt(text, 0, 4),
    numberAt(text, 5) - 1,
    numberAt(text, 8),
    ...([11, 14, 17].map((start) => numberAt(text, start)) as [number, number, number]),
  ) / 1000;

export const clockOf = ({ localScheduledTime }: FlightEnd) => localScheduledTime.slice(11, 16);

/** "08:35, 10 May 2026" */
export const dateTimeOf = (end: FlightEnd) => `${clockOf(end)}, ${dateFormat(localDay(end), '%d %b %Y')}`;

/** By how many milliseconds it is later than planned; nothing where nobody knows. */
export function delayOf({ localEstimatedTime, ...end }: FlightEnd): number | undefined {
  if (!localEstimatedTime) return undefined;
  return (wallTimeOf({ localScheduledTime: localEstimatedTime }) - wallTimeOf(end)) * 1000;
}

/** The moment at which it leaves or lands as things stand. */
export const expectedAt = (end: FlightEnd) => instantOf(end) + (delayOf(end) ?? 0);

/** The same end with the time that is expected by now: so much later than planned. */
export const movedBy = (end: FlightEnd, delay = 0): FlightEnd => ({
  ...end,
  scheduledTime: new Date(instantOf(end) + delay).toISOString(),
  localScheduledTime: new Date(wallTimeOf(end) * 1000 + delay).toISOString().slice(0, 19).replace('T', ' '),
});

/** "Sun, 10 May 2026" */
export const dayOf = (end: LocalEnd) => dateFormat(localDay(end), '%a, %d %b %Y');

type Way = Pick<TravelOptionFlight, 'departure' | 'arrival'>;

export const shownEnds = ({ departure, arrival }: Way): ShownEnds => ({
  from: departure.airport,
  to: arrival.airport,
  fromTimeHours: clockOf(departure),
  toTimeHours: clockOf(arrival),
  fromDateTime: dayOf(departure),
  fromMinutes: wallTimeOf(departure),
  toMinutes: wallTimeOf(arrival),
});

type Connected = Way & Pick<TravelOptionFlight, 'flightCode'>;

/** The wait between two flights: on the same flight number, or for a change of flight. */
export function waitBetween(previous: Connected | undefined, next: Connected) {
  if (!previous) return {};
  const wait = getDurationString({ later: instantOf(next.departure), earlier: instantOf(previous.arrival) });
  return previous.flightCode === next.flightCode ? { stopOverTime: wait } : { layOverTime: wait };
}
