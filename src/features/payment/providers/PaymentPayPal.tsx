import type { AnyNavigation } from '@/app/core/navigation';
import type { Routes } from '@/app/core/routes';
import { Webview } from '@/ui/text/Webview';
import { PaymentPage } from '../flow/PaymentPage';
import { usePaypal } from './usePaypal';

interface Props {
  route: { name: string; params: Routes['PaymentPayPal'] };
  navigation: AnyNavigation;
}

/** Payment with a PayPal account. */
export function PaymentPayPal({ route, navigation }: Props) {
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
