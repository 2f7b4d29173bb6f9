import { expect, it } from 'vitest';
import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { deleteUserAccountOK } from '../auth/actions';
import { clear_token } from '../sharedActions';
import {
  check_in_reservation_success,
  check_in_success,
  get_boarding_pass_success,
  searchBoardingPassesSuccess,
} from './actions';
import { checkInReducer } from './reducer';
import type { CheckInReservation, CheckInState } from './types';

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
    expect(JSON.stringify(own)).toContain('Lan');
    expect(JSON.stringify(checkInReducer(own, leaving))).not.toContain('Lan');
  },
);
