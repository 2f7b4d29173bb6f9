import { AxiosError } from 'axios';
import { describe, expect, it } from 'vitest';
import { check_in_reservation_success } from '../checkIn/actions';
import type { CheckInReservation } from '../checkIn/types';
import { get_reservation_success } from '../myBooking/actions';
import type { ReservationView } from '../myBooking/types';
import { setCurrency } from '../sharedActions';
import {
  fetchPayment,
  getProcessingFee,
  pay_fail,
  pay_ok,
  payment_aurel_ok,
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

it.each([
  ['still shows the hold', { hold: {} }, true],
  ['shows the money', { hold: null }, false],
])('knows that the club’s wallet has paid, while the reservation %s', (_, bookingInformation, mayBePaid) => {
  const paymentSuccess = { data: { bookingInformation, remainingAmount: 0 } } as PaymentResult;
  expect(stateAfter(payment_aurel_ok({ payment: {}, paymentSuccess })).mayBePaid).toBe(mayBePaid);
});

it.each([
  ['still shows the hold', { hold: {} }, true],
  ['shows the money', { hold: null }, false],
])(
  'knows who has been on a bank’s page when the trip is priced anew and %s',
  (_, bookingInformation, mayBePaid) => {
    const data = { redirect_url: 'https://bank.example', bookingInformation, remainingAmount: 0 };
    const anew = fetchPayment({ bookingKeyDeparture: 'a' });
    expect(stateAfter(pay_ok({ data } as PaymentResult), anew).mayBePaid).toBe(mayBePaid);
  },
);

it('remembers a payment without an answer until the reservation shows that nothing is owed', () => {
  const lost = pay_fail(new AxiosError('Network Error'));
  const read = (remainingAmount: number) =>
    get_reservation_success({ remainingAmount, bookingInformation: {} } as ReservationView);
  expect(stateAfter(lost, read(30)).mayBePaid).toBe(true);
  expect(stateAfter(lost, read(0)).mayBePaid).toBe(false);
});
