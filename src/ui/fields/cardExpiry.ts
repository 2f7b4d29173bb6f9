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

/** The digits of month and year in whatever way they come: "1/30", "12/2030", "122030", and from some browsers "2030-12". */
function digitsOf(typed: string): string {
  const [, century, month] = /^\s*(20\d\d)\D*(0?[1-9]|1[0-2])(?!\d)/.exec(typed) ?? [];
  if (century && month) return month.padStart(2, '0') + century.slice(2);
  // With its slash typed, a month of one digit gets the zero that was left out.
  const digits = typed.replace(/^\s*(\d)\s*\/(?=\/|\s*(\d\d){1,2}\s*$)/, '0$1').replace(/\D/g, '');
  // No card is good for the year 20 any more: it is the beginning of "2030".
  return digits.replace(/^(\d\d)20(?=\d)/, '$1').slice(0, 4);
}

/** An expiry with its slash after the month. Deleting takes the last digit, also where the slash is deleted. */
export function formatExpiry(typed: string, before: string): string {
  const digits = isDeletion(typed, before) ? before.replace('/', '').slice(0, -1) : digitsOf(typed);
  if (!digits) return '';
  const month = digits.slice(0, 2);
  return `${digits.length <= 2 && Number(month) > 12 ? '12' : month}/${digits.slice(2)}`;
}
