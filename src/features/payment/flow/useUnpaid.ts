import { compact } from 'es-toolkit';
import type { TypeCall } from '@/core/constants/enums';
import { isNewBooking } from '@/core/constants/flows';
import { showAlert } from '@/core/messages';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { covered } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import { useAppStore } from '@/state/hooks';
import { isPriced, outcomeOf } from '@/state/payment/bookingState';
import { isStillWaiting } from '@/state/payment/earlier';
import { mayBePaid } from '@/state/payment/records';
import { settlePayment } from '@/state/payment/settle';
import type { PaymentResult } from '@/state/payment/types';
import { refreshOpenReservation } from '@/state/trip/refreshOpenReservation';
import type { BookingFinding } from './checkBooking';
import { describePayment } from './describePayment';
import { settleInBackground } from './lateMoney';
import { flightChange } from './paymentRequest';
import { tellOwed } from './tellOwed';
import { useHeldBooking } from './useHeldBooking';

/**
 * Goes on from an answer that brings the booking without its money. Travellers who were refused read so: a new trip is kept and
 * paid from its booking; extras are taken out again, so that the same page can pay for them anew. As long as nobody knows, all
 * stays as it is, and the app looks again.
 */
export function useUnpaid(typeCall: TypeCall, navigation: AnyNavigation) {
  const store = useAppStore();
  const { getState } = store;
  const showHeldBooking = useHeldBooking(navigation);

  return async ({ data }: PaymentResult): Promise<Exclude<BookingFinding, 'changed'>> => {
    const begun = getState().paymentRecords.find(({ booking }) => booking?.locator === data.locator);
    if (!begun) return 'paid';
    const wasRefused = outcomeOf(begun, data) === 'refused';
    // A look-up may still show the booking without what was refused.
    const known = wasRefused && isPriced(data) ? data : undefined;
    const left = await covered(() => settlePayment(begun, store, 'left', known));
    if (left.stage === 'paid') return 'paid';
    const isOpen = mayBePaid(left);
    if (isOpen) void settleInBackground(store, left);
    const isRefused = wasRefused || (mayBePaid(begun) && !isOpen);
    const why = data.refusal ?? (isRefused ? translate('declined_transaction') : undefined);
    if (left.stage === 'open' && isNewBooking(typeCall)) {
      showHeldBooking(left, why);
      return 'open';
    }
    // What a booking owed before is owed as ever.
    const text = describePayment(left.purpose === 'balance' ? { ...left, stage: 'open' } : left);
    const changed = flightChange(getState(), typeCall)?.journey;
    const isInBooking =
      left.stage === 'open' &&
      left.purpose !== 'balance' &&
      (await covered(() => refreshOpenReservation(store)));
    if (isInBooking && changed && !isOpen) tellOwed(getState(), changed, why);
    // The money may come while this is being read.
    else
      showAlert(compact([why, text]).join(' '), {
        holds: isOpen ? isStillWaiting(getState, left) : undefined,
      });
    // What stands in the booking by now can't be confirmed here once more.
    return isInBooking && !left.isAtCheckIn && (changed || isOpen) ? 'outdated' : 'open';
  };
}
