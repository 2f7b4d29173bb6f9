import { expect, test } from 'vitest';
import { getMoneyByCode } from '@/core/money';
import { signInSuccess } from '../auth/actions';
import type { LoginResult } from '../auth/types';
import { inPresentForm } from '../earlierVersion';
import { paymentsRestored } from '../payment/records';
import type { PaymentRecord, PaymentStage } from '../payment/types';
import type { OpenTrip, RootState } from '../rootState';
import { createAppStore } from '../store';
import { tripsToKeep } from './keptTrips';
import { openTripsKept } from './openTrips';

const { booking, service, payment, myBooking, checkIn } = createAppStore({ effects: [] }).getState();
const trip: OpenTrip = {
  ...{ service, payment, myBooking, checkIn, formatMoney: null, checkInSteps: [] },
  booking: { ...booking, tripId: 'ours', promotion: false },
};

/**
 * The open trips as they come back from a text, into a store where a payment for the trip "paid for" has come to this stage.
 */
function restart(changes: object, stage: PaymentStage = 'open', stageBefore = stage): RootState['openTrips'] {
  const store = createAppStore({ effects: [] });
  const begun = {
    id: 'p',
    tripId: 'paid for',
    purpose: 'trip',
    begun: 1,
    sources: [],
    stage,
  } as unknown as PaymentRecord;
  store.dispatch(paymentsRestored([begun]));
  const openTrips = { Booking: { ...trip, ...changes } };
  const kept = tripsToKeep(
    { openTrips, paymentRecords: [{ ...begun, stage: stageBefore }] },
    new Set(['Booking']),
  );
  store.dispatch(openTripsKept(JSON.parse(JSON.stringify(kept))));
  return store.getState().openTrips;
}

test('a trip goes on after a restart, with what is new since, and waits for no answer of before', () => {
  const { nonCombinableFares: _, ...older } = trip.booking;
  const { reservation: _none, ...olderCheckIn } = checkIn;
  const { Booking } = restart({
    ...{ booking: older, checkIn: olderCheckIn },
    service: { ...service, awaitedSeatMaps: 1, loadingSeatMap: true },
  });
  expect(Booking?.booking).toMatchObject({ promotion: false, nonCombinableFares: [] });
  expect(Booking?.service).toEqual(service);
});

test('a trip that is booked doesn’t come back, but a booking that was looked up after it does', () => {
  const booking = { ...trip.booking, final: true };
  expect(restart({ booking: { ...booking, tripId: 'booked' } }).Booking).toBeUndefined();
  expect(restart({ booking: { ...booking, tripId: undefined } }).Booking).toBeDefined();
});

test.each([
  ['comes back to whoever has paid it', 'Lan', 0, true],
  ['doesn’t come back to anybody else', 'Minh', 0, false],
  ['doesn’t come back as long as its money isn’t there', 'Lan', 7, false],
])('a page that says what was paid %s', (_, owner, remainingAmount, comesBack) => {
  const data = {
    bookingInformation: {},
    paymentTransactions: [],
    charges: [{ key: remainingAmount ? '' : 'paid' }],
    totalAmount: 7,
    remainingAmount,
  };
  const record = { purpose: 'trip', charged: 'at once', owner: 'Lan', sources: [] };
  const paid = { ...trip, payment: { ...payment, payment: { data, record, isBooking: true } } };
  const store = createAppStore({ effects: [] });
  store.dispatch(signInSuccess({ accessToken: 'token', userId: owner } as LoginResult));
  store.dispatch(openTripsKept(JSON.parse(JSON.stringify({ Booking: paid })), false, ['Booking']));
  expect('Booking' in store.getState().openTrips).toBe(comesBack);
});

test.each(['USD', 'EUR'])('prices in %s are there however often the app restarts', (code) => {
  let formatMoney = getMoneyByCode(code) ?? null;
  const before = formatMoney?.func(7);
  for (const _ of [1, 2, 3]) formatMoney = restart({ formatMoney }).Booking?.formatMoney ?? null;
  expect(formatMoney?.func(7)).toBe(before);
});

test('of a voucher comes back that there was one, and no code, unless somebody agrees at PayPal to what it leaves', () => {
  const voucher_data = [{ paymentMethodCriteria: { voucher: { SerialNumber: 'SEA50', Pin: '2468' } } }];
  const booking = { ...trip.booking, voucher_data };
  expect(restart({ booking }).Booking?.booking.voucher_data).toEqual({ message: 'voucher_left_out' });
  const paypalOrder = { amount: 11.36, methodKey: 'paypal' };
  const { Booking } = restart({ booking, payment: { ...payment, paypalOrder } });
  expect(Booking?.booking.voucher_data).toEqual(voucher_data);
  expect(Booking?.payment.paypalOrder).toEqual(paypalOrder);
});

test('the fee of a way to pay that was open is none of the price afterwards', () => {
  const fee = { processing_fee: [{ totalAmount: 0.92 }], totalQuotation: 62.28, statusGetProcessingFee: -1 };
  expect(restart({ payment: { ...payment, ...fee } }).Booking?.payment).toEqual(payment);
});

test('what can’t be read begins anew, and takes nothing else of the trip along', () => {
  const documents = { Lan: { number: 'C1234567' } };
  const { Booking } = restart({
    booking: { ...trip.booking, dateStart: 0, nonCombinableFares: 'none' },
    checkIn: { ...checkIn, entries: { choices: {}, documents }, tickets: 'none' },
    service: { ...service, seats: 'none' },
    payment: 'none',
  });
  expect(Booking).toEqual({ ...trip, payment, checkIn: { ...checkIn, entries: { choices: {}, documents } } });
});

test('one of the version before goes on with its days and keys', () => {
  const moment = new Date(2030, 0, 9).getTime();
  const calendar = {
    data: { '2030-01-09': null },
    keys: ['2030-01-09'],
    loadedAt: {},
    key: 'DAD-SGN',
    maxDate: moment,
  };
  const [way, flight, adult, infant] = ['AB12 DAD-SGN', 'AB12 MQ118', 'AB12 LAN TRAN', 'AB12 BO TRAN'];
  const kept = {
    ...{ ...trip, myBooking: { date: moment } },
    booking: {
      ...{ ...trip.booking, dateStart: moment, dateReturn: 0, travelOptionDeparture: calendar },
      cache_booking: { dateStart: moment, maxDateDeparture: moment },
    },
    checkIn: {
      ...checkIn,
      reservation: {
        keys: { sentAs: { [way]: '1', [adult]: '2' }, partOf: { [flight]: way, [infant]: adult } },
      },
    },
  };
  const store = createAppStore({ effects: [] });
  store.dispatch(openTripsKept(JSON.parse(JSON.stringify({ CheckIn: kept }), inPresentForm)));
  const { CheckIn } = store.getState().openTrips;
  expect(CheckIn).toMatchObject({
    myBooking: { date: '2030-01-09' },
    booking: {
      dateStart: '2030-01-09',
      dateReturn: '',
      travelOptionDeparture: { ...calendar, maxDate: '2030-01-09' },
      cache_booking: { dateStart: '2030-01-09', maxDateDeparture: '2030-01-09' },
    },
    checkIn: {
      reservation: {
        keys: {
          sentAs: { [way]: '1', [adult]: '2' },
          meant: { [way]: way, [flight]: way, [adult]: adult, [infant]: adult },
        },
      },
    },
  });
});

test.each([
  ['is booked', { booking: { ...trip.booking, final: true } }],
  ['has a payment that was begun', { booking: { ...trip.booking, tripId: 'paid for' } }],
  ['has been paid', { payment: { ...payment, payment: { data: {} } } }],
  ['doesn’t say who flies', { booking: { ...trip.booking, passengers: 'Lan' } }],
  ['doesn’t say how many fly', { booking: { ...trip.booking, pax: undefined } }],
])('one that %s doesn’t come back', (_, changes) => {
  expect(restart(changes)).toEqual({});
});

test('neither does one without pages: it was given up', () => {
  expect(tripsToKeep({ openTrips: { Booking: trip }, paymentRecords: [] }, new Set(['Home']))).toEqual({});
});

test('one whose payment got no answer comes back, but not while that is awaited', () => {
  const begun = { booking: { ...trip.booking, tripId: 'paid for' } };
  expect(restart(begun, 'lost')).toHaveProperty('Booking');
  expect(restart(begun, 'lost', 'sent')).toEqual({});
});
