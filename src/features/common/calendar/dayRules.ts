import { addDays, type Day, dateOf, toDay } from '@/core/dates';

export type CalendarMode =
  | 'past_selection_disabled'
  | 'available_flights_only'
  | 'max_days_after_departure_date'
  | 'all'
  | 'current_date_adjacent';

export interface ChosenDays {
  start?: Day;
  end?: Day;
  /** The end of the range that the next tap chooses, whatever is chosen already. */
  next?: 'start' | 'end';
}

/** First and last day that can be chosen; no bound where one is missing. */
export interface DayLimits {
  from?: Day;
  to?: Day;
}

export interface LimitRules {
  mode?: CalendarMode;
  today: Day;
  /** How many months the airline sells ahead. */
  months: number;
  minDate?: Day;
  maxDate?: Day;
  daysBefore: number;
  daysAfter: number;
  maxDaysAfterDeparture: number;
}

function limitsOfMode({ mode, today, months, daysBefore, daysAfter }: LimitRules): DayLimits {
  if (mode === 'all') {
    const monthsAway = (count: number) => toDay(dateOf(today).add(count, 'month'));
    return { from: monthsAway(-months), to: monthsAway(months) };
  }
  if (mode === 'current_date_adjacent') {
    return { from: addDays(today, -daysBefore), to: addDays(today, daysAfter) };
  }
  return { from: today };
}

export function selectableDays(rules: LimitRules, { start, end }: ChosenDays): DayLimits {
  const { mode, today, minDate, maxDate, maxDaysAfterDeparture } = rules;
  const limits = limitsOfMode(rules);
  if (minDate) limits.from = minDate;
  if (maxDate) limits.to = maxDate;
  if (mode === 'max_days_after_departure_date' && !end) {
    limits.to = addDays(start ?? today, maxDaysAfterDeparture);
  }
  return limits;
}

export type DayDirection = 'outbound' | 'return';

/** Whether the next tap chooses the last day. */
export const awaitsEnd = ({ start, end, next = end ? 'start' : 'end' }: ChosenDays) =>
  !!start && next === 'end';

/** The flight whose day a tap would choose. */
const directionOf = (day: Day, chosen: ChosenDays, isRoundTrip: boolean): DayDirection =>
  isRoundTrip && awaitsEnd(chosen) && chosen.start !== undefined && day >= chosen.start
    ? 'return'
    : 'outbound';

/** The days with flights, and the last day for which they are known. */
export interface FlightDays {
  outbound: ReadonlySet<Day>;
  return: ReadonlySet<Day>;
  knownUntil: Day;
}

/** Whether there may be flights on a day. Beyond the days that the airline has told about, nothing is ruled out. */
const hasFlights = (day: Day, direction: DayDirection, flights: FlightDays | undefined) =>
  !flights || day > flights.knownUntil || flights[direction].has(day);

/**
 * The choice after a tap on the day; the same record when the day can't be chosen. A traveller who came to change the way back
 * can do so more than once.
 */
export function pickDay(
  day: Day,
  chosen: ChosenDays,
  isRoundTrip: boolean,
  flights?: FlightDays,
): ChosenDays {
  const direction = directionOf(day, chosen, isRoundTrip);
  if (!hasFlights(day, direction, flights)) return chosen;
  return direction === 'return' ? { ...chosen, end: day } : { start: day };
}

export interface DayChoice {
  chosen: ChosenDays;
  isRoundTrip: boolean;
  firstDay?: Day;
  lastDay?: Day;
  /** No day can be chosen. */
  isClosed: boolean;
  flights?: FlightDays;
}

export const canPick = (
  day: Day,
  { chosen, isRoundTrip, firstDay, lastDay, isClosed, flights }: DayChoice,
): boolean =>
  !isClosed &&
  (!firstDay || day >= firstDay) &&
  (!lastDay || day <= lastDay) &&
  hasFlights(day, directionOf(day, chosen, isRoundTrip), flights);
