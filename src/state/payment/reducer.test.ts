/*
 * Runs actions through the payment reducer alone, without a store or effects, and looks at the
 * state they leave. The cases cover the life of a fee quotation, what makes its total void, and
 * the start of a check-in.
 */
import { describe, expect, it } from 'vitest';
import { check_in_reservation_success } from '../checkIn/actions';
import type { CheckInReservation } from '../checkIn/types';
import { setCurrency } from '../sharedActions';
import {
  fetchPayment,
  getProcessingFee,
  leaveMethod,
  pro_fee_fail,
  pro_fee_ok,
  updateTotal,
} from './actions';
import { paymentReducer } from './reducer';
import type { PaymentRequest } from './types';

type Action = Parameters<typeof paymentReducer>[1];

/**
 * Starts from the reducer's own initial state, which it gives for an undefined state, and applies
 * the actions in the order given.
 */
const stateAfter = (...actions: Action[]) =>
  actions.reduce(paymentReducer, paymentReducer(undefined, { type: '' }));

/**
 * The empty request will do, since the reducer never reads the payload of a fee request.
 */
const ask = getProcessingFee({} as PaymentRequest);
const quoted = pro_fee_ok({ data: [], totalQuotation: 205, routing_fee: [] });

describe('the status of a fee quotation', () => {
  // The number is what the status must be after the last action: a refusal keeps its HTTP status,
  // here 409, while an error without a response leaves undefined.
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

it.each([
  ['beside the fees of added services', pro_fee_ok({ data: [] })],
  // Otherwise the price would look new, and flights and extras would be read again.
  ['once another way to pay is looked at', leaveMethod()],
  ['while another fee is asked for', ask],
])('leaves nothing of an earlier quotation %s', (_, next) => {
  expect(stateAfter(quoted, next).totalQuotation).toBeUndefined();
});

it('starts a check-in without a price and in the currency chosen before', () => {
  // The check-in below brings USD, so VND in the result shows that its currency was not taken
  // over.
  const currency = { code: 'VND', format: '#,##0 ₫' };
  const state = stateAfter(
    setCurrency({ currency }),
    updateTotal({ total: 99.999 }),
    check_in_reservation_success({ bookingInformation: { currency: { code: 'USD' } } } as CheckInReservation),
  );
  expect(state).toMatchObject({ totalPrice: 0, payment: null, currency });
});
