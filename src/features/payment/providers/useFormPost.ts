import { useState } from 'react';
import type { BankForm } from '@/core/records/payments';
import { translate } from '@/core/texts/translation';
import { systemLinks } from '@/platform/linking/linking';
import { useAppStore } from '@/state/hooks';
import { getThirdPartyPaymentStatus, getThirdPartyPaymentStatusSuccess } from '@/state/payment/actions';
import { bankFormOf } from '@/state/payment/answered';
import { isPaid } from '@/state/payment/bookingState';
import { extraDataRuleOf, gatewayConfigs } from '@/state/payment/gateways/gatewaySettings';
import { expectPayment, noteRefusal, resumePayment } from '@/state/payment/saidByProviders';
import type { PaymentResult } from '@/state/payment/types';
import { tellEnd, useOutsidePayment, useProvider } from '../flow/useOutsidePayment';
import { encodeForm, fillForm } from './formPost';
import { readAddress } from './readAddress';
import { useWayOut } from './useWayOut';

const SCREEN = { name: 'PaymentThirdParty', kind: 'payment_third_party' } as const;

/** Makes the reservation, brings the traveller to the bank by the form that comes with it, and asks how it ended. */
export function useFormPost(methodKey: string) {
  const store = useAppStore();
  const { method, icon } = useProvider(methodKey);
  const { payment, ask, findBegun, conclude, confirm, look } = useOutsidePayment(
    { ...SCREEN, method },
    openPage,
  );
  const [form, setForm] = useState<BankForm>();
  const [isProcessing, setProcessing] = useState(false);
  const { leave } = useWayOut(payment, { isGuarded: Boolean(form) });

  async function openPage(begun: PaymentResult): Promise<void> {
    const received = bankFormOf(begun);
    if (!received) {
      await conclude(begun, leave);
      return;
    }
    const rule = extraDataRuleOf(methodKey);
    const [passenger] = begun.data.passengers;
    setForm({ ...received, postParameters: fillForm(received.postParameters, passenger, rule) });
  }

  /** For a bank that says that it was paid: only the reservation system knows. */
  async function checkStatus(begun: PaymentResult): Promise<void> {
    const [reservationLocator, paymentMethodIdentifier] = [begun.data.locator, methodKey];
    const referenceNumber = form?.postParameters.reference_number ?? '';
    const question = { paymentMethodIdentifier, reservationLocator, referenceNumber };
    const [answer] = await ask(getThirdPartyPaymentStatus(question));
    if (!answer) return;
    if (getThirdPartyPaymentStatusSuccess.match(answer) && isPaid(answer.payload.payment)) payment.succeed();
    else await conclude(begun, leave);
  }

  /** Opens the bank's own app, which takes the money, and tells this one nothing. */
  async function goOnInOtherApp(address: string): Promise<void> {
    const isOpen = await systemLinks.open(address).then(
      () => true,
      () => false,
    );
    if (!isOpen) return;
    setProcessing(true);
  }

  function mayLoad(address: string): boolean {
    if (!/^(https?|about):/i.test(address)) {
      void goOnInOtherApp(address);
      return false;
    }
    const { page, parameters } = readAddress(address);
    if (page === 'timeout') {
      tellEnd(translate('timeout_transaction'), leave);
      return false;
    }
    const begun = findBegun();
    const result = page === 'payment-result' ? parameters?.get('txtOrsinaResultDesc') : undefined;
    if (result === 'SUCCESS') expectPayment(store);
    else if (result) noteRefusal(store);
    else resumePayment(store);
    if (result === 'SUCCESS' && begun) void checkStatus(begun);
    return true;
  }

  function onLoaded(address: string): void {
    const end = gatewayConfigs(methodKey)?.successCallbackUrl;
    if (end && address.startsWith(end)) setProcessing(true);
  }

  return {
    payment,
    icon,
    source: form && { uri: form.postURL, body: encodeForm(form.postParameters) },
    isProcessing,
    showPage: () => setProcessing(false),
    confirm,
    mayLoad,
    onLoaded,
    look,
  };
}
