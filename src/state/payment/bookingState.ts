import { sumBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { now } from '@/core/backends/clock';
import { exact, isSamePrice } from '@/core/money';
import type { PaymentTransaction } from '@/core/records/payments';
import type { Reservation } from '@/core/records/reservation';
import { amountOf } from '../booking/prices';
import type { ReservationView } from '../myBooking/types';
import type { BookingBefore, MoneySource, PaymentRecord, PaymentResult } from './types';

// What a booking says of its payments. Only the airline knows; what a bank's page or a gateway says doesn't count.

/** Whether a booking was cancelled, whatever its flights and sums still say: nobody can pay for it any more. */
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

/** All that a booking ever received, also what was paid back since. A payment without a key isn't made, one of 0 was refused. */
export const receivedBy = (booking: Payments) => sumOf(booking, (amount) => Math.max(0, amount));

/** Counts a booking's payments that have brought nothing, but none by an `earlier` way to pay, which may end only now. */
const refusalsIn = ({ paymentTransactions }: Payments, earlier: readonly string[] = []) =>
  paymentTransactions.filter(
    ({ key, paymentMethod, currencyAmounts: [amount] }) =>
      key && !amount?.totalAmount && !earlier.includes(paymentMethod.identifier),
  ).length;

const awaitedWaysIn = ({ paymentTransactions }: Payments) =>
  paymentTransactions
    .filter(({ key, isPending }) => !key || isPending)
    .map(({ paymentMethod }) => paymentMethod.identifier);

/**
 * How much money a booking has by now: some airlines pay a card's money back by a payment below 0. Vouchers don't count, since
 * they can be spent once more when a booking ends unpaid.
 */
export const moneyIn = (booking: Payments) =>
  Math.max(
    0,
    sumOf(booking, (amount, identifier) => (identifier === App.keyVoucher ? 0 : amount)),
  );

/** Whether a booking lists its charges. Some answers leave them out: that nothing is owed then says nothing. */
export const isPriced = ({ charges }: Pick<Reservation, 'charges'>) => charges.length > 0;

type Booking = Pick<
  ReservationView,
  'bookingInformation' | 'paymentTransactions' | 'remainingAmount' | 'totalAmount' | 'charges'
>;

/**
 * Whether a booking owes nothing. Some airlines name no price, and some leave the hold after it was paid: where the sums don't
 * tell, more has to be there than the `money` before.
 */
export function isCovered(booking: Booking, money = 0): boolean {
  const { hold } = booking.bookingInformation;
  const isKnown = hold?.expiryTime ? booking.totalAmount > 0 : isPriced(booking);
  return !hasEnded(booking) && booking.remainingAmount <= 0 && (isKnown || moneyIn(booking) > money);
}

export const isInTime = ({ until }: { until?: string }) => !until || Date.parse(until) > now();

type Contents = Pick<ReservationView, 'journeys' | 'passengers' | 'seatSelections' | 'ancillaryPurchases'>;

/** A booking's flights by number, day and fare: one that only departs later is still the same. */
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

/** A booking's flights, seats and extras, by traveller, way and item: keys may be others in each answer. */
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

/** What was there before a payment for a trip that isn't booked yet. */
export const nothingBefore: BookingBefore = { received: 0, money: 0, refusals: 0, contents: '' };

/**
 * What a booking is like before a payment. `awaited` leaves out the ways `asked` now: a refusal of one couldn't be told from an
 * earlier one of the same kind.
 */
export function readBefore(booking: ReservationView, asked: readonly string[] = []): Required<BookingBefore> {
  const awaited = awaitedWaysIn(booking).filter((way) => !asked.includes(way));
  return {
    received: receivedBy(booking),
    money: moneyIn(booking),
    refusals: refusalsIn(booking, awaited),
    awaited,
    contents: contentsOf(booking),
  };
}

/**
 * Whether a payment that is "Pending" has come in: banks may take days to settle it. As long as the airline looks at it, it
 * holds or locks the booking, or gives no key to what is paid by it.
 */
function hasCome(
  payment: PaymentTransaction,
  { bookingInformation, charges, paymentTransactions, totalAmount }: Booking,
) {
  const { hold, lock, currency } = bookingInformation;
  if (lock || hold?.expiryTime || !charges.length) return false;
  const unpaid = charges.filter(({ key }) => !key);
  if (unpaid.length === charges.length) return !hold;
  // Charges of flights that were given up may still be listed.
  const price = totalAmount - sumBy(unpaid, (charge) => amountOf(charge));
  const others = paymentTransactions.filter((other) => other !== payment);
  const money = sumOf({ paymentTransactions: others }, (amount) => amount);
  return price > money && !isSamePrice(price, money, currency);
}

/** Sums that differ by less are the same: airlines round each charge by itself, and so may be some cents off in all. */
export const ROUNDED_AWAY = 0.05;

/** A booking without the money that banks are still looking at, and without what was `listed` before anybody could pay it. */
export function withoutAwaited(booking: ReservationView, listed = 0): ReservationView {
  const early = booking.paymentTransactions.findLast(
    ({ key, currencyAmounts: [amount] }) =>
      key && listed > 0 && Math.abs((amount?.totalAmount ?? 0) - listed) < ROUNDED_AWAY,
  );
  const isAwaited = (one: PaymentTransaction) =>
    one === early || (one.isPending === true && !hasCome(one, booking));
  const awaited = booking.paymentTransactions.filter(isAwaited);
  if (!awaited.length) return booking;
  return {
    ...booking,
    paymentTransactions: booking.paymentTransactions.filter((one) => !isAwaited(one)),
    remainingAmount: exact(booking.remainingAmount + receivedBy({ paymentTransactions: awaited })),
  };
}

type Begun = Pick<PaymentRecord, 'purpose' | 'charged'> & Partial<PaymentRecord>;

/** Whether a source charges once at most, as a request does. On a page the next try may pay, whatever became of the last one. */
export const isTriedOnce = ({ state, heard, begun }: MoneySource) =>
  state === 'unanswered' || (state === 'promised' && (heard ?? begun) === begun);

/** How many payments have brought nothing since this one began, or were paid back. Other refunds are for something else. */
function refusalsSince(before: BookingBefore | undefined, booking: ReservationView): number {
  const refusals = refusalsIn(booking, before?.awaited);
  const hasRefund = booking.paymentTransactions.some(
    ({ currencyAmounts: [one] }) => Number(one?.totalAmount) < 0,
  );
  const isPaidBack = hasRefund && receivedBy(booking) > (before?.received ?? 0);
  // What an earlier version has kept doesn't say how many were refused before.
  return refusals - (before?.refusals ?? refusals) + Number(isPaidBack);
}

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
  { purpose, charged, isByVouchers, wasHeld, until, before, listed, sources = [] }: Begun,
  booking: ReservationView,
): 'paid' | 'refused' | 'unknown' {
  const { hold, lock } = booking.bookingInformation;
  // The airline may look at a gateway's money before it takes it, and locks the booking meanwhile.
  if (lock && sources.some(({ gatewayPaymentId }) => gatewayPaymentId !== undefined)) return 'unknown';
  const early = sources.some(({ state }) => state === 'promised') ? undefined : listed;
  const decided = withoutAwaited(booking, early);
  const refusals = refusalsSince(before, decided);
  const hasMoney = moneyIn(decided) > (before?.money ?? 0);
  const tries = sources.filter(isTriedOnce).length;

  /** Whether the airline keeps the booking without a hold: for its money, or because each charge has a key, as once paid. */
  function isConfirmed(): boolean {
    if (hold || lock || hasEnded(booking)) return false;
    const isAllPaid = isPriced(booking) && booking.charges.every(({ key }) => key);
    const isReleased = wasHeld && isInTime({ until }) && (!refusals || isAllPaid);
    return hasMoney || isReleased || (tries > 0 && !refusals && isAllPaid);
  }
  function isDone(): boolean {
    // Vouchers are spent at once, and nobody refuses them later.
    if (purpose === 'trip' && isByVouchers && receivedBy(decided)) return !hasEnded(booking);
    // Some airlines hold a paid booking, too, as long as a bag in it isn't paid.
    if (purpose === 'trip' || (purpose === 'balance' && wasHeld))
      return isCovered(decided, before?.money) || isConfirmed();
    if (charged === 'never') return !hasEnded(booking) && contentsOf(booking) !== before?.contents;
    return isCovered(decided) && (before ? receivedBy(decided) > before.received : isPriced(booking));
  }
  if (isDone()) return 'paid';
  return refusals >= Math.max(1, tries) && !hasMoney ? 'refused' : 'unknown';
}

/** Whether the booking is paid that the pages of a payment show. */
export const isPaid = ({ data, isBooking, record }: PaymentResult): boolean =>
  outcomeOf(record ?? { purpose: isBooking ? 'trip' : 'balance', charged: 'on a page' }, data) === 'paid';

/** Whether the latest request has left anything in the booking. For a new trip it's enough that there is a booking. */
export function showsIn(
  { purpose, before }: Pick<PaymentRecord, 'purpose' | 'before'>,
  booking: ReservationView,
): boolean {
  const { received, contents } = readBefore(booking);
  return purpose === 'trip' || received !== before.received || contents !== before.contents;
}
