// Times on passes are the airport's. They are cut out of the text, since a date object would move them to the device's time zone.

/** "03:40 PM" from "2026-12-23 15:40:00" */
export function clockOfPass(dateTime: string): string {
  if (!dateTime) return '-';
  const hour = Number(dateTime.slice(11, 13));
  const shown = String(hour % 12 || 12).padStart(2, '0');
  return `${shown}:${dateTime.slice(14, 16)} ${hour < 12 ? 'AM' : 'PM'}`;
}

/** "23/12/2026" from "2026-12-23 15:40:00" */
export const dayOfPass = (dateTime: string) => dateTime.slice(0, 10).split('-').reverse().join('/') || '-';
