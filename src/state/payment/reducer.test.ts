import { describe, expect, it } from 'vitest';
import { check_in_reservation_success } from '../checkIn/actions';
import type { CheckInReservation } from '../checkIn/types';
import { setCurrency } from '../sharedActions';
import {
  fetchPayment,
  getProcessingFee,
  pay_ok,
  pro_fee_fail,
  pro_fee_ok,
  updateTotal,
  verificaiton_transaction_id_ok,
} from './actions';
import { paymentReducer } from './reducer';
import type { PaymentRequest, PaymentResult } from './types';

type Action = Parameters<typeof paymentReducer>[1];

const stateAfter = (...actions: Action[]) =>
  actions.reduce(paymentReducer, paymentReducer(undefined, { type: '' }));

const ask = getProcessingFee({} as PaymentRequest);
const quoted = pro_fee_ok({ data: [], totalQuotation: 205, charges: [], routing_fee: [] });
const result = {} as PaymentResult;

describe('the status of a fee quotation', () => {
  it.each([
    ['is being fetched', [ask], -1],
    ['is settled', [ask, quoted], 200],
    ['was refused', [ask, pro_fee_fail({ response: { status: 409 } })], 409],
    ['got no answer', [ask, pro_fee_fail(new Error('Network Error'))], undefined],
    [
      'is void once other methods are asked for',
      [ask, quoted, fetchPayment({ bookingKeyDeparture: 'a' })],
      0,
    ],
  ])('tells that it %s', (_, actions, status) => {
    expect(stateAfter(...actions).statusGetProcessingFee).toBe(status);
  });
});

it('leaves nothing of an earlier quotation beside the fees of added services', () => {
  const { totalQuotation, charges } = stateAfter(quoted, pro_fee_ok({ data: [] }));
  expect([totalQuotation, charges]).toEqual([undefined, undefined]);
});

it('forgets an earlier payment before the next one is priced', () => {
  const paid = [
    pay_ok(result),
    verificaiton_transaction_id_ok({ keySuccess: 'paymentSuccessQRCode', paymentSuccess: result }),
  ];
  expect(stateAfter(...paid)).toMatchObject({ paymentSuccess: true, paymentSuccessQRCode: true });
  expect(stateAfter(...paid, ask)).toMatchObject({ paymentSuccess: null, paymentSuccessQRCode: false });
});

it('starts a check-in without a price and in the currency chosen before', () => {
  const currency = { code: 'VND', format: '#,##0 ₫' };
  const state = stateAfter(
    setCurrency({ currency }),
    updateTotal({ total: 99.999 }),
    check_in_reservation_success({ bookingInformation: { currency: { code: 'USD' } } } as CheckInReservation),
  );
  expect(state).toMatchObject({ totalPrice: 0, payment: null, currency });
});
