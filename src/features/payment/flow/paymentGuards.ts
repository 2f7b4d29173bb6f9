import { useEffect, useState } from 'react';
import type { TypeCall } from '@/core/constants/enums';
import { isNewBooking } from '@/core/constants/flows';
import { type AnyNavigation, NavigationService, unasked } from '@/core/navigation/navigation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { openStep } from '@/features/common/bookingSteps/openStep';
import { tabLocks } from '@/platform/tabLocks/tabLocks';
import { selectOwner } from '@/state/auth/selectors';
import { useAppSelector, useAppStore } from '@/state/hooks';
import type { PaymentKind } from '@/state/payment/kinds';
import { reservationInPlay } from './paymentRequest';
import { hasOpenPayment, isStillPayable } from './paymentRules';

interface KindInFlow {
  typeCall: TypeCall;
  kind: PaymentKind;
}

/**
 * For as long as the traveller may be paying, on whatever page, other tabs ask before they take the money once more. The function
 * that it gives back is to be told `true` from "Confirm" until the answer.
 */
export function useTabLock({ typeCall, kind }: KindInFlow): (isConfirmed: boolean) => void {
  const [isConfirmed, setConfirmed] = useState(false);
  const beingPaid = useAppSelector((state) => {
    const begun = hasOpenPayment(state, kind) ? state.payment.payment?.data : undefined;
    return (begun ?? (isConfirmed ? reservationInPlay(state, typeCall) : undefined))?.locator;
  });
  useEffect(() => (beingPaid ? tabLocks.hold(beingPaid) : undefined), [beingPaid]);
  return setConfirmed;
}

/**
 * A session may end while the page is open, and the money for an earlier payment may come: then there is nothing to pay
 * here, and the page closes, unless it `isBusy`. Says whether it does.
 */
export function useLeavingUnlessPayable(
  { typeCall, kind }: KindInFlow,
  navigation: AnyNavigation,
  isBusy: boolean,
): () => boolean {
  const store = useAppStore();
  const { getState } = store;
  const [owner] = useState(() => selectOwner(getState()));

  function leaveUnlessPayable(): boolean {
    if (isStillPayable(getState(), typeCall)) return false;
    // Travellers whose session has ended have read so, and nothing else is wrong with the trip.
    const hasLeft = owner && selectOwner(getState()) !== owner;
    const name = hasLeft ? 'PassengerInfo' : 'Payment';
    if (isNewBooking(typeCall)) void openStep(store, { name });
    else unasked(() => NavigationService.popToTop(navigation));
    return true;
  }
  const hasChanged = useAppSelector((state) => !isStillPayable(state, typeCall));
  useWhileSeen(() => {
    // A payment that has begun on a provider's page is finished there, also when the session is over meanwhile.
    if (isBusy || hasOpenPayment(getState(), kind)) return undefined;
    // The guard of a payment that has just ended is lifted with the next drawing.
    const timer = setTimeout(leaveUnlessPayable, 50);
    return () => clearTimeout(timer);
  }, [hasChanged, isBusy]);
  return leaveUnlessPayable;
}
