import { sortBy } from 'es-toolkit';
import { amountRecord } from '../flights/money';
import type { Payment } from '../payment/payments';
import { currencyOf, type Reservation } from '../reservations/reservation';
import type { SandboxState } from '../state';
import type { Manners } from './manners';
import { everywhere, type Fields, isRecord } from './members';

// This file changes how a booking tells what was paid for it, and what is still to be paid.

interface Listed extends Fields {
  key: string | null;
  status?: string;
  paymentMethodCriteria?: unknown;
}

interface Booking extends Fields {
  key: string;
  charges: Fields[];
  paymentTransactions: Listed[];
  bookingInformation: Fields & { creation: { time: string } };
}

const HOUR = 3_600_000;

/** How long it takes until money that has come in is listed in the usual way. */
const listedAfter = { usual: 0, pending: 72 * HOUR, keyless: 20_000, later: 20_000 };

/** Whether a payment was made. One with a bank's form counts as well, so that the form stays in the answer. */
const isMade = ({ key, status, paymentMethodCriteria }: Listed) =>
  (key !== null && status !== 'Pending') || Boolean(paymentMethodCriteria);

const inOrder = {
  usual: (payments: Listed[]) => payments,
  inOrder: (payments: Listed[]) => sortBy(payments, [({ key }) => key === null]),
  made: (payments: Listed[]) => payments.filter(isMade),
  early: (payments: Listed[], toCome: Listed[]) =>
    (payments.some(({ key }) => !key) ? payments : [...payments, ...toCome]).map((payment) => ({
      ...payment,
      key: payment.key ?? 'to-come',
    })),
};

/** A payment as the airline lists it, or not. Those by voucher are always listed in the usual way. */
function listed(told: Listed, payment: Payment | undefined, currency: string, manners: Manners): Listed[] {
  const { received, keepsRefused } = manners;
  const { method, units = 0, review, asked, receivedAt = 0 } = payment ?? {};
  if (asked && keepsRefused === 'declined')
    return [
      { ...told, key: null, status: 'Declined', currencyAmounts: [amountRecord({ base: asked }, currency)] },
    ];
  const isNew = units > 0 && !review && method?.identifier !== 'VO';
  if (!isNew || Date.now() - receivedAt >= listedAfter[received]) return [told];
  if (received === 'later') return [];
  return [received === 'pending' ? { ...told, status: 'Pending' } : { ...told, key: null }];
}

/** The payment that a traveller may make right now on a page outside the app. */
const awaitedFor = (
  reservation: Reservation,
  { providerPayments, bankPayments }: Pick<SandboxState, 'providerPayments' | 'bankPayments'>,
): Listed[] =>
  [
    ...providerPayments.filter(({ step }) => step === 'Initialized'),
    ...bankPayments.filter(({ isClosed }) => !isClosed),
  ]
    .filter((payment) => payment.reservation === reservation)
    .slice(-1)
    .map(({ method, units }) => ({
      key: null,
      paymentMethod: method,
      currencyAmounts: [amountRecord({ base: units }, currencyOf(reservation))],
    }));

const held = {
  usual: ({ hold }: Fields) => hold,
  never: () => null,
  /** The hold stays in the booking also after it was paid. */
  lasting: ({ hold, cancellation, creation }: Booking['bookingInformation']) =>
    cancellation
      ? null
      : (hold ?? { expiryTime: new Date(Date.parse(creation.time) + 24 * HOUR).toISOString() }),
};

const chargeKey = {
  usual: ({ key }: Fields) => key,
  always: ({ key }: Fields, position: number) => key ?? `charge-${position + 1}`,
  never: () => null,
};

/** Rewrites the bookings in an answer as an airline with the present manners tells them. */
export const withBookings = (answer: unknown, state: SandboxState, isLookUp: boolean): unknown =>
  everywhere(answer, (value) => {
    const { manners, reservations } = state;
    if (!isRecord(value) || !('charges' in value && 'journeys' in value)) return value;
    const booking = value as Booking;
    const { bookingInformation, charges, paymentTransactions } = booking;
    const reservation = reservations.find(({ key }) => key === booking.key);
    const isReviewed = paymentTransactions.some(({ status }) => status);
    const paymentOf = (key: string | null) => reservation?.payments.find((payment) => payment.key === key);
    return {
      ...booking,
      bookingInformation: {
        ...bookingInformation,
        hold: held[manners.held](bookingInformation),
        lock: isReviewed && manners.locksReviewed ? { reason: 'PaymentReview' } : bookingInformation.lock,
      },
      charges:
        manners.unpriced && !isLookUp
          ? []
          : charges.map((charge, position) => ({
              ...charge,
              key: chargeKey[manners.chargeKeys](charge, position),
            })),
      paymentTransactions: inOrder[manners.payments](
        paymentTransactions,
        reservation ? awaitedFor(reservation, state) : [],
      ).flatMap((payment) =>
        listed(payment, paymentOf(payment.key), reservation ? currencyOf(reservation) : '', manners),
      ),
    };
  });
