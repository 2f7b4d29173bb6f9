import { tabLocks } from '@/platform/tabLocks/tabLocks';
import type { EffectApi } from '../effects';
import { persistor } from '../store';
import { paymentMoved } from './records';
import { settlePayment } from './settle';
import type { PaymentRecord } from './types';

/** Ends a payment at its traveller's wish. They may have paid in another tab a moment ago, which the airline may not know yet. */
export async function giveUpPayment(
  payment: PaymentRecord,
  api: EffectApi,
  isInsisting = false,
): Promise<PaymentRecord> {
  const known = (await persistor.allPayments()).find(({ id }) => id === payment.id) ?? payment;
  const isPaidElsewhere = known.booking && (await tabLocks.isHeldElsewhere(known.booking.locator));
  const latest = isPaidElsewhere ? { ...known, leftAt: Date.now() } : known;
  if (latest !== payment) api.dispatch(paymentMoved(latest));
  return settlePayment(latest, api, isInsisting ? 'unwanted anyway' : 'unwanted');
}
