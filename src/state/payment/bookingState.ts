import { sumBy } from 'es-toolkit';
import { now } from '@/app/core/clock';
import { App } from '@/app/core/constants/app';
import { exact } from '@/app/core/money';
import type { PaymentTransaction } from '@/app/core/records/payments';
import type { Reservation } from '@/app/core/records/reservation';
import type { ReservationView } from '../myBooking/types';
import type { BookingBefore, MoneySource, PaymentRecord, PaymentResult } from './types';

// What a booking says of its payments. Only the airline knows; what a bank's page or a gateway says doesn't count.

/** It was cancelled, whatever its flights and sums still say: nobody can pay for it any more. */
export const hasEnded = ({ bookingInformation }: Pick<Reservation, 'bookingInformation'>) =>
  Boolean(bookingInformation.cancellation);

type Payments = Pick<Reservation, 'paymentTransactions'>;

const sumOf = (
  { paymentTransactions }: Payments,
  count: (amount: number, identifier: string) => number,
): number =>
  exact(
    sumBy(paymentTransactions, ({ key, paymentMethod, currencyAmounts: [amount] }) =>
      key ? count(amount?.totalAmount ?? 0, paymentMethod.identifier) : 0,
    ),
  );

/** What has ever come in, whatever was paid back since. A payment without a key isn't made, one of 0 was refused. */
export const receivedBy = (booking: Payments) => sumOf(booking, (amount) => Math.max(0, amount));

/** Payments that stay in the booking though they have brought nothing. */
const refusalsIn = ({ paymentTransactions }: Payments) =>
  paymentTransactions.filter(({ key, currencyAmounts: [amount] }) => key && !amount?.totalAmount).length;

/**
 * What is there of it. Some take a card's money back by a payment below 0. Vouchers can be spent once more when a booking
 * ends unpaid.
 */
export const moneyIn = (booking: Payments) =>
  Math.max(
    0,
    sumOf(booking, (amount, identifier) => (identifier === App.keyVoucher ? 0 : amount)),
  );

/** Some leave the charges out of an answer: that nothing is owed then says nothing. */
export const isPriced = ({ charges }: Pick<Reservation, 'charges'>) => charges.length > 0;

type Booking = Pick<
  ReservationView,
  'bookingInformation' | 'paymentTransactions' | 'remainingAmount' | 'totalAmount' | 'charges'
>;

/** Nothing is to be paid for it, as far as is known: some name no end of a hold, or leave the hold when it was paid. */
export function isCovered(booking: Booking): boolean {
  const { hold } = booking.bookingInformation;
  // What is held has to be known to cost nothing, or to be paid by more than a voucher.
  const isKnown =
    !hold || moneyIn(booking) > 0 || (hold.expiryTime ? booking.totalAmount > 0 : isPriced(booking));
  return !hasEnded(booking) && booking.remainingAmount <= 0 && isKnown;
}

export const isInTime = ({ until }: { until?: string }) => !until || Date.parse(until) > now();

/** Its hold is gone, and neither with a refusal nor because the airline still looks at it. */
const isReleased = ({ bookingInformation, paymentTransactions }: Booking) =>
  !bookingInformation.lock &&
  paymentTransactions.every(({ key, paymentMethod }) => !key || paymentMethod.identifier === App.keyVoucher);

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
export const nothingBefore: BookingBefore = { received: 0, money: 0, refusals: 0, contents: '' };

export const readBefore = (booking: ReservationView): Required<BookingBefore> => ({
  received: receivedBy(booking),
  money: moneyIn(booking),
  refusals: refusalsIn(booking),
  contents: contentsOf(booking),
});

/** As if it hadn't come: what the banks are still looking at, and what was `listed` before anybody could pay it. */
export function withoutAwaited(booking: ReservationView, listed = 0): ReservationView {
  const early = booking.paymentTransactions.findLast(
    ({ key, currencyAmounts: [amount] }) =>
      key && listed > 0 && Math.abs((amount?.totalAmount ?? 0) - listed) < 0.05,
  );
  const isAwaited = (one: PaymentTransaction) => one === early || one.isPending === true;
  const awaited = booking.paymentTransactions.filter(isAwaited);
  if (!awaited.length) return booking;
  return {
    ...booking,
    paymentTransactions: booking.paymentTransactions.filter((one) => !isAwaited(one)),
    remainingAmount: exact(booking.remainingAmount + receivedBy({ paymentTransactions: awaited })),
  };
}

type Begun = Pick<PaymentRecord, 'purpose' | 'charged'> & Partial<PaymentRecord>;

/** Requests charge once. On a page the next try may pay, whatever became of the last one. */
export const isTriedOnce = ({ state, heard, begun }: MoneySource) =>
  state === 'unanswered' || (state === 'promised' && (heard ?? begun) === begun);

/**
 * How a payment has ended. Only the airline's booking says so, whatever an answer, a bank or a gateway does:
 *
 * | outcome   | what the booking shows                                                  |
 * | --------- | ----------------------------------------------------------------------- |
 * | `paid`    | what it was for is booked, and its money is there                       |
 * | `refused` | the payment stands there with nothing paid, or its money was given back |
 * | `unknown` | neither: the money may still come, so nobody undoes it or pays unasked  |
 */
export function outcomeOf(
  { purpose, charged, wasHeld, until, before, listed, sources = [] }: Begun,
  booking: ReservationView,
): 'paid' | 'refused' | 'unknown' {
  const { hold, lock } = booking.bookingInformation;
  // What comes from a gateway the airline may look at first.
  if (lock && sources.some(({ gatewayPaymentId }) => gatewayPaymentId !== undefined)) return 'unknown';
  // Once a trip is confirmed, its pending payments only have to be settled between the banks.
  const early = sources.some(({ state }) => state === 'promised') ? undefined : listed;
  const decided = purpose === 'trip' && !hold ? booking : withoutAwaited(booking, early);
  const isStanding = !hold && !hasEnded(booking);
  const hasMoney = moneyIn(decided) > (before?.money ?? 0);
  const isDone = () => {
    // What a confirmed trip still owes is for something else, and a gateway's money may be listed only hours later.
    const isConfirmed = hasMoney || (wasHeld && isInTime({ until }) && isReleased(booking));
    if (purpose === 'trip') return isCovered(decided) || (isStanding && isConfirmed);
    if (charged === 'never') return isStanding && contentsOf(booking) !== before?.contents;
    return isCovered(decided) && (before ? receivedBy(decided) > before.received : isPriced(booking));
  };
  if (isDone()) return 'paid';
  // What an earlier version has kept doesn't say how many were refused before.
  const refusals = refusalsIn(decided);
  // What has come in since and is gone was paid back. Other refunds are for something else.
  const hasRefund = decided.paymentTransactions.some(
    ({ currencyAmounts: [one] }) => Number(one?.totalAmount) < 0,
  );
  const isPaidBack = hasRefund && receivedBy(decided) > (before?.received ?? 0);
  const refused = refusals - (before?.refusals ?? refusals) + Number(isPaidBack);
  const tries = Math.max(1, sources.filter(isTriedOnce).length);
  return refused >= tries && !hasMoney ? 'refused' : 'unknown';
}

/** The same for what the pages have of it. */
export const isPaid = ({ data, isBooking, record }: PaymentResult): boolean =>
  outcomeOf(record ?? { purpose: isBooking ? 'trip' : 'balance', charged: 'on a page' }, data) === 'paid';

/** Whether the latest request has left anything in the booking. A new one is there by itself. */
export function showsIn(
  { purpose, before }: Pick<PaymentRecord, 'purpose' | 'before'>,
  booking: ReservationView,
): boolean {
  const { received, contents } = readBefore(booking);
  return purpose === 'trip' || received !== before.received || contents !== before.contents;
}
