/*
 * Runs bookings through the real store against a sandbox airline and checks what ends up in the
 * state. Three scenarios are repeated for both sets of manners, each with serverless on and off,
 * which makes twelve runs; one more test stands alone with an altered answer. All of them share
 * one store and one sandbox, so each test sets the manners it needs before it books. Actions are
 * dispatched through a helper that waits for their answer, and only then is the state read.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { describe, expect, test } from 'vitest';
import { TripStatus } from '@/core/records/trips';
import { otherManners, usualManners } from '../../../sandbox/manners/manners';
import { getHistoryFlight } from '../auth/actions';
import { check_in, check_in_reservation, refreshCheckInReservation } from '../checkIn/actions';
import { mapDataCheckIn } from '../checkIn/checkInRequest';
import { checkSeatJourney } from '../checkIn/reservation';
import { answerTo } from '../effects';
import { configureServerless } from '../system/configureServerless';
import { actAs, connectTestBackend } from '../testBackend';
import { reservationAtCheckIn } from '../trip/openReservation';
import { get_reservation, get_reservation_detail_history, refreshReservation } from './actions';

const backend = await connectTestBackend();
const { sandbox } = backend;
const ask = (action: UnknownAction) => answerTo(backend.store.dispatch(action));
const state = () => backend.store.getState();

const manners = { usual: usualManners, other: { ...otherManners, lateMs: 0 } };

describe.each([
  ['usual', true],
  ['other', true],
  ['usual', false],
  ['other', false],
] as const)('in the %s manners, serverless: %s', (name, enabled) => {
  // Manners and serverless setting are in place before the booking is made, since the store
  // outlives each test and would otherwise go on with those of the previous run. The result holds
  // the names that a lookup asks for.
  const open = (wish: Parameters<typeof sandbox.book>[0]) => {
    sandbox.setManners(manners[name]);
    configureServerless({ enabled, baseUrl: sandbox.url });
    return { reservation: sandbox.book(wish).locator, lastName: 'TRAN', firstName: '' };
  };

  test('a booking reads the same, and is the same when it is read again', async () => {
    const names = open({
      route: 'DAD-SGN-DAD',
      passengers: ['adult', 'adult', 'infant'],
      seats: true,
      extras: ['bag-20'],
    });
    await ask(get_reservation({ ...names, typeCall: 'MyBooking' }));
    const before = state().myBooking.reservation;
    expect(before).toMatchObject({ locator: names.reservation, remainingAmount: 0 });
    expect(before?.bookingInformation.hold).toBeUndefined();
    expect(before?.journeys.map(({ flightCode }) => flightCode)).toEqual([
      expect.stringMatching(/^MQ[1-9]/),
      expect.stringMatching(/^MQ[1-9]/),
    ]);
    // Reduces a passenger to what must survive a second reading: the key, the seats on the way out
    // and the extras on the way back. The extras are sorted, so their order in the answer doesn't
    // matter, while that of the seats does.
    const held = (passenger: NonNullable<typeof before>['passengers'][number]) => [
      passenger.passengerKey,
      passenger.seatChoose.departure.map(({ seatName }) => seatName),
      Object.values(passenger.selectedAncillary.return)
        .flatMap((units) => units.map(({ ancillaryItem }) => ancillaryItem.key))
        .sort(),
    ];
    // Kept by passenger key, so that the comparison below holds even if the passengers come back
    // in another order.
    const all = new Map(before?.passengers.map((passenger) => [passenger.passengerKey, held(passenger)]));
    await ask(refreshReservation());
    const now = state().myBooking.reservation;
    // A new object proves that the second reading really replaced the first; without this check
    // the comparisons below could pass on unchanged state.
    expect(now).not.toBe(before);
    // Three travellers were booked, but the infant is no passenger of its own in the view.
    expect(now?.passengers).toHaveLength(2);
    for (const passenger of now?.passengers ?? []) {
      expect(held(passenger)).toEqual(all.get(passenger.passengerKey));
    }
    expect(now?.journeys.map(({ key }) => key)).toEqual(before?.journeys.map(({ key }) => key));
  });

  test('a member’s trips are listed, paid or not, and open', async () => {
    const { email: owner } = await sandbox.account();
    const { reservation } = open({ owner, route: 'DAD-SGN-DAD' });
    actAs(owner);
    // A second trip with another origin and status, so that each row of the list can be told apart
    // by both.
    sandbox.book({ owner, route: 'HAN-SGN', status: 'held' });
    await ask(getHistoryFlight());
    const trips = state().auth.historyFlight;
    // The order of the list isn't part of the check: the pairs are sorted as text, which puts DAD
    // before HAN.
    expect(
      trips.map(({ journeys, status }) => [journeys[0]?.segments[0]?.departure?.airport.code, status]).sort(),
    ).toEqual([
      ['DAD', TripStatus.Paid],
      ['HAN', TripStatus.Unpaid],
    ]);
    const paid = trips.find(({ status }) => status === TripStatus.Paid);
    expect(paid?.createdAt).toMatch(/T.*Z$/);
    await ask(
      get_reservation_detail_history({
        reservation: paid?.reservationLocator ?? '',
        typeCall: 'HistoryFlight',
      }),
    );
    expect(state().myBooking.reservation?.locator).toBe(reservation);
  });

  test('who was ticked before another reading is checked in, with their infant', async () => {
    const names = open({ route: 'DAD-SGN', days: [1], passengers: ['adult', 'adult', 'infant'] });
    await ask(check_in_reservation({ ...names, typeCall: 'CheckInMoreAncillary' }));
    const before = reservationAtCheckIn(state());
    const [journey] = before?.journeys ?? [];
    const lan = before?.passengers.find(({ name: first }) => /^lan$/i.test(first));
    if (!before || !journey || !lan) throw new Error('Nobody to check in');
    await ask(refreshCheckInReservation());
    // The request is built from the reservation as it was before the refresh, so keys picked from
    // the earlier reading must still fit the later one.
    expect(await ask(check_in(mapDataCheckIn([lan], journey, before)))).toMatchObject({
      type: 'CHECK_IN_SUCCESS',
    });
    const { tickets } = state().checkIn;
    expect(tickets.map((pass) => pass.name.toUpperCase()).sort()).toEqual(['LAN TRAN', 'MAI TRAN']);
    // Both passes, the adult's and the infant's, go by the key of the adult who carries the
    // infant.
    expect(tickets.map(({ key }) => key)).toEqual([lan.passengerKey, lan.passengerKey]);
    await ask(refreshCheckInReservation());
    const { passengers, passengerLegDetails } = reservationAtCheckIn(state()) ?? before;
    // The journey is the one from the first reading, while passengers and leg details come from
    // the newest. Just one passenger may count as checked in: the other adult wasn't ticked, and
    // the infant isn't listed separately.
    const checkedIn = checkSeatJourney(passengers, journey, passengerLegDetails);
    expect(checkedIn.filter(({ isCheckin }) => isCheckin).map(({ passengerKey }) => passengerKey)).toEqual([
      lan.passengerKey,
    ]);
  });
});

test('what is added to the way back is owed, also where the airline keeps no flights of what was flown', async () => {
  sandbox.setManners(usualManners);
  const wanted = { route: 'DAD-SGN-DAD', days: [-5, 20], status: 'paid' } as const;
  const { locator: reservation } = sandbox.book(wanted);
  const [booking] = sandbox.reservations();
  const [there, back] = booking?.journeys ?? [];
  const [fare] = booking?.charges ?? [];
  if (!booking || !back || !fare) throw new Error('Nothing was booked');
  // Copies the fare's amount and changes only the total, so the bag costs 30 in the currency of
  // the fare. No payment is added for it, which is why exactly 30 must remain.
  const amount = { ...fare.currencyAmounts[0], totalAmount: 30 };
  const bag = { ...fare, chargeType: { code: 'SR' }, journey: { key: back.key }, currencyAmounts: [amount] };
  // The flown journey stays in the answer but loses its segments, while the way back stays whole.
  const data = {
    ...booking,
    journeys: [{ ...there, segments: [] }, back],
    charges: [...booking.charges, bag],
  };
  sandbox.answer({ path: '/mobile/reservations', body: { data } });
  await ask(get_reservation({ reservation, lastName: 'TRAN', firstName: '', typeCall: 'MyBooking' }));
  // An array in toMatchObject must match in length, too. So two journeys came in, one is left in
  // the view, and that one counts as the departure.
  expect(state().myBooking.reservation).toMatchObject({
    journeys: [{ isDeparture: true }],
    remainingAmount: 30,
  });
});
