import { sumBy } from 'es-toolkit';
import { now } from '@/app/core/clock';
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
export const refusalsIn = ({ paymentTransactions }: Payments) =>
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

/**
 * Where a booking stands with its money. It's the only thing to go by after a payment, however that was answered.
 *
 * | state   | what the airline says                                                    |
 * | ------- | ------------------------------------------------------------------------ |
 * | `ended` | the booking was cancelled                                                |
 * | `held`  | it is kept until it is paid; some name no end, or leave the hold when it was |
 * | `owing` | it stands, and something is still to be paid                             |
 * | `paid`  | nothing is                                                               |
 */
type MoneyState = 'ended' | 'held' | 'owing' | 'paid';

/** Some leave the charges out of an answer: that nothing is owed then says nothing. */
export const isPriced = ({ charges }: Pick<Reservation, 'charges'>) => charges.length > 0;

type Booking = Pick<
  ReservationView,
  'bookingInformation' | 'paymentTransactions' | 'remainingAmount' | 'totalAmount' | 'charges'
>;

export function moneyStateOf(booking: Booking): MoneyState {
  const { hold } = booking.bookingInformation;
  if (hasEnded(booking)) return 'ended';
  // What is held has to be known to cost nothing, or to be paid by more than a voucher.
  const isKnown =
    !hold || moneyIn(booking) > 0 || (hold.expiryTime ? booking.totalAmount > 0 : isPriced(booking));
  const isCovered = booking.remainingAmount <= 0 && isKnown;
  if (isCovered) return 'paid';
  return hold ? 'held' : 'owing';
}

export const isInTime = ({ until }: { until?: string }) => !until || Date.parse(until) > now();

/** Not by a hold that has run out, or was let go with a refusal, nor while the airline still looks at the booking. */
const isConfirmed = ({ bookingInformation, paymentTransactions }: Booking) =>
  !bookingInformation.lock &&
  paymentTransactions.every(({ key, paymentMethod }) => !key || paymentMethod.identifier === App.keyVoucher);

/**
 * A new trip is, once money has confirmed it: what it still owes is for something else. One that isn't held any more is
 * confirmed, too: what a gateway has taken may be listed only hours later.
 */
const isTripPaid = (booking: Booking, wasHeld = false) => {
  const state = moneyStateOf(booking);
  return (
    state === 'paid' || (state === 'owing' && ((wasHeld && isConfirmed(booking)) || moneyIn(booking) > 0))
  );
};

/**
 * An answer may leave out what was received. Whoever refuses a card, or PayPal's word, says so, or holds the booking. What
 * PayPal pays for a booking that exists has an answer of its own, which says nothing of the money.
 */
function isAccepted({ data, isBooking, typePayment }: PaymentResult): boolean {
  const { charges, endsBy } = rulesOf(typePayment) ?? {};
  const isAnswered = charges === 'at once' && (isBooking || endsBy === 'answer');
  return isAnswered && moneyStateOf(data) === 'owing' && data.paymentTransactions.every(({ key }) => !key);
}

export function isPaid(result: PaymentResult): boolean {
  const { data, isBooking, typePayment, wasHeld } = result;
  // What comes from a gateway the airline may look at first.
  if (typePayment === 'payment_external_3rd_party' && data.bookingInformation.lock) return false;
  const { charges = 'never' } = rulesOf(typePayment) ?? {};
  if (!isBooking && !isPriced(data) && charges !== 'never') return false;
  return isAccepted(result) || (isBooking ? isTripPaid(data, wasHeld) : moneyStateOf(data) === 'paid');
}

/** A voucher is spent at once, also where the rest is paid on a page. */
export function chargedBy(kind: string | undefined, transactions: readonly PaymentTransaction[]): Charged {
  const charges = rulesOf(kind)?.charges ?? 'on a page';
  if (!transactions.length || charges === 'never') return 'never';
  return transactions.some(({ paymentMethodCriteria }) => paymentMethodCriteria?.voucher)
    ? 'at once'
    : charges;
}

/** The payment that is still to be made. What a voucher has paid may stand before it. */
export const awaitedIn = ({ paymentTransactions }: Payments) =>
  paymentTransactions.find(({ key }) => !key) ?? paymentTransactions[0];

/** By which form travellers come to the bank, for banks that want one. */
export const bankFormOf = ({ data }: Pick<PaymentResult, 'data'>) =>
  (awaitedIn(data)?.paymentMethodCriteria as { thirdParty?: BankForm } | null | undefined)?.thirdParty;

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

export const readBefore = (booking: ReservationView): BookingBefore => ({
  received: receivedBy(booking),
  money: moneyIn(booking),
  contents: contentsOf(booking),
});

type Begun = Pick<PaymentRecord, 'purpose' | 'charged' | 'before' | 'sources' | 'wasHeld' | 'until'>;

/** Whether what a payment is for is booked, and paid. */
export function isDoneIn(
  { purpose, charged, before, sources, wasHeld, until }: Begun,
  booking: ReservationView,
): boolean {
  if (booking.bookingInformation.lock && sources.some(({ gatewayPaymentId }) => gatewayPaymentId))
    return false;
  if (purpose === 'trip') return isTripPaid(booking, wasHeld && isInTime({ until }));
  const state = moneyStateOf(booking);
  const { received, contents } = readBefore(booking);
  if (charged === 'never') return state !== 'held' && state !== 'ended' && contents !== before.contents;
  return state === 'paid' && received > before.received;
}

/** Whether the latest request has left anything in the booking. A new one is there by itself. */
export function showsIn(
  { purpose, before }: Pick<Begun, 'purpose' | 'before'>,
  booking: ReservationView,
): boolean {
  const { received, contents } = readBefore(booking);
  return purpose === 'trip' || received !== before.received || contents !== before.contents;
}
