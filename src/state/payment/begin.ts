import { nanoid } from '@reduxjs/toolkit';
import { mapValues, pick, sumBy } from 'es-toolkit';
import { exact } from '@/core/money';
import type { PaymentTransaction } from '@/core/records/payments';
import { selectOwner } from '../auth/selectors';
import { amountOf } from '../booking/prices';
import { nameOfFare } from '../booking/sameFare';
import type { ReservationView } from '../myBooking/types';
import type { RootState } from '../rootState';
import type { Services, Wishes } from '../service/types';
import { journeysOf, wishesIn } from '../trip/journeys';
import { openReservation, reservationAtCheckIn } from '../trip/openReservation';
import { priceOfTrip } from '../trip/price';
import { flightOfSeat, isNothing, without, worthOf } from '../trip/wishes';
import { awaitedIn, bankFormOf, bankTransactionOf } from './answered';
import { nothingBefore, outcomeOf, readBefore } from './bookingState';
import { chosenFares } from './earlier';
import { rulesOf } from './kinds';
import { timesOf } from './move';
import { paymentInPlay } from './records';
import type { Charged, MoneySource, PaymentPurpose, PaymentRecord, PaymentResult } from './types';

// How the record of a payment begins, and what the answer to its request adds.

const bookingOf = ({ key, locator, passengers: [owner] }: ReservationView): PaymentRecord['booking'] => ({
  key,
  locator,
  firstName: owner?.name ?? '',
  lastName: owner?.surName ?? '',
});

function firstFlightOf(state: RootState): PaymentRecord['firstFlight'] {
  const first = journeysOf(state)[0]?.flight.flight.flights[0];
  return first && pick(first, ['flightCode', 'departure']);
}

const voucherOf = ({ paymentMethodCriteria }: PaymentTransaction) =>
  (paymentMethodCriteria?.voucher as { SerialNumber?: string } | undefined)?.SerialNumber;

/** When a payment costs money. A voucher is spent at once, also where the rest is paid on a page. */
function chargedBy(kind: string | undefined, transactions: readonly PaymentTransaction[]): Charged {
  const charges = rulesOf(kind)?.charges ?? 'on a page';
  if (!transactions.length || charges === 'never') return 'never';
  return transactions.some(({ paymentMethodCriteria }) => paymentMethodCriteria?.voucher)
    ? 'at once'
    : charges;
}

/** Whether vouchers pay for everything. With “pay later” they may have paid only a part, and the rest is still owed. */
function isByVouchers(transactions: readonly PaymentTransaction[], charged: Charged, price: number): boolean {
  if (!transactions.length || !transactions.every(voucherOf)) return false;
  const paid = sumBy(transactions, ({ currencyAmounts: [amount] }) => amount?.totalAmount ?? 0);
  return charged === 'at once' || exact(paid) >= exact(price);
}

interface Beginning extends Pick<PaymentRecord, 'purpose'> {
  transactions?: readonly PaymentTransaction[] | null;
  /** The way to pay. */
  kind?: string;
}

/** The extras and seats that cost something. */
const priced = ({ extras, seats }: Services): Services => ({
  extras: mapValues(extras, (units) => units.filter(({ ancillaryCharge }) => amountOf(ancillaryCharge) > 0)),
  seats: seats.filter(({ seatCharges }) => amountOf(seatCharges) > 0),
});

/**
 * The extras that a payment is for. On another flight nobody owes anything for them that was paid already: what they had before
 * counts for what they take in its place.
 */
export function wishesFor(state: RootState, purpose: PaymentPurpose): Wishes | undefined {
  if (purpose !== 'extras' && purpose !== 'flight') return undefined;
  const { added, givenUp } = wishesIn(state);
  if (purpose === 'extras') return isNothing(added) && isNothing(givenUp) ? undefined : { added, givenUp };
  const isOwed = priceOfTrip(state).total > 0 && exact(worthOf(added) - worthOf(givenUp)) > 0;
  if (!isOwed) return undefined;
  const owed = priced(added);
  // Whoever has a free seat by now keeps it.
  const kept = without(added, owed).seats.map(flightOfSeat);
  const seats = givenUp.seats.filter((seat) => !kept.includes(flightOfSeat(seat)));
  return { added: owed, givenUp: { ...givenUp, seats } };
}

/** The record of a payment at "Confirm". It keeps what is known of an earlier payment for the same booking, given as `before`. */
export function beginPayment(
  state: RootState,
  { purpose, transactions, kind }: Beginning,
): { begun: PaymentRecord; before?: PaymentRecord } {
  const reservation = purpose === 'trip' ? undefined : openReservation(state);
  const before = purpose === 'trip' ? undefined : paymentInPlay(state);
  const wishes = wishesFor(state, purpose);
  const isForBalance = purpose === 'extras' && !wishes;
  const vouchers = transactions?.flatMap((transaction) => voucherOf(transaction) ?? []) ?? [];
  const charged = chargedBy(kind, transactions ?? []);
  const { flightSelected } = state.myBooking;
  const now = Date.now();
  const begun: PaymentRecord = {
    ...before,
    id: before?.id ?? nanoid(),
    owner: selectOwner(state),
    stage: 'sent',
    purpose: isForBalance ? 'balance' : purpose,
    begun: now,
    charged,
    sources: [
      ...(before?.sources ?? []),
      ...(charged === 'at once' || vouchers.length ? [{ begun: now, state: 'unanswered' as const }] : []),
    ],
    leftAt: now,
    booking: reservation && bookingOf(reservation),
    tripId: reservation ? before?.tripId : state.booking.tripId,
    flights: purpose === 'flight' ? flightSelected && nameOfFare(flightSelected) : chosenFares(state),
    firstFlight: reservation ? before?.firstFlight : firstFlightOf(state),
    before: reservation
      ? readBefore(
          reservation,
          transactions?.map(({ paymentMethod }) => paymentMethod.identifier),
        )
      : nothingBefore,
    wasHeld: Boolean(reservation?.bookingInformation.hold && reservation.remainingAmount),
    until: reservation?.bookingInformation.hold?.expiryTime,
    wishes: isForBalance ? before?.wishes : wishes,
    heldBefore: isForBalance ? before?.heldBefore : reservation?.ancillaryPurchases.map(({ key }) => key),
    vouchers: [...(before?.vouchers ?? []), ...vouchers],
    isByVouchers: isByVouchers(transactions ?? [], charged, state.payment.totalPrice),
    isPaidAnyway: false,
    isAtCheckIn: !state.myBooking.reservation && reservationAtCheckIn(state) !== undefined,
    hiddenFrom: [],
  };
  return { begun, before };
}

/** Where the traveller pays from now on, or has paid: the money may show in the booking only later. */
function sourceIn(
  result: PaymentResult,
  { begun, charged, purpose }: PaymentRecord,
  wantsMail?: boolean,
): MoneySource[] {
  if (charged === 'never') return [];
  const { charges, ends } = rulesOf(result.typePayment) ?? {};
  // A traveller who has agreed to pay elsewhere has been charged, however late the airline lists it.
  const heard = ends === 'elsewhere' ? begun : undefined;
  if (charges === 'at once') return [{ begun, state: 'promised', heard }];
  const identifier = awaitedIn(result.data)?.paymentMethod.identifier;
  const referenceNumber = bankFormOf(result)?.postParameters.reference_number;
  const bankReference =
    identifier && referenceNumber ? { paymentMethodIdentifier: identifier, referenceNumber } : undefined;
  // A gateway's page opens only later. A wallet has none: a new trip waits while its password is looked up elsewhere, but
  // extras that nobody has paid would stay in a paid booking, and be owed.
  const isKeptForWallet = result.typePayment === 'aurel' && purpose === 'trip';
  if (!bankReference && !result.data.redirect_url && !isKeptForWallet) return [];
  return [{ begun, state: 'open', bankReference, bankTransaction: bankTransactionOf(result, wantsMail) }];
}

/** The record of a payment once its request is answered. `wantsMail`: its traveller wants the booking by e-mail. */
export function answeredPayment(
  payment: PaymentRecord,
  result: PaymentResult,
  wantsMail?: boolean,
): PaymentRecord {
  const { data, typePayment } = result;
  const earlier = payment.sources.filter(({ begun }) => begun !== payment.begun);
  const asked = [...earlier, ...sourceIn(result, payment, wantsMail)];
  const outcome = outcomeOf({ ...payment, sources: asked }, data);
  // A trip whose card isn't accepted is kept, as if it had been booked to be paid later.
  const isKept =
    outcome !== 'paid' && payment.purpose === 'trip' && rulesOf(typePayment)?.ends === 'with answer';
  return {
    ...payment,
    ...timesOf(data),
    wasHeld: payment.wasHeld || (payment.purpose === 'trip' && Boolean(data.bookingInformation.hold)),
    charged: isKept ? 'never' : payment.charged,
    stage: outcome === 'paid' ? 'paid' : 'open',
    sources: outcome === 'refused' ? earlier : asked,
    leftAt: Date.now(),
    booking: bookingOf(data),
    cancellationToken: payment.purpose === 'trip' ? data.cancellationToken : payment.cancellationToken,
  };
}
