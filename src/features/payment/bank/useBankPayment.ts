import { delay } from 'es-toolkit';
import { useState } from 'react';
import { App } from '@/app/core/constants/app';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { isNewBooking } from '@/app/core/constants/flows';
import { main } from '@/app/core/device';
import { covered, showModal } from '@/app/core/facade';
import { showAlert } from '@/app/core/messages';
import { translate } from '@/app/core/translation';
import { useAppStore } from '@/state/hooks';
import {
  clearPayment,
  paymentMayBeMade,
  verificaiton_transaction_id_ok,
  verificaitonTransactionID,
} from '@/state/payment/actions';
import { giveBack } from '@/state/payment/giveBack';
import { isPaid } from '@/state/payment/isPaid';
import type { PaymentResult, VerifiedPaymentFlag } from '@/state/payment/types';
import { useConfirm } from '../flow/useConfirm';
import { useOutsidePayment } from '../flow/useOutsidePayment';
import type { PaymentScreen } from '../flow/usePayment';
import { useWayOut } from '../providers/useWayOut';

/** A way to pay on a page of the bank. */
export interface BankWay extends Pick<PaymentScreen, 'name' | 'kind'> {
  /** What the verification of such a payment is called. */
  keySuccess: VerifiedPaymentFlag;
  /** The bank's word reaches the reservation system a little later than the traveller the app. */
  verifiesAfterMs: number;
}

const { SUCCESS, PENDING, CANCEL, FAIL } = main.payment_status_webview;

const showNotPaid = () =>
  showModal({ status: true, content: translate('can_not_payment'), isShowBtnRight: false });

/**
 * Makes the reservation, has it paid on the bank's page, and believes only the reservation system. What was begun
 * once is taken up again, never sent a second time.
 */
export function useBankPayment({ keySuccess, verifiesAfterMs, ...screen }: BankWay) {
  const { getState, dispatch } = useAppStore();
  const outside = useOutsidePayment(screen, { method: App.keyPayOnHold, feeMethod: App.keyVNPAY });
  const { payment, ask, findBegun, finishIfPaid } = outside;
  const { typeCall } = payment;
  const [page, setPage] = useState<string>();
  // The payment page of a booking gives back what is left unpaid; whoever is paying right now has to know.
  const leave = useWayOut(outside, { isGuarded: Boolean(page) && typeCall === TYPE_CALL.BOOKING });

  const confirm = useConfirm(outside, ({ data }) => {
    if (getState().payment.mayBePaid) void verify(data);
    else if (data.redirect_url) setPage(data.redirect_url);
    // Without the bank's page there is no way to pay.
    else void giveUp(data);
  });

  async function verify({ transactionID = '' }: PaymentResult['data']): Promise<void> {
    const SendMail = Boolean(getState().booking.sendReservation.email);
    const [answer] = await ask(verificaitonTransactionID({ keySuccess, transactionID, SendMail }));
    if (!answer || !verificaiton_transaction_id_ok.match(answer)) return;
    // The bank may have confirmed what the reservation doesn't show yet.
    if (isPaid(answer.payload.paymentSuccess)) payment.succeed();
    else showAlert(translate('payment_awaited'));
  }

  async function giveUp(begun: PaymentResult['data']): Promise<void> {
    dispatch(paymentMayBeMade(false));
    // A new booking would keep the seats that the traveller now wants to pay for anew; what was booked before stays.
    if (isNewBooking(typeCall) && begun.cancellationToken) await ask(giveBack(begun));
    else dispatch(clearPayment());
    leave();
    showNotPaid();
  }

  /** The bank has sent the traveller back. */
  async function comeBack(status: string): Promise<void> {
    setPage(undefined);
    const begun = findBegun();
    if (!begun) return;
    if (status === SUCCESS) {
      dispatch(paymentMayBeMade(true));
      await covered(() => delay(verifiesAfterMs));
      await verify(begun.data);
      return;
    }
    const isDone = await finishIfPaid();
    if (isDone === false && (status === CANCEL || status === FAIL)) await giveUp(begun.data);
    else if (!isDone && status === PENDING) {
      dispatch(paymentMayBeMade(true));
      leave();
      showAlert(translate('payment_awaited'));
    }
  }

  return { payment, page, confirm, comeBack };
}
