import type { TypeCall } from '@/app/core/constants/enums';
import { flows } from '@/app/core/constants/flows';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { voucherDel } from '@/state/booking/actions';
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
