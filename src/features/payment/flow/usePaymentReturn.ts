import { useRef, useState } from 'react';
import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { isNewBooking } from '@/app/core/constants/flows';
import { covered } from '@/app/core/facade';
import { showAlert } from '@/app/core/messages';
import type { AnyNavigation } from '@/app/core/navigation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { backToBooking } from '@/features/common/reservation/backToBooking';
import { answerTo } from '@/state/effects';
import { useAppStore } from '@/state/hooks';
import { refreshReservation } from '@/state/myBooking/actions';
import { isWaiting, paymentInPlay } from '@/state/payment/records';
import { settlePayment } from '@/state/payment/settle';
import type { PaymentRecord } from '@/state/payment/types';
import { describeCode } from './describePayment';
import { expectMoney } from './lateMoney';
import { isAllBooked, showSuccess } from './showSuccess';
import { tellOwed } from './tellOwed';

/** The return to the ways to pay: the traveller has perhaps paid, also where the app heard nothing of it. */
export function usePaymentReturn(typeCall: TypeCall = TYPE_CALL.BOOKING, navigation?: AnyNavigation): void {
  const store = useAppStore();
  const isBack = useRef(false);

  /** What was begun before, or in another tab, has nothing to do with the pages that were opened from here. */
  const [before] = useState(() => paymentInPlay(store.getState())?.begun);
  const look = (payment: PaymentRecord, hasLeft: boolean) => {
    const isBegunHere = payment.begun !== before || store.getState().payment.payment !== null;
    return settlePayment(payment, store, hasLeft && isBegunHere ? 'left' : 'seen');
  };

  async function settle(ended?: PaymentRecord): Promise<void> {
    const { getState, dispatch } = store;
    const hasLeft = isBack.current;
    isBack.current = true;
    const payment = ended ?? paymentInPlay(getState());
    const { reservation: before, journeyChooseEdit: changed } = getState().myBooking;
    const settled = payment && isWaiting(payment) ? await covered(() => look(payment, hasLeft)) : payment;
    if (settled?.stage === 'paid') {
      if (await isAllBooked(settled, store, typeCall)) showSuccess(typeCall, navigation, store);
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
