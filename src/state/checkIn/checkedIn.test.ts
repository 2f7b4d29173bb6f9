/*
 * Checks how the word of a booking and the passes for single flights combine into who is checked
 * in, what is still to come and which pass is shown. The records are built by hand with just the
 * fields needed, and cast to their types. Flight times are set relative to the present, because
 * flights that have left no longer count.
 */
import { expect, test } from 'vitest';
import { now } from '@/core/backends/clock';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import type { JourneyView } from '../myBooking/types';
import { canCheckIn, isEverybodyCheckedIn, travellersOn, wantedBy } from './canCheckIn';
import { saidOf, standingOf } from './checkedIn';
import { latestPasses, stateOf, withComing } from './latestPasses';
import type { CheckInReservation } from './types';

const HOUR = 3_600_000;

/** A way of three flights, from DAD by HAN and DOH to FRA. */
const wayFrom = (inHours: number) =>
  ({
    key: 'out',
    segments: ['DAD', 'HAN', 'DOH'].map((code, flight) => ({
      flightCode: `MQ${flight + 1}`,
      departure: {
        airport: { code },
        scheduledTime: new Date(now() + (inHours + 6 * flight) * HOUR).toISOString(),
      },
      arrival: { airport: { code: '' } },
    })),
  }) as unknown as JourneyView;

/**
 * Its flights leave in 20, 26 and 32 hours, so all of them are still ahead.
 */
const way = wayFrom(20);

/**
 * One detail for each argument, none of which names an airport: such details count as said of the
 * whole way.
 */
const booking = (...checkedIn: boolean[]) =>
  checkedIn.map((isSo) => ({
    passenger: { key: 'Lan' },
    journey: { key: 'out' },
    travelStatus: { checkedIn: isSo },
  }));

/**
 * An empty `from` stands for a pass that doesn't name its airport, an empty `BCBP` for one without
 * its code.
 */
const pass = (from: string, BCBP = 'M1') =>
  ({ key: 'Lan', journeyKey: 'out', from, departureKey: 'd', BCBP }) as BoardingPassTicket;
const passes = (...from: string[]) => from.map((code) => saidOf(pass(code)));

// Once a pass says that Lan is checked in, a booking's "no" doesn't undo it, and flights without a
// pass are to come. Without passes, the first flight is taken as the one the booking means, hence
// MQ2 and MQ3. In the last row the flights leave at -3, 3 and 9 hours: MQ1 lacks a pass as well,
// but has left, so only MQ3 remains.
test.each([
  ['nobody says anything', [], way, false, []],
  ['the booking says no', booking(false), way, false, []],
  ['the booking says yes, for the way', booking(true), way, true, []],
  ['the booking says so of the first flight only', booking(true, false, false), way, true, ['MQ2', 'MQ3']],
  ['the booking waits for all passes', [...booking(false), ...passes('DAD')], way, true, ['MQ2', 'MQ3']],
  ['two of three passes are there', [...booking(false), ...passes('DAD', 'DOH')], way, true, ['MQ2']],
  ['all passes are there', [...booking(false), ...passes('DAD', 'HAN', 'DOH')], way, true, []],
  ['a pass doesn’t name its airport', [...booking(false), ...passes('')], way, true, []],
  ['the first flight has left', [...booking(false), ...passes('HAN')], wayFrom(-3), true, ['MQ3']],
] as const)(
  '%s: who is checked in, and for which flights passes are to come',
  (_, details, journey, isCheckin, flightsToCome) => {
    const standing = standingOf(journey, 'Lan', [...details]);
    expect(standing).toEqual({ isCheckin, flightsToCome });
    expect(canCheckIn(standing)).toBe(!isCheckin || flightsToCome.length > 0);
    // What is said of Lan must not count for anybody else.
    expect(standingOf(journey, 'Minh', [...details]).isCheckin).toBe(false);
  },
);

test('whoever has given up a flight isn’t checked in for it, and keeps nobody waiting', () => {
  const journeyOf = (key: string, ...names: string[]) => ({
    ...way,
    key,
    passengerJourneyDetails: names.map((name) => ({ passenger: { key: name } })),
  });
  const noSeats = {
    seatChoose: { departure: [], return: [] },
    segmentNotSeat: { departure: [], return: [] },
  };
  const passengers = ['Lan', 'Minh'].map((passengerKey) => ({ passengerKey, key: 'adult', ...noSeats }));
  const journeys = [journeyOf('out', 'Lan')];
  // Minh is named only on the cancelled way, which `travellersOn` also takes into account.
  const cancelledJourneys = [journeyOf('back', 'Lan', 'Minh')];
  // The details speak of Lan alone. If Minh still counted as a traveller, he would be waiting to
  // check in and the last expectation would fail.
  const held = { journeys, cancelledJourneys, passengers, passengerLegDetails: booking(true) };
  const reservation = held as unknown as CheckInReservation;
  expect(reservation.journeys.map((journey) => travellersOn(journey, reservation))).toMatchObject([
    [{ passengerKey: 'Lan' }],
  ]);
  expect(isEverybodyCheckedIn(reservation)).toBe(true);
});

test('check-in also goes by the flights that still lack a pass: the first one may have left', () => {
  const { segments } = way;
  // The way itself stands for its first flight; the later ones follow as their own segments, found
  // by flight code.
  expect(wantedBy({ flightsToCome: ['MQ2', 'MQ3'] }, way)).toEqual([way, segments[1], segments[2]]);
  expect(wantedBy({ flightsToCome: [] }, way)).toEqual([way]);
});

// Each row gives the passes that are there and the states after the gaps are filled. One pass of
// three makes the other two "later", none makes all three "none", and a pass without an airport
// leaves no gap to fill.
test.each([
  ['has one', [pass('DAD')], ['ready', 'later', 'later']],
  ['has one that gets its code at the desk', [pass('DAD', '')], ['atDesk', 'later', 'later']],
  ['has none', [], ['none', 'none', 'none']],
  ['has some that don’t name their airport', [pass('')], ['ready']],
])('only who has no pass at all is sent to the counter: somebody %s', (_, there, states) => {
  const reservation = { locator: 'ABC234', passengers: [], journeys: [way] } as unknown as CheckInReservation;
  const all = withComing(there, [{ key: 'Lan', journeyKey: 'out' }], reservation);
  expect(all.map((one) => stateOf(one, all))).toEqual(states);
  // Passes that were read since take the place of those that were to come.
  const read = ['DAD', 'HAN', 'DOH'].map((code) => pass(code));
  // This holds in all four cases, also where the held pass named no airport and one entry gives
  // way to three.
  expect(latestPasses(all, read).map((one) => stateOf(one, read))).toEqual(['ready', 'ready', 'ready']);
});

test('of two lists with a pass, the one that was read last knows the gate, also where the code for it stands in an older one', () => {
  // Leaving out `code` gives the default M1, so a pass without a code needs an explicit empty
  // text.
  const at = (gate: string, readAt?: number, code?: string) => ({ ...pass('DAD', code), gate, readAt });
  // The pass from the check-in comes first and has no time of reading; in these cases a list that
  // was read wins over it.
  const latest = (...read: (readonly ReturnType<typeof at>[])[]) => latestPasses([at('1')], ...read);
  const gateOf = (...read: Parameters<typeof latest>) => latest(...read).map(({ gate }) => gate);
  expect(gateOf([at('2', 20)], [at('3', 30)])).toEqual(['3']);
  // The time decides, not the position: the list read at 20 beats the later argument read at 10.
  expect(gateOf([at('2', 20)], [at('3', 10)])).toEqual(['2']);
  expect(gateOf([], [at('3', 30)])).toEqual(['3']);
  // Gate and code may come from different lists: the newer one knows the gate, but its empty code
  // doesn't wipe out M2.
  expect(latest([at('2', 20, 'M2')], [at('3', 30, '')])).toMatchObject([{ gate: '3', BCBP: 'M2' }]);
  // Travellers without an account have the code from the check-in alone.
  expect(latest([], [at('3', 30, '')])).toMatchObject([{ gate: '3', BCBP: 'M1' }]);
  // An infant has its pass among those of its adult, whichever a list names first.
  const named = (name: string, readAt: number, code = '') => ({ ...at('1', readAt, code), name });
  // Both passes have the same key, way and airport, so only the name can tell whose code is whose.
  const older = [named('Lan', 10, 'LAN'), named('Baby', 10, 'BABY')];
  const newer = [named('Baby', 20), named('Lan', 20)];
  expect(latestPasses(older, newer)).toMatchObject([{ BCBP: 'BABY' }, { BCBP: 'LAN' }]);
  // "Lan Tran" matches no older name, but Baby's code is taken by its own name, which leaves LAN
  // for her.
  const respelled = [named('Baby', 20), named('Lan Tran', 20)];
  expect(latestPasses(older, respelled)).toMatchObject([{ BCBP: 'BABY' }, { BCBP: 'LAN' }]);
  // With only Lan's older pass there, Baby stays without a code rather than getting hers.
  expect(latestPasses(older.slice(0, 1), newer)).toMatchObject([{ BCBP: '' }, { BCBP: 'LAN' }]);
  // A code isn't taken over from a pass with another seat.
  expect(latest([at('2', 20)], [{ ...at('3', 30, ''), seat: '14C' }])).toMatchObject([
    { gate: '3', BCBP: '' },
  ]);
});
