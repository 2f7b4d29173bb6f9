import { usePreventRemove } from '@react-navigation/native';
import { delay } from 'es-toolkit';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { App } from '@/app/core/constants/app';
import { isNewBooking } from '@/app/core/constants/flows';
import { main } from '@/app/core/device';
import { covered, showModal } from '@/app/core/facade';
import { showAlert } from '@/app/core/messages';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { cancelPayment } from '@/state/booking/actions';
import { answerTo } from '@/state/effects';
import { useAppStore } from '@/state/hooks';
import {
  clearPayment,
  verificaiton_transaction_id_ok,
  verificaitonTransactionID,
} from '@/state/payment/actions';
import { hasBankPaymentArrived, openBankPayment } from '@/state/payment/bankPayments';
import { getDataInitPayment } from '@/state/payment/gatewaySetUp';
import { isPaid } from '@/state/payment/isPaid';
import type { PaymentResult, VerifiedPaymentFlag } from '@/state/payment/types';
import { type PaymentScreen, usePayment } from '../flow/usePayment';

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
export function useBankPayment(way: BankWay, navigation: AnyNavigation) {
  const store = useAppStore();
  const { getState, dispatch } = store;
  const [setUp] = useState(() => {
    const { payment, main: device } = getState();
    return getDataInitPayment(payment.methods, App.keyPayOnHold, App.keyVNPAY, device.ipAddress);
  });
  const payment = usePayment({ ...way, dataMore: setUp.dataMore });
  const { chooseMethod, succeed, typeCall } = payment;
  const [page, setPage] = useState<string>();
  const [isVerifying, setVerifying] = useState(false);
  usePreventRemove(isVerifying, () => undefined);

  useEffect(() => {
    chooseMethod(setUp.paymentMethod, setUp.paymentMethodCriteria, setUp.paymentMethodFetchProcessingFee);
  }, [chooseMethod, setUp]);

  const resume = useCallback(
    async ({ data }: PaymentResult) => {
      if (await hasBankPaymentArrived(store)) succeed();
      else setPage(data.redirect_url);
    },
    [store, succeed],
  );

  const resumeEarlier = useEffectEvent(() => {
    const begun = openBankPayment(getState());
    if (begun) void resume(begun);
  });
  useEffect(() => resumeEarlier(), []);

  async function begin(): Promise<void> {
    const made = await payment.pay(setUp.paymentMethodCriteria);
    if (!made) return;
    if (isPaid(made)) succeed();
    else setPage(made.data.redirect_url);
  }

  async function verify({ data }: PaymentResult): Promise<void> {
    setVerifying(true);
    const answer = await covered(async () => {
      await delay(way.verifiesAfterMs);
      const { keySuccess } = way;
      const transactionID = data.transactionID ?? '';
      const SendMail = Boolean(getState().booking.sendReservation.email);
      return answerTo(dispatch(verificaitonTransactionID({ keySuccess, transactionID, SendMail })));
    });
    setVerifying(false);
    if (answer && verificaiton_transaction_id_ok.match(answer)) succeed();
  }

  async function giveUp({ data }: PaymentResult): Promise<void> {
    const { locator: reservationCode, cancellationToken } = data;
    // What was booked before stays, and a new booking would keep the seats that the traveller wants to pay for anew.
    const end =
      isNewBooking(typeCall) && cancellationToken
        ? cancelPayment({ reservationCode, cancellationToken, cancellationReason: 'Canceled by app' })
        : clearPayment();
    await covered(() => answerTo(dispatch(end)));
    NavigationService.pop(navigation);
    showNotPaid();
  }

  /** The bank has sent the traveller back. */
  async function leaveBank(status: string): Promise<void> {
    setPage(undefined);
    const begun = openBankPayment(getState());
    if (!begun) return;
    if (status === SUCCESS) await verify(begun);
    else if (await hasBankPaymentArrived(store)) succeed();
    else if (status === CANCEL || status === FAIL) await giveUp(begun);
    else if (status === PENDING) {
      NavigationService.pop(navigation);
      showAlert(translate('payment_awaited'));
    }
  }

  function confirm(): void {
    const begun = openBankPayment(getState());
    if (begun) void resume(begun);
    else void payment.confirm(() => void begin());
  }

  return { payment, page, confirm, leaveBank };
}
