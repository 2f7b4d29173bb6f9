import { expect, test, vi } from 'vitest';
import { persistor } from '../store';
import { giveUpPayment } from './giveUp';
import { paymentMoved } from './records';
import { settlePayment } from './settle';
import type { PaymentRecord } from './types';

vi.mock('./settle', () => ({ settlePayment: vi.fn() }));

test('whoever gives up a payment is heard with what they have done in another tab', async () => {
  const own = { id: 'P1', leftAt: 1, sources: [] } as unknown as PaymentRecord;
  const paidElsewhere = { ...own, leftAt: 2, sources: [{ begun: 2, state: 'open' as const }] };
  const dispatch = vi.fn();
  const api = { dispatch, getState: vi.fn() };
  vi.spyOn(persistor, 'allPayments').mockResolvedValue([paidElsewhere]);
  await giveUpPayment(own, api);
  expect(dispatch).toHaveBeenCalledWith(paymentMoved(paidElsewhere));
  expect(settlePayment).toHaveBeenLastCalledWith(paidElsewhere, api, 'unwanted');
});
