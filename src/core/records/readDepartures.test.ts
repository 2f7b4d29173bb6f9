/*
 * Checks to whom and to which journey a boarding pass is given, and what time it tells. The
 * booking is read once, when the module loads, and `ownerOf` and `journeyOf` rely on the keys
 * remembered from it, so it has to come before any pass. `read` then wraps one passenger on one
 * flight into an answer and turns the own keys of the pass back into the backend's, which the
 * tables can name plainly.
 */
import { expect, test } from 'vitest';
import { readDepartures } from './readDepartures';
import { readReservation } from './readReservation';

const person = (key: string, firstName: string, birthDate = '1990-01-01') => ({
  key,
  reservationProfile: { firstName, lastName: 'TRAN', birthDate },
});

/** By their backend's key; “again” goes by the flight of “out”, a day later. */
const flights = { out: ['DAD', '2027-03-02'], back: ['SGN', '2027-03-04'], again: ['DAD', '2027-03-03'] };

/**
 * Baby, father and uncle are all NAM TRAN, so the name alone can't tell them apart. All three
 * flights are MQ118 to HAN; only airport and day of departure differ.
 */
const booking = readReservation({
  key: 'r',
  locator: 'ABC234',
  bookingInformation: { currency: { code: 'VND', format: '' } },
  journeys: Object.entries(flights).map(([key, [from, day]]) => ({
    key,
    segments: [
      {
        key: `${key}-1`,
        flight: { airlineCode: { code: 'MQ' }, flightNumber: '118' },
        departure: {
          airport: { code: from },
          scheduledTime: `${day}T15:00:00Z`,
          localScheduledTime: `${day} 22:00:00`,
        },
        arrival: {
          airport: { code: 'HAN' },
          scheduledTime: `${day}T16:00:00Z`,
          localScheduledTime: `${day} 23:00:00`,
        },
      },
    ],
  })),
  passengers: [
    { ...person('mother', 'MAI'), infants: [person('baby', 'NAM', '2026-12-01')] },
    person('father', 'NAM'),
    person('uncle', 'NAM', '1980-01-01'),
  ],
});

/**
 * Own key → the backend's. The baby has no entry, as a pass for an infant leads to whoever carries
 * it.
 */
const own = new Map(
  [...booking.passengers, ...booking.journeys].map(({ key }) => [key, booking.keys.sentAs[key]]),
);

/** Whose pass it is, and for which journey, as the booking's backend calls them. */
function read(
  { key, name, first = name, last = 'TRAN', locator = 'ABC234' }: Record<string, string | undefined>,
  { journey, from = 'DAD', day = '2027-03-02' }: Record<string, string | undefined> = {},
) {
  // The estimate is the only time given, so `journeyOf` searches around its day. An empty locator
  // in the record gives way to the one in the second argument.
  const [boarding] = readDepartures(
    [
      {
        key: 'departure',
        flightStatus: { airlineCode: { code: 'MQ' }, flightNumber: '118' },
        flightStatusLeg: { departure: { localEstimatedTime: `${day} 00:40:00`, airport: { code: from } } },
        passengers: [
          {
            key: 'on board',
            profile: { firstName: first, lastName: last },
            reservation: { locator, reservationSummary: { passenger: { key } } },
            passengerJourneyDetail: { reservationJourney: { key: journey } },
          },
        ],
      },
    ],
    'ABC234',
  );
  return [own.get(boarding?.pass.key ?? ''), own.get(boarding?.pass.journeyKey ?? '')];
}

// A known key beats the name: “TRANMR” matches nobody, yet the father is found. Only `other` falls
// back on the name, where “Mai” equals MAI because names are compared in capitals.
test.each([
  ['a title behind the name', { key: 'father', first: 'NAM', last: 'TRANMR' }, 'father'],
  ['both names in one field', { key: 'mother', first: '', last: 'TRAN MAI' }, 'mother'],
  ['one of two with the same name', { key: 'uncle', name: 'NAM' }, 'uncle'],
  ['an infant with its father’s name', { key: 'baby', name: 'NAM' }, 'mother'],
  ['a father with his infant’s name', { key: 'father', name: 'NAM' }, 'father'],
  ['its key, and nothing else', { key: 'father', last: '', locator: '' }, 'father'],
  ['a key that the booking doesn’t know', { key: 'other', name: 'Mai' }, 'mother'],
])('a pass finds its owner: %s', (_, said, owner) => expect(read(said)[0]).toBe(owner));

const planned = { localScheduledTime: '2027-03-02 22:00:00' };

test.each([
  [
    'as estimated',
    { departure: { ...planned, localEstimatedTime: '2027-03-02 23:10' } },
    '2027-03-02 23:10:00',
  ],
  [
    'as planned, without an estimate',
    { departure: { ...planned, localEstimatedTime: null } },
    '2027-03-02 22:00:00',
  ],
  ['as planned for the flight', { flightLeg: { departure: planned } }, '2027-03-02 22:00:00'],
  ['at a time that nobody tells', {}, ''],
])('a pass says when its flight leaves: %s', (_, flightStatusLeg, time) => {
  const [boarding] = readDepartures([
    { key: 'departure', flightStatusLeg, passengers: [{ key: 'on board' }] },
  ]);
  expect(boarding?.pass.dateTime).toBe(time);
});

// The backend's key counts first, so `out` is found even three days late. Otherwise the day itself
// is tried, then the day before, then the day after: from SGN, both 5 March and 3 March lead to
// `back` on the 4th. From DAD on the 3rd, `again` wins over `out` only because the day itself
// comes first.
test.each([
  ['put off by three days', { journey: 'out', day: '2027-03-05' }, 'out'],
  ['put off past midnight', { journey: 'other', from: 'SGN', day: '2027-03-05' }, 'back'],
  ['earlier than planned', { from: 'SGN', day: '2027-03-03' }, 'back'],
  ['on its day, though the same flight left the day before', { day: '2027-03-03' }, 'again'],
])('a pass finds its journey: %s', (_, flight, journey) =>
  expect(read({ key: 'mother' }, flight)[1]).toBe(journey),
);
