/*
 * Shows PayPal's page inside the common payment page as soon as the hook has its address, and
 * counts as busy while the order is made. The page is marked as standing alone, and addresses go
 * back to the hook.
 */
import type { ScreenProps } from '@/core/navigation/navigation';
import { PaymentPage } from '../flow/PaymentPage';
import { ProviderPage } from './ProviderPage';
import { usePaypal } from './usePaypal';

/** Payment with a PayPal account. */
export function PaymentPayPal({ route, navigation }: ScreenProps<'PaymentPayPal'>) {
  const { payment, page, isOrdering, confirm, mayLoad } = usePaypal(route.params);
  return (
    <PaymentPage
      route={route}
      navigation={navigation}
      payment={payment}
      isBusy={isOrdering}
      onConfirm={confirm}
    >
      {page && <ProviderPage page={{ uri: page }} standsAlone mayLoad={(_, address) => mayLoad(address)} />}
    </PaymentPage>
  );
}
