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
import type { PaymentRecord } from '@/state/payment/types';
import { describeCode } from './describePayment';
import { expectMoney, tellPayment } from './lateMoney';
import { isAllBooked, showSuccess } from './showSuccess';
import { tellOwed } from './tellOwed';
import { useHeldBooking } from './useHeldBooking';

/** The return to the ways to pay: the traveller has perhaps paid, also where the app heard nothing of it. */
export function usePaymentReturn(typeCall: TypeCall = TYPE_CALL.BOOKING, navigation?: AnyNavigation): void {
  const store = useAppStore();
  const showHeldBooking = useHeldBooking(navigation);

  async function goOn(payment: PaymentRecord): Promise<void> {
    const { getState, dispatch } = store;
    const { reservation: before, journeyChooseEdit: changed } = getState().myBooking;
    if (payment.stage === 'paid') {
      if (await isAllBooked(payment, store, typeCall)) showSuccess(typeCall, navigation, store);
    } else if (isNewBooking(typeCall) || !before) {
      if (payment.stage === 'open') showHeldBooking(payment);
      else tellPayment(store, payment);
    } else {
      await covered(() => answerTo(dispatch(refreshReservation())));
      const { reservation: now = before } = getState().myBooking;
      if (now.remainingAmount <= before.remainingAmount) return;
      // There it can be paid in any way, or taken out again.
      backToBooking(navigation);
      const byCode = describeCode(payment);
      if (byCode) showAlert(byCode);
      else tellOwed(getState(), changed);
    }
  }

  useWhileSeen(() => expectMoney(store, (payment) => void goOn(payment)));
}
