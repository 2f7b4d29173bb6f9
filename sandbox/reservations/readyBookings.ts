/*
 * Fills a sandbox with a fixed set of bookings whose codes are known beforehand. A table gives for
 * each code the wish that describes its booking, and one function has these wishes carried out and
 * puts the codes in place. Days in a wish count from the time that is passed in, so 1 is tomorrow
 * and -2 a flight that has left, whenever the sandbox is started.
 */
import { readyEmail } from '../accounts/accounts';
import type { SandboxState } from '../state';
import { type BookingWish, bookForTest } from './bookForTest';

/** The bookings by their codes. New codes have neither "0" nor "1", so none of them meets these. */
const readyBookings: Record<string, BookingWish> = {
  PAID01: { route: 'DAD-SGN-DAD', days: [7, 12], passengers: ['adult', 'child'], seats: true },
  HOLD01: {
    route: 'HAN-PQC-HAN',
    days: [20, 26],
    passengers: ['adult', 'adult'],
    fare: 'Light',
    status: 'held',
  },
  LATE01: { route: 'DAD-HAN', days: [15], status: 'expired' },
  GONE01: { route: 'DAD-SGN', days: [9], status: 'cancelled' },
  AWAY01: { route: 'DAD-SGN-DAD', days: [-2, 4], extras: ['bag-20'] },
  DESK01: { route: 'SGN-DAD', days: [14], agency: '37200011' },
  WAIT01: { route: 'SGN-HAN', days: [16], restricted: true },
  TOUR01: { route: 'DAD-SGN-HAN-DAD', days: [10, 13, 17] },

  // To be checked in, on whatever day somebody looks
  OPEN01: { route: 'DAD-SGN', days: [1], passengers: ['adult', 'adult'], seats: true },
  BABY01: { route: 'SGN-DAD', days: [1], passengers: ['adult', 'adult', 'child', 'infant'] },
  LINK01: { route: 'SIN-HAN', days: [1], connecting: true, documents: true, seats: true },
  WEEK01: { route: 'DAD-HAN', days: [7], seats: true },
  LEFT01: { route: 'HAN-DAD', days: [-1], seats: true },
  DOCS01: { route: 'DAD-SIN', days: [1], passengers: ['adult', 'child'], seats: true },
  GATE01: { route: 'DAD-SGN', days: [1], passengers: ['adult', 'adult'], seats: true, checkedIn: [1, 2] },
  NAME01: {
    ...{ route: 'DAD-SGN', days: [1], seats: true },
    passengers: ['adult', 'adult', 'infant'],
    names: ['Ánh', 'Minh', 'Minh'],
    gate: { ownSpelling: true },
  },
  PART01: {
    ...{ route: 'DAD-SGN', days: [1], seats: true },
    passengers: ['adult', 'adult', 'child', 'child'],
    gate: { leavesOut: [4] },
  },
  SOON01: {
    ...{ route: 'DAD-SGN', days: [1], seats: true },
    passengers: ['adult', 'adult'],
    gate: { lateMs: 8000 },
  },
  NEXT01: {
    ...{ route: 'SIN-HAN', days: [1], connecting: true, documents: true, seats: true },
    gate: { apartMs: 120_000 },
  },
  MOON01: { route: 'DAD-VTE', days: [1], seats: true, gate: { pastMidnight: true } },
  FULL01: { route: 'DAD-PQC', days: [1], passengers: ['adult', 'adult'], seats: 1, full: true },
};

/** Adds bookings to look at without making one first. */
export function addReadyBookings(state: SandboxState, now: number): void {
  // The owner stands before the wish, so a wish that names one of its own would win. The code is
  // set only after the booking is made, on the object that comes back, so that object has to be
  // the stored booking itself for the code to be found later.
  for (const [locator, wish] of Object.entries(readyBookings)) {
    bookForTest({ owner: readyEmail, ...wish }, state, now).locator = locator;
  }
}
