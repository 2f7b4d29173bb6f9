/*
 * Feeds answers as a backend might write them through the readers of a booking and checks what
 * comes out: defaults, converted values, dropped entries, order and keys. The builders `stop`,
 * `flight`, `seat` and `answer` make one small valid booking, and each test changes just the part
 * it is about. Most go through `readReservation`, which also drops seat selections that are still
 * open. Own keys are remembered across readings, so the test about keys depends on the order in
 * which it reads its two answers.
 */
import { expect, test, vi } from 'vitest';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { withSentKeys } from './ownKeys';
import {
  readOlderReservation,
  readPaidReservation,
  readReservation,
  readReservationIfAny,
} from './readReservation';

/**
 * Both times are written differently from what the reader gives: the first comes out as
 * “2026-03-01T08:00:00.000Z”, the local one with a space instead of the “T”.
 */
const stop = (code: string | undefined, hour: string) => ({
  airport: { code },
  scheduledTime: `2026-03-01 ${hour}:00:00+00:00`,
  localScheduledTime: `2026-03-01T${hour}:00:00`,
});

const flight = (changes: object = {}) => ({
  key: 'segment',
  flight: { airlineCode: { code: 'MQ' }, flightNumber: '0118' },
  departure: stop('DAD', '08'),
  arrival: stop('SGN', '09'),
  ...changes,
});

/**
 * The three keys are those of the passenger, journey and segment in `answer` and `flight`; a test
 * that changes them there has to change them here, too. Key and row are numbers on purpose, since
 * they should come out as text.
 */
const seat = (seatIdentifier: string, changes: object = {}) => ({
  passenger: { key: 7 },
  journey: { key: 'journey' },
  segment: { key: 'segment' },
  seatMapCell: { rowIdentifier: 12, seatIdentifier },
  ...changes,
});

/**
 * `changes` replaces whole members of the answer, while `information` is merged into
 * `bookingInformation`, so that the currency stays.
 */
const answer = (changes: object = {}, information: object = {}) => ({
  key: 'r1',
  locator: 'ABC234',
  number: 701,
  bookingInformation: { currency: { code: 'VND', format: '#,##0 đ' }, ...information },
  journeys: [{ key: 'journey', segments: [flight()] }],
  passengers: [{ key: 7, reservationProfile: { firstName: 'LAN', lastName: 'TRAN' } }],
  ...changes,
});

test.each([undefined, null, [], false, ''])('%j is neither a hold, a cancellation nor a lock', (nothing) => {
  const { bookingInformation } = readReservation(
    answer({}, { hold: nothing, cancellation: nothing, lock: nothing }),
  );
  // `toEqual` passes over members that are undefined, so `hold` and `cancellation` may be there
  // without a value.
  expect(bookingInformation).toEqual({
    contactInformation: {},
    currency: { code: 'VND', format: '#,##0 đ' },
  });
});

// With no journeys `every` would be true, so the last case guards the check of the length in
// `cancellationIn`.
test.each([
  ['all its journeys', [true, true], true],
  ['one of two', [true, false], undefined],
  // What only tells of a payment may leave them out.
  ['none, since it names none', [], undefined],
])('a booking that has cancelled %s', (_, cancelled, hasEnded) => {
  const journeys = cancelled.map((isCancelled, way) => ({
    key: `journey-${way}`,
    segments: [flight()],
    reservationStatus: { cancelled: isCancelled },
  }));
  expect(readReservation(answer({ journeys })).bookingInformation.cancellation).toBe(hasEnded);
});

test.each([{}, { expiryTime: null }, { expiryTime: '' }])(
  '%j is a hold that doesn’t say until when',
  (hold) => {
    // An empty hold must not turn into undefined: `holdIn` keeps it as a hold without an end.
    expect(readReservation(answer({}, { hold })).bookingInformation.hold).toEqual({});
  },
);

test.each([null, '', {}, { key: null }, { paymentMethod: { key: ' ' }, currencyAmounts: null }])(
  '%j in a list, or in its place, is no entry',
  (nothing) => {
    // The same value stands once as an entry of a list and once where the list itself should be.
    const changes = { paymentTransactions: [nothing], ancillaryPurchases: nothing };
    expect(readReservation(answer(changes))).toMatchObject({
      paymentTransactions: [],
      ancillaryPurchases: [],
    });
  },
);

// “Voidable” has to get past the “void” among the words for a refusal, and “PaymentDeclined” has
// to match without a word boundary. A pending payment counts as still to be made only if the hold
// says until when; without that it keeps its key and its 90.
test.each([
  ['Approved', undefined, 90],
  ['Voidable', undefined, 90],
  ['Declined', undefined, 0],
  ['REFUSED', undefined, 0],
  ['payment failed', undefined, 0],
  ['PaymentDeclined', undefined, 0],
  // Its bank has still to settle it.
  ['PendingSettlement', undefined, 90],
  ['Pending', '2027-03-02T08:00:00Z', 0],
])(
  'a payment that is “%s” in a booking that is held until %s has brought %i',
  (status, expiryTime, money) => {
    const payment = { key: 'p', paymentMethod: { identifier: 'VI' }, currencyAmounts: [{ totalAmount: 90 }] };
    const paymentTransactions = [{ ...payment, status }];
    const hold = expiryTime ? { expiryTime } : null;
    const [read] = readReservation(answer({ paymentTransactions }, { hold })).paymentTransactions;
    // A payment that is still to be made keeps its amounts but has a null key, so the key decides
    // first. A refused one has a key, but no amounts.
    expect(read?.key ? (read.currencyAmounts[0]?.totalAmount ?? 0) : 0).toBe(money);
  },
);

// Entries are compared as a whole, not by key: the copy goes, while `q` stays although its method
// and amount are the same.
test('a payment that is listed for each traveller was made once', () => {
  const payment = { key: 'p', paymentMethod: { identifier: 'VI' }, currencyAmounts: [{ totalAmount: 90 }] };
  const paymentTransactions = [payment, { ...payment }, { ...payment, key: 'q' }];
  const read = readReservation(answer({ paymentTransactions }));
  expect(read.paymentTransactions.map(({ key }) => key)).toEqual(['p', 'q']);
});

// Numbers come as text and text as numbers, flags as words, and null stands for lists. The hold's
// end names no zone and is read as UTC. Seat B is still open and so drops out, and what
// `extraData` holds moves up into the booking itself.
test('what the airline writes in other forms has one behind the edge', () => {
  const read = readReservation(
    answer(
      {
        charges: [
          { key: null, chargeType: { code: 'FA' }, currencyAmounts: [{ totalAmount: '100.5' }] },
          { key: 12, chargeType: { code: 'SA' }, currencyAmounts: null },
        ],
        seatSelections: [seat('A'), seat('B', { reservationStatus: { open: 'true' } })],
        paymentTransactions: null,
        extraData: { cancellationToken: 5, hasRestrictedBookingStatus: 'N' },
      },
      { hold: { expiryTime: '2026-03-01 01:00:00' } },
    ),
  );
  expect(read).toMatchObject({
    number: '701',
    bookingInformation: { hold: { expiryTime: '2026-03-01T01:00:00.000Z' } },
    charges: [
      { currencyAmounts: [{ totalAmount: 100.5, discountAmount: 0 }] },
      { key: '12', currencyAmounts: [] },
    ],
    seatSelections: [{ seatMapCell: { rowIdentifier: '12', seatIdentifier: 'A' } }],
    passengers: [{ infants: [] }],
    paymentTransactions: [],
    passengerLegDetails: [],
    cancellationToken: '5',
    hasRestrictedBookingStatus: false,
  });
  // `toMatchObject` ignores members it isn't told about, so the absence of the null key needs a
  // check of its own.
  expect(read.charges[0]).not.toHaveProperty('key');
  const [segment] = read.journeys[0]?.segments ?? [];
  expect(segment).toMatchObject({
    flight: { flightNumber: '118' },
    departure: {
      airport: { code: 'DAD', name: 'DAD' },
      scheduledTime: '2026-03-01T08:00:00.000Z',
      localScheduledTime: '2026-03-01 08:00:00',
    },
  });
  // The segment was given without legs; it gets one that ends where the segment does.
  expect(segment?.legs).toMatchObject([{ arrival: { airport: { code: 'SGN' } } }]);
});

test('whatever keys an answer has, the same traveller and flight are known again, and sent by the newest', () => {
  const minh = { reservationProfile: { firstName: 'Minh', lastName: 'Tran' } };
  const lan = { reservationProfile: { firstName: 'Lan', lastName: 'Tran' } };
  // The mark makes every key differ between two answers. The seat belongs to whoever comes second
  // in `people`, so it changes hands when the order does.
  const booked = (mark: string, people: object[]) =>
    readReservation(
      answer({
        key: `r${mark}`,
        journeys: [{ key: `j${mark}`, segments: [flight({ key: `s${mark}` })] }],
        passengers: people.map((person, position) => ({ ...person, key: `p${position}${mark}` })),
        seatSelections: [seat('A', { passenger: { key: `p1${mark}` }, segment: { key: `s${mark}` } })],
      }),
    );
  const before = booked('~1', [lan, minh]);
  const now = booked('~2', [minh, lan]);
  const [first, second] = before.passengers;
  expect(now.passengers.map(({ key }) => key)).toEqual([second?.key, first?.key]);
  expect([now.key, now.journeys[0]?.key]).toEqual([before.key, before.journeys[0]?.key]);
  expect(before.seatSelections).toMatchObject([{ passenger: { key: second?.key } }]);
  expect(now.seatSelections[0]).toMatchObject({
    passenger: { key: first?.key },
    segment: { key: before.journeys[0]?.segments[0]?.key },
  });
  // The keys come from the older reading, but `now` was read last and has replaced what they are
  // sent as. Lan stood first before and second now, so her key becomes `p1~2`, and Minh's `p0~2`.
  const request = [before.key, before.journeys[0]?.key, first?.key, second?.key].join();
  expect(withSentKeys(request, (key) => key)).toBe('r~2,j~2,p1~2,p0~2');
});

test('flights stand in the order in which they are flown, also where the one that was changed comes last', () => {
  const at = (hour: string, key = hour) => flight({ key, departure: stop('DAD', hour) });
  const way = (...segments: object[]) => ({ key: JSON.stringify(segments), segments });
  // A journey without flights would be left out as flown, next to others that have some; being
  // cancelled keeps it.
  const changed = { ...way(), key: 'old', reservationStatus: { cancelled: true } };
  const { journeys } = readReservation(
    answer({ journeys: [changed, way(at('18')), way(at('09'), at('08'))] }),
  );
  const hours = journeys.map(({ segments }) =>
    segments.map(({ departure }) => departure.localScheduledTime.slice(11, 13)),
  );
  expect(hours).toEqual([[], ['08', '09'], ['18']]);
});

test('an infant that is listed among the passengers, too, is there once, with whoever carries it', () => {
  const infant = { key: 9, passengerTypeCode: { code: 'INF' }, reservationProfile: { firstName: 'Mai' } };
  const adult = { key: 7, passengerTypeCode: { code: 'ADT' }, reservationProfile: { firstName: 'Lan' } };
  const names = (passengers: object[]) =>
    readReservation(answer({ passengers })).passengers.map((one) => one.reservationProfile.firstName);
  expect(names([infant, { ...adult, infants: [infant] }])).toEqual(['Lan']);
  // Here nobody carries the infant, so leaving it out for its type alone would lose a traveller.
  expect(names([adult, infant])).toEqual(['Lan', 'Mai']);
  // It may go by the key of its parent.
  expect(names([{ ...adult, infants: [{ ...infant, key: 7 }] }])).toEqual(['Lan']);
});

test('one seat that can’t be read is left out, and reported', () => {
  // The spy has to be in place before the answer is read, since the report is made while reading.
  const report = vi.spyOn(crashReporting, 'report').mockImplementation(() => undefined);
  const { seatSelections } = readReservation(answer({ seatSelections: ['12A', seat('B')] }));
  expect(seatSelections.map(({ seatMapCell }) => seatMapCell.seatIdentifier)).toEqual(['B']);
  expect(report).toHaveBeenCalledOnce();
});

test('without its code a reservation can’t be read; nothing at all is none', () => {
  // Only an answer that says nothing at all means “no such booking”. One that has content but no
  // locator is an error, even though `readReservation` is handed a record.
  expect(() => readReservation(answer({ locator: null }))).toThrow('no reservation');
  expect(readReservationIfAny({})).toBeUndefined();
  expect(readReservationIfAny(null)).toBeUndefined();
});

// `readOlderReservation` swaps the names without looking. `readPaidReservation` swaps them only if
// `number` equals the code of the paid booking, so both ways round end up the same.
test('the older API’s two names of a booking change places', () => {
  const exchanged = answer({ locator: 701, number: 'ABC234' });
  const names = { locator: 'ABC234', number: '701' };
  expect(readOlderReservation(exchanged)).toMatchObject(names);
  expect(readPaidReservation(exchanged, 'ABC234')).toMatchObject(names);
  expect(readPaidReservation(answer(), 'ABC234')).toMatchObject(names);
});
