import { ToastError } from '@/app/core/messages';
import { translate } from '@/app/core/translation';
import { fetchPayment, paymentMethod_ok } from '@/state/payment/actions';
import { useAsk } from '@/state/useAsk';

interface FareKeys {
  bookingKeyDeparture: string;
  bookingKeyArrival?: string;
}

/** Asks how fares can be paid and goes on with the answer; without one the traveller can press again. */
export function usePaymentMethods() {
  const ask = useAsk();
  return async function askForMethods(keys: FareKeys, goOn: () => void): Promise<void> {
    const [answer] = await ask(fetchPayment(keys));
    if (!answer || !paymentMethod_ok.match(answer)) return;
    if (answer.payload.paymentMethods.length) goOn();
    else {
      const content = translate('no_payment_methods');
      const actionRight = () => void askForMethods(keys, goOn);
      ToastError(undefined, { content, isShowBtnRight: true, actionRight });
    }
  };
}
