import { partition } from 'es-toolkit';
import { sellSeats } from '../flights/seatsLeft';
import type { Payment } from '../payment/payments';
import { releaseSelections } from '../services/seatSelections';
import type { SandboxState } from '../state';
import type { ContactInformation, RequestedPassenger } from './bookingRequest';
import { type Charge, feeCharge, sumOf } from './charges';
import { isSameName } from './isSameName';
import type { Fares } from './trip';

/** Something that was bought, or a fee. Its key stays the same whatever else comes and goes. */
export interface Line extends Charge {
  key: string;
  /** The key of the payment that has settled it. */
  paidBy?: string;
}

/** In what the departure system differs, which has its own idea of a booking. */
export interface GateHabits {
  /** Whether it writes names without accents and middle names, and the title behind them: "TRANMS". */
  ownSpelling?: boolean;
  /** The passengers whom it checks in for nothing, and names to nobody; counted from 1. */
  leavesOut?: readonly number[];
  /** By how many milliseconds later it shows who is checked in. */
  lateMs?: number;
  /**
   * For how many milliseconds boarding passes alone tell who is checked in, or isn't any more: the booking and the departures
   * learn it later.
   */
  passesAheadMs?: number;
  /** Whether it refuses everybody as soon as one of them is checked in already. */
  refusesTwice?: boolean;
  /**
   * The passengers because of whom it refuses everybody who is asked for with them, and whom alone it names; counted from 1.
   * Nor does it take a child alone.
   */
  refusesAllFor?: readonly number[];
  /**
   * Whether its departures alone tell who is checked in: the booking says nothing of it, and the list of boarding passes is
   * empty.
   */
  tellsByDepartures?: boolean;
  /** Whether its list of boarding passes names only whoever asks for it. */
  namesAskerOnly?: boolean;
  /** By how many milliseconds it opens each flight after the one before, where planes are changed. */
  apartMs?: number;
  /** Whether its flights are put off past midnight. */
  pastMidnight?: boolean;
}

export interface Reservation {
  key: string;
  number: string;
  /** The six letters that the traveller knows. */
  locator: string;
  createdAt: number;
  contact: ContactInformation;
  /** The log-on name of the account with which it was booked. */
  owner?: string;
  /** The IATA number of the travel agency that has made it. */
  agency?: string;
  /** Whether the airline has to look at it first, so that the app may not offer everything. */
  isRestricted?: boolean;
  passengers: readonly RequestedPassenger[];
  /** The fare of each journey. */
  fares: Fares;
  lines: readonly Line[];
  /** How many lines there have ever been: no key is given out twice. */
  lineCount: number;
  payments: (Payment & { key: string })[];
  /** All check-ins and their ends, in turn. */
  checkIns: readonly CheckIn[];
  /** The passengers whose papers are looked at before they get a code for the gate, counted from 1. */
  atDesk?: readonly number[];
  gate?: GateHabits;
  /** The journeys that the traveller has cancelled while others stay, counted from 1. */
  cancelledJourneys: Set<number>;
  /** Until when somebody who pays later has time to do so. */
  holdUntil?: number;
  cancellation?: { reason: string; time: number };
  /** The proof that somebody may cancel. */
  cancellationToken: string;
}

/** Somebody's check-in for a journey, or its end. Passenger and journey are counted from 1. */
interface CheckIn {
  passenger: number;
  journey: number;
  time: number;
  /** Whether the counter has undone it. */
  isUndone?: boolean;
}

/** Whether somebody is checked in for a journey, or was so many milliseconds ago. */
export function isCheckedIn(
  { checkIns }: Reservation,
  { passenger, journey }: Pick<CheckIn, 'passenger' | 'journey'>,
  agoMs = 0,
): boolean {
  const last = checkIns.findLast(
    (one) => one.passenger === passenger && one.journey === journey && one.time <= Date.now() - agoMs,
  );
  return last !== undefined && !last.isUndone;
}

/** How long the departure system takes to show who is checked in for the n-th flight of a journey, from 0. */
export const showsAfterMs = ({ gate }: Reservation, flight: number): number =>
  (gate?.lateMs ?? 0) + flight * (gate?.apartMs ?? 0);

export function linesOf({ lines }: Reservation, code: string): Line[] {
  return lines.filter((line) => line.code === code);
}

export const seatKeyOf = ({ service = '' }: Charge): string => service;

/** Puts these lines in the place of the present ones; those that are new get a key. */
export function setLines(reservation: Reservation, lines: readonly (Charge | Line)[]): void {
  reservation.lines = lines.map((line) => {
    if ('key' in line) return line;
    reservation.lineCount += 1;
    return { ...line, key: `${reservation.key}-line-${reservation.lineCount}` };
  });
  settleLines(reservation);
}

export function receive(reservation: Reservation, payments: readonly Payment[]): void {
  for (const payment of payments) {
    const key = `${reservation.key}-payment-${reservation.payments.length + 1}`;
    reservation.payments.push({ receivedAt: Date.now(), ...payment, key });
    settleLines(reservation);
  }
  const { holdUntil } = reservation;
  if (balanceOf(reservation) <= 0) reservation.holdUntil = undefined;
  // Nobody loses a booking while their card is looked at.
  else if (holdUntil !== undefined)
    reservation.holdUntil = Math.max(holdUntil, ...payments.map(({ review }) => review?.until ?? 0));
}

/** The lines for what paying costs on top, which stand with the first journey that isn't given up. */
export function feeLines({ fares, cancelledJourneys }: Reservation, fee: number): Charge[] {
  const journey = fares.findIndex((_, way) => !cancelledJourneys.has(way + 1)) + 1;
  return feeCharge('PM', fee, currencyOf({ fares }), { journey });
}

/**
 * Settles the open lines, in their order, that the money there covers in full. What is left of an old flight pays for no fee
 * while something before it is open.
 */
function settleLines(reservation: Reservation): void {
  const { payments, lines } = reservation;
  const currency = currencyOf(reservation);
  const settled = lines.filter(({ paidBy }) => paidBy);
  let money = receivedOf(reservation) - sumOf(settled, currency);
  let isOwing = false;
  reservation.lines = lines.map((line) => {
    const price = sumOf([line], currency);
    if (line.paidBy) return line;
    if (price > money || (isOwing && line.code === 'MD')) {
      isOwing = true;
      return line;
    }
    money -= price;
    return { ...line, paidBy: payments.at(-1)?.key };
  });
}

/** Gives up one journey, and pays back all that it has cost. The others stay, with their numbers. */
export function cancelJourney(reservation: Reservation, journey: number, state: SandboxState): void {
  const { fares, lines, passengers, payments, cancelledJourneys } = reservation;
  const fare = fares[journey - 1];
  if (!fare || cancelledJourneys.has(journey)) return;
  const [own, others] = partition(lines, (line) => line.journey === journey);
  sellSeats(fare, -passengers.length, state.soldSeats);
  releaseSelections(own.filter(({ code }) => code === 'SA').map(seatKeyOf), state.assignedSeats);
  cancelledJourneys.add(journey);
  reservation.lines = others;
  const settled = own.filter(({ paidBy }) => paidBy);
  const [payment] = payments;
  if (payment) receive(reservation, [{ method: payment.method, units: -sumOf(settled, fare.currency) }]);
}

export function cancel(reservation: Reservation, reason: string, state: SandboxState, now: number): void {
  if (reservation.cancellation) return;
  for (const [way, fare] of reservation.fares.entries()) {
    if (reservation.cancelledJourneys.has(way + 1)) continue;
    sellSeats(fare, -reservation.passengers.length, state.soldSeats);
  }
  releaseSelections(linesOf(reservation, 'SA').map(seatKeyOf), state.assignedSeats);
  // A voucher has paid nothing for a trip that was never paid in full.
  const returned = reservation.holdUntil === undefined ? [] : reservation.payments;
  const vouchers = new Set(returned.map(({ voucher }) => voucher));
  state.spentVouchers = new Set([...state.spentVouchers].filter((serial) => !vouchers.has(serial)));
  reservation.cancellation = { reason, time: now };
  reservation.holdUntil = undefined;
}

/** Ends the bookings that nobody has paid in time; their seats are on sale again. */
export function endHolds(state: SandboxState, now: number): void {
  for (const reservation of state.reservations) {
    const { holdUntil } = reservation;
    if (holdUntil !== undefined && holdUntil <= now)
      cancel(reservation, 'Not paid in time', state, holdUntil);
  }
}

export function currencyOf({ fares }: Pick<Reservation, 'fares'>): string {
  return fares[0].currency;
}

/** What is still to be paid, in smallest units. */
export function balanceOf(reservation: Reservation): number {
  return sumOf(reservation.lines, currencyOf(reservation)) - receivedOf(reservation);
}

/** All money that has come in, in smallest units. */
export function receivedOf({ payments }: Reservation): number {
  return payments.reduce((sum, { units, review }) => (review ? sum : sum + units), 0);
}

/**
 * Finds a reservation by its booking code and, where somebody has to prove that it is theirs, the name of a passenger. The
 * surname is enough: not every form asks for the first name.
 */
export function findReservation(
  { reservations }: SandboxState,
  locator: string | undefined,
  name?: Name,
): Reservation | undefined {
  const reservation = reservations.find((one) => one.locator === locator?.trim().toUpperCase());
  return !name || reservation?.passengers.some(isCalled(name)) ? reservation : undefined;
}

export interface Name {
  first?: string;
  last?: string;
}

export const isCalled =
  ({ first, last }: Name) =>
  ({ reservationProfile: { firstName, lastName } }: RequestedPassenger) =>
    (!first || isSameName(firstName, first)) && isSameName(lastName, last);
