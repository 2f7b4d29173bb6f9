import type { TypeCall } from '@/core/constants/enums';
import { flows, isNewBooking } from '@/core/constants/flows';
import { showAlert } from '@/core/messages';
import { type AnyNavigation, NavigationService, unasked } from '@/core/navigation/navigation';
import { covered } from '@/core/overlay';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { tabLocks } from '@/platform/tabLocks/tabLocks';
import { nameOfFare } from '@/state/booking/sameFare';
import { checkInPaid } from '@/state/checkIn/actions';
import { answerTo, type EffectApi } from '@/state/effects';
import {
  clearPayment,
  getReservationDetails,
  getReservationDetailsSuccess,
  voucherDel,
} from '@/state/payment/actions';
import { isPaid } from '@/state/payment/bookingState';
import { renewed } from '@/state/payment/bookingView';
import { chosenFares } from '@/state/payment/earlier';
import { judgedBookingOf } from '@/state/payment/settle';
import type { PaymentRecord } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { hasWishes } from '@/state/trip/journeys';
import { refreshOpenReservation } from '@/state/trip/refreshOpenReservation';
import { flightChange } from './paymentRequest';

/** Leads to the page that says what was paid. */
export function showSuccess(
  typeCall: TypeCall,
  navigation: AnyNavigation | undefined,
  { getState, dispatch }: EffectApi,
): void {
  // Other tabs ask before they book the same flights. This one holds them for as long as it is open.
  if (isNewBooking(typeCall)) tabLocks.hold(chosenFares(getState()));
  // The vouchers are spent: the next purchase can't be paid with them.
  dispatch(voucherDel());
  const { afterPaying, reservation } = flows[typeCall];
  const { page, above } = afterPaying;
  if (reservation === 'checkIn') dispatch(checkInPaid());
  if (above) unasked(() => NavigationService.keepOnly([...above, page], navigation));
  else NavigationService.navigate(page, undefined, navigation);
}

/** The success page shows what the reservation system says. What was read a moment ago can't get lost any more. */
export async function loadPaid(paid: PaymentRecord, { getState, dispatch }: EffectApi): Promise<void> {
  const { payment: shown } = getState().payment;
  if (shown && isPaid(shown)) return;
  const known = judgedBookingOf(paid);
  if (known) dispatch(getReservationDetailsSuccess({ payment: renewed(known, getState()) }));
  else await answerTo(dispatch(getReservationDetails({ reservationLocator: paid.booking?.locator ?? '' })));
}

/** Whether the traveller wishes for more than what was paid for. */
export function hasMoreWishes(state: RootState, { flights }: PaymentRecord, typeCall: TypeCall): boolean {
  const change = flightChange(state, typeCall);
  return change ? nameOfFare(change.flight) !== flights : hasWishes(state);
}

/**
 * Whether an earlier payment, which was made after all, has paid for everything: it is ready to be shown then. Otherwise the
 * traveller reads so, and goes on with what they have chosen since.
 */
export const isAllBooked = (paid: PaymentRecord, store: EffectApi, typeCall: TypeCall): Promise<boolean> =>
  covered(async () => {
    const { getState, dispatch } = store;
    if (!isNewBooking(typeCall)) {
      const isRead = await refreshOpenReservation(store);
      if (!isRead || hasMoreWishes(getState(), paid, typeCall)) {
        dispatch(clearPayment());
        if (isRead) showAlert(format(translate('earlier_payment_arrived'), paid.booking?.locator ?? ''));
        return false;
      }
    }
    await loadPaid(paid, store);
    return true;
  });
