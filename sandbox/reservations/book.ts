/*
 * Turns a booking request into a stored reservation. The trip is read and checked first, while
 * nothing has changed; then seats are sold, charges settled and the reservation recorded inside
 * allOrNothing, which puts the seats back if a step throws. Changes to existing reservations
 * return the same result type.
 */
import { randomUUID } from 'node:crypto';
import { chance } from '../flights/chance';
import { checkInWindow, holdEnd } from '../flights/deadlines';
import { sellSeats } from '../flights/seatsLeft';
import { settle } from '../payment/payments';
import { Refusal } from '../refusal';
import { assignSelections } from '../services/seatSelections';
import type { SandboxState } from '../state';
import { allOrNothing } from './allOrNothing';
import type { BookingRequest } from './bookingRequest';
import { chargesFor, sumOf } from './charges';
import { checkPassengers } from './passengers';
import { feeLines, type Reservation, receive, setLines } from './reservation';
import { checkOnSale, checkOrder, checkSeatsLeft, readTrip } from './trip';

export interface Booked {
  reservation: Reservation;
  /** Whether the booking stands, but its answer gets lost. */
  silent: boolean;
}

/** Sells a trip. A refusal leaves everything as it was. */
export function book(request: BookingRequest, state: SandboxState, now: number): Booked {
  const trip = readTrip(request);
  const { passengers, fares, seats } = trip;
  const { currency, itinerary } = fares[0];
  checkPassengers(trip, now);
  checkOrder(fares, now);
  checkOnSale(fares[0], now);
  const mayStayOpen = request.typePayment === 'pay_later';
  // Whoever pays at their bank right away is in time as long as the flight is sold.
  const holdUntil = holdEnd(itinerary, now, mayStayOpen ? undefined : checkInWindow.closes);
  if (holdUntil <= now) throw new Refusal(400, 'Too late to hold this booking.');

  // Only the two seat collections are restored after a throw, so the reservation is pushed last.
  // The callback must stay synchronous, since a rejected promise would get past the catch.
  return allOrNothing(state, () => {
    for (const fare of fares) {
      checkSeatsLeft(fare, passengers.length, state);
      sellSeats(fare, passengers.length, state.soldSeats);
    }
    // Seats are claimed before settle runs, so a refusal here comes before any payment is handled.
    assignSelections(
      seats.map(({ service }) => service),
      state.assignedSeats,
    );
    const charges = chargesFor(trip);
    const bill = { total: sumOf(charges, currency), currency, mayStayOpen };
    const { payments, fee, silent } = settle(request.paymentTransactions, bill, state, now);

    // The count comes from the list's length, so removing a reservation would let a later one
    // repeat a key.
    const reservation: Reservation = {
      ...newNames(state.reservations.length + 1),
      createdAt: now,
      contact: request.bookingInformation?.contactInformation ?? {},
      passengers,
      fares,
      lines: [],
      lineCount: 0,
      payments: [],
      checkIns: [],
      cancelledJourneys: new Set(),
      holdUntil,
      cancellationToken: randomUUID(),
    };
    setLines(reservation, [...charges, ...feeLines(reservation, fee)]);
    receive(reservation, payments);
    state.reservations.push(reservation);
    return { reservation, silent };
  });
}

/**
 * The first booking, with count 1, gets the key "reservation-1" and the number "70100001".
 */
function newNames(count: number) {
  // The signs of booking codes, without letters and digits that look alike.
  const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
  // There are 32 signs, so a chance of 0.5 picks index 16, "S"; a chance of 1 would find none and
  // shorten the code.
  const letter = (place: number) => letters[Math.floor(chance('locator', count, place) * letters.length)];
  return {
    key: `reservation-${count}`,
    number: String(70_100_000 + count),
    locator: [1, 2, 3, 4, 5, 6].map(letter).join(''),
  };
}
