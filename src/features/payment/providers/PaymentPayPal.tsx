import type { ScreenProps } from '@/app/core/navigation';
import { Webview } from '@/ui/text/Webview';
import { PaymentPage } from '../flow/PaymentPage';
import { usePaypal } from './usePaypal';

/** Payment with a PayPal account. */
export function PaymentPayPal({ route, navigation }: ScreenProps<'PaymentPayPal'>) {
  const { payment, page, isOrdering, confirm, mayLoad } = usePaypal(route.params.paymentMethodType);
  return (
    <PaymentPage
      route={route}
      navigation={navigation}
      payment={payment}
      isBusy={isOrdering}
      onConfirm={confirm}
    >
      {page && <Webview uri={page} onShouldStartLoadWithRequest={(_, address) => mayLoad(address)} />}
    </PaymentPage>
  );
}
