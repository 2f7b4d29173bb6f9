import { deburr } from 'es-toolkit';
import type { Cabin } from '../flights/aircraft';
import { airline, type Flight } from '../flights/timetable';
import type { Seat } from '../services/seats';

interface Boarding {
  firstName: string;
  lastName: string;
  locator: string;
  flight: Flight;
  cabin: Cabin;
  seat?: Seat;
  sequence: number;
  isInfant: boolean;
}

/** What stands in the code of a boarding pass: one flight, in fields of fixed widths, as scanners at gates read it. */
export function barCodeText({ flight, sequence, ...boarding }: Boarding): string {
  const { firstName, lastName, locator, cabin, seat, isInfant } = boarding;
  return [
    'M1',
    plain(`${lastName}/${firstName}`).slice(0, 20).padEnd(20),
    'E',
    locator.padEnd(7),
    flight.from.code,
    flight.to.code,
    airline.padEnd(3),
    flight.number.padStart(4, '0').padEnd(5),
    dayOfYear(flight.day),
    cabin,
    isInfant ? 'INF ' : seat ? `${String(seat.row).padStart(3, '0')}${seat.letter}` : '    ',
    String(sequence).padStart(4, '0').padEnd(5),
    // "1": checked in; "00": no further fields follow
    '100',
  ].join('');
}

/** A name as scanners know it: in capital letters without accents. */
const plain = (name: string) => deburr(name).toUpperCase();

function dayOfYear(day: string): string {
  const dayLength = 86_400_000;
  const count = (Date.parse(day) - Date.parse(`${day.slice(0, 4)}-01-01`)) / dayLength + 1;
  return String(count).padStart(3, '0');
}
