/*
 * Checks which charge of a booking withPaidPrices gives to each held unit. The cases share one
 * table test: the units are split into extras and seats, the charges join those of `others` on a
 * single journey, and the resulting amounts are compared in order. Today's prices come from a
 * service state with one list of offers and one seat map.
 */
import { expect, test } from 'vitest';
import { amountOf } from '../booking/prices';
import type { JourneyView } from '../myBooking/types';
import type { AncillaryChoice, Holdings, SeatChoice, ServiceState } from '../service/types';
import { createAppStore } from '../store';
import { withPaidPrices } from './paidPrices';

const amount = (totalAmount: number) => ({ currencyAmounts: [{ totalAmount }] });
const item = (key: string) => ({ ancillaryItem: { key } });
const own = { passenger: { index: 1, key: 'lan' }, journey: { index: 1, key: 'out' } };
const extra = (key: string, price?: number) =>
  ({
    ...own,
    ...item(key),
    ancillaryCharge: price === undefined ? undefined : amount(price),
  }) as AncillaryChoice;
const seat = (seatName: string, flightCode: string) =>
  ({ ...own, seatName, segmentInfo: { flightCode } }) as SeatChoice;

const charge = (code: string, price: number, { passenger = 'lan', journey = 'out' } = {}) => ({
  ...amount(price),
  chargeType: { code },
  passenger: { key: passenger },
  journey: { key: journey },
});
/**
 * No unit may take one of these: the first has another charge type, the second another passenger,
 * the third another journey. They come before the charges of each case, so the bus, which has no
 * price to compare, would take an 18 if one of those checks were missing.
 */
const others = [
  charge('FA', 18),
  charge('SR', 18, { passenger: 'minh' }),
  charge('SR', 18, { journey: 'back' }),
];

const offers = { 'bag-20': 12, 'bag-30': 18, dish: 9, 'free-bag': 0 };
const maps = { MQ1: [{ seats: [[{ seatName: '7-C', seatCharges: [amount(9)] }]] }] };
const service = {
  ...createAppStore({ effects: [] }).getState().service,
  ancillary: {
    departureFlight: {
      categories: {
        All: Object.entries(offers).map(([key, price]) => ({
          ...item(key),
          ancillaryCharges: [amount(price)],
        })),
      },
    },
  },
  seats: { departure: maps },
} as unknown as ServiceState;

// Prices are in the order of the units. The dish costs 9 and takes that charge, which leaves the 4
// for the bus. Of the two bags, bag-30 brings its own 12 and claims that charge first, so bag-20
// gets 11 although it costs 12 today. Seat 8-A has no known price, as only MQ1 has a map.
test.each<[string, (AncillaryChoice | SeatChoice)[], ReturnType<typeof charge>[], number[]]>([
  ['its own price', [extra('dish'), extra('bag-20')], [charge('SR', 12), charge('SR', 9)], [9, 12]],
  ['what it was before it got dearer', [extra('bag-20')], [charge('SR', 80), charge('SR', 10)], [10]],
  [
    'what is left, if it isn’t sold any more',
    [extra('bus'), extra('dish')],
    [charge('SR', 9), charge('SR', 4)],
    [4, 9],
  ],
  ['no other bag’s', [extra('bag-20'), extra('bag-30', 12)], [charge('SR', 12), charge('SR', 11)], [11, 12]],
  ['nothing, if it was free', [extra('free-bag')], [charge('SR', 80)], [0]],
  [
    'that of its flight',
    [seat('8-A', 'MQ2'), seat('7-C', 'MQ1')],
    [charge('SA', 9), charge('SA', 5)],
    [5, 9],
  ],
])('what was paid for something whose price isn’t repeated: %s', (_, units, charges, prices) => {
  const [seats, extras] = [
    units.filter((unit) => 'seatName' in unit),
    units.filter((unit) => 'ancillaryItem' in unit),
  ];
  const held: Holdings = { extras: { All: extras }, seats, choosing: ['lan'], isTour: false };
  const journeys = [{ charges: [...others, ...charges] }] as unknown as JourneyView[];
  const priced = withPaidPrices(held, { journeys }, service);
  expect([
    ...(priced.extras.All ?? []).map(({ ancillaryCharge }) => amountOf(ancillaryCharge)),
    ...priced.seats.map(({ seatCharges }) => amountOf(seatCharges)),
  ]).toEqual(prices);
});
