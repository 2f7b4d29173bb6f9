/*
 * Checks that `giveUpPayment` settles what is stored of a payment rather than its caller's copy,
 * and that a lock held in another tab counts as leaving just now. `settlePayment` is mocked, so
 * only what it is handed matters.
 */
import { expect, test, vi } from 'vitest';
import { tabLocks } from '@/platform/tabLocks/tabLocks';
import { persistor } from '../store';
import { giveUpPayment } from './giveUp';
import { paymentMoved } from './records';
import { settlePayment } from './settle';
import type { PaymentRecord } from './types';

vi.mock('./settle', () => ({ settlePayment: vi.fn() }));

test('whoever gives up a payment is heard with what they have done in another tab, or may be doing there', async () => {
  const booking = { key: '1', locator: 'ABC234', firstName: 'Lan', lastName: 'Tran' };
  const own = { id: 'P1', leftAt: 1, sources: [], booking } as unknown as PaymentRecord;
  const paidElsewhere = { ...own, leftAt: 2, sources: [{ begun: 2, state: 'open' as const }] };
  const dispatch = vi.fn();
  const api = { dispatch, getState: vi.fn() };
  vi.spyOn(persistor, 'allPayments').mockResolvedValue([paidElsewhere]);
  await giveUpPayment(own, api);
  expect(dispatch).toHaveBeenCalledWith(paymentMoved(paidElsewhere));
  expect(settlePayment).toHaveBeenLastCalledWith(paidElsewhere, api, 'unwanted');

  // The stored payment still has `leftAt: 2`, so a time from `now` on can only come from the held
  // lock.
  vi.spyOn(tabLocks, 'isHeldElsewhere').mockResolvedValue(true);
  const now = Date.now();
  await giveUpPayment(own, api);
  const [left] = vi.mocked(settlePayment).mock.lastCall ?? [];
  expect(left?.leftAt).toBeGreaterThanOrEqual(now);
});
