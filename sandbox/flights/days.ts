const dayLength = 86_400_000;

/** Adds days to a day. In this file days are texts "YYYY-MM-DD" for a day at the airport, in no time zone. */
export function addDays(day: string, count: number): string {
  return new Date(Date.parse(day) + count * dayLength).toISOString().slice(0, 10);
}

export function daysBetween(first: string, last: string): string[] {
  const count = Math.round((Date.parse(last) - Date.parse(first)) / dayLength);
  return Array.from({ length: Math.max(0, count + 1) }, (_, index) => addDays(first, index));
}

export function isDay(text: string | undefined): text is string {
  return text !== undefined && /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(Date.parse(text));
}

/** The day of the week, from 0 for Sunday. */
export function weekday(day: string): number {
  return new Date(day).getUTCDay();
}

const clocks = new Map<string, Intl.DateTimeFormat>();

/** What the clocks of a time zone show at an instant, "YYYY-MM-DD HH:mm:ss". */
export function wallTime(instant: number, timeZone: string): string {
  let clock = clocks.get(timeZone);
  if (!clock) {
    // Swedish writes dates and times in just this form.
    clock = new Intl.DateTimeFormat('sv-SE', { timeZone, dateStyle: 'short', timeStyle: 'medium' });
    clocks.set(timeZone, clock);
  }
  return clock.format(instant);
}

/** The instant at which the clocks of a time zone show the given minute of the day. */
export function instantAt(day: string, minuteOfDay: number, timeZone: string): number {
  const asUtc = Date.parse(day) + minuteOfDay * 60_000;
  const offsetAt = (instant: number) =>
    Date.parse(`${wallTime(instant, timeZone).replace(' ', 'T')}Z`) - instant;
  // The offset is read twice for the days on which the clocks change.
  return asUtc - offsetAt(asUtc - offsetAt(asUtc));
}
