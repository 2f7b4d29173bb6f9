import { expect, test } from 'vitest';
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

/** As it comes back from a text, into a store where a payment for the trip "paid for" has come to this stage. */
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
  const { Booking } = restart({
    booking: older,
    service: { ...service, awaitedSeatMaps: 1, loadingSeatMap: true },
  });
  expect(Booking?.booking).toMatchObject({ promotion: false, nonCombinableFares: [] });
  expect(Booking?.service).toEqual(service);
});

test('of a voucher comes back that there was one, and no code', () => {
  const voucher_data = [{ paymentMethodCriteria: { voucher: { SerialNumber: 'SEA50', Pin: '2468' } } }];
  const { Booking } = restart({ booking: { ...trip.booking, voucher_data } });
  expect(Booking?.booking.voucher_data).toEqual({ message: 'voucher_left_out' });
});

test.each([
  ['is booked', { booking: { ...trip.booking, final: true } }],
  ['has a payment that was begun', { booking: { ...trip.booking, tripId: 'paid for' } }],
  ['has been paid', { payment: { ...payment, payment: { data: {} } } }],
  ['looks otherwise than one of today', { booking: { ...trip.booking, passengers: 'Lan' } }],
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
