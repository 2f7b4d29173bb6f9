import { partition } from 'es-toolkit';
import type { Fare } from '../flights/bookingKey';
import { checkInWindow } from '../flights/deadlines';
import { amountRecord } from '../flights/money';
import { passengerTypeCodes } from '../flights/passengers';
import { airline, type Flight } from '../flights/timetable';
import { Refusal } from '../refusal';
import {
  balanceOf,
  currencyOf,
  isCheckedIn,
  linesOf,
  type Reservation,
  seatKeyOf,
  setLines,
} from '../reservations/reservation';
import {
  assignSelections,
  findSeatSelection,
  releaseSelections,
  selectionKeyOf,
} from '../services/seatSelections';
import { seatsOf } from '../services/seats';
import { takenSeats } from '../services/takenSeats';
import type { SandboxState } from '../state';
import { lacksDocuments } from './travelDocuments';

/** A passenger to check in, counted from 1, with the seats that were picked at check-in. */
export interface CheckInWish {
  passenger: number;
  selectionKeys: readonly string[];
}

/** Somebody who can't be checked in on a flight, in the words that the app reads. */
export interface NotCheckedIn {
  passengerName: string;
  airlineCode: string;
  flightNumber: string;
}

const hour = 3_600_000;

/**
 * Checks in everybody who can have a seat on each flight of the journey, and names the others. Seats are free at check-in, and
 * passengers without one are given one.
 */
export function checkIn(
  reservation: Reservation,
  journey: number,
  wishes: readonly CheckInWish[],
  { assignedSeats }: SandboxState,
  now: number,
): NotCheckedIn[] {
  const fare = openFare(reservation, journey, now);
  if (wishes.some(({ passenger }) => lacksDocuments(reservation, { passenger, journey }))) {
    throw new Refusal(400, 'Travel documents are missing.');
  }
  if (
    reservation.gate?.refusesTwice &&
    wishes.some((wish) => isCheckedIn(reservation, { ...wish, journey }))
  ) {
    throw new Refusal(409, 'Somebody is checked in already.');
  }
  const heldBack = holdingBack(reservation, wishes);
  if (heldBack.length) {
    return heldBack.map(({ passenger }) => refused(reservation, passenger, fare.itinerary[0]));
  }

  const boarding = wishes.filter(({ passenger }) => !reservation.gate?.leavesOut?.includes(passenger));
  return boarding.flatMap(({ passenger, selectionKeys }) => {
    const held = linesOf(reservation, 'SA')
      .filter((line) => line.passenger === passenger && line.journey === journey)
      .map(seatKeyOf);
    const missing = fare.itinerary.filter((flight) => !held.some((key) => isOn(flight, key)));
    const taken = (flight: Flight) => takenSeats(flight, assignedSeats);
    const found = missing.map((flight) => {
      const picked = selectionKeys.find((key) => isOn(flight, key));
      const isFree = picked && !taken(flight).has(findSeatSelection(picked)?.seat.name ?? '');
      return { flight, key: isFree ? picked : freeSeat(fare, flight, taken(flight)) };
    });
    const without = found.filter(({ key }) => !key).map(({ flight }) => flight);
    if (without.length) return without.map((flight) => refused(reservation, passenger, flight));

    const seats = found.flatMap(({ key }) => (key ? [key] : []));
    assignSelections(seats, assignedSeats);
    const amount = amountRecord({ base: 0 }, currencyOf(reservation));
    const added = seats.map((service) => ({ passenger, journey, code: 'SA', amount, service }));
    setLines(reservation, [...reservation.lines, ...added]);
    reservation.checkIns = [...reservation.checkIns, { passenger, journey, time: now }];
    return [];
  });
}

/** The passengers because of whom nobody is checked in, where the departure system does that (`refusesAllFor`). */
function holdingBack({ gate, passengers }: Reservation, wishes: readonly CheckInWish[]) {
  if (!gate?.refusesAllFor) return [];
  const named = wishes.filter(({ passenger }) => gate.refusesAllFor?.includes(passenger));
  const isChild = ({ passenger }: CheckInWish) =>
    passengers[passenger - 1]?.passengerTypeCode.code === passengerTypeCodes.child;
  return wishes.every(isChild) ? wishes : named;
}

/** The counter takes somebody off the list for a journey, and gives their seat to others. */
export function undoCheckIn(
  reservation: Reservation,
  place: { passenger: number; journey: number },
  { assignedSeats }: SandboxState,
  now: number,
): void {
  const [own, others] = partition(
    reservation.lines,
    ({ code, passenger, journey }) =>
      code === 'SA' && passenger === place.passenger && journey === place.journey,
  );
  releaseSelections(own.map(seatKeyOf), assignedSeats);
  setLines(reservation, others);
  reservation.checkIns = [...reservation.checkIns, { ...place, time: now, isUndone: true }];
}

/** The fare of a journey that can be checked in now. */
function openFare(reservation: Reservation, journey: number, now: number): Fare {
  const fare = reservation.fares[journey - 1];
  if (reservation.cancellation || reservation.cancelledJourneys.has(journey)) {
    throw new Refusal(409, 'ThisReservationIsCancelled');
  }
  if (balanceOf(reservation) > 0) throw new Refusal(409, 'PaymentNotSuccess');
  const hours = ((fare?.itinerary[0].departure ?? 0) - now) / hour;
  if (!fare || hours < checkInWindow.closes || hours > checkInWindow.opens) {
    throw new Refusal(400, 'OciGeneralError');
  }
  return fare;
}

const isOn = (flight: Flight, selectionKey: string) =>
  findSeatSelection(selectionKey)?.flight.key === flight.key;

function freeSeat(fare: Fare, flight: Flight, taken: ReadonlySet<string>): string | undefined {
  // Free seats are given out from the rear, where most people don't want to sit, and never at an exit.
  const seat = seatsOf(flight.aircraft).findLast(
    ({ name, cabin, kind }) => cabin === fare.family.cabin && kind !== 'exit' && !taken.has(name),
  );
  return seat && selectionKeyOf({ fare, flight, seat });
}

function refused({ passengers }: Reservation, passenger: number, flight: Flight): NotCheckedIn {
  const { firstName, lastName } = passengers[passenger - 1]?.reservationProfile ?? {};
  return { passengerName: `${firstName} ${lastName}`, airlineCode: airline, flightNumber: flight.number };
}
