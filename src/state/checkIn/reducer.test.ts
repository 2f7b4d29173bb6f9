/*
 * Runs short sequences of actions through the reducer and looks at the state that comes out. Each
 * sequence is folded with `reduce` from `undefined`, so it begins at the reducer's own initial
 * state and shares nothing with the others. The order within a sequence matters, since a list of
 * passes is compared with the one stored before it.
 */
import { expect, it } from 'vitest';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { deleteUserAccountOK } from '../auth/actions';
import { clear_token } from '../sharedActions';
import {
  check_in,
  check_in_reservation_success,
  check_in_success,
  get_boarding_pass_success,
  searchBoardingPassesSuccess,
  set_checkin_confirmation_data,
} from './actions';
import { checkInReducer } from './reducer';
import type { CheckInPassenger, CheckInRequest, CheckInReservation, CheckInState } from './types';

it.each([clear_token(), deleteUserAccountOK(undefined)])(
  'keeps neither booking nor boarding passes of who has gone: $type',
  (leaving) => {
    const passes = [{ key: 'Lan' } as BoardingPassTicket];
    const reservation = { key: 'Lan', passengerLegDetails: [] } as unknown as CheckInReservation;
    const own = [
      check_in_reservation_success(reservation),
      check_in_success(passes),
      get_boarding_pass_success(passes),
      searchBoardingPassesSuccess(passes),
    ].reduce(checkInReducer, undefined as unknown as CheckInState);
    // Without this check the next one would also pass if the actions had stored nothing.
    expect(JSON.stringify(own)).toContain('Lan');
    expect(JSON.stringify(checkInReducer(own, leaving))).not.toContain('Lan');
  },
);

it('shows whoever is moved to another flight the pass for that one, and nobody loses theirs', () => {
  const pass = (journeyKey: string, key = 'Lan') => ({ key, journeyKey, from: 'DAD' }) as BoardingPassTicket;
  const checkedIn = [pass('MQ118'), pass('MQ118', 'Minh')];
  // Checks both travellers in, then hands over the lists as successive answers to the search. Each
  // list is compared with the one before it, so a move shows only from the second list on.
  const after = (...lists: BoardingPassTicket[][]) =>
    [check_in_success(checkedIn), ...lists.map((passes) => searchBoardingPassesSuccess(passes))]
      .reduce(checkInReducer, undefined as unknown as CheckInState)
      .tickets.map(({ key, journeyKey }) => `${key} ${journeyKey}`);
  const moved = [pass('MQ120'), pass('MQ118', 'Minh')];
  // Lan's MQ118 was in the first list and is missing in the second, while MQ120 is new there and
  // also leaves from DAD, so it takes the place. Minh's pass is in both lists and stays.
  expect(after(checkedIn, moved)).toEqual(['Lan MQ120', 'Minh MQ118']);
  // A list may learn of a check-in later than the traveller, and has the passes for other flights, too.
  expect(after([], [pass('MQ900')], [])).toEqual(['Lan MQ118', 'Minh MQ118']);
  // MQ900 was in the earlier list already, so it doesn't count as the new pass for the dropped
  // MQ118.
  expect(after([...checkedIn, pass('MQ900')], [pass('MQ900')])).toEqual(['Lan MQ118', 'Minh MQ118']);
  // A new pass for the way back takes no other's place while the list drops a flight that boards.
  expect(after(checkedIn, [{ ...pass('MQ119'), from: 'SGN' }])).toEqual(['Lan MQ118', 'Minh MQ118']);
});

it.each([
  ['whoever was on the way before keeps theirs until a new one has its code', true, '', ['12-A']],
  ['whoever wasn’t any more has none that holds', false, '', []],
  ['a new one with its code takes its place', true, 'M1', ['30-F']],
])('of an older pass in the account’s list: %s', (_, isCheckin, BCBP, seats) => {
  const pass = { key: 'Lan', journeyKey: 'out', from: 'DAD' } as BoardingPassTicket;
  const passengers = [{ passengerKey: 'Lan', isCheckin } as CheckInPassenger];
  const { ticketsUser } = [
    get_boarding_pass_success([{ ...pass, seat: '12-A', BCBP: 'M1' }]),
    set_checkin_confirmation_data({ passengers }),
    check_in({} as CheckInRequest),
    // When the answer comes, the passenger shows as checked in, whatever was before.
    set_checkin_confirmation_data({
      passengers: [{ passengerKey: 'Lan', isCheckin: true } as CheckInPassenger],
    }),
    check_in_success([{ ...pass, seat: '30-F', BCBP }]),
  ].reduce(checkInReducer, undefined as unknown as CheckInState);
  // In the second row `wereIn` is empty, so the pass with seat 12-A gives way, but the new one
  // lacks a code and isn't listed: nothing remains.
  expect(ticketsUser.map(({ seat }) => seat)).toEqual(seats);
});
