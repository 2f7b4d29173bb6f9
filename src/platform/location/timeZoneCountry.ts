import { delay } from 'es-toolkit';

const LETTERS = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];

/** Engines offer a region's time zones as a method or, older ones, as a property. */
interface RegionLocale extends Intl.Locale {
  getTimeZones?(): string[];
  timeZones?: string[];
}

/** The country that a time zone belongs to, by the engine's own tables; empty when it has none. */
export async function countryOfTimeZone(timeZone: string): Promise<string> {
  // One zone has several names ("Asia/Saigon", "Asia/Ho_Chi_Minh"); the engine's tables use its own.
  const wanted = new Intl.DateTimeFormat('en', { timeZone }).resolvedOptions().timeZone;
  for (const first of LETTERS) {
    // All regions together would hold up the page for a third of a second.
    await delay(0);
    for (const second of LETTERS) {
      const locale: RegionLocale = new Intl.Locale(`und-${first}${second}`);
      const zones = locale.getTimeZones?.() ?? locale.timeZones ?? [];
      if (zones.includes(wanted)) return locale.region ?? '';
    }
  }
  return '';
}
