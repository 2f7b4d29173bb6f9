import { randomUUID } from 'node:crypto';
import { chance } from '../flights/chance';
import { amountRecord } from '../flights/money';
import { sellSeats } from '../flights/seatsLeft';
import { type Payment, settle } from '../payment/payments';
import { assignSelections, releaseSelections } from '../services/seatSelections';
import type { SandboxState } from '../state';
import type { BookingRequest, ContactInformation, RequestedPayment } from './bookingRequest';
import { type Charge, chargesFor, sumOf } from './charges';
import { isSameName } from './isSameName';
import { checkPassengers } from './passengers';
import { Refusal } from './refusal';
import { checkOnSale, readTrip, type Trip } from './trip';

export interface Reservation {
  key: string;
  number: string;
  /** The six letters that the traveller knows. */
  locator: string;
  createdAt: number;
  contact: ContactInformation;
  trip: Trip;
  charges: Charge[];
  payments: Payment[];
  /** Until then somebody who pays later has time to do so. */
  holdUntil?: number;
  cancellation?: { reason: string; time: number };
  /** Whoever knows it may cancel. */
  cancellationToken: string;
}

export interface Booked {
  reservation: Reservation;
  /** The booking stands, but its answer gets lost. */
  silent: boolean;
}

const hour = 3_600_000;
const longestHold = 24 * hour;
/** Nobody is kept a seat until the doors close. */
const paidBeforeDeparture = 3 * hour;

/** Sells a trip. A refusal leaves everything as it was. */
export function book(request: BookingRequest, state: SandboxState, now: number, paysOutside = false): Booked {
  const trip = readTrip(request);
  checkPassengers(trip, now);
  checkOnSale(trip, state, now);
  const { currency, itinerary } = trip.fares[0];
  const charges = chargesFor(trip);
  const total = sumOf(charges, currency);
  const mayStayOpen = paysOutside || request.typePayment === 'pay_later';
  const holdUntil = Math.min(now + longestHold, itinerary[0].departure - paidBeforeDeparture);
  if (mayStayOpen && holdUntil <= now) throw new Refusal(400, 'Too late to hold this booking.');

  const seats = trip.seats.map(({ selectionKey }) => selectionKey);
  if (!assignSelections(seats, state.assignedSeats)) throw new Refusal(409, 'SelectedSeatIsAlreadyAssigned');
  try {
    const transactions = paysOutside ? [] : request.paymentTransactions;
    const { payments, fee, silent } = settle(transactions, { total, currency, mayStayOpen }, state, now);
    const reservation: Reservation = {
      ...newNames(state.reservations.length + 1),
      createdAt: now,
      contact: request.bookingInformation?.contactInformation ?? {},
      trip,
      charges: [...charges, ...feeCharges(fee, currency)],
      payments,
      cancellationToken: randomUUID(),
    };
    if (balanceOf(reservation) > 0) reservation.holdUntil = holdUntil;
    for (const fare of trip.fares) sellSeats(fare, trip.passengers.length, state.soldSeats);
    state.reservations.push(reservation);
    return { reservation, silent };
  } catch (error) {
    releaseSelections(seats, state.assignedSeats);
    throw error;
  }
}

/** Pays what is still open, and so ends the hold. */
export function payBalance(
  reservation: Reservation,
  transactions: readonly RequestedPayment[],
  state: SandboxState,
  now: number,
): Booked {
  if (reservation.cancellation) throw new Refusal(409, 'PaymentNotFound');
  const currency = currencyOf(reservation);
  const bill = { total: balanceOf(reservation), currency };
  const { payments, fee, silent } = settle(transactions, bill, state, now);
  reservation.payments.push(...payments);
  reservation.charges.push(...feeCharges(fee, currency));
  reservation.holdUntil = undefined;
  return { reservation, silent };
}

export function cancel(reservation: Reservation, reason: string, state: SandboxState, now: number): void {
  if (reservation.cancellation) return;
  const { fares, seats, passengers } = reservation.trip;
  for (const fare of fares) sellSeats(fare, -passengers.length, state.soldSeats);
  releaseSelections(
    seats.map(({ selectionKey }) => selectionKey),
    state.assignedSeats,
  );
  reservation.cancellation = { reason, time: now };
  reservation.holdUntil = undefined;
}

/** Bookings that nobody has paid in time end, and their seats are on sale again. */
export function endHolds(state: SandboxState, now: number): void {
  for (const reservation of state.reservations) {
    const { holdUntil } = reservation;
    if (holdUntil !== undefined && holdUntil <= now)
      cancel(reservation, 'Not paid in time', state, holdUntil);
  }
}

export function currencyOf({ trip }: Reservation): string {
  return trip.fares[0].currency;
}

/** What is still to be paid, in smallest units. */
export function balanceOf(reservation: Reservation): number {
  const paid = reservation.payments.reduce((sum, { units }) => sum + units, 0);
  return sumOf(reservation.charges, currencyOf(reservation)) - paid;
}

/** By booking code and, where somebody has to prove that it is theirs, the name of a passenger. */
export function findReservation(
  { reservations }: SandboxState,
  locator: string | undefined,
  name?: { first?: string; last?: string },
): Reservation | undefined {
  const reservation = reservations.find((one) => one.locator === locator?.trim().toUpperCase());
  const isOnBoard = reservation?.trip.passengers.some(
    ({ reservationProfile: { firstName, lastName } }) =>
      isSameName(firstName, name?.first) && isSameName(lastName, name?.last),
  );
  return !name || isOnBoard ? reservation : undefined;
}

function feeCharges(fee: number, currency: string): Charge[] {
  return fee > 0
    ? [{ passenger: 1, journey: 1, code: 'PM', amount: amountRecord({ base: fee }, currency) }]
    : [];
}

function newNames(count: number) {
  // Without letters and digits that look alike.
  const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
  const letter = (place: number) => letters[Math.floor(chance('locator', count, place) * letters.length)];
  return {
    key: `reservation-${count}`,
    number: String(70_100_000 + count),
    locator: [1, 2, 3, 4, 5, 6].map(letter).join(''),
  };
}
