/*
 * Feeds readers with answers that lack members and checks that what a traveller has still comes
 * out. The complete `booking` is the yardstick: `without` strips a member from one part, `held`
 * boils the reading down to positions and amounts, and both readings must match. Further tables
 * add a second passenger, to see who gets what names no owner and when the result is marked
 * unclear, and send small incomplete records through other readers. The last tests draw the line
 * at a record that stands where a list belongs. The tests share one mocked
 * `crashReporting.report`, cleared before each.
 */
import { omit } from 'es-toolkit';
import { beforeEach, expect, test, vi } from 'vitest';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import type { Shape } from '../shapes';
import { readPage } from './content';
import { readSuggestion } from './destinations';
import { readTravelOptions } from './flights';
import { readNotification } from './notifications';
import { paymentMethod } from './payments';
import { readPasses } from './readDepartures';
import { readReservation } from './readReservation';
import { readCityPair } from './reference';
import { ancillaryOption, seatMapAnswer } from './services';
import { listedTrip } from './trips';

// Not every airline sends every member: whoever has paid for something sees it all the same, and keeps it.

const stop = (code: string, time: string) => ({
  airport: { code },
  scheduledTime: `2026-03-01T${time}Z`,
  localScheduledTime: `2026-03-01 ${time}`,
});
/**
 * The hour doubles as the flight number, so '10' gives flight 10 from 10:00 to 10:50. Only p1 is
 * named as a traveller.
 */
const way = (key: string, from: string, to: string, hour: string) => ({
  key,
  passengerJourneyDetails: [{ key: 'd', bookingKey: 'b', passenger: { key: 'p1' } }],
  segments: [
    {
      key: `${key}-s`,
      flight: { airlineCode: { code: 'MQ' }, flightNumber: hour },
      departure: stop(from, `${hour}:00:00`),
      arrival: stop(to, `${hour}:50:00`),
    },
  ],
});
const costs = (totalAmount: number) => ({
  currencyAmounts: [{ totalAmount, currency: { code: 'USD' } }],
});
const on = (key: string) => ({ passenger: { key: 'p1' }, journey: { key } });
/**
 * Seat and bag both belong to p1 on the way back, and the second charge has the bag's passenger,
 * journey and amount of 20. These overlaps matter: when one link is removed, another still tells
 * where the thing belongs. Changing a key or an amount here can take that trace away.
 */
const booking = {
  key: 'r',
  locator: 'ABC234',
  bookingInformation: { currency: { code: 'USD', format: '$#,##0.00' } },
  journeys: [way('out', 'DAD', 'SGN', '10'), way('back', 'SGN', 'DAD', '12')],
  passengers: [{ key: 'p1', reservationProfile: { firstName: 'Lan', lastName: 'Tran' } }],
  charges: [
    { chargeType: { code: 'FA' }, ...on('out'), ...costs(80) },
    { chargeType: { code: 'SR' }, ...on('back'), ...costs(20) },
  ],
  seatSelections: [
    {
      key: 's',
      ...on('back'),
      segment: { key: 'back-s' },
      seatMapCell: { rowIdentifier: '9', seatIdentifier: 'A' },
    },
  ],
  ancillaryPurchases: [
    {
      key: 'a',
      ...on('back'),
      ancillaryItem: { key: 'bag', name: 'Bag 20kg', ancillaryCategory: { name: 'Baggage' } },
      ancillaryCharges: [costs(20)],
    },
  ],
};

/** What a traveller has, in few words. */
function held(answer: unknown) {
  const { journeys, passengers, seatSelections, ancillaryPurchases, charges, ...read } =
    readReservation(answer);
  // Gives the position of the journey instead of its key: 0 is the way out, 1 the way back, and -1
  // means that no journey matches.
  const wayOf = ({ journey }: { journey?: { key: string } }) =>
    journeys.findIndex(({ key }) => key === journey?.key);
  const ownerOf = ({ passenger }: { passenger: { key: string } }) =>
    passengers.findIndex(({ key }) => key === passenger.key);
  return {
    isUnclear: read.isUnclear,
    currency: read.bookingInformation.currency.code,
    flies: journeys.map(({ passengerJourneyDetails }) => passengerJourneyDetails.map(ownerOf)),
    owes: charges.map((charge) => [wayOf(charge), charge.currencyAmounts[0]?.totalAmount]),
    seats: seatSelections.map((seat) => [ownerOf(seat), wayOf(seat), seat.seatMapCell.seatIdentifier]),
    extras: ancillaryPurchases.map((extra) => [
      ownerOf(extra),
      wayOf(extra),
      extra.ancillaryItem.ancillaryCategory.name,
    ]),
  };
}

/** Without the member wherever it stands in that part. */
function without(value: unknown, member: string): unknown {
  // Lists keep their length and order, and only their entries are searched.
  if (Array.isArray(value)) return value.map((entry) => without(entry, member));
  if (typeof value !== 'object' || value === null) return value;
  // The member goes first and the rest is searched afterwards, so it disappears at every depth:
  // taking 'scheduledTime' from the journeys empties both ends of each segment but leaves
  // `localScheduledTime`.
  const rest = omit(value as Record<string, unknown>, [member]);
  return Object.fromEntries(Object.entries(rest).map(([name, entry]) => [name, without(entry, member)]));
}

const report = vi.spyOn(crashReporting, 'report').mockImplementation(() => undefined);
// `mockClear` returns the mock, which is itself a function, and Vitest would run a function
// returned from this hook as a cleanup. `void` prevents that.
beforeEach(() => void report.mockClear());

// `as const` keeps the names of the parts literal, so that `booking[part]` can be typed.
test.each([
  ['journeys', 'bookingKey'],
  ['journeys', 'scheduledTime'],
  ['journeys', 'airlineCode'],
  ['charges', 'chargeType'],
  ['bookingInformation', 'currency'],
  ['seatSelections', 'journey'],
  ['seatSelections', 'passenger'],
  ['seatSelections', 'segment'],
  ['ancillaryPurchases', 'journey'],
  ['ancillaryPurchases', 'passenger'],
  ['ancillaryPurchases', 'ancillaryCategory'],
] as const)('a booking is as it was where its %s have no %s', (part, member) => {
  // Both sides go through the same reader, so the expectation follows the fixture when that is
  // changed.
  expect(held({ ...booking, [part]: without(booking[part], member) })).toEqual(held(booking));
  // Filling such a gap is ordinary work and mustn't be reported as a failure.
  expect(report).not.toHaveBeenCalled();
});

/**
 * Without an owner the member is there but undefined.
 */
const seatOf = (seatIdentifier: string, owner?: string) => ({
  ...booking.seatSelections[0],
  passenger: owner && { key: owner },
  seatMapCell: { rowIdentifier: '9', seatIdentifier },
});
const bagOf = (owner?: string) => ({ ...booking.ancillaryPurchases[0], passenger: owner && { key: owner } });
/**
 * Built on the second charge, the 20 for the way back, so it fits the bag in journey and amount.
 */
const chargedTo = (key: string) => ({ ...booking.charges[1], passenger: { key } });

// Each row changes the booking for two passengers and gives the expected positions. In the first,
// seat B is p1's, so the ownerless A falls to p2 as [1, 1, 'A'] and comes after B. A charge to p2
// alone settles the owner of a bag. Where nothing decides, the first passenger or journey is taken
// and `isUnclear` becomes true: two equal charges give the bag to position 0. A charge without a
// journey goes to the first one and leaves nothing unclear.
test.each([
  [
    'whoever has none yet',
    { seatSelections: [seatOf('A'), seatOf('B', 'p1')] },
    {
      seats: [
        [0, 1, 'B'],
        [1, 1, 'A'],
      ],
    },
  ],
  [
    'whoever was charged for it',
    { ancillaryPurchases: [bagOf()], charges: [chargedTo('p2')] },
    { extras: [[1, 1, 'Baggage']] },
  ],
  [
    'one of two',
    { seatSelections: [seatOf('A'), seatOf('B')] },
    {
      isUnclear: true,
      seats: [
        [0, 1, 'A'],
        [1, 1, 'B'],
      ],
    },
  ],
  [
    'one of two, who were charged the same',
    { ancillaryPurchases: [bagOf()], charges: [chargedTo('p1'), chargedTo('p2')] },
    { isUnclear: true, extras: [[0, 1, 'Baggage']] },
  ],
  [
    'somebody on one of two ways',
    { ancillaryPurchases: [{ ...bagOf('p2'), journey: null }], charges: [] },
    { isUnclear: true, extras: [[1, 0, 'Baggage']] },
  ],
  ...['IN', 'A1'].map((code): [string, object, object] => [
    `the whole trip, as a charge of the kind ${code}`,
    { charges: [{ ...chargedTo('p1'), chargeType: { code }, journey: null }] },
    { owes: [[0, 20]] },
  ]),
])('what doesn’t say whose it is belongs to %s', (_, changes, expected) => {
  // The journeys still name p1 alone, so p2 is known only from this list.
  const passengers = [
    ...booking.passengers,
    { key: 'p2', reservationProfile: { firstName: 'Minh', lastName: 'Tran' } },
  ];
  // Spread before `changes`, this leaves a row with just the seats or extras it brings itself.
  // Charges aren't emptied: a row that doesn't replace them keeps those of the booking.
  const nothing = { seatSelections: [], ancillaryPurchases: [] };
  // The match is partial, and a row's own `isUnclear` overrides the false that holds for the
  // others.
  expect(held({ ...booking, ...nothing, passengers, ...changes })).toMatchObject({
    isUnclear: false,
    ...expected,
  });
});

const seat = { rowIdentifier: '12', seatIdentifier: 'A' };
const flights = [
  {
    airlineCode: { code: 'MQ' },
    flightNumber: '118',
    departure: stop('DAD', '08:00:00'),
    arrival: stop('SGN', '09:00:00'),
  },
];
const fares = [{ bookingKey: 'b', fareType: { identifier: 'Eco' } }];
const passenger = { BCBP: 'M1', profile: { firstName: 'Lan' } };
const slot = { order: 1, module: { variantCode: 'SearchFlight', isSystemModule: true } };

// A row holds a name, a reader, what it receives and the part of the result that counts. The
// flight row shows the derivation: from one flight DAD to SGN at 2026-03-01 08:00 come the date,
// the pair "DAD-SGN" and 1 for `numberOfStops`, the count of flights. Where a key has to be made
// up, `stringMatching(/./)` only asks that it isn't empty. The message gets status 1 because it
// has no id.
test.each<[string, (received: unknown) => unknown, unknown, object]>([
  ['a way to pay without a key', paymentMethod, { identifier: 'VI' }, { identifier: 'VI' }],
  [
    'a route without its kind',
    readCityPair,
    { identifier: 'DAD-SGN' },
    { arrival: { airport: { code: 'SGN' } } },
  ],
  [
    'a route without a name',
    readCityPair,
    { departure: { airport: { code: 'DAD' } }, arrival: { airport: { code: 'SGN' } } },
    { identifier: 'DAD-SGN' },
  ],
  [
    'a seat that is taken',
    seatMapAnswer,
    {
      flightSegment: { flight: { airlineCode: { code: 'MQ' }, flightNumber: '118' } },
      seatOptions: [{ seatMapCell: seat, selectionValidity: null }],
    },
    { seatOptions: [{ seatMapCell: seat, selectionValidity: { available: false } }] },
  ],
  [
    'a bag that comes with the fare',
    ancillaryOption,
    { ancillaryItem: { key: 'bag', name: 'Bag 20kg' }, purchaseApplicability: { package: true } },
    { ancillaryItem: { ancillaryCategory: { name: 'Baggage' } }, purchaseApplicability: { package: true } },
  ],
  [
    'an extra that can’t be bought',
    ancillaryOption,
    { ancillaryItem: { key: 'bag', name: 'Bag 20kg' }, ancillaryCharges: [costs(20)] },
    { purchaseApplicability: { package: false, available: false } },
  ],
  [
    'a flight that says of itself what its journey doesn’t',
    readTravelOptions,
    [{ flights, fareOptions: fares }],
    [{ departureDate: '2026-03-01', cityPair: { identifier: 'DAD-SGN' }, numberOfStops: 1 }],
  ],
  [
    'a trip without sums',
    listedTrip,
    { locator: 'ABC234' },
    { reservationSummary: { payments: { totalAmount: 0 } } },
  ],
  [
    'a pass without keys',
    readPasses,
    [{ passengers: [passenger] }],
    [{ BCBP: 'M1', departureKey: expect.stringMatching(/./) }],
  ],
  [
    'a search form without an id',
    readPage,
    { code: 'Home', pageModules: [slot] },
    { showAllGroupPages: [{ moduleTitleCode: 'SearchFlight' }] },
  ],
  [
    'a message without an id',
    readNotification,
    { createdAt: '2026-03-01T08:00:00Z', contentMessages: [{ title: 'Gate 4' }] },
    { status: 1, notificationId: expect.stringMatching(/./) },
  ],
  [
    'a place without a currency',
    readSuggestion,
    { id: 1, article: { contents: [{ languageCode: 'en', title: 'Hue' }] } },
    { id: 1 },
  ],
])('%s is there', (_, read, received, there) => {
  // The readers return different types, so the cast lets one call serve them all.
  expect((read as Shape<unknown>)(received)).toMatchObject(there);
  expect(report).not.toHaveBeenCalled();
});

// A missing member is tolerated, but a record in place of a list has to throw: read as an empty
// list, it would look as if the traveller had nothing. The fixture has no 'paymentTransactions',
// so that row adds it.
test.each([
  'journeys',
  'passengers',
  'charges',
  'seatSelections',
  'ancillaryPurchases',
  'paymentTransactions',
])('a booking whose %s are another record can’t be read', (part) => {
  expect(() => readReservation({ ...booking, [part]: { total: 0 } })).toThrow();
});

// The two refuse differently: the passes throw, while the route is undefined, which its callers
// have to handle.
test('another record is neither a list of passes nor a route', () => {
  expect(() => readPasses({ total: 0 })).toThrow();
  expect(readCityPair({ total: 0 })).toBeUndefined();
});
