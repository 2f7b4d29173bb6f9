import { useRef } from 'react';
import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { isNewBooking } from '@/app/core/constants/flows';
import { covered } from '@/app/core/facade';
import { showAlert } from '@/app/core/messages';
import type { AnyNavigation } from '@/app/core/navigation';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { backToBooking } from '@/features/common/reservation/backToBooking';
import { answerTo } from '@/state/effects';
import { useAppStore } from '@/state/hooks';
import { refreshReservation } from '@/state/myBooking/actions';
import type { JourneyView } from '@/state/myBooking/types';
import { isWaiting, type PaymentRecord, paymentInPlay } from '@/state/payment/records';
import { refreshPayment, settlePayment } from '@/state/payment/settlePayment';
import type { RootState } from '@/state/rootState';
import { describeCode, expectMoney } from './lateMoney';
import { flightText } from './MoveNotice';
import { isAllBooked, showSuccess } from './showSuccess';

/** What stands in the booking now, and isn't paid. */
function tellOwed(state: RootState, changed: JourneyView | undefined): void {
  const { myBooking, main } = state;
  const { reservation } = myBooking;
  if (!reservation) return;
  const due = main.formatMoney?.func(reservation.remainingAmount) ?? '';
  const flight = changed && reservation.journeys.find(({ index }) => index === changed.index);
  const text = flight
    ? format(translate('flight_moved_unpaid'), flightText(flight), due)
    : format(translate('extras_unpaid'), due);
  const hasExtras = flight && paymentInPlay(state)?.wishes;
  showAlert(hasExtras ? `${text} ${translate('extras_can_leave')}` : text);
}

/** The return to the ways to pay: the traveller has perhaps paid, also where the app heard nothing of it. */
export function usePaymentReturn(typeCall: TypeCall = TYPE_CALL.BOOKING, navigation?: AnyNavigation): void {
  const store = useAppStore();
  const isBack = useRef(false);

  const look = (payment: PaymentRecord, hasLeft: boolean) =>
    hasLeft ? settlePayment(payment, store, 'left') : refreshPayment(payment, store);

  async function settle(ended?: PaymentRecord): Promise<void> {
    const { getState, dispatch } = store;
    const hasLeft = isBack.current;
    isBack.current = true;
    const payment = ended ?? paymentInPlay(getState());
    const { reservation: before, journeyChooseEdit: changed } = getState().myBooking;
    const settled = payment && isWaiting(payment) ? await covered(() => look(payment, hasLeft)) : payment;
    if (settled?.stage === 'paid') {
      if (await isAllBooked(settled, store, typeCall)) showSuccess(typeCall, navigation, dispatch);
      return;
    }
    if (!hasLeft || isNewBooking(typeCall) || !before) return;
    await covered(() => answerTo(dispatch(refreshReservation())));
    const { reservation: now = before } = getState().myBooking;
    if (now.remainingAmount <= before.remainingAmount) return;
    // There it can be paid in any way, or taken out again.
    backToBooking(navigation);
    const byCode = settled && describeCode(settled);
    if (byCode) showAlert(byCode);
    else tellOwed(getState(), changed);
  }

  useWhileSeen(() => {
    void settle();
    return expectMoney(store, (payment) => void settle(payment));
  });
}
