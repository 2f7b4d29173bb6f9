/*
 * Runs the check-in flow against a sandbox backend: it books, looks the booking up through the
 * store, checks travellers in, and compares what the state then holds. The helpers share one
 * store, and the lookup has to come before a check-in, because the request is built from the
 * reservation that the lookup left in the state. Canned answers, held requests and moved clocks
 * stand for backends that are slow, silent or at odds with the booking. Most expectations read
 * three things: who counts as checked in, which passes show, and which action or dialog ended the
 * attempt.
 */
import { describe, expect, test, vi } from 'vitest';
import { TYPE_CALL } from '@/core/constants/enums';
import { readPasses } from '@/core/records/readDepartures';
import { translate } from '@/core/texts/translation';
import type { BookingWish } from '../../../sandbox/reservations/bookForTest';
import { answerTo } from '../effects';
import { configureServerless } from '../system/configureServerless';
import { connectTestBackend } from '../testBackend';
import {
  check_in,
  check_in_fail,
  check_in_reservation,
  check_in_success,
  get_boarding_pass_success,
  set_checkin_confirmation_data,
  update_checkin_passenger_advance_info,
} from './actions';
import { isEverybodyCheckedIn } from './canCheckIn';
import { findChangedSeats } from './changedSeats';
import { mapDataCheckIn } from './checkInRequest';
import { latestPasses } from './latestPasses';
import { checkSeatJourney } from './reservation';
import type { CheckInReservation } from './types';

const backend = await connectTestBackend();

const PASSES = '/mobile/boardingPasses';

/**
 * Reads the state anew at each call. What a test took from an earlier call tells how things stood
 * then, so call it again after a dispatch. The cast holds only once a lookup has filled the
 * reservation in.
 */
const found = () => backend.store.getState().checkIn.reservation as CheckInReservation;

/**
 * The wish is spread after the default, so a test that gives its own days replaces the single one
 * here.
 */
const open = (wish: BookingWish) => lookUp(backend.sandbox.book({ days: [1], ...wish }).locator);

async function lookUp(locator: string) {
  const names = { lastName: 'TRAN', firstName: '', typeCall: TYPE_CALL.CHECKIN_MORE_ANCILLARY };
  // The answer has to be awaited before the state is read; otherwise the caller would get the
  // reservation of the lookup before.
  await answerTo(backend.store.dispatch(check_in_reservation({ reservation: locator, ...names })));
  return found();
}

/** For each traveller, whether they are checked in for the first journey. */
function checkedIn() {
  const { passengers, journeys, passengerLegDetails } = found();
  const [journey] = journeys;
  // Without a journey this gives undefined, which matches no expected list, so a booking that
  // wasn't found fails the test instead of passing as one without travellers.
  return (
    journey && checkSeatJourney(passengers, journey, passengerLegDetails).map(({ isCheckin }) => isCheckin)
  );
}

/** Checks in the passengers at these positions, from 0, for the first journey. */
const checkInOf = (...positions: number[]) => checkInFor(0, ...positions);

function checkInFor(way: number, ...positions: number[]) {
  const { passengers, journeys, ...names } = found();
  // The order is that of the reservation, not that of the arguments, and a position beyond the
  // last passenger is passed over without a word: of three passengers, 2, 0 and 7 choose the first
  // and the third.
  const chosen = passengers.filter((_, position) => positions.includes(position));
  const journey = journeys[way];
  if (!journey) throw new Error('Nothing to check in for');
  // Gives back the action that ended the attempt, so that tests can tell success from failure
  // without looking into the state.
  return answerTo(backend.store.dispatch(check_in(mapDataCheckIn(chosen, journey, names))));
}

test('some check in now, the others later', async () => {
  await open({ passengers: ['adult', 'adult', 'child'] });
  expect(checkedIn()).toEqual([false, false, false]);
  await checkInOf(0, 2);
  expect(checkedIn()).toEqual([true, false, true]);
  expect(backend.store.getState().checkIn.tickets.map(({ name }) => name)).toEqual(['Lan Tran', 'Mai Tran']);
  await checkInOf(1);
  expect(checkedIn()).toEqual([true, true, true]);
  // The tickets in the state are those of the latest check-in alone: after the second one only
  // Minh is there, while the line above still counts all three as checked in.
  expect(backend.store.getState().checkIn.tickets.map(({ name }) => name)).toEqual(['Minh Tran']);
});

// The check-in for the second way is answered with the passes of both ways. Only the one whose
// flight belongs to the chosen journey may end up among the tickets.
test('for the way back nobody gets the pass of the way out', async () => {
  const { locator, journeys } = await open({ route: 'DAD-SGN-DAD', days: [1, 2] });
  await checkInFor(0, 0);
  await checkInFor(1, 0);
  const name = { reservationLocator: locator, passengerLastName: 'Tran', passengerFirstName: 'Lan' };
  // Fetched past the store, so that the raw answer can be served again as that of a check-in, and
  // the state stays as it was.
  const all = await fetch(`${backend.sandbox.url}/mobile/boardingPasses?${new URLSearchParams(name)}`);
  const body = await all.json();
  expect(body.data).toHaveLength(2);
  backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, body });
  await checkInFor(1, 0);
  const { tickets } = backend.store.getState().checkIn;
  expect(tickets.map(({ flightCode }) => flightCode)).toEqual([journeys[1]?.flightCode]);
});

// Two travellers on two flights make four passes. As long as these bear the seats that were
// chosen, no change is reported; then one seat on the second flight is altered by hand.
test('a seat that went to somebody else is told, on the flight for which it was chosen', async () => {
  const { passengers, journeys, passengerLegDetails } = await open({
    ...{ route: 'SIN-HAN', connecting: true, documents: true },
    passengers: ['adult', 'adult'],
    seats: true,
  });
  const [journey] = journeys;
  if (!journey) throw new Error('Nothing to check in for');
  // Prepared before the check-in, because the seats chosen here are what the passes are compared
  // with afterwards.
  const everybody = checkSeatJourney(passengers, journey, passengerLegDetails);
  await checkInOf(0, 1);
  const { tickets } = backend.store.getState().checkIn;
  expect(tickets).toHaveLength(4);
  expect(findChangedSeats(everybody, [], tickets)).toEqual([]);

  const [, last] = everybody;
  // Alters one pass of the four: it has to be the second traveller's, and of the flight that
  // doesn't leave from SIN, which is the second one.
  const moved = tickets.map((pass) =>
    pass.key === last?.passengerKey && pass.from !== 'SIN' ? { ...pass, seat: '34-F' } : pass,
  );
  // Index 1 is the second flight. Had the comparison mixed up the flights, the seat of the first
  // one would stand here as the earlier seat.
  const before = last?.seatChoose[1]?.seatName;
  expect(findChangedSeats(everybody, [], moved)).toEqual([{ passenger: last, before, now: '34-F' }]);
});

/** The codes for the gate by traveller; "…" where a code is still to come. */
const codes = () => {
  // All three lists go through latestPasses, so the tests see the passes that it chooses, not just
  // the tickets of the last check-in. The name comes from the passenger whom the key names, the
  // code from the text after the first slash: "M1TRAN/MINH " under the key of Minh gives "Minh:
  // MINH". A pass without a bar code has no slash and gives the dots.
  const { tickets, ticketsUser, searchedBoardingPasses } = backend.store.getState().checkIn;
  const nameOf = new Map(found().passengers.map(({ passengerKey, name }) => [passengerKey, name]));
  return latestPasses(tickets, ticketsUser, searchedBoardingPasses).map(
    ({ key, BCBP }) => `${nameOf.get(key)}: ${/\/(\w+)/.exec(BCBP)?.[1] ?? '…'}`,
  );
};

/** How the first traveller stands with a way on which they change planes. */
function flights() {
  const { journeys, passengers, passengerLegDetails } = found();
  const [way] = journeys;
  if (!way) throw new Error('Nothing to check in for');
  const [lan] = checkSeatJourney(passengers, way, passengerLegDetails);
  // The second segment exists only where planes are changed; on a direct flight the last code is
  // undefined.
  return { isCheckin: lan?.isCheckin, missing: lan?.flightsToCome, last: way.segments[1]?.flightCode };
}

describe('what the departure system says otherwise than the booking', () => {
  // The infant has the same first name as the second adult, and the first adult's name is spelled
  // without its accent in the code. Matching by name would therefore give passes to the wrong
  // traveller or to nobody.
  test('a pass belongs to whom its key names, however the name is spelled', async () => {
    const wish: BookingWish = {
      passengers: ['adult', 'adult', 'infant'],
      names: ['Ánh', 'Minh', 'Minh'],
      gate: { ownSpelling: true },
    };
    await open(wish);
    await checkInOf(0);
    // The infant's pass bears the key of the first adult, so one check-in brings two passes for
    // Ánh, the second with the infant's name in its code.
    expect(codes()).toEqual(['Ánh: ANH', 'Ánh: MINH']);
    await checkInOf(1);
    expect(codes()).toEqual(['Minh: MINH']);
    // Two entries for three travellers: the infant isn't counted as a passenger of its own.
    expect(checkedIn()).toEqual([true, true]);
  });

  // The departure has moved to another calendar day than the one booked, so the flight must be
  // found again although its date differs. If it weren't, the mark for travel documents would be
  // lost.
  test('a flight put off past midnight still wants travel documents, and checks in', async () => {
    const wish: BookingWish = { route: 'DAD-SIN', gate: { pastMidnight: true } };
    expect((await open(wish)).journeys).toMatchObject([{ advancePassengerInformationRequired: true }]);
    // Documents are asked for also where journeys have other keys in each answer.
    backend.sandbox.setManners({ newKeys: true });
    expect((await open(wish)).journeys).toMatchObject([{ advancePassengerInformationRequired: true }]);
    const { locator, journeys } = await open({ ...wish, documents: true });
    expect(locator).toBe(found().locator);
    await checkInOf(0);
    expect(codes()).toEqual(['Lan: LAN']);
    // The pass and the list of flights name the same time.
    const [pass] = backend.store.getState().checkIn.tickets;
    // These journeys were read before the check-in, so the new time has to be known from the
    // lookup on, not only once there is a pass.
    expect(journeys[0]?.departure.localEstimatedTime).toBe(pass?.dateTime);
    expect(pass?.dateTime).toMatch(/ 00:40:00$/);
  });

  // The two flights open a minute apart, so the second pass is still missing when the test ends.
  // The traveller counts as checked in all the same, with the second flight listed as one to come.
  test('where planes are changed, the first pass shows, and the next one is to come, also when looked up again', async () => {
    const connecting: BookingWish = { route: 'SIN-HAN', connecting: true, documents: true, seats: true };
    const { locator } = await open({ ...connecting, gate: { apartMs: 60_000 } });
    await checkInOf(0);
    expect(codes()).toEqual(['Lan: LAN', 'Lan: …']);
    const seats = backend.store.getState().checkIn.tickets.map(({ seat }) => seat);
    // The pass to come shows a seat as well. The dash that it starts out with wouldn't match, so
    // the seat must have been filled in from what is known of the booking.
    expect(seats).toEqual([expect.stringMatching(/^\d+-[A-K]$/), expect.stringMatching(/^\d+-[A-K]$/)]);
    expect(flights()).toMatchObject({ isCheckin: true, missing: [flights().last] });
    await lookUp(locator);
    expect(flights()).toMatchObject({ isCheckin: true, missing: [flights().last] });
    // One missing flight is enough for this to be false, although the traveller is marked as
    // checked in: it is stricter than isCheckin.
    expect(isEverybodyCheckedIn(found())).toBe(false);
  });

  // The second row turns each quoted text that begins with M1 into null, which leaves the passes
  // in place without their bar codes. The first row gives null, for which an answer without data
  // is served further down.
  test.each([
    ['with nothing', () => null],
    ['with passes that get their codes later', (passes: string) => passes.replaceAll(/"M1[^"]*"/g, 'null')],
  ])(
    'the first pass stays, also in the account’s list, when the next flight is answered %s',
    async (_, answerOf) => {
      const connecting: BookingWish = { route: 'SIN-HAN', connecting: true, documents: true, seats: true };
      const { locator } = await open({ ...connecting, gate: { apartMs: 60_000 } });
      await checkInOf(0);
      const names = { reservationLocator: locator, passengerLastName: 'Tran', passengerFirstName: 'Lan' };
      const list = await (
        await fetch(`${backend.sandbox.url}${PASSES}?${new URLSearchParams(names)}`)
      ).text();
      const { dispatch, getState } = backend.store;
      // Fills the account's own list, which the last expectation reads. Without this there would
      // be no earlier pass there that the second check-in could overwrite.
      dispatch(get_boarding_pass_success(readPasses(JSON.parse(list).data, locator)));

      await lookUp(locator);
      const { journeys, passengers, passengerLegDetails } = found();
      const [journey] = journeys;
      if (!journey) throw new Error('Nothing to check in for');
      const prepared = checkSeatJourney(passengers, journey, passengerLegDetails);
      dispatch(set_checkin_confirmation_data({ passengers: prepared, journey, seatsChoose: [] }));
      const body = JSON.parse(answerOf(list) ?? '{"data":null}');
      backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, body });
      await checkInOf(0);
      expect(codes()).toEqual(['Lan: LAN', 'Lan: …']);
      // Arrays are matched with their length, so this also says that no pass without a code was
      // added to the account's list.
      expect(getState().checkIn.ticketsUser).toMatchObject([
        { from: 'SIN', BCBP: expect.stringMatching('LAN') },
      ]);
    },
  );

  // A gap of 1e14 milliseconds is some three thousand years, so the second flight doesn't open
  // while the test runs; with 0 both open together. The numbers in checkedIn count travellers from
  // 1, unlike the positions for checkInOf.
  test.each([
    ['only the first opens', 1e14, false],
    ['both open', 0, true],
  ])(
    'where the departures alone say who is checked in, they say it of each flight: %s',
    async (_, apartMs, isSo) => {
      const connecting: BookingWish = { route: 'SIN-HAN', connecting: true, documents: true, checkedIn: [1] };
      await open({ ...connecting, gate: { tellsByDepartures: true, apartMs } });
      expect(flights()).toMatchObject({ isCheckin: true, missing: isSo ? [] : [flights().last] });
      expect(isEverybodyCheckedIn(found())).toBe(isSo);
    },
  );

  // The companion is taken out of each departure in the list. Being absent from a list that names
  // others mustn't count as a check-in undone, since the booking says that both are checked in.
  test('where a list names nobody but whom it was asked for, a companion is checked in as the booking says', async () => {
    const { locator } = backend.sandbox.book({
      days: [1],
      passengers: ['adult', 'adult'],
      checkedIn: [1, 2],
    });
    const names = { reservationLocator: locator, passengerLastName: 'Tran', passengerFirstName: 'Lan' };
    const answer = await fetch(`${backend.sandbox.url}${PASSES}?${new URLSearchParams(names)}`);
    const body = await answer.json();
    for (const departure of body.data) departure.passengers.pop();
    backend.sandbox.answer({ path: PASSES, body });
    await lookUp(locator);
    expect(checkedIn()).toEqual([true, true]);
  });

  // An empty list means something else depending on the time: five hours before departure it
  // overrules the booking, and half an hour before it doesn't.
  test('a pass that its list drops while the flight boards is no check-in that was undone', async () => {
    const { locator, journeys } = await open({ checkedIn: [1] });
    backend.sandbox.answer({ path: PASSES, body: { data: [] } });
    const departure = Date.parse(journeys[0]?.departure.scheduledTime ?? '');
    for (const [hoursAhead, isStill] of [
      [5, false],
      [0.5, true],
    ] as const) {
      // Only the date is moved. Timers stay real, so that requests and their pauses run as usual.
      vi.useFakeTimers({ toFake: ['Date'], now: departure - hoursAhead * 3_600_000 });
      await lookUp(locator);
      expect(checkedIn()).toEqual([isStill]);
    }
    vi.useRealTimers();
  });

  // The list fails in three ways while the booking still says that the first traveller is checked
  // in. At the end the check-in is undone and the list answers again, which shows that the state
  // wasn't simply stuck.
  test.each([{ status: 400 }, { status: 404 }, { body: { data: null } }])(
    'a list that doesn’t come, %j, takes nobody’s pass away, and hides nothing that the booking says',
    async (answer) => {
      const { locator } = await open({ passengers: ['adult', 'adult'], checkedIn: [1] });
      expect(checkedIn()).toEqual([true, false]);
      backend.sandbox.answer({ path: PASSES, ...answer });
      await lookUp(locator);
      // The second lookup starts from what the first one left after its failed list, so a pass
      // that survives only once would be found out here.
      await lookUp(locator);
      expect(checkedIn()).toEqual([true, false]);
      backend.sandbox.undoCheckIn(locator);
      backend.sandbox.clearAnswers();
      await lookUp(locator);
      expect(checkedIn()).toEqual([false, false]);
    },
  );

  // Here the booking itself no longer knows of the check-in. The pass seen at the first lookup
  // must then give way, although the list answers with an error.
  test('where there is nothing in the place of an empty list, a check-in that was undone shows', async () => {
    const { locator } = await open({ checkedIn: [1] });
    backend.sandbox.undoCheckIn(locator);
    backend.sandbox.answer({ path: PASSES, status: 404 });
    await lookUp(locator);
    expect(checkedIn()).toEqual([false]);
  });

  // The list is held back while the lookup runs to its end, so the lookup must give up waiting by
  // itself. Until the release nobody counts as checked in; then the late list has to reach the
  // state without another lookup.
  test('nobody waits for a slow list, and its passes show as soon as it is there', async () => {
    const { locator } = backend.sandbox.book({ days: [1], checkedIn: [1], gate: { passesAheadMs: 1e14 } });
    const release = backend.sandbox.hold(PASSES);
    await hurried(() => lookUp(locator));
    expect(checkedIn()).toEqual([false]);
    release();
    await backend.until(() => expect(checkedIn()).toEqual([true]));
  });

  // While the booking doesn't tell of the check-in yet, a new pass vouches for it, but for a
  // limited time: it still does after 9 minutes and no longer after 11.
  test('without the list the booking says who is checked in, and a pass that was just made holds', async () => {
    const { locator } = await open({ passengers: ['adult', 'adult'], gate: { passesAheadMs: 3_600_000 } });
    await checkInOf(0);
    backend.sandbox.answer({ path: PASSES, status: 400 });
    for (const [minutes, isStill] of [
      [9, true],
      [11, false],
    ] as const) {
      // The real clock is back at the end of each round, so both offsets count from the present:
      // the second is 11 minutes, not 9 and 11 together.
      vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + minutes * 60_000 });
      await lookUp(locator);
      expect(checkedIn()).toEqual([isStill, false]);
      vi.useRealTimers();
    }
    // After a second check-in, older passes that may be void don't show in place of the new ones.
    backend.sandbox.undoCheckIn(locator);
    backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, body: { data: null } });
    await checkInOf(0);
    // The first check-in left a pass with a code. Dots here mean that it no longer shows once a
    // newer check-in has answered without passes.
    expect(codes()).toEqual(['Lan: …']);
  });

  // The check-in succeeds in all three rows, yet travellers count as checked in only when their
  // pass has a code. In the first row that gives true for Lan and false for Minh.
  test.each<[string, BookingWish['gate'], object | undefined, string[]]>([
    ['leaves one out', { leavesOut: [2] }, undefined, ['Lan: LAN', 'Minh: …']],
    ['knows it a moment later', { lateMs: 300 }, undefined, ['Lan: …', 'Minh: …']],
    ['says nothing at all', {}, { data: null }, ['Lan: …', 'Minh: …']],
  ])('%s: nobody is checked in before it says so', async (_, gate, body, first) => {
    await open({ passengers: ['adult', 'adult'], gate });
    if (body) backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, body });
    expect((await checkInOf(0, 1))?.type).toBe('CHECK_IN_SUCCESS');
    expect(codes()).toEqual(first);
    expect(checkedIn()).toEqual(first.map((code) => !code.endsWith('…')));
    expect(isEverybodyCheckedIn(found())).toBe(false);
  });
});

/** Runs something with a hurried clock, so that pauses between requests are over at once. */
async function hurried<Outcome>(run: () => Promise<Outcome>): Promise<Outcome> {
  // The clock has to be replaced before the work starts, or the pauses it begins with would be
  // real ones. Date moves along with the timers, so limits measured in elapsed time run out as
  // well.
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] });
  let isOver = false;
  // Set on failure too: the loop below then ends, and the returned promise hands the error on to
  // the test.
  const outcome = run().finally(() => {
    isOver = true;
  });
  // Each try moves the clock by half a second, and the expectation fails until the work is done,
  // which brings about the next try.
  await backend.until(() => {
    vi.advanceTimersByTime(500);
    expect(isOver).toBe(true);
  });
  vi.useRealTimers();
  return outcome;
}

describe('who hears a sentence and nothing else', () => {
  const dialog = () => backend.store.getState().modal.modal;

  test.each<[string, BookingWish['gate'], Parameters<typeof backend.sandbox.setManners>[0], string]>([
    ['at once', {}, {}, 'Lan: LAN'],
    ['before there are passes', { lateMs: 60_000 }, {}, 'Lan: …'],
    ['a moment later', {}, { lateMs: 1000 }, 'Lan: LAN'],
  ])('is checked in once that shows, and reads nothing: %s', async (_, gate, manners, first) => {
    await open({ passengers: ['adult', 'adult'], gate });
    backend.sandbox.setManners({ savedInWords: true, ...manners });
    expect((await checkInOf(0))?.type).toBe('CHECK_IN_SUCCESS');
    expect(codes()).toEqual([first]);
    expect(dialog().status).toBe(false);
  });

  // The canned answer stands in place of a real check-in, so no pass can follow. The mark alone
  // has to be enough for success, whether it is at the top or inside the data.
  test.each([{ success: true, message: 'Check-in successful' }, { data: { success: true, message: 'OK' } }])(
    'is checked in at once where a mark says so, whatever shows by then: %j',
    async (body) => {
      await open({});
      backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, body });
      expect((await checkInOf(0))?.type).toBe('CHECK_IN_SUCCESS');
      expect(codes()).toEqual(['Lan: …']);
      expect(dialog().status).toBe(false);
    },
  );

  // The time is measured on the hurried clock: the 20 seconds are those a traveller would wait,
  // not those the test takes.
  test('waits no longer for it where the list of passes is slow', async () => {
    await open({});
    backend.sandbox.answer({
      path: '/mobile/oci/checkIn',
      body: { data: null, message: 'The flight is full.' },
    });
    const release = backend.sandbox.hold(PASSES);
    const waited = await hurried(async () => {
      const begun = Date.now();
      await checkInOf(0);
      return Date.now() - begun;
    });
    release();
    expect(waited).toBeLessThan(20_000);
  });

  // Nothing shows a check-in here, so the attempt ends as a failure without names, and the
  // sentence is shown under a title other than that for errors. The canned answer serves once,
  // which is why the second attempt succeeds.
  test.each([
    [{ data: null, message: 'The flight is full.' }, 'The flight is full.'],
    [{ data: 'Check-in thành công' }, 'Check-in thành công'],
    // A word for machines isn't shown to the traveller.
    [{ data: null, message: 'CheckedIn' }, expect.stringContaining('It doesn’t show yet who is checked in.')],
  ])('reads it as it is where nothing shows, and can go on: %j', async (body, shown) => {
    await open({});
    backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, body });
    expect(await hurried(() => checkInOf(0))).toEqual(check_in_fail(undefined));
    expect(dialog()).toMatchObject({ status: true, content: shown, hideIcon: true });
    expect(dialog().title).not.toBe(translate('error'));
    expect((await checkInOf(0))?.type).toBe('CHECK_IN_SUCCESS');
  });
});

test('the older backend checks in as well', async () => {
  configureServerless({ enabled: false });
  await open({ passengers: ['adult', 'adult'] });
  await checkInOf(1);
  expect(checkedIn()).toEqual([false, true]);
  expect(backend.store.getState().checkIn.tickets[0]?.BCBP).toMatch(/^M1TRAN\/MINH /);
});

describe('a check-in that fails', () => {
  // One seat for two travellers on a full flight: the first can be checked in and the second
  // can't. That has to count as success, also when it shows only 1.5 seconds later.
  test.each([
    ['at once', 0],
    ['a moment later', 1500],
  ])('keeps the passes of those who could be checked in, which shows %s', async (_, lateMs) => {
    await open({ passengers: ['adult', 'adult'], seats: 1, full: true });
    backend.sandbox.setManners({ lateMs });
    expect(check_in_success.match((await checkInOf(0, 1)) ?? { type: '' })).toBe(true);
    expect(checkedIn()).toEqual([true, false]);
    expect(backend.store.getState().checkIn.tickets.map(({ name }) => name)).toEqual(['Lan Tran']);
  });

  test('names those who can’t have a seat', async () => {
    const { journeys } = await open({ full: true });
    const flightNumber = journeys[0]?.segments[0]?.flight.flightNumber ?? '';
    const answer = await checkInOf(0);
    expect(answer).toEqual(check_in_fail([{ passengerName: 'Lan Tran', airlineCode: 'MQ', flightNumber }]));
  });

  // One traveller makes the whole request fail. Exactly one request may have been sent by then:
  // the app doesn't try again without that traveller until it is told to.
  test('names whoever holds the others back, and leaves it to the traveller who goes on without whom', async () => {
    await open({ passengers: ['adult', 'adult', 'child'], gate: { refusesAllFor: [2] } });
    const answer = await checkInOf(0, 1, 2);
    expect(answer).toMatchObject(check_in_fail([expect.objectContaining({ passengerName: 'Minh Tran' })]));
    expect(checkedIn()).toEqual([false, false, false]);
    expect(backend.sandbox.requests('/mobile/oci/checkIn')).toHaveLength(1);
    await checkInOf(0, 2);
    expect(checkedIn()).toEqual([true, false, true]);
  });

  const left = [{ passengerName: 'Lan Tran', airlineCode: 'MQ', flightNumber: '118' }];
  // The names can be beside the data or inside it, and the data can be null or an empty list. A
  // message that sounds like success doesn't outweigh them.
  test.each([
    { data: null, listMessage: left },
    { data: [], listMessage: left, message: 'Request completed' },
    { data: { listMessage: left } },
  ])('names them also with status 200: %j', async (body) => {
    await open({});
    backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, body });
    expect(await checkInOf(0)).toEqual(check_in_fail(left));
  });

  // A lost answer is judged by what shows afterwards: with nobody checked in it is a failure that
  // may be repeated, and with the passenger checked in already it is a success.
  test('has its passes although the answer got lost, and otherwise can be sent again', async () => {
    await open({ passengers: ['adult', 'adult'] });
    // A gateway that gave up waiting knows as little as a line that broke.
    backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, status: 504 });
    expect((await checkInOf(0))?.type).toBe('CHECK_IN_FAIL');
    expect(backend.store.getState().modal.modal.content).toContain('nobody is checked in twice');
    expect(checkedIn()).toEqual([false, false]);
    await checkInOf(0);
    // The passenger is checked in already: a lost answer is no failure then.
    backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, drop: true });
    expect((await checkInOf(0))?.type).toBe('CHECK_IN_SUCCESS');
    expect(checkedIn()).toEqual([true, false]);
  });

  // A row without a text key is one that leads to payment. For a held booking with 409 and
  // PaymentNotSuccess, the failure carries true and no dialog text is expected; the same answer
  // for a paid booking carries false and shows the general message.
  test.each([
    ['held', 409, 'PaymentNotSuccess', ''],
    ['held', 400, 'Check-in is not possible', ''],
    ['held', 409, 'SelectedSeatIsAlreadyAssigned', 'selected_seat_already'],
    ['held', 503, 'Service unavailable', 'oci_general_error_message'],
    ['paid', 409, 'PaymentNotSuccess', 'oci_general_error_message'],
    ['paid', 200, 'PaymentNotSuccess', 'oci_general_error_message'],
  ] as const)(
    'in a booking that is %s says why, or leads to the payment of what is owed, after %s %s',
    async (booking, status, message, key) => {
      await open({ status: booking });
      backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, status, body: { message } });
      expect(await checkInOf(0)).toEqual(check_in_fail(undefined, !key));
      expect(backend.store.getState().modal.modal.content ?? '').toBe(key && translate(key));
    },
  );

  // The check-in went through before its answer was dropped, as Lan's code shows. Minh has no pass
  // yet, and without an answer this means only that it is still to come.
  test('says of nobody that they couldn’t be checked in when its answer got lost', async () => {
    await open({ passengers: ['adult', 'adult'], gate: { leavesOut: [2] } });
    backend.sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, drop: 'late' });
    await checkInOf(0, 1);
    expect(codes()).toEqual(['Lan: LAN', 'Minh: …']);
  });
});

// None of the three has a list of departures to read. The lookup must still finish, with no travel
// documents asked for on the flight.
test.each([{ status: 204 }, { body: null }, { body: '' }])(
  'departures that say nothing, %j, hold nobody up',
  async (answer) => {
    backend.sandbox.answer({ path: '/RESTv1/departures', ...answer });
    expect((await open({})).journeys).toMatchObject([{ advancePassengerInformationRequired: false }]);
  },
);

test('of a trip that begins at home, only the flight abroad wants travel documents', async () => {
  const { journeys } = await open({ route: 'DAD-SGN-SIN', days: [1, 2] });
  expect(journeys.map((journey) => journey.advancePassengerInformationRequired)).toEqual([false, true]);
});

// The same check-in is tried twice, and only the documents saved in between turn failure into
// success.
test('flights abroad want travel documents first', async () => {
  const { key, number, locator, passengers } = await open({ route: 'DAD-SIN', seats: true });
  expect((await checkInOf(0))?.type).toBe('CHECK_IN_FAIL');

  const document = {
    travelDocumentType: { key: 'P', value: 'Passport' },
    number: 'C4120345',
    birthDate: '',
    expiryDate: '24/12/2031',
  };
  const data = [
    { passengerKey: passengers[0]?.passengerKey ?? '', birthday: '1990-01-01', documents: [document] },
  ];
  const update = { reservationKey: key, reservationNumber: number, reservationLocator: locator, data };
  await answerTo(backend.store.dispatch(update_checkin_passenger_advance_info(update)));
  // The date of expiry is typed with the day first and has to be sent with the year first:
  // 24/12/2031 becomes 2031-12-24.
  expect(backend.sandbox.requests(/advancePassengerInformation/)[0]?.body).toMatchObject([
    {
      documents: [
        {
          documentType: { code: 'P', name: 'Passport' },
          documentInformation: { number: 'C4120345', birthDate: '1970-01-01', expiryDate: '2031-12-24' },
        },
      ],
    },
  ]);
  expect((await checkInOf(0))?.type).toBe('CHECK_IN_SUCCESS');
});

test('a cancelled flight says so at check-in, too, which goes on where nobody knows', async () => {
  const cancelled = async () => {
    const { journeys } = await open({ route: 'DAD-SGN-DAD', days: [1, 2] });
    return journeys.map(({ isCancelled }) => isCancelled);
  };
  const path = '/RESTv1/flightStatuses';
  backend.sandbox.answer({ path, times: 1, body: [{ legs: [{ flightLegStatus: { cancelled: true } }] }] });
  // Only one request gets the answer with the cancelled flight, and either journey may be the one
  // that asked. Sorting puts false before true, so the order doesn't matter.
  expect((await cancelled()).sort()).toEqual([false, true]);
  // Without a limit on its use this answer meets each request, so nothing is known of either
  // flight, and unknown counts as not cancelled.
  backend.sandbox.answer({ path, status: 500 });
  expect(await cancelled()).toEqual([false, false]);
});
