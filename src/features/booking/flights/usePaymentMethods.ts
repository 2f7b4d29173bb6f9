import { ToastError } from '@/app/core/messages';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { fetchPayment, paymentMethod_ok } from '@/state/payment/actions';
import { useAsk } from '@/state/useAsk';

interface FareKeys {
  bookingKeyDeparture: string;
  bookingKeyArrival?: string;
}

/** Asks how the chosen fares can be paid and goes on with the answer; without one the traveller can press again. */
export function usePaymentMethods(navigation: AnyNavigation | undefined) {
  const ask = useAsk();
  return async function goOn(keys: FareKeys): Promise<void> {
    const [answer] = await ask(fetchPayment(keys));
    if (!answer || !paymentMethod_ok.match(answer)) return;
    if (answer.payload.paymentMethods.length)
      NavigationService.navigate('PassengerInfo', undefined, navigation);
    else {
      const content = translate('no_payment_methods');
      ToastError(undefined, { content, isShowBtnRight: true, actionRight: () => void goOn(keys) });
    }
  };
}
