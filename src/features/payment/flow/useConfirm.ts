import { useEffect, useEffectEvent } from 'react';
import { useAppStore } from '@/state/hooks';
import { isPaid } from '@/state/payment/bookingState';
import { resumePayment } from '@/state/payment/settle';
import type { PaymentResult } from '@/state/payment/types';
import type { OutsidePayment } from './useOutsidePayment';

/**
 * What "confirm" does before a payment that is made outside the app: it sends the payment, once. What was begun
 * already, perhaps on an earlier visit, is only gone on with. `open` leads to where the money is paid.
 */
export function useConfirm(
  { payment, setUp, findBegun, finishIfPaid }: OutsidePayment,
  open: (begun: PaymentResult) => unknown,
): () => void {
  const store = useAppStore();

  async function resume(begun: PaymentResult): Promise<void> {
    if (await finishIfPaid()) return;
    resumePayment(store);
    open(begun);
  }

  async function begin(): Promise<void> {
    const made = await payment.pay(setUp.paymentMethodCriteria);
    if (!made) return;
    // Vouchers may have paid for everything.
    if (isPaid(made)) payment.succeed();
    else open(made);
  }

  const resumeEarlier = useEffectEvent(() => {
    const begun = findBegun();
    if (begun) void resume(begun);
  });
  useEffect(() => resumeEarlier(), []);

  return function confirm() {
    const begun = findBegun();
    if (begun) void resume(begun);
    else void payment.confirm(() => void begin());
  };
}
