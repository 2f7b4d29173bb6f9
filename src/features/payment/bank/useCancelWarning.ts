import { useEffect } from 'react';
import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { showWarningCancel } from '@/app/core/messages';
import type { AnyNavigation } from '@/app/core/navigation';
import { useAppStore } from '@/state/hooks';
import { flightChange } from '../flow/paymentRequest';

/** Which question belongs to giving up what is being paid. */
export const cancelWarning = (isChangingFlight: boolean) =>
  isChangingFlight ? 'warning_cancel_edit_flight' : 'warning_cancel_more_ancillary';

interface Warning {
  typeCall: TypeCall;
  /** From then on, as long as the screen stands. */
  isWanted: boolean;
  /** Also while a flight is being changed. */
  warnsChangers: boolean;
}

/** Going back by the header asks first, except in a plain booking: its payment page knows what was begun. */
export function useCancelWarning(navigation: AnyNavigation, { typeCall, isWanted, warnsChangers }: Warning) {
  const { getState } = useAppStore();
  useEffect(() => {
    const isChanging = Boolean(flightChange(getState(), typeCall));
    if (!isWanted || typeCall === TYPE_CALL.BOOKING || (isChanging && !warnsChangers)) return;
    navigation.setOptions({ headerLeft: showWarningCancel(cancelWarning(isChanging)) });
  }, [getState, navigation, typeCall, isWanted, warnsChangers]);
}
