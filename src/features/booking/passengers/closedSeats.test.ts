/*
 * Checks that giveBackClosedSeats takes seats in a closed zone from the adult who carries an
 * infant, and leaves all others. A real store is filled with two adults, an infant and seats on
 * two journeys; the messages and the remaining seats are then compared.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { actionsMainInit } from '@/core/facade';
import { BookingType } from '@/core/trips';
import { setBookingType, setPassengers } from '@/state/booking/actions';
import { initDataPassengers } from '@/state/booking/passengerForms';
import { setMultiCityBookingSelectedSeats, setSeatsChoose } from '@/state/service/actions';
import type { SeatChoice } from '@/state/service/types';
import { createAppStore } from '@/state/store';
import { servicesOf } from '@/state/trip/journeys';
import { giveBackClosedSeats } from './closedSeats';

vi.mock('@/core/texts/translation', async (original) => ({
  ...(await original<object>()),
  // Two slots make the filled-in name and seat visible in the expected messages.
  translate: (key: string) => `${key}: {0} {1}`,
}));

const parameter = (parameterKey: string, parameterValue: unknown) => ({
  ...{ parameterKey, parameterValue },
});

// The first parameter names the second as its lookup, and that one puts row 12 under the criterion
// `lap`.
beforeAll(() =>
  actionsMainInit({
    params: [
      parameter('feature_seat_zone_availability', { enabled: true, lookUpParameter: 'seat_zones' }),
      parameter('seat_zones', [{ rows: [12], passengerAccessCriteria: [{ key: 'lap', criteria: [] }] }]),
    ],
    ...{ pages: [], departures: [], dispatch: (action) => action },
  }),
);

const seat = (seatName: string, passenger: number, journey: number) =>
  ({
    seatName,
    selectionKey: seatName,
    passenger: { index: passenger },
    journey: { index: journey },
  }) as SeatChoice;

// Both kinds of trip run because they store their seats through different actions.
test.each([BookingType.RoundTrip, BookingType.MultiCity])(
  'seats that are closed to whoever carries an infant are given back on every flight (trip %i)',
  (type) => {
    const store = createAppStore({ effects: [] });
    const [lan, minh, infant] = initDataPassengers({ adult: 2, infant: 1 }).map((form, index) => ({
      ...form,
      name: ['Lan', 'Minh', 'Bao'][index] ?? '',
    }));
    // Narrows the three for TypeScript, as destructuring may yield undefined.
    if (!lan || !minh || !infant) throw new Error('Nobody travels');
    // Passenger 1 is Lan: 12-A and 12-C are hers in row 12, while 7-A lies outside it.
    const [out, back] = [
      [seat('12-A', 1, 1), seat('12-B', 2, 1)],
      [seat('7-A', 1, 2), seat('12-C', 1, 2), seat('12-D', 2, 2)],
    ];
    store.dispatch(setBookingType({ type }));
    store.dispatch(
      type === BookingType.MultiCity
        ? setMultiCityBookingSelectedSeats([...out, ...back])
        : setSeatsChoose({ seatsChoose: { departure: out, return: back } }),
    );
    // The link to Lan's key makes her, not Minh, the one who carries the infant.
    store.dispatch(setPassengers([lan, minh, { ...infant, followAdult: lan.keyFollow }]));

    expect(giveBackClosedSeats(store)).toEqual([
      'seat_closed_with_infant: Lan 12A',
      'seat_closed_with_infant: Lan 12C',
    ]);
    expect(servicesOf(store.getState()).seats.map(({ seatName }) => seatName)).toEqual([
      '12-B',
      '7-A',
      '12-D',
    ]);
    // A second call finds nothing left to give back, so no message comes twice.
    expect(giveBackClosedSeats(store)).toEqual([]);
  },
);
