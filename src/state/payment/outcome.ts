import { App } from '@/app/core/constants/app';
import type { ReservationView } from '../myBooking/types';
import type { BookingBefore, PaymentRecord, PaymentStage } from './types';

type Booking = Pick<
  ReservationView,
  | 'bookingInformation'
  | 'remainingAmount'
  | 'paymentTransactions'
  | 'journeys'
  | 'seatSelections'
  | 'ancillaryPurchases'
>;

/** Of a trip that isn't booked yet. */
export const nothingBefore: BookingBefore = { received: 0, money: 0, owed: 0, contents: '' };

/** By number, day and fare: a flight that only departs later is still the same. */
export const flightsIn = ({ journeys }: Pick<Booking, 'journeys'>): string =>
  journeys
    .flatMap(({ segments, passengerJourneyDetails: [fare] }) =>
      segments.map(({ flight, departure }) =>
        [
          `${flight.airlineCode.code}${flight.flightNumber}`,
          departure.localScheduledTime.slice(0, 10),
          fare?.fareClass?.code,
        ].join(),
      ),
    )
    .join(' ');

const contentsOf = (booking: Booking): string => {
  const { seatSelections, ancillaryPurchases } = booking;
  const seats = seatSelections.map(({ passenger, segment, seatMapCell }) =>
    [passenger.key, segment.key, seatMapCell.rowIdentifier, seatMapCell.seatIdentifier].join(),
  );
  const extras = ancillaryPurchases.map(({ passenger, journey, ancillaryItem }) =>
    [passenger.key, journey.key, ancillaryItem.key].join(),
  );
  return [flightsIn(booking), ...seats.sort(), ...extras.sort()].join(' ');
};

export function readBefore(booking: Booking): BookingBefore {
  // One without a key is only wished for.
  const received = booking.paymentTransactions.filter(({ key }) => key);
  return {
    received: received.length,
    money: received.filter(({ paymentMethod }) => paymentMethod.identifier !== App.keyVoucher).length,
    owed: booking.remainingAmount,
    contents: contentsOf(booking),
  };
}

/** Whether the booking is as it was before the latest attempt, whose request was never answered. */
export function isUntouched({ before, attempts }: PaymentRecord, booking: Booking): boolean {
  const { received, owed, contents } = readBefore(booking);
  return (
    attempts.at(-1)?.isAnswered !== true &&
    received === before.received &&
    owed === before.owed &&
    contents === before.contents
  );
}

/** Whether money has come since, which the app gives back to nobody. */
export const hasReceivedMoney = ({ before }: PaymentRecord, booking: Booking) =>
  readBefore(booking).money > before.money;

/** What costs nothing is done when the booking has it, whatever else is still to be paid. */
export const isDoneForFree = ({ before, attempts }: PaymentRecord, booking: Booking) =>
  attempts.at(-1)?.isFree === true && readBefore(booking).contents !== before.contents;

/** What the reservation says of a payment; nothing while what it is for stands in the booking unpaid. */
export function outcomeOf(payment: PaymentRecord, booking: Booking): PaymentStage | undefined {
  const { hold, cancellation } = booking.bookingInformation;
  if (cancellation) return 'givenBack';
  if (hold || booking.remainingAmount > 0) return undefined;
  const hasReceived = readBefore(booking).received > payment.before.received;
  return hasReceived || isDoneForFree(payment, booking) ? 'paid' : 'givenBack';
}
