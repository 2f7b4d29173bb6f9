import { expect, test } from 'vitest';
import type { PaymentTransaction } from '@/app/core/records/payments';
import { createAppStore } from '../store';
import { beginPayment } from './begin';
import { isPaid } from './bookingState';
import type { PaymentResult } from './types';

const atGateway = 'payment_external_3rd_party';

test.each<
  [string, Partial<PaymentResult>, Partial<PaymentResult['data']['bookingInformation']>, number, boolean]
>([
  ['a new trip that is held', { isBooking: true }, { hold: {} }, 90, false],
  ['a new trip that is confirmed, whatever the sums say', { isBooking: true }, {}, 90, true],
  ['a new trip that was cancelled', { isBooking: true }, { cancellation: {} }, 0, false],
  ['extras that are owed for', {}, {}, 20, false],
  ['extras that are paid', {}, {}, 0, true],
  ['extras that are paid at a gateway, and looked at', { typePayment: atGateway }, { lock: {} }, 0, false],
  ['extras that are paid by card in a locked booking', {}, { lock: {} }, 0, true],
])('%s', (_, result, bookingInformation, remainingAmount, expected) => {
  const data = { bookingInformation, remainingAmount } as PaymentResult['data'];
  expect(isPaid({ typePayment: 'international_debit_card', ...result, data })).toBe(expected);
});

const other = {} as PaymentTransaction;
const voucher = { paymentMethodCriteria: { voucher: {} } } as unknown as PaymentTransaction;

test.each([
  ['international_debit_card', [other], 'at once'],
  ['qr_code', [other], 'on a page'],
  // It is spent with the request, though the rest is paid later.
  ['qr_code', [other, voucher], 'at once'],
  ['pay_later', [other], 'never'],
  ['international_debit_card', [], 'never'],
  ['a kind of later', [other], 'on a page'],
])('%s charges for %j: %s', (kind, transactions, charged) => {
  const state = createAppStore({ effects: [] }).getState();
  const { begun } = beginPayment(state, { purpose: 'trip', kind, transactions });
  expect(begun.charged).toBe(charged);
  // Until there is an answer, the money may have gone.
  expect(begun.sources.map((source) => source.state)).toEqual(charged === 'at once' ? ['unanswered'] : []);
});
