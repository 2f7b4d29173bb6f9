import { afterEach, expect, test } from 'vitest';
import { App } from '@/core/airline/app';
import type { CurrencyAmount } from '@/core/records/amounts';
import type { Trip } from '@/core/records/trips';
import { notCheckedIn } from '@/state/myBooking/allowance';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';
import { amountToPay } from '@/state/trip/amountToPay';
import { cancelled, journeyTimeUp, servicesTimeUp, someoneCheckedIn } from './detail/guards';
import { type MmbSettings, mmbPermissionRules } from './detail/permissions';
import { findTrips, listSections } from './trips/sections';

const on: MmbSettings = {
  featureMmb: { enabled: true, editJourneys: true, editSeatsAndAncillaries: true },
  featureExtraBottomTabs: { enabled: true, tabs: { MyBooking: true, CheckIn: true } },
  featureRestrictedBookingStatuses: { enabled: true, mmbEnabled: false, ociEnabled: true, payment: false },
};
const paid = {
  isMmbAllowed: true,
  isOciAllowed: true,
  remainingAmount: 0,
  journeys: [],
  bookingInformation: {},
} as unknown as ReservationView;

test.each<[string, Partial<ReservationView>, Partial<MmbSettings>, string]>([
  ['everything', {}, {}, 'edit checkIn buy pay'],
  [
    'nothing but check-in while its status is restricted',
    { hasRestrictedBookingStatus: true },
    {},
    'checkIn',
  ],
  [
    'check-in alone to the older API’s bookings',
    { isMmbAllowed: undefined, isOciAllowed: undefined },
    {},
    'checkIn',
  ],
  [
    'neither services nor check-in without the tabs',
    {},
    { featureExtraBottomTabs: { enabled: false } },
    'edit pay',
  ],
  [
    'only check-in and payment without the tab for bookings',
    {},
    { featureExtraBottomTabs: { enabled: true, tabs: { CheckIn: true } } },
    'checkIn pay',
  ],
  ['no changes when they are switched off', {}, { featureMmb: { enabled: false } }, 'checkIn pay'],
])('a booking offers %s', (_, reservation, settings, offered) => {
  const rules = mmbPermissionRules({ ...paid, ...reservation }, { ...on, ...settings });
  const names = [
    rules.editJourneyEnabled && 'edit',
    rules.checkInEnabled && 'checkIn',
    rules.buyAncillariesEnabled && 'buy',
    rules.payNowEnabled && 'pay',
  ];
  expect(names.filter(Boolean).join(' ')).toBe(offered);
});

const usual = App.featureMmb;
afterEach(() => {
  App.featureMmb = usual;
});

const NOW = Date.UTC(2032, 4, 10, 8);
const leaving = (minutes: number, more: Partial<JourneyView> = {}) =>
  ({ fromMinutesLocal: NOW / 1000 + minutes * 60, ...more }) as JourneyView;

test('two hours before departure nothing can be changed any more', () => {
  const [soon, later] = [leaving(119), leaving(121)];
  expect(journeyTimeUp({ journeys: [soon, later] }, soon, NOW)).toBeTruthy();
  expect(journeyTimeUp({ journeys: [soon, later] }, later, NOW)).toBeUndefined();
  expect(journeyTimeUp({ journeys: [] }, undefined, NOW)).toBeTruthy();
});

test('the first journey closes the services of the whole booking, or each journey its own', () => {
  const journeys = [leaving(-600, { wasDeadline: true }), leaving(5000)];
  const limit = { allowedTimePriorToDepartureTimeInMinutes: 120 };
  App.featureMmb = { ...usual, timeControl: { seatAndAncillaries: { ...limit, mode: 'reservation' } } };
  expect(servicesTimeUp({ journeys }, NOW)).toBeTruthy();
  App.featureMmb = { ...usual, timeControl: { seatAndAncillaries: { ...limit, mode: 'journey' } } };
  expect(servicesTimeUp({ journeys }, NOW)).toBeUndefined();
});

test('nothing is done with a booking of which no flight takes place', () => {
  const journey = (isJourneyCancelled: boolean) =>
    leaving(5000, { isJourneyCancelled, reservationStatus: { cancelled: false } });
  expect(cancelled({ journeys: [journey(true), journey(false)] })).toBeUndefined();
  expect(cancelled({ journeys: [journey(true)] })).toBeTruthy();
  expect(cancelled({ journeys: [] })).toBeTruthy();
});

test('who is checked in gets nothing more, and nobody’s flight is changed then', () => {
  const leg = (passenger: string, checkedIn: boolean) => ({
    passenger: { key: passenger },
    journey: { key: 'out' },
    travelStatus: { checkedIn },
  });
  const booking = {
    journeys: [{ key: 'out' }],
    passengers: [{ passengerKey: 'lan' }, { passengerKey: 'minh' }],
    passengerLegDetails: [leg('lan', true), leg('minh', false)],
  } as ReservationView;
  expect(notCheckedIn(booking)).toEqual([{ passengerKey: 'minh' }]);
  expect(someoneCheckedIn(booking)).toBeTruthy();
  const nobody = { ...booking, passengerLegDetails: [leg('lan', false), leg('minh', false)] };
  expect(someoneCheckedIn(nobody)).toBeUndefined();
  // A flight that has been flown closes nothing for the way back.
  const away = {
    ...booking,
    journeys: [{ key: 'out', wasDeadline: true }, { key: 'back' }],
  } as ReservationView;
  expect(notCheckedIn(away)).toEqual(booking.passengers);
  expect(someoneCheckedIn(away)).toBeUndefined();
});

const amount = (totalAmount: number) => ({ currencyAmounts: [{ totalAmount } as CurrencyAmount] });
const bags = (...prices: (number | undefined)[]) => ({
  extras: prices.map((price) => (price ? { ancillaryCharge: amount(price) } : {})),
  seats: [],
});

test.each([
  ['what is added', { paidAmount: 205, remainingAmount: 5 }, [10, 30], [10], 35],
  ['everything while nothing is paid', { paidAmount: 0, remainingAmount: 210 }, [10, 30], [10], 240],
  ['nothing for less than before', { paidAmount: 205, remainingAmount: 0 }, [], [10], -10],
  // Not every airline repeats what a bag has cost.
  ['the new bag alone', { paidAmount: 205, remainingAmount: 0 }, [undefined, 30], [undefined], 30],
])('the traveller pays %s', (_, booked, chosen, held, requirePayment) => {
  const price = { paid: booked.paidAmount, newPrice: booked.paidAmount + requirePayment, requirePayment };
  const reservation = { ...booked, journeys: [] };
  expect(amountToPay(reservation, bags(...chosen), bags(...held), [])).toEqual(price);
});

test('a paid seat that the airline has taken away pays for another one, if it was one’s own', () => {
  const paid = (code: string, key: string) => ({ chargeType: { code }, passenger: { key }, ...amount(14) });
  const journeys = [{ charges: [paid('SA', 'lan'), paid('SA', 'minh'), paid('SR', 'lan')] }] as JourneyView[];
  const reservation = { paidAmount: 205, remainingAmount: 0, journeys };
  const seats = (...prices: number[]) => ({
    extras: [],
    seats: prices.map((price) => ({ seatCharges: amount(price) })),
  });
  const due = (held: object[], wanted: Parameters<typeof amountToPay>[1] = seats(9)) =>
    amountToPay(reservation, { ...wanted, seats: [...held, ...wanted.seats] }, { extras: [], seats: held }, [
      'lan',
    ]).requirePayment;
  expect(due([])).toBe(0);
  expect(due([], seats(20))).toBe(6);
  expect(due([], bags(12))).toBe(12);
  expect(due(seats(14).seats)).toBe(9);
  expect(due([{}])).toBe(9);
});

const HOUR = 3_600_000;
const at = (hours: number) =>
  new Date(NOW + hours * HOUR).toISOString().replace('T', ' ').replace(/\..*/, '+00:00');
const trip = (reservationLocator: string, createdInHours: number, ...departures: (string | undefined)[]) =>
  ({
    reservationLocator,
    createdAt: new Date(NOW + createdInHours * HOUR).toISOString(),
    journeys: departures.map((scheduledTime) => ({ departure: { scheduledTime } })),
  }) as Trip;

test('trips are under way, to come or over, each section in its own order', () => {
  const trips = [
    trip('LATER', -9, at(50), at(90)),
    trip('SOON', -5, at(2)),
    trip('AWAY', -99, at(-20), at(20)),
    trip('UNKNOWN', -99, undefined),
    trip('FLOWN', -99, at(-90), at(-20)),
    trip('BROKEN', -99, 'soon', at(20)),
    trip('ONE WAY KNOWN', -99, at(-90), undefined),
    trip('LONG BACK', -99, at(-9000), undefined),
    trip('NO JOURNEYS', -99),
  ];
  const codes = (sorts: Parameters<typeof listSections>[1] = {}) =>
    Object.fromEntries(
      listSections(trips, sorts, NOW).map(({ key, data }) => [
        key,
        data.map(({ reservationLocator }) => reservationLocator),
      ]),
    );
  const { current_trips, upcoming_trips, past_trips } = codes();
  expect(current_trips?.sort()).toEqual(['AWAY', 'ONE WAY KNOWN', 'UNKNOWN']);
  expect(upcoming_trips).toEqual(['SOON', 'LATER']);
  expect(past_trips?.sort()).toEqual(['BROKEN', 'FLOWN', 'LONG BACK', 'NO JOURNEYS']);
  const byBooking = codes({ upcoming_trips: { sortBy: 'bookingDate', sortType: 'asc' } });
  expect(byBooking.upcoming_trips).toEqual(['LATER', 'SOON']);
  expect(findTrips(trips, ' oo ').map(({ reservationLocator }) => reservationLocator)).toEqual(['SOON']);
});
