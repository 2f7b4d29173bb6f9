import { delay } from 'es-toolkit';
import { useState } from 'react';
import { App } from '@/core/airline/app';
import { main } from '@/core/device';
import { showAlert } from '@/core/messages';
import { covered } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import { useAppStore } from '@/state/hooks';
import { verificaiton_transaction_id_ok, verificaitonTransactionID } from '@/state/payment/actions';
import { bankTransactionOf } from '@/state/payment/answered';
import { isPaid } from '@/state/payment/bookingState';
import { isExpected } from '@/state/payment/records';
import { expectPayment, refusePayment } from '@/state/payment/saidByProviders';
import type { PaymentResult } from '@/state/payment/types';
import { tellEnd, useOutsidePayment } from '../flow/useOutsidePayment';
import type { PaymentScreen } from '../flow/usePayment';
import { useWayOut } from '../providers/useWayOut';

/** A way to pay on a page of the bank. */
export interface BankWay extends Pick<PaymentScreen, 'name' | 'kind'> {
  /** The bank's word reaches the reservation system a little later than the traveller the app. */
  verifiesAfterMs: number;
}

const { SUCCESS, PENDING, CANCEL, FAIL } = main.payment_status_webview;

/**
 * Makes the reservation, has it paid on the bank's page, and believes only the reservation system. What was begun
 * once is taken up again, never sent a second time.
 */
export function useBankPayment({ verifiesAfterMs, ...screen }: BankWay) {
  const store = useAppStore();
  const { getState } = store;
  const way = { ...screen, method: App.keyPayOnHold, feeMethod: App.keyVNPAY };
  const { payment, ask, findBegun, finishIfPaid, confirm, look } = useOutsidePayment(way, openPage);
  const [page, setPage] = useState<string>();
  const { leave } = useWayOut(payment, { isGuarded: Boolean(page) });

  async function openPage(begun: PaymentResult): Promise<void> {
    const { redirect_url } = begun.data;
    if (isExpected(getState())) await verify(begun);
    else if (redirect_url) setPage(redirect_url);
    // Without the bank's page there is no way to pay.
    else await giveUp();
  }

  async function verify(begun: PaymentResult): Promise<void> {
    const transaction = bankTransactionOf(begun, getState().booking.sendReservation.email);
    const tellAwaited = () => showAlert(translate('payment_awaited'));
    if (!transaction) {
      if (!(await finishIfPaid(begun))) tellAwaited();
      return;
    }
    const [answer] = await ask(verificaitonTransactionID(transaction));
    if (!answer || !verificaiton_transaction_id_ok.match(answer)) return;
    // The bank may have confirmed what the reservation doesn't show yet.
    if (isPaid(answer.payload.payment)) payment.succeed();
    else tellAwaited();
  }

  async function giveUp(): Promise<void> {
    if (await covered(() => refusePayment(store))) payment.succeed();
    // The payment page finds out afterwards what has become of the booking.
    else tellEnd(translate('can_not_payment'), leave);
  }

  /** The bank has sent the traveller back. */
  async function comeBack(status: string): Promise<void> {
    setPage(undefined);
    const begun = findBegun();
    if (!begun) return;
    if (status === SUCCESS) {
      expectPayment(store);
      await covered(() => delay(verifiesAfterMs));
      await verify(begun);
      return;
    }
    if (await finishIfPaid(begun)) return;
    if (status === CANCEL || status === FAIL) await giveUp();
    else if (status === PENDING) {
      expectPayment(store);
      tellEnd(translate('payment_awaited'), leave);
    }
  }

  return { payment, page, confirm, comeBack, look };
}
