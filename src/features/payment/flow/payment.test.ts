/*
 * Tests what the payment requests carry: who pays how much, in which currency, for what, and by
 * which action. State comes from a real store fed with actions, is given a reservation where the
 * flow needs one, and then goes through `payAction` or `quoteAction`. Nothing is sent; the tests
 * read the payload of the action that comes back. The last tests cover requests for vouchers and
 * the words for a refused one.
 */
import { describe, expect, test } from 'vitest';
import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import type { UserProfile } from '@/core/records/account';
import type { CurrencyAmount } from '@/core/records/amounts';
import type { PaymentTransaction } from '@/core/records/payments';
import type { InsuranceQuote } from '@/core/records/services';
import { updateLangPack } from '@/core/texts/translation';
import { initDataPassengers } from '@/state/booking/passengerForms';
import type { PassengerFormData, SelectedFlight } from '@/state/booking/types';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';
import { getProcessingFee, pro_fee_ok, updateTotal, voucherOk } from '@/state/payment/actions';
import type { RootState } from '@/state/rootState';
import { chooseInsurance } from '@/state/service/actions';
import { createAppStore } from '@/state/store';
import { payAction, quoteAction, selectAmountDue } from './paymentRequest';
import { voucherRequest, whyRefused } from './vouchers/voucherRequest';

const VISA = { key: 'visa', identifier: 'VI', description: 'Visa' };
const VOUCHER = { key: 'voucher', identifier: 'VO', description: 'Voucher' };
const card = { creditCard: { number: '4111111111111111' } };

const paidBy = (totalAmount: number): PaymentTransaction => ({
  paymentMethod: VOUCHER,
  paymentMethodCriteria: { voucher: { SerialNumber: 'SEA50' } },
  currencyAmounts: [{ totalAmount, currency: { code: 'USD' } }],
});

interface Purchase {
  price: number;
  fee?: number;
  vouchers?: number[];
  isQuoted?: boolean;
}

/**
 * Dispatches the same actions as the app instead of writing the payment state by hand, so the
 * reducers are tested along with the sums.
 */
function stateOf({ price, fee = 0, vouchers = [], isQuoted = true }: Purchase): RootState {
  const { dispatch, getState } = createAppStore({ effects: [] });
  dispatch(updateTotal({ total: price }));
  // Without a quote the state keeps the bare price, as before the fee has been asked for.
  if (isQuoted) {
    const data = [{ totalAmount: fee } as CurrencyAmount];
    // The quoted total includes the fee: a price of 200 with a fee of 5 gives 205.
    dispatch(pro_fee_ok({ data, totalQuotation: price + fee }));
  }
  dispatch(voucherOk({ vouchers: vouchers.map(paidBy) }));
  return getState();
}

/**
 * Puts one reservation into both slices, as `reservationInPlay` picks the slice by the type of
 * call. The remaining amount is 0 unless a test sets it, since any other amount may turn the
 * payment into one for a balance due.
 */
function withReservation(state: RootState, reservation: Partial<ReservationView> = {}): RootState {
  const held = {
    bookingInformation: { currency: { code: 'USD' } },
    key: 'R1',
    locator: 'ABC123',
    passengers: [],
    remainingAmount: 0,
    ...reservation,
  };
  const checkIn = { ...state.checkIn, reservation: held as unknown as RootState['checkIn']['reservation'] };
  return {
    ...state,
    checkIn,
    myBooking: { ...state.myBooking, reservation: held as unknown as ReservationView },
  };
}

/** What each payment of the request takes. */
function amountsOf({ payload }: ReturnType<typeof payAction>) {
  // A new booking wraps its transactions in `Data.orsinaData`, while a change of a reservation has
  // them at the top.
  const transactions =
    'Data' in payload ? payload.Data.orsinaData.paymentTransactions : payload.paymentTransactions;
  // Where nothing is to be paid the request holds null, and the result here is undefined rather
  // than an empty list.
  return transactions?.map(({ paymentMethod, currencyAmounts }) => [
    paymentMethod.identifier,
    currencyAmounts[0]?.totalAmount,
  ]);
}

const byCard = (typeCall: TypeCall) =>
  ({ typeCall, kind: 'international_debit_card', method: VISA, criteria: card }) as const;

describe('the card pays what the vouchers leave', () => {
  // Each row has a title, a purchase and the expected pairs of identifier and amount, the card
  // first. With 200 + 5 and a voucher of 50, the card pays 155. With a price of 70 and vouchers of
  // 50 and 30, the second gives only 20, and the quoted fee of 1.05 falls away with the card.
  test.each<[string, Purchase, ReturnType<typeof amountsOf>]>([
    [
      'one voucher',
      { price: 200, fee: 5, vouchers: [50] },
      [
        ['VI', 155],
        ['VO', 50],
      ],
    ],
    [
      'two vouchers',
      { price: 200, fee: 5, vouchers: [50, 30] },
      [
        ['VI', 125],
        ['VO', 50],
        ['VO', 30],
      ],
    ],
    [
      'vouchers for all of it',
      { price: 80, vouchers: [50, 30] },
      [
        ['VO', 50],
        ['VO', 30],
      ],
    ],
    [
      'vouchers for more than the trip costs by now, though a card’s fee was quoted',
      { price: 70, fee: 1.05, vouchers: [50, 30] },
      [
        ['VO', 50],
        ['VO', 20],
      ],
    ],
    [
      'cents that binary fractions miss',
      { price: 60.93, fee: 0.91, vouchers: [50] },
      [
        ['VI', 11.84],
        ['VO', 50],
      ],
    ],
  ])('%s', (_, purchase, amounts) => {
    const state = stateOf(purchase);
    expect(amountsOf(payAction(state, byCard(TYPE_CALL.BOOKING)))).toEqual(amounts);
    // The same sums must hold for a reservation, which takes another path through the request and
    // throws if there is none.
    expect(amountsOf(payAction(withReservation(state), byCard(TYPE_CALL.MORE_ANCILLARY)))).toEqual(amounts);
  });

  test('and that is the amount that the page shows', () => {
    expect(selectAmountDue(stateOf({ price: 200, fee: 5, vouchers: [50] }), TYPE_CALL.BOOKING)).toBe(155);
    expect(selectAmountDue(stateOf({ price: 200, isQuoted: false }), TYPE_CALL.BOOKING)).toBe(200);
  });
});

// The choice has no `method`, so no transaction is made for the rest, however much is due. Only
// the voucher of 50 is left, or nothing.
test('whoever pays later pays nothing but the vouchers, though a card’s fee was quoted before', () => {
  const choice = { typeCall: TYPE_CALL.BOOKING, kind: 'pay_later' } as const;
  expect(amountsOf(payAction(stateOf({ price: 200, fee: 5 }), choice))).toBeUndefined();
  expect(amountsOf(payAction(stateOf({ price: 200, fee: 5, vouchers: [50] }), choice))).toEqual([['VO', 50]]);
});

test('a bag at check-in is paid in the currency of the booking, though home shows another one', () => {
  const state = withReservation(stateOf({ price: 20 }));
  // The currency of the payment state is the one that must lose here against the USD of the
  // reservation.
  const home = { ...state, payment: { ...state.payment, currency: { code: 'VND', format: '#,##0 ₫' } } };
  const { payload } = payAction(home, byCard(TYPE_CALL.CHECKIN_MORE_ANCILLARY));
  expect(payload.paymentTransactions?.[0]?.currencyAmounts).toMatchObject([
    { totalAmount: 20, currency: { code: 'USD' } },
  ]);
});

test('the fee is asked for the whole price', () => {
  const action = quoteAction(stateOf({ price: 200, vouchers: [50] }), byCard(TYPE_CALL.BOOKING));
  // 200 and not 150, as vouchers don't lower the price that the fee is worked out from. If another
  // action came back, `match` would give false, and the comparison would fail.
  expect(getProcessingFee.match(action) && amountsOf(action)).toEqual([['VI', 200]]);
});

// Accents are dropped before names are compared, so Tran is Trần. Upper and lower case still
// count, so TRAN is somebody else, and so is a member's namesake with another first name.
test.each([
  ['Lan', 'Tran', 'AUREL123456'],
  ['Lan', 'TRAN', undefined],
  ['Mai', 'Tran', undefined],
])('the trip of %s %s brings miles to Lan Trần: %s', (name, surName, number) => {
  const state = stateOf({ price: 200 });
  const infoUser = { firstName: 'Lan', lastName: 'Trần', userLoyaltyNumber: 'AUREL123456' } as UserProfile;
  const [blank] = initDataPassengers({ adult: 1 }) as [PassengerFormData];
  const { payload } = payAction(
    {
      ...state,
      auth: { ...state.auth, token: 'token', infoUser },
      booking: { ...state.booking, passengers: [{ ...blank, name, surName }] },
    },
    byCard(TYPE_CALL.BOOKING),
  );
  const [first] = 'Data' in payload ? payload.Data.orsinaData.passengers : [];
  expect(first?.reservationProfile.loyaltyProgram).toEqual(number ? { number } : null);
});

// Each row runs with a change of flight left in the state, so the rows show what goes before it: a
// remaining amount of 30 wins over the change, and a check-in ignores the change altogether.
test.each<[string, TypeCall, Partial<ReservationView>, string]>([
  [
    'a balance due, before anything else',
    TYPE_CALL.MY_BOOKING,
    { remainingAmount: 30 },
    'PAYMENT_DUE_BALANCE',
  ],
  ['a change of flight', TYPE_CALL.MY_BOOKING, {}, 'PAYMENT_CHANGE_FLIGHT_FINAL'],
  [
    'a bag at check-in, though a change of flight was given up before',
    TYPE_CALL.CHECKIN_MORE_ANCILLARY,
    {},
    'PAYMENT_RESERVATION_ADD_ANCILLARY',
  ],
])('pays %s', (_, typeCall, reservation, type) => {
  const state = withReservation(stateOf({ price: 20 }), reservation);
  const journeyChooseEdit = {
    key: 'J1',
    passengerJourneyDetails: [],
    from: { code: 'DAD' },
    to: { code: 'SGN' },
  } as unknown as JourneyView;
  const flightSelected = { fareOption: { bookingKey: 'F2' } } as SelectedFlight;
  // `flightChange` needs both the journey and the new flight; with one of them missing, no row
  // would be about a change.
  const inChange = { ...state, myBooking: { ...state.myBooking, journeyChooseEdit, flightSelected } };
  expect(payAction(inChange, byCard(typeCall)).type).toBe(type);
});

test('a voucher may pay for the insurance, too', () => {
  const { dispatch, getState } = createAppStore({ effects: [] });
  dispatch(chooseInsurance({ data: { purchaseKey: 'policy' } as InsuranceQuote }));
  const { data } = voucherRequest(getState(), VOUCHER, { giftCode: 'SEA50', password: '', pinCode: '' });
  expect(data.Data.orsinaData.insurancePolicies).toEqual([{ purchaseKey: 'policy' }]);
});

// A code is looked up with an underscore for its dot. `Voucher.Locked` has no text in this pack,
// so the general one is shown, as when there is no message. A whole sentence is passed on as it
// is.
test.each([
  ['Voucher.Expired', 'It has expired'],
  ['Voucher.Locked', 'Try again'],
  ['The PIN is wrong. Try another.', 'The PIN is wrong. Try another.'],
  [undefined, 'Try again'],
])('a voucher refused with %s', (message, said) => {
  updateLangPack({ '': { Voucher_Expired: 'It has expired', error_try_again: 'Try again' } });
  expect(whyRefused({ message })).toBe(said);
});
