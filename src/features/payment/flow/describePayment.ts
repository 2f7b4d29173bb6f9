import { compact } from 'es-toolkit';
import { App } from '@/core/airline/app';
import type { FlightEnd } from '@/core/records/flights';
import { format } from '@/core/text';
import { dateFormat, translate } from '@/core/texts/translation';
import { clockOf, dayOf } from '@/state/booking/flightTimes';
import { isInTime } from '@/state/payment/bookingState';
import { subjectOfRequest } from '@/state/payment/earlier';
import { codeOf, isInDoubt, mayBePaid } from '@/state/payment/records';
import type { PaymentPurpose, PaymentRecord } from '@/state/payment/types';

/** "MA123, Sun, 10 May 2026, 08:35" */
export const flightText = ({ flightCode, departure }: { flightCode: string; departure: FlightEnd }) =>
  `${flightCode}, ${dayOf(departure)}, ${clockOf(departure)}`;

export const timeOf = (until: string | undefined) =>
  until ? `${dateFormat(new Date(until), '%a, %d %b %Y, %H:%M')} (${translate('local_time')})` : '';

/** What the money is for, also when it is paid as a part of what the booking owes. */
export const subjectOf = ({ purpose, wishes, cancellationToken }: PaymentRecord): PaymentPurpose => {
  if (wishes && purpose !== 'flight') return 'extras';
  return cancellationToken ? 'trip' : purpose;
};

/** The text about a code: it is for a booking that is held for its money, for extras just added, or for what is owed anyway. */
function codeTextFor(payment: PaymentRecord): string {
  if (payment.until) return 'payment_by_code';
  return subjectOf(payment) === 'extras' ? 'extras_by_code' : 'balance_by_code';
}

/** By when to pay with the code for a counter, if there is one. */
export function describeCode(payment: PaymentRecord): string | undefined {
  const code = payment.stage === 'open' && codeOf(payment);
  return code
    ? format(translate(codeTextFor(payment)), payment.booking?.locator ?? '', timeOf(code.until))
    : undefined;
}

/** Keys of the texts for what isn't paid yet; `begun` where the money may be on its way. */
const waiting: Record<PaymentPurpose, { open: string; begun: string }> = {
  trip: { open: 'trip_waits', begun: 'payment_open' },
  extras: { open: 'extras_wait', begun: 'extras_open' },
  flight: { open: 'flight_waits', begun: 'flight_open' },
  balance: { open: 'trip_waits', begun: 'payment_open' },
};

/** Whether a card was asked for the money, or a provider calls it paid: its traveller waits then, and doesn't pay again. */
export const isProbablyPaid = ({ sources }: PaymentRecord) =>
  sources.some(({ state }) => state === 'promised' || state === 'unanswered');

/** What is still to be paid, until when, and how. */
function describeOpen(payment: PaymentRecord): string {
  const { booking, until, isAtCheckIn } = payment;
  const isHopeful = mayBePaid(payment);
  const isAsked = isProbablyPaid(payment);
  const text = isAsked ? 'payment_unconfirmed' : waiting[subjectOf(payment)][isHopeful ? 'begun' : 'open'];
  return compact([
    format(translate(text), booking?.locator ?? ''),
    until && isInTime({ until }) && format(translate(isAsked ? 'kept_until' : 'pay_until'), timeOf(until)),
    isAsked && isAtCheckIn && translate('check_in_again'),
    // With the newer backend a link leads to the booking, where it can be paid in any way.
    isHopeful && !App.serverlessEnabled && translate('pay_by_phone'),
  ]).join(' ');
}

/** What a traveller reads of a payment for a booking, wherever that is; nothing where they have lost nothing. */
export function describePayment(payment: PaymentRecord): string | undefined {
  const { stage, booking, isAtCheckIn } = payment;
  if (!booking) return undefined;
  const say = (key: string) => format(translate(key), booking.locator);
  const isChange = subjectOfRequest(payment) === 'change';
  if (stage === 'paid') {
    const arrived = say(isChange ? 'change_done' : 'payment_arrived');
    return isAtCheckIn ? `${arrived} ${translate('check_in_again')}` : arrived;
  }
  if (isInDoubt(payment)) return say('change_waits');
  if (stage !== 'ended') return describeCode(payment) ?? describeOpen(payment);
  if (isChange) return say('change_undone');
  const subject = subjectOf(payment);
  if (subject === 'balance') return undefined;
  if (subject !== 'trip') return say(mayBePaid(payment) ? 'extras_taken_out' : 'extras_given_back');
  return say(mayBePaid(payment) ? 'paid_after_the_end' : 'nothing_booked');
}
