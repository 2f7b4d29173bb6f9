import type { TypeCall } from '@/core/constants/enums';
import { flows } from '@/core/constants/flows';
import { showAlert } from '@/core/messages';
import { covered } from '@/core/overlay';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { describeGivenUp, describeTooLate } from '@/features/common/services/givenUp';
import { nameOfFare } from '@/state/booking/sameFare';
import { ensureStillOpen } from '@/state/checkIn/ensureCheckInOpen';
import type { useAppStore } from '@/state/hooks';
import type { ReservationView } from '@/state/myBooking/types';
import { hasEnded } from '@/state/payment/bookingState';
import { isWaiting, mayBePaid, paymentInPlay } from '@/state/payment/records';
import { settlePayment } from '@/state/payment/settle';
import type { PaymentRecord } from '@/state/payment/types';
import { wishesIn } from '@/state/trip/journeys';
import { refreshOpenReservation } from '@/state/trip/refreshOpenReservation';
import { without } from '@/state/trip/wishes';
import { flightChange, reservationInPlay } from './paymentRequest';
import { isOutdated, isStillPayable } from './paymentRules';
import { isAllBooked } from './showSuccess';
import { tellOwed } from './tellOwed';

export function tellPaid(locator: string, typeCall: TypeCall, text = 'payment_arrived'): void {
  const arrived = format(translate(text), locator);
  const isAtCheckIn = flows[typeCall].reservation === 'checkIn';
  showAlert(isAtCheckIn ? `${arrived} ${translate('check_in_again')}` : arrived);
}

/** Says that somebody else has paid for the booking, has given it up, or has taken out what was to be paid. */
function tellSettled(
  before: ReservationView,
  now: ReservationView,
  typeCall: TypeCall,
  earlier: PaymentRecord | undefined,
): void {
  const { locator, paymentTransactions } = now;
  if (hasEnded(now)) showAlert(format(translate('paid_after_the_end'), locator));
  else if (paymentTransactions.length > before.paymentTransactions.length)
    // The money may be the traveller's own, from an earlier try.
    tellPaid(locator, typeCall, earlier && mayBePaid(earlier) ? undefined : 'paid_meanwhile');
  else showAlert(format(translate('nothing_due'), locator));
}

/**
 * What a look at the booking says right before it is paid for:
 *
 * | finding    | what it means                                                                | where the traveller goes on |
 * | ---------- | ---------------------------------------------------------------------------- | --------------------------- |
 * | `open`     | it is as they have seen it                                                   | pays                        |
 * | `paid`     | an earlier payment for the same has arrived                                  | the success page            |
 * | `changed`  | something else is to be paid or given up than they know, or it can't be read | here, with a message        |
 * | `outdated` | the flights are others, so what was chosen no longer fits                    | the booking                 |
 */
export type BookingFinding = 'open' | 'paid' | 'changed' | 'outdated';

/** Looks at a booking right before it is paid for. Unless it is open or paid, the traveller reads why nothing was paid. */
export async function checkBooking(
  store: ReturnType<typeof useAppStore>,
  typeCall: TypeCall,
): Promise<BookingFinding> {
  const { getState } = store;
  const asSeen = getState();
  const before = reservationInPlay(asSeen, typeCall);
  const { givenUp } = wishesIn(asSeen);
  // An earlier payment may have been made meanwhile.
  const earlier = paymentInPlay(getState());
  const refreshed =
    earlier && isWaiting(earlier) ? await covered(() => settlePayment(earlier, store, 'seen')) : undefined;
  if (refreshed?.stage === 'paid')
    return (await isAllBooked(refreshed, store, typeCall)) ? 'paid' : 'changed';
  if (!(await covered(() => refreshOpenReservation(store)))) return 'changed';
  const now = reservationInPlay(getState(), typeCall);
  if (before && now && !isStillPayable(getState(), typeCall)) {
    tellSettled(before, now, typeCall, earlier);
    return 'changed';
  }
  if (before && now && isOutdated(getState(), typeCall, before, now)) {
    const change = flightChange(getState(), typeCall);
    // The answer to the traveller's own change got lost: the new flight is in the booking, and is paid there.
    const isOwn =
      refreshed?.purpose === 'flight' && change && refreshed.flights === nameOfFare(change.flight);
    if (isOwn) tellOwed(getState(), change?.journey);
    else showAlert(format(translate('booking_changed_meanwhile'), now.locator));
    return 'outdated';
  }
  // Whoever is too late for the check-in pays for nothing there: a bank's page may take its time.
  if (flows[typeCall].reservation === 'checkIn' && !ensureStillOpen(getState())) return 'changed';
  const tooLate = describeTooLate(asSeen, getState());
  if (tooLate.length) {
    showAlert([translate('checked_in_meanwhile'), ...tooLate].join('\n'));
    return 'changed';
  }
  const replaced = describeGivenUp(without(wishesIn(getState()).givenUp, givenUp));
  if (!replaced.length) return 'open';
  showAlert([translate('choice_replaces'), ...replaced].join('\n'));
  return 'changed';
}
