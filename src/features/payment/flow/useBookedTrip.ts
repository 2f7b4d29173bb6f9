import type { TypeCall } from '@/core/constants/enums';
import { isNewBooking } from '@/core/constants/flows';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { covered } from '@/core/overlay';
import { answerTo } from '@/state/effects';
import { useAppStore } from '@/state/hooks';
import { clearPayment, getReservationDetails, getReservationDetailsSuccess } from '@/state/payment/actions';
import { isInTime, isPaid } from '@/state/payment/bookingState';
import { isWaiting, paymentInPlay } from '@/state/payment/records';
import { isUnknownBooking } from '@/state/payment/requests';
import { settlePayment } from '@/state/payment/settle';
import { showSuccess } from './showSuccess';
import { useHeldBooking } from './useHeldBooking';

/**
 * Finds out whether an earlier try has booked a new trip, before it is paid in another way. As long as that booking waits for its
 * money the trip is paid there, and not booked once more.
 */
export function useBookedTrip(typeCall: TypeCall, navigation: AnyNavigation | undefined) {
  const store = useAppStore();
  const { getState, dispatch } = store;
  const showHeldBooking = useHeldBooking(navigation);

  return async (): Promise<boolean> => {
    if (!getState().payment.payment || !isNewBooking(typeCall)) return false;
    const held = paymentInPlay(getState());
    // Not every hold says when it ends.
    const seen = held && (await covered(() => settlePayment(held, store, 'seen')));
    if (seen && isWaiting(seen) && isInTime(seen)) {
      showHeldBooking(seen);
      return true;
    }
    // The payment has come to an end, perhaps elsewhere, as in another tab.
    const begun = getState().payment.payment;
    if (!begun) return false;
    const { locator: reservationLocator } = begun.data;
    const answer = await covered(() => answerTo(dispatch(getReservationDetails({ reservationLocator }))));
    const isFound = answer !== undefined && getReservationDetailsSuccess.match(answer);
    // Some airlines forget what was given up, or not paid in time.
    if (!isFound && !isUnknownBooking(answer?.payload)) return true;
    const isBooked = isFound && isPaid(answer.payload.payment);
    if (isBooked) showSuccess(typeCall, navigation, store);
    else dispatch(clearPayment());
    return isBooked;
  };
}
