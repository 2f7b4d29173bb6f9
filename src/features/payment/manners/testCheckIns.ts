import { expect } from 'vitest';
import { check_in, check_in_success, searchBoardingPasses } from '@/state/checkIn/actions';
import { findChangedSeats } from '@/state/checkIn/changedSeats';
import { mapDataCheckIn } from '@/state/checkIn/checkInRequest';
import { latestPasses } from '@/state/checkIn/latestPasses';
import { checkSeatJourney, passSearchOf } from '@/state/checkIn/reservation';
import type { CheckInPassenger } from '@/state/checkIn/types';
import { answerTo } from '@/state/effects';
import { getParams } from '@/state/main/actions';
import { getSeatCheckin } from '@/state/service/actions';
import { createSeatChoice } from '@/state/service/choices';
import { isSeat } from '@/state/service/seatGrid';
import type { SeatChoice } from '@/state/service/types';
import { createAppStore, startEffects } from '@/state/store';
import type { TestBackend } from '@/state/testBackend';
import { reservationAtCheckIn } from '@/state/trip/openReservation';
import { tripEffects } from '@/state/tripEffects';
import type { GateHabits } from '../../../../sandbox/reservations/reservation';
import { beginCheckIn } from './testExtrasAtCheckIn';
import { books, chooseTrip, expectAgreement, pass, pay } from './testPurchases';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

type AtCheckIn = Awaited<ReturnType<typeof beginCheckIn>>;

/** Another traveller's, which knows nothing of what this one was told. */
async function newPhone(backend: TestBackend): Promise<TestBackend> {
  const store = createAppStore({ effects: [...startEffects, ...tripEffects] });
  await answerTo(store.dispatch(getParams()));
  return { ...backend, store };
}

const nameOf = ({ name }: Pick<CheckInPassenger, 'name'>) => name.trim().toLowerCase();

/** As the page does it on which the passes show. */
const readPasses = ({ store }: AtCheckIn, reservationLocator: string, passengerFirstName: string) =>
  answerTo(
    store.dispatch(
      searchBoardingPasses({ reservationLocator, passengerLastName: 'Tran', passengerFirstName }),
    ),
  );

/** Who is checked in by what this phone knows. */
function checkedInAt({ store, journey }: AtCheckIn) {
  const { passengers = [], passengerLegDetails = [] } = reservationAtCheckIn(store.getState()) ?? {};
  const found = checkSeatJourney(passengers, journey, passengerLegDetails).filter(
    ({ isCheckin }) => isCheckin,
  );
  return found.map(nameOf).sort();
}

/**
 * Whoever looks the booking up reads that these are checked in, and nobody else: now, in a minute, and in an hour. So it stays
 * when one pass after the other is looked at.
 */
async function expectCheckedIn(phones: readonly TestBackend[], locator: string, ...names: string[]) {
  for (const [when, ms] of Object.entries({ now: 0, 'in a minute': MINUTE, 'in an hour': HOUR })) {
    pass(ms);
    for (const [number, phone] of phones.entries()) {
      const at = await beginCheckIn(phone, locator);
      expect(checkedInAt(at), `checked in, ${when}, on phone ${number + 1}`).toEqual(names);
      for (const name of names) {
        await readPasses(at, locator, name);
        expect(checkedInAt(at), `checked in, ${when}, with the pass of ${name} open`).toEqual(names);
      }
    }
  }
}

/** Checks these travellers in, and tells what they read then: whose codes for the gate are there, and whose seat is another. */
async function checkInOnly(at: AtCheckIn, names: string[], seats: SeatChoice[] = []) {
  const { store, held, journey, passengers } = at;
  const asked = passengers.filter((one) => names.includes(nameOf(one)));
  const answer = await answerTo(store.dispatch(check_in(mapDataCheckIn(asked, journey, held, seats))));
  const isDone = answer !== undefined && check_in_success.match(answer);
  const present = () => {
    const { tickets, ticketsUser, searchedBoardingPasses } = store.getState().checkIn;
    return latestPasses(tickets, ticketsUser, searchedBoardingPasses);
  };
  const newsOf = () => findChangedSeats(asked, seats, present());
  const news = newsOf();
  // Some airlines make the passes a moment later.
  pass();
  for (const name of names) {
    // Who has read a sentence alone looks by name.
    if (isDone) await answerTo(store.dispatch(searchBoardingPasses(passSearchOf(held, present()))));
    else await readPasses(at, held.locator, name);
  }
  const withCode = isDone
    ? present().filter(({ BCBP }) => BCBP)
    : store.getState().checkIn.searchedBoardingPasses;
  const nameByKey = new Map(passengers.map((one) => [one.passengerKey, nameOf(one)]));
  const codes = withCode.map(({ key }) => nameByKey.get(key) ?? '?').filter((name) => names.includes(name));
  return { isDone, codes: codes.sort(), news: [...news, ...newsOf()] };
}

/** One of the last free seats for somebody. */
async function chooseSeat(
  { store, held, journey, passengers }: AtCheckIn,
  name: string,
): Promise<SeatChoice> {
  const { nameType, key: journeyKey, passengerJourneyDetails } = journey;
  const names = {
    reservationNumber: held.number,
    reservationLocator: held.locator,
    passengerLastName: 'Tran',
  };
  const bookingKey = passengerJourneyDetails[0]?.bookingKey ?? '';
  await answerTo(store.dispatch(getSeatCheckin({ keyFlight: nameType, bookingKey, journeyKey, ...names })));
  const traveller = passengers.find((one) => nameOf(one) === name);
  const [segmentInfo] = traveller?.segmentNotSeat ?? [];
  const maps = store.getState().service.seats[nameType]?.[segmentInfo?.flightCode ?? ''] ?? [];
  const free = maps.flatMap(({ seats }) =>
    seats.flat().filter((cell) => isSeat(cell) && cell.selectionValidity.available),
  );
  const seat = free.filter(isSeat).at(-20);
  if (!seat || !traveller) throw new Error('No seat is free');
  const passenger = { index: 1, key: traveller.passengerKey };
  return createSeatChoice(seat, {
    trip: 'departure',
    passenger,
    segment: 1,
    segmentInfo,
    journey: { index: 1, key: journeyKey },
  });
}

/** The counter takes Lan off the list, and she checks in once more, with another seat. */
async function checkInAgain(
  backend: TestBackend,
  phones: readonly TestBackend[],
  locator: string,
  companions: string[],
) {
  backend.sandbox.undoCheckIn(locator);
  // Nobody looks within the moment that some airlines take.
  pass();
  await expectCheckedIn(phones, locator, ...companions);
  const at = await beginCheckIn(backend, locator);
  const seat = await chooseSeat(at, 'lan');
  const { codes, news } = await checkInOnly(at, ['lan'], [seat]);
  expect(codes, 'boarding passes after the second check-in').toEqual(['lan']);
  expect(news, `seats that aren’t ${seat.seatName}`).toEqual([]);
  await expectCheckedIn(phones, locator, 'lan', ...companions);
}

/** From the search to the boarding pass, and until the flight. */
export async function fly(backend: TestBackend): Promise<void> {
  const place = await chooseTrip(backend, 1);
  expect(await pay(backend, place, 'a good card')).toBe('paid');
  await expectAgreement(backend);
  const locator = books(backend)[0]?.locator ?? '';
  const { codes } = await checkInOnly(await beginCheckIn(backend, locator), ['lan']);
  expect(codes, 'boarding passes').toEqual(['lan']);
  await expectCheckedIn([backend], locator, 'lan');
  await checkInAgain(backend, [backend], locator, []);
}

export async function changePlanes(backend: TestBackend): Promise<void> {
  await answerTo(backend.store.dispatch(getParams()));
  const wanted = { route: 'SIN-HAN', connecting: true, documents: true, seats: true, days: [1] };
  const { locator } = backend.sandbox.book(wanted);
  await expectAgreement(backend);
  const { codes } = await checkInOnly(await beginCheckIn(backend, locator), ['lan']);
  expect(codes, 'boarding passes, one for each flight').toEqual(['lan', 'lan']);
  await expectAgreement(backend);
}

/** Two travellers of one booking, each with a phone. While Lan checks both in, Minh has done so for himself. */
const onTwoPhones =
  (gate: GateHabits, slip?: { status?: number; body?: unknown }) => async (backend: TestBackend) => {
    const { locator } = backend.sandbox.book({ days: [1], passengers: ['adult', 'adult'], gate });
    await answerTo(backend.store.dispatch(getParams()));
    const phones = [backend, await newPhone(backend)] as const;
    const both = await beginCheckIn(backend, locator);
    const own = await checkInOnly(await beginCheckIn(phones[1], locator), ['minh']);
    expect(own.codes, 'Minh’s boarding pass').toEqual(['minh']);
    const { codes } = await checkInOnly(both, ['lan', 'minh']);
    expect(codes, 'boarding passes of both').toEqual(['lan', 'minh']);
    await expectCheckedIn(phones, locator, 'lan', 'minh');
    if (slip) backend.sandbox.answer({ path: '/mobile/boardingPasses', times: 1, ...slip });
    await expectCheckedIn(phones, locator, 'lan', 'minh');
    await checkInAgain(backend, phones, locator, ['minh']);
  };

/** One of three holds the others back. Nobody parts them unasked: the child isn't taken alone. */
async function leaveOneBehind(backend: TestBackend): Promise<void> {
  const gate = { refusesAllFor: [2] };
  const { locator } = backend.sandbox.book({ days: [1], passengers: ['adult', 'adult', 'child'], gate });
  await answerTo(backend.store.dispatch(getParams()));
  const refused = await checkInOnly(await beginCheckIn(backend, locator), ['lan', 'mai', 'minh']);
  expect(refused).toMatchObject({ isDone: false, codes: [] });
  await expectCheckedIn([backend], locator);
  const { codes } = await checkInOnly(await beginCheckIn(backend, locator), ['lan', 'mai']);
  expect(codes, 'boarding passes').toEqual(['lan', 'mai']);
  await expectCheckedIn([backend], locator, 'lan', 'mai');
}

/** Only one of two can still have a seat. */
async function shareLastSeat(backend: TestBackend): Promise<void> {
  const wanted = { days: [1], passengers: ['adult', 'adult'], seats: 1, full: true } as const;
  const { locator } = backend.sandbox.book(wanted);
  await answerTo(backend.store.dispatch(getParams()));
  const at = await beginCheckIn(backend, locator);
  const { isDone, codes } = await checkInOnly(at, ['lan', 'minh']);
  expect(codes, 'boarding passes').toEqual(['lan']);
  // Where it shows late who is checked in, they read first that Minh isn't, and press once more.
  const hears = isDone || (await checkInOnly(at, ['lan', 'minh'])).isDone;
  expect(hears, 'Lan hears of hers').toBe(true);
  await expectCheckedIn([backend], locator, 'lan');
}

export const checkIns = {
  'from the search to the boarding pass': fly,
  'a change of planes': changePlanes,
  'check-in on two phones': onTwoPhones({}),
  'check-in on two phones, of which the booking learns five minutes later': onTwoPhones({
    passesAheadMs: 5 * MINUTE,
  }),
  'check-in on two phones, of which the booking never learns': onTwoPhones({ passesAheadMs: 1e12 }),
  'check-in on two phones, where a list of passes names only whoever asks': onTwoPhones({
    namesAskerOnly: true,
  }),
  'check-in on two phones, of which the booking never learns, and the list fails once': onTwoPhones(
    { passesAheadMs: 1e12 },
    { status: 404 },
  ),
  'check-in on two phones, where nobody is checked in twice': onTwoPhones({ refusesTwice: true }),
  'check-in of a family that one of them holds back': leaveOneBehind,
  'check-in for the last seat': shareLastSeat,
};
