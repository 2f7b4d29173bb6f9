/*
 * Replays lists of actions on `bookingReducer`, beginning with its initial state, and checks what
 * is left in the state. The helpers build only those parts of flights, calendars and search
 * answers that the reducer reads, and casts cover the rest. The cases follow the places where one
 * action must undo or spare what another has set: cabin, vouchers, the passengers' check, loaded
 * days and chosen flights.
 */
import { afterEach, describe, expect, it, test } from 'vitest';
import { App } from '@/core/airline/app';
import type { Day } from '@/core/dates';
import type { TravelOption } from '@/core/records/flights';
import type { PaymentTransaction } from '@/core/records/payments';
import type { CabinClassRecord } from '@/core/records/reference';
import { check_in_reservation_success } from '../checkIn/actions';
import type { CheckInReservation } from '../checkIn/types';
import { getCabinClassesSuccess } from '../main/actions';
import { get_reservation_success } from '../myBooking/actions';
import type { ReservationView } from '../myBooking/types';
import { checkVoucher, pay_fail, voucherOk } from '../payment/actions';
import {
  add_more_data,
  booking_ok,
  clear_choose_flight,
  fetchMultiCityBookingTravelOptions,
  fetchMultiCityBookingTravelOptionsOk,
  selectMultiCityBookingFlight,
  setArrivalFly,
  setCabinClass,
  setDepartureFly,
  setPassengersChecked,
  setPassengersFormEdited,
  updatePax,
} from './actions';
import { bookingReducer } from './reducer';
import type { BookingSearchResult, MultiCitySearch, SelectedFlight } from './types';

type Action = Parameters<typeof bookingReducer>[1];

/**
 * An undefined state with an action that no case handles yields the initial state, so each call
 * starts afresh.
 */
const stateAfter = (...actions: Action[]) =>
  actions.reduce(bookingReducer, bookingReducer(undefined, { type: '' }));

/**
 * The key is enough where flights are only compared. It has no `flight` inside, so a test in which
 * the departure day is read needs a fuller one.
 */
const flight = (key: string) => ({ key }) as SelectedFlight;
const option = (departureDate: Day) => ({ departureDate }) as TravelOption;

const calendar = (days: Record<string, TravelOption[] | null>) => ({
  data: days,
  keys: Object.keys(days) as Day[],
  loadedAt: {},
  key: Object.keys(days).join(),
  maxDate: '2032-05-31' as const,
});

/**
 * An empty object as the return calendar is the form of a direction that wasn't searched.
 */
const found = (result: Partial<BookingSearchResult>) =>
  ({ p: [], cache: {}, travelOptionReturn: {}, ...result }) as unknown as Parameters<typeof booking_ok>[0];

test('the cabin that was chosen outlasts another answer, as long as it is offered', () => {
  const offered = (...codes: string[]) =>
    getCabinClassesSuccess(codes.map((code) => ({ code })) as CabinClassRecord[]);
  const chosen = [offered('Y', 'C'), setCabinClass('C')];
  // The chosen C is still offered and stays, although `all` would go before it as a default.
  expect(stateAfter(...chosen, offered('all', 'Y', 'C')).cabinClass).toBe('C');
  // C is no longer offered, so the default is worked out from what is left.
  expect(stateAfter(...chosen, offered('Y')).cabinClass).toBe('Y');
  // Nobody has chosen here: Y from the first answer is a mere default and gives way once `all` is
  // offered.
  expect(stateAfter(offered('Y', 'C'), offered('all', 'Y')).cabinClass).toBe('all');
});

describe('a completed search', () => {
  // Runs once, while the tests are collected, and both tests below read the result. The actions
  // before `booking_ok` fill the fields that it must clear, so it has to come last; `updatePax`
  // must come before it, as the forms are made from those counts.
  const state = stateAfter(
    updatePax({ adult: 2, infant: 1 }),
    setDepartureFly(flight('earlier')),
    setPassengersFormEdited(true),
    checkVoucher({} as Parameters<typeof checkVoucher>[0]),
    voucherOk({ vouchers: [] }),
    selectMultiCityBookingFlight({ flightIndex: 0, data: flight('earlier') }),
    booking_ok(found({ travelOptionDeparture: calendar({ '2026-05-01': [] }) })),
  );

  it('makes a blank form for each traveller, adults first', () => {
    expect(state.passengers.map(({ key, title, keyFollow }) => [key, title, keyFollow])).toEqual([
      ['adult', 'Mr', 0],
      ['adult', 'Mr', 1],
      ['infant', '', -1],
    ]);
  });

  it('drops what belonged to the search before', () => {
    // `toMatchObject` compares arrays in full, so the empty list demands that no flight is left.
    expect(state).toMatchObject({
      departureFlight: undefined,
      voucher_data: null,
      passengersFormEdited: false,
      multiCityBooking: { selectedFlights: [] },
    });
  });
});

it('spends the vouchers of a booking that was given up on nothing else', () => {
  const voucher = voucherOk({ vouchers: [{ paymentMethod: { identifier: 'VO' } }] as PaymentTransaction[] });
  const search = { cityPairs: [], pax: { adult: 1 } } as unknown as MultiCitySearch;
  // Each action follows the voucher in a state of its own, so none can profit from what another
  // has cleared.
  for (const next of [
    get_reservation_success({} as ReservationView),
    check_in_reservation_success({} as CheckInReservation),
    fetchMultiCityBookingTravelOptions(search),
  ]) {
    expect(stateAfter(voucher, next).voucher_data).toBeNull();
  }
});

it.each([
  ['way out', setDepartureFly],
  ['way back', setArrivalFly],
  ['a flight of a tour', (data: SelectedFlight) => selectMultiCityBookingFlight({ flightIndex: 1, data })],
])('has the passengers checked again for another flight: %s', (_, choose) => {
  // The flight is chosen before the passengers are marked as checked; the other way round, the
  // choice itself would take the mark away.
  const checked = [choose(flight('a')), setPassengersChecked(true)];
  // `flight('a')` makes a new object each time, so this holds only if flights are compared by key.
  expect(stateAfter(...checked, choose(flight('a'))).arePassengersChecked).toBe(true);
  expect(stateAfter(...checked, choose(flight('b'))).arePassengersChecked).toBe(false);
});

describe('days that are loaded later', () => {
  // The option of 2 May carries a day of its own, `held`, so that it would be noticed if it
  // outlasted the merge.
  const searched = booking_ok(
    found({
      travelOptionDeparture: calendar({
        '2026-05-01': [option('2026-05-01')],
        '2026-05-02': [option('held' as Day)],
        '2026-05-04': [option('2026-05-04')],
      }),
      travelOptionReturn: {},
    }),
  );
  // An empty list and null differ here: the list replaces what is held for a day, while null is
  // taken over only for a day that isn't held yet. So 2 May becomes empty, 3 May joins as null and
  // 4 May keeps its option.
  const more = add_more_data({
    ...found({
      p: ['travelOptionDeparture', 'travelOptionReturn'],
      travelOptionDeparture: calendar({ '2026-05-02': [], '2026-05-03': null, '2026-05-04': null }),
      travelOptionReturn: calendar({ '2026-05-09': [] }),
    }),
  });

  it('replace the same days and join the others; a direction that wasn’t searched stays empty', () => {
    const { travelOptionDeparture, travelOptionReturn } = stateAfter(searched, more);
    expect(travelOptionDeparture?.data).toEqual({
      '2026-05-01': [option('2026-05-01')],
      '2026-05-02': [],
      '2026-05-03': null,
      '2026-05-04': [option('2026-05-04')],
    });
    // Days did arrive for this direction, but there is no calendar to merge them into.
    expect(travelOptionReturn).toEqual({});
  });
});

describe('a multi-city booking', () => {
  it('keeps the other flights in their places when one is taken out', () => {
    const chosen = ['a', 'b', 'c'].map((key, flightIndex) =>
      selectMultiCityBookingFlight({ flightIndex, data: flight(key) }),
    );
    // Index 1 is emptied in place, so `c` stays at index 2. Index 5 has neither a flight nor data
    // and must not be written, or the list would grow to six places.
    const { selectedFlights } = stateAfter(
      ...chosen,
      selectMultiCityBookingFlight({ flightIndex: 1 }),
      selectMultiCityBookingFlight({ flightIndex: 5 }),
    ).multiCityBooking;
    expect(selectedFlights.map((chosen) => chosen?.key)).toEqual(['a', undefined, 'c']);
  });

  it('takes over what was searched, also after a finished round trip', () => {
    const pax = { adult: 1 };
    // `clear_choose_flight` sets `final`, and the initial type is a round trip, so both must be
    // overwritten by the search and its answer.
    const state = stateAfter(
      clear_choose_flight(),
      setPassengersFormEdited(true),
      fetchMultiCityBookingTravelOptions({ pax } as unknown as MultiCitySearch),
      fetchMultiCityBookingTravelOptionsOk([]),
    );
    expect(state).toMatchObject({ type: 2, booking: 1, final: false, pax });
    expect(state.passengersFormEdited).toBe(false);
  });
});

describe('the cabin class to start with', () => {
  const initial = App.configsCabinClassSelector;
  // `App` is shared by all tests in this file, so the settings have to be put back after each row.
  afterEach(() => {
    App.configsCabinClassSelector = initial;
  });

  const offered = [{ code: 'all' }, { code: 'Y' }, { code: 'C' }];

  // Each row holds a name, the settings to change, the classes on offer and the expected cabin.
  // Settings that a row leaves out keep their initial value.
  it.each([
    ['the one that is configured', { enabled: true, defaultCabinClass: 'C' }, offered, 'C'],
    [
      'the first when the configured one is not offered',
      { enabled: true, defaultCabinClass: 'F' },
      offered,
      'all',
    ],
    ['the first when the selector is off', { enabled: false, defaultCabinClass: 'C' }, offered, 'all'],
    ['economy when business class is listed first', { enabled: true }, [{ code: 'C' }, { code: 'Y' }], 'Y'],
    ['none when none is offered', { enabled: true, defaultCabinClass: 'C' }, [], null],
  ])('is %s', (_, settings, classes, expected) => {
    // A new object is assigned instead of changing the old one, which keeps `initial` intact for
    // `afterEach`.
    App.configsCabinClassSelector = { ...initial, ...settings };
    expect(stateAfter(getCabinClassesSuccess(classes)).cabinClass).toBe(expected);
  });
});

test('after a fare was sold out while it was paid, its day is asked for anew, and no other', () => {
  // Unlike `flight` above, this one has a departure date, by which the reducer finds the day to
  // forget.
  const day = (departureDate: Day) =>
    ({ key: departureDate, flight: option(departureDate) }) as SelectedFlight;
  const offers = () => calendar({ '2027-01-11': [], '2027-01-12': [], '2027-01-15': [] });
  const paying = [
    booking_ok(found({ travelOptionDeparture: offers(), travelOptionReturn: offers() })),
    setDepartureFly(day('2027-01-11')),
    setArrivalFly(day('2027-01-15')),
  ];
  // Both refusals have the same status, so only the message can tell them apart.
  const refusal = (message: string) => pay_fail({ response: { status: 409, data: { message } } });
  const daysAfter = (message: string) => {
    const { travelOptionDeparture, travelOptionReturn } = stateAfter(...paying, refusal(message));
    return [travelOptionDeparture, travelOptionReturn].map((list) => Object.keys(list?.data ?? {}).length);
  };
  // Each direction loses just its own chosen day, 11 January on the way out and 15 January on the
  // way back: two of three days are left in both.
  expect(daysAfter('Fare sold out')).toEqual([2, 2]);
  expect(daysAfter('Card refused')).toEqual([3, 3]);
});
