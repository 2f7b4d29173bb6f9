import { sumBy } from 'es-toolkit';
import { App } from '@/app/core/constants/app';
import { exact } from '@/app/core/money';
import type { BankForm, PaymentTransaction } from '@/app/core/records/payments';
import type { Reservation } from '@/app/core/records/reservation';
import type { ReservationView } from '../myBooking/types';
import { rulesOf } from './kinds';
import type { BookingBefore, Charged, PaymentRecord, PaymentResult } from './types';

// What a booking says of its payments. Only the airline knows; what a bank's page or a gateway says doesn't count.

/** It was cancelled, whatever its flights and sums still say: nobody can pay for it any more. */
export const hasEnded = ({ bookingInformation }: Pick<Reservation, 'bookingInformation'>) =>
  Boolean(bookingInformation.cancellation);

/** Its money is there. The airline may lock a booking all the same. */
export const isConfirmed = (booking: Pick<ReservationView, 'bookingInformation'>) =>
  !booking.bookingInformation.hold && !hasEnded(booking);

/** What a booking got later may be owed for, also once it is confirmed. */
export const isPaid = ({ data, isBooking, typePayment }: PaymentResult) =>
  isConfirmed(data) &&
  (isBooking === true || data.remainingAmount <= 0) &&
  // What comes from a gateway the airline may look at first.
  !(typePayment === 'payment_external_3rd_party' && data.bookingInformation.lock);

/** A voucher is spent at once, also where the rest is paid on a page. */
export function chargedBy(kind: string | undefined, transactions: readonly PaymentTransaction[]): Charged {
  const charges = rulesOf(kind)?.charges ?? 'on a page';
  if (!transactions.length || charges === 'never') return 'never';
  return transactions.some(({ paymentMethodCriteria }) => paymentMethodCriteria?.voucher)
    ? 'at once'
    : charges;
}

/** By which form travellers come to the bank, for banks that want one. */
export const bankFormOf = ({ data: { paymentTransactions } }: Pick<PaymentResult, 'data'>) =>
  (paymentTransactions[0]?.paymentMethodCriteria as { thirdParty?: BankForm } | null | undefined)?.thirdParty;

type Contents = Pick<ReservationView, 'journeys' | 'passengers' | 'seatSelections' | 'ancillaryPurchases'>;

/** By number, day and fare: a flight that only departs later is still the same. */
export const flightsIn = ({ journeys }: Pick<Contents, 'journeys'>): string =>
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

/** By traveller, way and item: keys may be others in each answer. */
function contentsOf(booking: Contents): string {
  const { journeys, passengers, seatSelections, ancillaryPurchases } = booking;
  const ownerOf = ({ passenger, journey }: Record<'passenger' | 'journey', { key: string }>) => [
    passengers.findIndex(({ passengerKey }) => passengerKey === passenger.key),
    journeys.findIndex(({ key }) => key === journey.key),
  ];
  const seats = seatSelections.map((seat) =>
    [...ownerOf(seat), seat.seatMapCell.rowIdentifier, seat.seatMapCell.seatIdentifier].join(),
  );
  const extras = ancillaryPurchases.map((extra) => [...ownerOf(extra), extra.ancillaryItem.key].join());
  return [flightsIn(booking), ...seats.sort(), ...extras.sort()].join(' ');
}

/** Of a trip that isn't booked yet. */
export const nothingBefore: BookingBefore = { received: 0, money: 0, contents: '' };

export function readBefore(booking: ReservationView): BookingBefore {
  // One without a key is only wished for.
  const made = booking.paymentTransactions.filter(({ key }) => key);
  const sumOf = (transactions: typeof made) =>
    exact(sumBy(transactions, ({ currencyAmounts: [amount] }) => Number(amount?.totalAmount ?? 0)));
  return {
    received: sumOf(made),
    money: sumOf(made.filter(({ paymentMethod }) => paymentMethod.identifier !== App.keyVoucher)),
    contents: contentsOf(booking),
  };
}

type Begun = Pick<PaymentRecord, 'purpose' | 'charged' | 'before' | 'sources'>;

/** Whether what a payment is for is booked, and paid. */
export function isDoneIn({ purpose, charged, before, sources }: Begun, booking: ReservationView): boolean {
  const isLookedAt =
    booking.bookingInformation.lock && sources.some(({ gatewayPaymentId }) => gatewayPaymentId);
  if (!isConfirmed(booking) || isLookedAt) return false;
  if (purpose === 'trip') return true;
  const { received, contents } = readBefore(booking);
  if (charged === 'never') return contents !== before.contents;
  return booking.remainingAmount <= 0 && received > before.received;
}

/** Whether the latest request has left anything in the booking. A new one is there by itself. */
export function showsIn(
  { purpose, before }: Pick<Begun, 'purpose' | 'before'>,
  booking: ReservationView,
): boolean {
  const { received, contents } = readBefore(booking);
  return purpose === 'trip' || received !== before.received || contents !== before.contents;
}
