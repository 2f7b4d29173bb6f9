import type { EffectApi } from '../effects';
import { persistor } from '../store';
import { paymentMoved } from './records';
import { settlePayment } from './settle';
import type { PaymentRecord } from './types';

/** At its traveller's wish, who may have paid in another tab a moment ago: the airline may not know of that yet. */
export async function giveUpPayment(payment: PaymentRecord, api: EffectApi): Promise<PaymentRecord> {
  const known = (await persistor.allPayments()).find(({ id }) => id === payment.id);
  if (known) api.dispatch(paymentMoved(known));
  return settlePayment(known ?? payment, api, 'unwanted');
}
