import type { TypeCall } from '@/app/core/constants/enums';
import { flows } from '@/app/core/constants/flows';
import { covered } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { getReservationDetails, voucherDel } from '@/state/booking/actions';
import { answerTo, type EffectApi } from '@/state/effects';
import { isPaid } from '@/state/payment/isPaid';
import { movePayment } from '@/state/payment/movePayment';
import type { PaymentRecord } from '@/state/payment/records';
import type { AppDispatch } from '@/state/rootState';

/** Leads to the page that says what was paid. */
export function showSuccess(
  typeCall: TypeCall,
  navigation: AnyNavigation | undefined,
  dispatch: AppDispatch,
): void {
  // The vouchers are spent: the next purchase can't be paid with them.
  dispatch(voucherDel());
  const { page, above } = flows[typeCall].afterPaying;
  if (above) NavigationService.keepOnly(above, navigation);
  NavigationService.navigate(page, undefined, navigation);
}

/** The success page shows what the reservation system says. */
export async function loadPaid({ booking }: PaymentRecord, { getState, dispatch }: EffectApi): Promise<void> {
  const { payment: shown } = getState().payment;
  if (shown && isPaid(shown)) return;
  await answerTo(dispatch(getReservationDetails({ reservationLocator: booking?.locator ?? '' })));
}

/** Whether the money for an earlier payment is there by now. What was paid is ready to be shown then. */
export const hasBeenPaid = (
  payment: PaymentRecord,
  store: EffectApi,
  news?: Parameters<typeof movePayment>[2],
): Promise<boolean> =>
  covered(async () => {
    const moved = await movePayment(payment, store, news);
    if (moved.stage !== 'paid') return false;
    await loadPaid(moved, store);
    return true;
  });
