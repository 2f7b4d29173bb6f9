import type { UnknownAction } from '@reduxjs/toolkit';
import { ToastError } from '@/core/messages';
import { translate } from '@/core/texts/translation';
import {
  fetchMultiCityBookingPaymentMethods,
  fetchMultiCityBookingPaymentMethodsOk,
  fetchPayment,
  paymentMethod_ok,
} from '@/state/payment/actions';
import { useAsk } from '@/state/useAsk';

/** The booking keys of the fares: of the way out and the way back, or of each of many flights. */
type FareKeys = { bookingKeyDeparture: string; bookingKeyArrival?: string } | string[];

function methodsIn(answer: UnknownAction) {
  if (paymentMethod_ok.match(answer)) return answer.payload.paymentMethods;
  return fetchMultiCityBookingPaymentMethodsOk.match(answer) ? answer.payload : undefined;
}

/** Asks how fares can be paid and goes on with the answer; without one the traveller can press again. */
export async function askForPaymentMethods(
  ask: ReturnType<typeof useAsk>,
  keys: FareKeys,
  goOn: () => unknown,
): Promise<void> {
  const question = Array.isArray(keys) ? fetchMultiCityBookingPaymentMethods(keys) : fetchPayment(keys);
  const [answer] = await ask(question);
  const methods = answer && methodsIn(answer);
  if (!methods) return;
  if (methods.length) await goOn();
  else {
    const content = translate('no_payment_methods');
    const actionRight = () => void askForPaymentMethods(ask, keys, goOn);
    ToastError(undefined, { content, isShowBtnRight: true, actionRight });
  }
}

export function usePaymentMethods() {
  const ask = useAsk();
  return (keys: FareKeys, goOn: () => unknown) => askForPaymentMethods(ask, keys, goOn);
}
