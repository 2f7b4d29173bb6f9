import { compact } from 'es-toolkit';
import { App } from '@/app/core/constants/app';
import { format } from '@/app/core/text';
import { dateFormat, translate } from '@/app/core/translation';
import { subjectOfAttempt } from '@/state/payment/earlier';
import { codeOf, isInTime, isUnheard, mayBePaid } from '@/state/payment/records';
import type { PaymentPurpose, PaymentRecord } from '@/state/payment/types';

export const timeOf = (until: string | undefined) =>
  until ? dateFormat(new Date(until), '%a, %d %b %Y, %H:%M') : '';

/** What the money is for, also when it is paid as a part of what the booking owes. */
export const subjectOf = ({ purpose, wishes, cancellationToken }: PaymentRecord): PaymentPurpose => {
  if (wishes && purpose !== 'flight') return 'extras';
  return cancellationToken ? 'trip' : purpose;
};

/** What isn't paid by then ends with the booking that is held for it, is still owed, or was added just now. */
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

/** In words, what has become of a payment whose page was left; nothing where the traveller has lost nothing. */
export function describePayment(payment: PaymentRecord): string | undefined {
  const { stage, booking } = payment;
  if (!booking) return undefined;
  const subject = subjectOf(payment);
  const say = (key: string) => format(translate(key), booking.locator);
  const isFree = subjectOfAttempt(payment) === 'change';
  if (stage === 'paid') {
    const arrived = say(isFree ? 'change_done' : 'payment_arrived');
    return payment.isAtCheckIn ? `${arrived} ${translate('check_in_again')}` : arrived;
  }
  if (isUnheard(payment)) return say('change_waits');
  if (isFree) return stage === 'givenBack' ? say('change_undone') : undefined;
  const byCode = describeCode(payment);
  if (byCode) return byCode;
  if (subject === 'trip') {
    if (stage === 'givenBack') return say('nothing_booked');
    // Why it isn't cancelled has been told.
    if (stage === 'owed') return undefined;
    return mayBePaid(payment) ? describeHeld(booking.locator) : describeUnpaid(payment);
  }
  if (stage === 'givenBack') return subject === 'balance' ? undefined : say('extras_given_back');
  return subject === 'balance' ? undefined : withHope(payment, say('booking_owes'));
}

/** Who has paid a moment ago waits, and doesn't pay again. */
export const withHope = (payment: PaymentRecord, text: string) =>
  mayBePaid(payment) && subjectOfAttempt(payment) === 'payment'
    ? `${text} ${translate('money_may_come')}`
    : text;

const headings: Record<PaymentPurpose, string> = {
  trip: 'trip_waits',
  extras: 'extras_wait',
  flight: 'flight_waits',
  balance: 'trip_waits',
};

/** What waits to be paid, and until when. */
export function describeUnpaid(payment: PaymentRecord): string {
  const until = codeOf(payment)?.until ?? payment.until;
  const isUnsure = isUnheard(payment) || subjectOfAttempt(payment) === 'change';
  const heading = isUnsure ? 'change_waits' : headings[subjectOf(payment)];
  return compact([
    format(translate(heading), payment.booking?.locator ?? ''),
    until && isInTime({ until }) && format(translate('pay_until'), timeOf(until)),
  ]).join(' ');
}

/** A trip that is booked and waits for its money, and how to pay in another way. */
export const describeHeld = (locator: string) =>
  `${format(translate('payment_open'), locator)} ${translate(App.serverlessEnabled ? 'pay_from_booking' : 'pay_by_phone')}`;
