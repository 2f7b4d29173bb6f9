import { expect } from 'vitest';
import { App } from '@/core/airline/app';
import { TYPE_CALL } from '@/core/constants/enums';
import { answerTo } from '@/state/effects';
import { checkVoucher } from '@/state/payment/actions';
import { selectAmountDue } from '../flow/paymentRequest';
import { voucherRequest } from '../flow/vouchers/voucherRequest';
import type { Store } from './testPages';

/** They pay for a part of the trip, or for all of it. */
const vouchers = {
  'a part': { giftCode: 'SEA50', password: '', pinCode: '' },
  all: { giftCode: 'COAST100', password: '', pinCode: '2468' },
};
export type Voucher = keyof typeof vouchers;

/** As the page of the ways to pay does it, before one is chosen. */
export async function applyVoucher({ getState, dispatch }: Store, name: Voucher) {
  const voucher = getState().payment.methods.find(({ identifier }) => identifier === App.keyVoucher);
  if (!voucher) throw new Error('Nobody takes vouchers');
  await answerTo(dispatch(checkVoucher(voucherRequest(getState(), voucher, vouchers[name]))));
  const isAll = selectAmountDue(getState(), TYPE_CALL.BOOKING) === 0;
  expect(isAll, 'whether a voucher pays for all').toBe(name === 'all');
}
