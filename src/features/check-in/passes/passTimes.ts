import { type Day, writtenDay } from '@/core/dates';
import { dateFormat } from '@/core/texts/translation';

/** "03:40 PM" from "2026-12-23 15:40:00" */
export function clockOfPass(dateTime: string): string {
  if (!dateTime) return '-';
  const [hour, minute] = dateTime.slice(11, 16).split(':').map(Number);
  // It is the airport's time. On the flight's own day this device's clock may leave that hour out.
  return dateFormat(new Date(2000, 0, 1, hour, minute), '%I:%M %p');
}

/** "23 Dec 2026" from "2026-12-23 15:40:00" */
export const dayOfPass = (dateTime: string) => (dateTime ? writtenDay(dateTime.slice(0, 10) as Day) : '-');
