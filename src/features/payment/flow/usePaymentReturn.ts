/*
 * Two kinds of news are handled here for the page with the ways to pay: money that is noticed
 * while the page is seen, and the address with which a provider's page came back. Noticed money
 * goes to `goOn`, which picks success, a held booking, a message or the booking's own page. An
 * address goes to `comeBack`, which serves PayPal itself and leaves other payments in play to
 * `hearOf`. Both act on the store's present state, not on values kept from a render.
 */
import { useEffect, useEffectEvent } from 'react';
import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import { isNewBooking } from '@/core/constants/flows';
import { showAlert } from '@/core/messages';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { covered } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { backToBooking } from '@/features/common/reservation/backToBooking';
import { answerTo } from '@/state/effects';
import { useAppStore } from '@/state/hooks';
import { refreshReservation } from '@/state/myBooking/actions';
import { setPaypalOrder } from '@/state/payment/actions';
import { paymentInPlay } from '@/state/payment/records';
import { expectPayment, refusePayment } from '@/state/payment/saidByProviders';
import type { PaymentRecord } from '@/state/payment/types';
import { expectReturn, takeReturned } from '@/state/returned';
import { readReturn } from '../providers/paypalOrder';
import { describeCode } from './describePayment';
import { expectMoney, settleInBackground, tellPayment } from './lateMoney';
import { readOutcome } from './outcome';
import { isAllBooked, showSuccess } from './showSuccess';
import { tellOwed } from './tellOwed';
import { useHeldBooking } from './useHeldBooking';

/** The return to the ways to pay: the traveller has perhaps paid, also where the app heard nothing of it. */
export function usePaymentReturn(typeCall: TypeCall = TYPE_CALL.BOOKING, navigation?: AnyNavigation): void {
  const store = useAppStore();
  const showHeldBooking = useHeldBooking(navigation);

  async function goOn(payment: PaymentRecord): Promise<void> {
    const { getState, dispatch } = store;
    // Both are read before the refresh below, so that the sum owed earlier is there to compare
    // with.
    const { reservation: before, journeyChooseEdit: changed } = getState().myBooking;
    if (payment.stage === 'paid') {
      if (await isAllBooked(payment, store, typeCall)) showSuccess(typeCall, navigation, store);
    } else if (isNewBooking(typeCall) || !before) {
      if (payment.stage === 'open') showHeldBooking(payment);
      else tellPayment(store, payment);
    } else {
      await covered(() => answerTo(dispatch(refreshReservation())));
      const { reservation: now = before } = getState().myBooking;
      // Only a sum that has grown leads to the booking: from 0 to 40 goes on, from 40 to 40 or to
      // 0 stops. Where no reservation is left after the refresh, `before` is compared with itself,
      // which stops too.
      if (now.remainingAmount <= before.remainingAmount) return;
      // In the booking the change can be paid in any way, or taken out again.
      backToBooking(navigation);
      const byCode = describeCode(payment);
      if (byCode) showAlert(byCode);
      else tellOwed(getState(), changed);
    }
  }

  useWhileSeen(() => expectMoney(store, (payment) => void goOn(payment)));

  async function hearOf(begun: PaymentRecord, outcome: ReturnType<typeof readOutcome>): Promise<void> {
    if (outcome === 'promised') expectPayment(store);
    const isRefused = outcome === 'declined' || outcome === 'cancelled';
    const isPaid = isRefused && (await covered(() => refusePayment(store)));
    // Looked up after the refusal has been awaited, as that may change what is in play. A refusal
    // that turns out paid, or leaves a payment in play, is settled like any other; a cancelled one
    // that has ended is passed over silently.
    const hasEnded = isRefused && !isPaid && !paymentInPlay(store.getState());
    if (!hasEnded) await settleInBackground(store, begun, true);
    else if (outcome === 'declined') showAlert(translate('declined_transaction'));
  }

  /** Goes on from a provider's page that has come back in the whole tab, or in a window of a tab that has loaded anew since. */
  const comeBack = useEffectEvent((address: string): boolean => {
    const { paypalOrder } = store.getState().payment;
    const answer = readReturn(address);
    if (answer) {
      // A PayPal answer without an order isn't taken, and isn't tried on another payment in play
      // either.
      if (!paypalOrder) return false;
      if (answer === 'cancelled') {
        store.dispatch(setPaypalOrder(undefined));
        showAlert(translate('paypal_left'));
      } else {
        const { methodKey: paymentMethodType } = paypalOrder;
        NavigationService.open('PaymentPayPal', { paymentMethodType, typeCall, ...answer }, navigation);
      }
      return true;
    }
    // True only means that a payment was there to ask about; its outcome comes later, from
    // `hearOf`.
    const begun = paymentInPlay(store.getState());
    if (begun) void hearOf(begun, readOutcome(address));
    return begun !== undefined;
  });
  // An address that came before the page was mounted is taken first, then later ones are listened
  // for until it unmounts.
  useEffect(() => {
    const address = takeReturned();
    if (address) comeBack(address);
    return expectReturn((later) => comeBack(later));
  }, []);
}
