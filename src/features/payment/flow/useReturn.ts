/*
 * Each time the page gains focus, or money is noticed while it has focus, `settle` decides whether
 * a payment may have been tried. If so, the page's own callback takes over, or else a booking
 * under management is settled: paid leads to success, owed leads back to the booking with a
 * message.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent, useRef } from 'react';
import type { TypeCall } from '@/app/core/constants/enums';
import { flows } from '@/app/core/constants/flows';
import { showAlert } from '@/app/core/messages';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import { useAppStore } from '@/state/hooks';
import type { JourneyView } from '@/state/myBooking/types';
import { settleReservation } from '@/state/payment/returnedPayment';
import type { RootState } from '@/state/rootState';
import { expectMoney } from './lateMoney';
import { flightText } from './MoveNotice';
import { showSuccess } from './showSuccess';

interface Page {
  /**
   * Takes precedence: where it is given, nothing is settled here.
   */
  cancelPaymentOrAncillary?: () => void;
  typeCall?: TypeCall;
  navigation?: AnyNavigation;
}

/** What stands in the booking now, and isn't paid. */
function tellOwed({ myBooking, main }: RootState, changed: JourneyView | undefined): void {
  const { reservation } = myBooking;
  if (!reservation) return;
  const due = main.formatMoney?.func(reservation.remainingAmount) ?? '';
  // Found anew by its index, so that the text shows the flight as it stands now; without a match
  // the text speaks of extras.
  const flight = changed && reservation.journeys.find(({ index }) => index === changed.index);
  const text = flight
    ? format(translate('flight_moved_unpaid'), flightText(flight), due)
    : format(translate('extras_unpaid'), due);
  showAlert(text);
}

/** Whoever comes back to the ways to pay has perhaps paid, also where the app heard nothing of it. */
export function useReturn({ cancelPaymentOrAncillary: onReturn, typeCall, navigation }: Page): void {
  const store = useAppStore();
  const isBack = useRef(false);

  async function settleChange(flow: TypeCall): Promise<void> {
    // Kept from before the settling, for the message after it.
    const { journeyChooseEdit: changed } = store.getState().myBooking;
    const settled = await settleReservation(store);
    if (settled === 'paid') showSuccess(flow, navigation, store.dispatch);
    if (settled !== 'owed') return;
    // There it can be paid in any way, or taken out again.
    const detail = navigation?.getState().routes.find(({ name }) => name.startsWith('InfoTrip'))?.name;
    // Without such a page in the stack the traveller stays here, and still reads what is owed.
    if (detail) NavigationService.backTo(detail as 'InfoTrip', undefined, navigation);
    tellOwed(store.getState(), changed);
  }

  const settle = useEffectEvent(() => {
    // The first focus counts only if the store holds a payment, each later one regardless.
    const hasTried = isBack.current || store.getState().payment.payment !== null;
    isBack.current = true;
    if (!hasTried) return;
    if (onReturn) onReturn();
    else if (typeCall && flows[typeCall].reservation === 'myBooking') void settleChange(typeCall);
  });
  useFocusEffect(
    useCallback(() => {
      // Has to run before listening starts: it sets `isBack`, so noticed money is never mistaken
      // for a first visit.
      settle();
      return expectMoney(store, () => settle());
    }, [store]),
  );
}
