/*
 * Checks the booking reducer without a store, by folding lists of actions into a state. The cases
 * cover the search for another flight, a fare that sells out during payment, and the events that
 * close the open booking. Test data holds only the fields that the reducer reads, which is why it
 * is cast to the full types.
 */
import { expect, it } from 'vitest';
import type { FareOption } from '@/core/records/flights';
import { deleteUserAccountOK } from '../auth/actions';
import type { SelectedFlight, TravelOptionCalendar } from '../booking/types';
import { pay_fail } from '../payment/actions';
import { clear_token } from '../sharedActions';
import {
  get_reservation,
  get_reservation_success,
  search_flight_edit_success,
  searchFlightEdit,
  selectFlight,
} from './actions';
import { myBookingReducer } from './reducer';
import type { ChangeFlightSearch, ReservationView } from './types';

type Action = Parameters<typeof myBookingReducer>[1];

/**
 * An action with an empty type matches no case, so the inner call yields the initial state that
 * the others build on.
 */
const stateAfter = (...actions: Action[]) =>
  actions.reduce(myBookingReducer, myBookingReducer(undefined, { type: '' }));

const search = { dateStart: 0, pax: { adult: 1 } } as unknown as ChangeFlightSearch;

/**
 * An answer with a single day and no flights on it; a different day for each call makes it visible
 * whether calendars were merged or replaced.
 */
const found = (day: string) =>
  search_flight_edit_success({
    travelOptionDeparture: {
      data: { [day]: [] },
      key: day,
    } as unknown as TravelOptionCalendar,
    cache: search,
  });

const chosen = [
  searchFlightEdit(search),
  found('2026-05-01'),
  selectFlight({ key: 'fare' } as SelectedFlight),
];

it('keeps the chosen flight while more days are loaded', () => {
  const { travelOptions, flightSelected } = stateAfter(
    ...chosen,
    searchFlightEdit({ ...search, loadMore: true }),
    found('2026-05-02'),
  );
  expect(travelOptions?.data).toEqual({ '2026-05-01': [], '2026-05-02': [] });
  expect(flightSelected?.key).toBe('fare');
});

it('offers a fare no more that was sold out while it was paid for', () => {
  const [sold, other] = ['sold', 'other'].map((bookingKey) => ({
    bookingKey,
    fareValidity: { soldOut: false },
  }));
  // The listed flight and the selected one share the fare object. The reducer changes copies, so
  // the second run below starts again with a fare that isn't sold out.
  const fareOptions = [sold, other] as FareOption[];
  const listed = search_flight_edit_success({
    travelOptionDeparture: { data: { '2026-05-01': [{ fareOptions }] } } as unknown as TravelOptionCalendar,
    cache: search,
  });
  const taken = selectFlight({ key: 'sold', fareOption: sold } as SelectedFlight);
  const soldAfter = (message: string) =>
    stateAfter(listed, taken, pay_fail({ response: { data: { message } } })).travelOptions?.data[
      '2026-05-01'
    ]?.[0]?.fareOptions.map(({ fareValidity }) => fareValidity.soldOut);
  // Only the fare with the chosen booking key is marked, and only for the message about a sold-out
  // flight; a refused card leaves both on offer.
  expect(soldAfter('FlightSoldOut')).toEqual([true, false]);
  expect(soldAfter('CardRefused')).toEqual([false, false]);
});

it('starts over with another search', () => {
  const { travelOptions, flightSelected } = stateAfter(...chosen, searchFlightEdit(search));
  expect([travelOptions, flightSelected]).toEqual([undefined, undefined]);
});

it.each([
  [
    'another lookup',
    get_reservation({ reservation: 'ABC234', lastName: 'Tran', firstName: '', typeCall: 'MyBooking' }),
  ],
  ['signing out', clear_token()],
  ['deleting the account', deleteUserAccountOK(undefined)],
])('closes the open booking on %s', (_, closing) => {
  const open = get_reservation_success({ locator: 'XYZ345' } as ReservationView);
  // Makes sure that the booking was open at first, or its absence afterwards would prove nothing.
  expect(stateAfter(open).reservation?.locator).toBe('XYZ345');
  expect(stateAfter(open, closing).reservation).toBeUndefined();
});
