import { useState } from 'react';
import { getPaymentMethods } from '@/app/core/constants/paymentMethods';
import { useOutsidePayment } from '../flow/useOutsidePayment';
import type { PaymentScreen } from '../flow/usePayment';

/** What all payments on a provider's page have in common. `methodKey` is that of the method's configuration. */
export function useProviderPayment(screen: Pick<PaymentScreen, 'name' | 'kind'>, methodKey: string) {
  const [config] = useState(() => getPaymentMethods().find(({ key }) => key === methodKey));
  const identifier = config?.lookupIdentifiers[0] ?? '';
  const payment = useOutsidePayment(screen, { method: identifier });
  return { ...payment, setUp: { ...payment.setUp, identifier, icon: config?.icon } };
}
