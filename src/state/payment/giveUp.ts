import { tabLocks } from '@/platform/tabLocks/tabLocks';
import type { EffectApi } from '../effects';
import { persistor } from '../store';
import { paymentMoved } from './records';
import { settlePayment } from './settle';
import type { PaymentRecord } from './types';

/** At its traveller's wish, who may have paid in another tab a moment ago: the airline may not know of that yet. */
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
