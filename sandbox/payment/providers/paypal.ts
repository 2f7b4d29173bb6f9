import { randomUUID } from 'node:crypto';
import { toUnits } from '../../flights/money';
import { Refusal } from '../../refusal';

/** What somebody has allowed a shop to take, until the shop takes it. */
export interface PaypalOrder {
  token: string;
  currency: string;
  /** The amount in smallest units. */
  units: number;
  returnUrl: string;
  cancelUrl: string;
  /** What will come of the order: the money, a refusal, or the money without a word about it. */
  approval?: 'pay' | 'refuse' | 'silent';
}

interface OrderRequest {
  currencyCode: string;
  totalAmount: number;
  returnUrl: string;
  cancelUrl: string;
}

export function openOrder(request: OrderRequest, orders: Map<string, PaypalOrder>): PaypalOrder {
  const { currencyCode: currency, totalAmount, returnUrl, cancelUrl } = request;
  const token = `EC-${randomUUID()}`;
  const order = { token, currency, units: toUnits(totalAmount, currency), returnUrl, cancelUrl };
  orders.set(token, order);
  return order;
}

/** Takes the money, once. Says whether anybody will hear of it. */
export function captureOrder(token: string, units: number, orders: Map<string, PaypalOrder>) {
  const order = orders.get(token);
  if (!order?.approval || order.approval === 'refuse') throw new Refusal(402, 'PaymentNotSuccess');
  if (order.units !== units) throw new Refusal(400, 'AmountInvalid');
  orders.delete(token);
  return { silent: order.approval === 'silent' };
}
