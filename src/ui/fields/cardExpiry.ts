import { range } from 'es-toolkit';

const alternatives = (first: number, last: number) =>
  range(first, last + 1)
    .map((number) => String(number).padStart(2, '0'))
    .join('|');

/** "MM/YY" from this month on. */
export function expiryPattern(today: Date): RegExp {
  const year = today.getFullYear() % 100;
  const thisYear = `(${alternatives(today.getMonth() + 1, 12)})/${alternatives(year, year)}`;
  const later = `(${alternatives(1, 12)})/(${alternatives(year + 1, 99)})`;
  return new RegExp(`^(${thisYear}|${later})$`);
}

const isDeletion = (typed: string, before: string) =>
  typed.length === before.length - 1 &&
  Array.from(before).some((_, at) => before.slice(0, at) + before.slice(at + 1) === typed);

/** A month of one digit, with its slash typed, gets the zero that was left out. */
const withZero = (typed: string) => typed.replace(/^(\d)\/(?=\/|\d\d$)/, '0$1');

/** Sets the slash after the month. Deleting takes the last digit, also where the slash is deleted. */
export function formatExpiry(typed: string, before: string): string {
  const digits = isDeletion(typed, before)
    ? before.replace('/', '').slice(0, -1)
    : withZero(typed).replace(/\D/g, '').slice(0, 4);
  if (!digits) return '';
  const month = digits.slice(0, 2);
  return `${digits.length <= 2 && Number(month) > 12 ? '12' : month}/${digits.slice(2)}`;
}
