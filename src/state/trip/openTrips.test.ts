/*
 * Runs the reducer of open trips inside a real store and checks that the trips in it stay apart.
 * Most tests start from a shared set-up with one trip in `Booking` and one in `MyFlight`, each
 * read and changed through its own `storeOf` view, while the plain store stands for the search
 * forms. They then dispatch at one of the three and look at what the others hold. The last test
 * feeds the reducer by itself with the action types found in the action modules.
 */
import '../tripEffects';
import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test } from 'vitest';
import type { AirportRecord, CurrencyRecord } from '@/core/records/reference';
import { BookingType } from '@/core/trips';
import { eventually } from '../../../scripts/eventually';
import {
  airport_ok,
  booking_fail,
  booking_ok,
  clear_choose_flight,
  fetchMultiCityBookingTravelOptionsOk,
  setPassengers,
} from '../booking/actions';
import { createSearchRequest } from '../booking/searchRequest';
import type { FlightSearchCriteria, PassengerFormData } from '../booking/types';
import { on } from '../effects';
import { get_reservation_success } from '../myBooking/actions';
import type { ReservationView } from '../myBooking/types';
import { clearPayment } from '../payment/actions';
import type { RootState } from '../rootState';
import { setAncillary } from '../service/actions';
import { chooseFlight, clear_token, setCurrency } from '../sharedActions';
import { createAppStore } from '../store';
import { answering, inTrip, openDraft, storeOf, withOpenTrips } from './openTrips';

const dollars: CurrencyRecord = { code: 'USD', format: '$#,##0.00' } as CurrencyRecord;
const dong: CurrencyRecord = { code: 'VND', format: '#,##0 ₫' } as CurrencyRecord;
const airport = (airportID: string) => ({ airportID }) as AirportRecord;

const search = (changes: Partial<FlightSearchCriteria> = {}): FlightSearchCriteria => ({
  ...{ from: airport('DAD'), to: airport('SGN'), currency: dollars },
  ...{ type: BookingType.OneWay, pax: { adult: 1 }, dateStart: '2032-05-10' },
  ...changes,
});

/**
 * The request built from the criteria travels in `cache`. As a `booking_ok`, the action begins a
 * new trip in `Draft`, even when it is sent to another stack.
 */
const found = (criteria: FlightSearchCriteria) =>
  booking_ok({
    ...{ p: [], cache: createSearchRequest(criteria) },
    ...{ travelOptionDeparture: {}, travelOptionReturn: {} },
  });

const passengers = [{ name: 'LAN' }] as PassengerFormData[];
/**
 * With nothing chosen beside it, `remainingAmount` is the total that the price test expects of the
 * managed booking, and the dong is the currency in which its money is written.
 */
const reservation = {
  ...{ key: 'r', remainingAmount: 850_000, journeys: [], passengers: [], isMultiCityBooking: false },
  bookingInformation: { currency: dong },
} as unknown as ReservationView;

/**
 * The order matters: `found` puts a trip in `Draft`, and `openDraft` moves it to `Booking`;
 * without a draft that stack would be left empty. `MyFlight` needs no draft: its first action
 * starts from a copy of what the search forms hold.
 */
function openTrips(effects: Parameters<typeof createAppStore>[0] = { effects: [] }) {
  const store = createAppStore(effects);
  // A view looks up its trip at each `getState`, so it can be made before there is one; until then
  // it shows the state of the store itself.
  const booking = storeOf(store, 'Booking');
  const managing = storeOf(store, 'MyFlight');
  store.dispatch(chooseFlight(search()));
  store.dispatch(found(search()));
  store.dispatch(openDraft('Booking'));
  booking.dispatch(setPassengers(passengers));
  booking.dispatch(setAncillary({ chooseAncillary: { Baggage: [] } }));
  managing.dispatch(get_reservation_success(reservation));
  return { store, booking, managing };
}

test.each([
  ['a search that finds nothing', () => [chooseFlight(search({ currency: dong })), booking_fail(undefined)]],
  ['another currency', () => [setCurrency({ currency: dong })]],
  ['a search that is still running', () => [chooseFlight(search({ pax: { adult: 2 } }))]],
])('%s changes no open trip', (_, actions) => {
  const { store, booking, managing } = openTrips();
  const before = [booking.getState(), managing.getState()];
  for (const action of actions()) store.dispatch(action);
  const after = [booking.getState(), managing.getState()];
  for (const slice of ['booking', 'service', 'payment', 'myBooking', 'checkIn'] as const) {
    expect(after.map((state) => state[slice])).toEqual(before.map((state) => state[slice]));
  }
  // The formatters are compared by what they write: 7 is `$7.00` in the booked trip and `7 ₫`,
  // with a no-break space, in the managed one.
  expect(after.map(({ main }) => main.formatMoney?.func(7))).toEqual(['$7.00', '7\u00a0₫']);
});

test('each trip has its own price, whatever is opened beside it', () => {
  const { store, booking, managing } = openTrips();
  expect(managing.getState().payment.totalPrice).toBe(850_000);
  expect(booking.getState().payment.totalPrice).toBe(0);
  // An action in a stack with a price of 850,000 must not carry that price over to the search
  // forms, whose total stays 0.
  managing.dispatch({ type: 'CHANGES_NOTHING' });
  expect(store.getState().payment.totalPrice).toBe(0);
  booking.dispatch(clear_choose_flight());
  // The search form begins anew with this action, the booking that is managed goes on.
  expect(store.getState().booking.final).toBe(true);
  expect(managing.getState().booking.final).toBe(false);
});

test('a found trip keeps the currency in which it was searched', () => {
  const store = createAppStore({ effects: [] });
  store.dispatch(chooseFlight(search()));
  // The search was in dollars, and the currency changes before its answer. The found trip gets the
  // currency of its search back, while `system.currency` remains dong.
  store.dispatch(setCurrency({ currency: dong }));
  store.dispatch(found(search()));
  store.dispatch(openDraft('Booking'));
  const trip = storeOf(store, 'Booking').getState();
  expect([trip.payment.currency?.code, trip.main.formatMoney?.func(7)]).toEqual(['USD', '$7.00']);
  expect(store.getState().system.currency).toMatchObject({ code: 'VND' });
});

test('each trip has a name of its own from its first flights on, and keeps it', () => {
  const { store, booking } = openTrips();
  const nameOf = () => booking.getState().booking.tripId;
  const first = nameOf();
  booking.dispatch(setPassengers([]));
  store.dispatch(chooseFlight(search()));
  expect(first).toEqual(expect.any(String));
  expect(nameOf()).toBe(first);

  // Flights found while a trip is open get a name in `Draft`; the trip in `Booking` keeps its own
  // until `openDraft` replaces it.
  store.dispatch(inTrip('Draft', found(search())));
  const draft = storeOf(store, 'Draft').getState().booking.tripId;
  expect(nameOf()).toBe(first);
  store.dispatch(openDraft('Booking'));
  expect(nameOf()).toBe(draft);
  store.dispatch(fetchMultiCityBookingTravelOptionsOk([]));
  store.dispatch(openDraft('Booking'));
  // The set has four members only if all three names are defined and differ from one another.
  expect(new Set([undefined, first, draft, nameOf()]).size).toBe(4);
});

test('a booking in the making takes the place of the open one only when it is complete', () => {
  const { store, booking } = openTrips();
  const before = booking.getState().booking;
  store.dispatch(inTrip('Draft', found(search({ pax: { adult: 2 } }))));
  expect(booking.getState().booking).toEqual(before);
  const draft = storeOf(store, 'Draft').getState().booking;
  store.dispatch(openDraft('Booking'));
  // `toBe` asks for the very same object: the draft is moved, not built anew.
  expect(booking.getState().booking).toBe(draft);
});

test('an answer reaches the trip for which it was asked, and what is for all reaches all', async () => {
  const answering = on(clearPayment, async (_, { getState, dispatch }) => {
    expect(getState().booking.passengers).toEqual(passengers);
    // The answer is dispatched after the first dispatch has returned, so the effect's own
    // `dispatch` has to know the trip it belongs to.
    await Promise.resolve();
    dispatch(setPassengers([]));
  });
  const { store, booking, managing } = openTrips({ effects: [answering] });
  // Both trips hold the same passengers, so an answer that strayed into `MyFlight` would empty its
  // list and show.
  managing.dispatch(setPassengers(passengers));
  booking.dispatch(clearPayment());
  await eventually(() => expect(booking.getState().booking.passengers).toEqual([]));
  expect(managing.getState().booking.passengers).toEqual(passengers);

  store.dispatch(airport_ok({ data: [{ list: [airport('HAN')] }] as never }));
  // Sent from `Booking`, it still has to clear the reservation in `MyFlight`, as it concerns all
  // trips.
  booking.dispatch(clear_token());
  for (const { getState } of [store, booking, managing]) {
    expect(getState().booking.departures).toHaveLength(1);
    expect(getState().myBooking.reservation).toBeUndefined();
  }
});

test('no action of the app puts another trip in the place of an open one, but that which opens a draft', async () => {
  const slices = readdirSync(join(import.meta.dirname, '..'), { withFileTypes: true });
  const files = slices.flatMap((slice) => (slice.isDirectory() ? [`../${slice.name}/actions.ts`] : []));
  const modules = await Promise.all(
    [...files, '../sharedActions.ts']
      .filter((file) => existsSync(join(import.meta.dirname, file)))
      .map((file) => import(/* @vite-ignore */ file)),
  );
  const types = modules
    .flatMap((actions) => Object.values(actions as object))
    .flatMap((action) => (typeof action === 'function' && 'type' in action ? [String(action.type)] : []));
  // Without this an empty list of types would let the test pass with nothing checked.
  expect(types.length).toBeGreaterThan(100);

  const { openTrips: _, ...state } = createAppStore({ effects: [] }).getState();
  // Each trip is named after its stack, so one that lands in another's place is recognised by its
  // `tripId`.
  const tripOf = (stack: string) => ({ ...state, booking: { ...state.booking, tripId: stack } });
  const stacks = ['Booking', 'MyFlight', 'CheckIn'] as const;
  const before = {
    ...state,
    openTrips: Object.fromEntries([...stacks, 'Draft'].map((stack) => [stack, tripOf(stack)])),
  } as unknown as RootState;
  // Each action changes something of the trip that it reaches.
  const reduce = withOpenTrips((state = before) => ({ ...state, service: { ...state.service } }));
  // The empty payload stands in for actions made from a type alone, for reducers that read fields
  // of it.
  const after = (action: UnknownAction) => reduce(before, { payload: {}, ...action });
  // `Draft` is left out, since found flights and answers to look-ups may replace it.
  const isInPlace = ({ openTrips }: RootState) =>
    stacks.every((stack) => openTrips[stack]?.booking.tripId === stack);
  const replacing = types.filter((type) =>
    stacks.some((stack) => {
      const question = inTrip(stack, { type });
      const answered = after(answering(question, inTrip(stack, { type: 'ANSWER' })));
      // A question that isn't a trip's own, such as a look-up, has no answer for that trip either.
      const isOwn = after(question) !== before;
      // A look-up returns the state untouched, so `isOwn` is false and its answer must leave the
      // trip in the stack the same object. For other questions the answer may change the trip, but
      // not its name.
      const isKept = isOwn || answered.openTrips[stack] === before.openTrips[stack];
      return !isKept || ![after({ type }), after(question), answered].every(isInPlace);
    }),
  );
  // Comparing the list itself makes a failure name the action types at fault.
  expect(replacing).toEqual([]);
});
