/*
 * Checks in two ways whether a traveller may reach a step of the booking. The first table asks
 * `findGap` directly and compares the step and the reason it gives. The walks play a list of moves
 * against a faked navigation, so that `openStep`, `openStepAfter`, `returnFrom` and `checkStep`
 * work together on the same pages. Both start from `tripOf`, which builds a state where everything
 * fits except what a case changes.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { App } from '@/core/airline/app';
import { navigationRef } from '@/core/navigation/navigation';
import { BookingType } from '@/core/trips';
import type { RootState } from '@/state/rootState';
import { createAppStore } from '@/state/store';
import { checkStep, openStep, openStepAfter, returnFrom } from './openStep';
import { findGap, isStepName, positionOf, type StepName, stepsOf } from './steps';

// Texts come back as their keys, so the expected reasons below don't depend on a language. The
// rest of the module stays real.
vi.mock('@/core/texts/translation', async (original) => ({
  ...(await original<object>()),
  translate: (key: string) => key,
}));

/**
 * `App` is shared by all tests here, so the setting that the last test replaces is kept and put
 * back after each one. Restoring the mocks also takes the spies of `walk` off `navigationRef`.
 */
const services = App.configsSeatAndAncillaryServicesStep;
afterEach(() => {
  App.configsSeatAndAncillaryServicesStep = services;
  vi.restoreAllMocks();
});

/** A flight by its hours: "9-11" leaves at nine and is there at eleven. */
function flight(hours: string, key = hours, day = '2027-01-11') {
  // "7-9" gives 7 and 9: 420 and 540 minutes, and the times 07:00:00 and 09:00:00 on the same day.
  // Both forms come from the same hours, so they can't contradict each other.
  const [from = 0, to = 0] = hours.split('-').map(Number);
  const at = (hour: number) => {
    const time = `${day} ${String(hour).padStart(2, '0')}:00:00`;
    return { airport: { code: 'DAD' }, localScheduledTime: time, scheduledTime: time };
  };
  return {
    key,
    flight: {
      departureDate: day,
      fromMinutes: from * 60,
      toMinutes: to * 60,
      flights: [{ airlineCode: { code: 'VN' }, flightNumber: key, departure: at(from), arrival: at(to) }],
    },
    fareOption: { bookingKey: key, fareType: { identifier: 'light' }, fareCharges: [] },
  };
}

/**
 * `undefined` holds the place of a flight that is still to be chosen, so that an index in
 * `flights` is also the place in the trip.
 */
type Flight = ReturnType<typeof flight> | undefined;

interface Trip {
  type?: BookingType;
  flights: Flight[];
  /** The fares whose ways to pay, and whose extras, are known; those of the flights unless a case says otherwise. */
  payable?: string[];
  /**
   * Leaving a key out makes the extras of that flight count as unknown.
   */
  offered?: string[];
  isChecked?: boolean;
  /** Whether an insurance is chosen whose price isn't known any more. */
  isInsured?: boolean;
  /**
   * The key of the flight whose fare can't be combined with the way out; `soldOut` likewise names
   * a flight by its key.
   */
  ruledOut?: string;
  soldOut?: string;
}

/** A trip of which all is done and fits, but for what a case says. */
function tripOf({
  type = BookingType.RoundTrip,
  flights,
  isChecked = true,
  isInsured = false,
  ruledOut,
  soldOut,
  ...known
}: Trip) {
  const { booking, service, payment } = createAppStore({ effects: [] }).getState();
  // Empty places drop out here just as in `fareKeysOf`. By default the ways to pay therefore
  // belong to exactly the chosen fares, in the same order, which `findGap` compares too.
  const keys = flights.flatMap((one) => one?.key ?? []);
  const { payable = keys, offered = keys } = known;
  const [departureFlight, arrivalFlight] = flights;
  const offersOf = (one: Flight) => ({
    categories: {},
    bookingKey: offered.filter((key) => key === one?.key),
  });
  // What is ruled out or sold out is marked in the lists of offered flights and not on the chosen
  // flight, because a choice is checked against what is offered by now. Both ways share one list,
  // so each chosen flight is found in it. The places of a tour get empty lists instead, so these
  // two marks don't reach a tour.
  const offers = {
    data: {
      '2027-01-11': flights.flatMap((one) =>
        one
          ? {
              ...one.flight,
              fareOptions: [
                {
                  ...one.fareOption,
                  isNonCombinable: one.key === ruledOut,
                  fareValidity: { soldOut: one.key === soldOut },
                },
              ],
            }
          : [],
      ),
    },
  };
  // The flights and offers are filled in for single trips and for tours alike; `type` decides
  // which of them the steps read.
  return {
    booking: {
      ...booking,
      ...{ type, departureFlight, arrivalFlight, booking: 1, arePassengersChecked: isChecked },
      travelOptionDeparture: offers,
      travelOptionReturn: offers,
      multiCityBooking: { travelOptions: flights.map(() => ({})), selectedFlights: flights },
    },
    service: {
      ...service,
      CardInsurance: isInsured ? { purchaseKey: 'insurance' } : {},
      ancillary: { departureFlight: offersOf(departureFlight), arrivalFlight: offersOf(arrivalFlight) },
      multiCityBooking: {
        ...service.multiCityBooking,
        ancillaries: flights.map((one) => ({ ancillaries: offersOf(one) })),
      },
    },
    payment: { ...payment, methods: [{ key: 'card' }], methodsOf: payable },
  } as unknown as RootState;
}

/** Where the traveller stands who asks for a step, and what is said or done there. */
function wayTo(state: RootState, wanted: StepName, flightIndex?: number): string {
  const steps = stepsOf(state);
  const position = positionOf(steps, wanted, flightIndex);
  const gap = findGap(state, position);
  // With a gap, the traveller stands at the step where it can be mended and not at the one asked
  // for. The result reads like "FlightArrival: paymentMethods", with the words for the traveller
  // going before the name of what is missing. A step of a tour also carries its index, counted
  // from 0.
  const step = steps[gap?.position ?? position];
  const name = [step?.name, step?.params?.flightIndex].join(' ').trim();
  return gap ? `${name}: ${gap.text ?? gap.missing}` : name;
}

/**
 * The hours serve as keys as well, which is why cases below can write '7-9' for the early flight
 * and '12-14' for the noon one.
 */
const [early, noon, late] = [flight('7-9'), flight('12-14'), flight('20-22')];
const both = { flights: [early, noon] };
const tour = { type: BookingType.MultiCity, flights: [early, noon, late] };
const oneWay = { type: BookingType.OneWay, flights: [early] };

// Each case names the trip, the step asked for and where that leads; the last entry is the index
// of a flight in a tour. For example, ways to pay for '7-9' and 'other' don't match the keys '7-9'
// and '12-14', so the traveller stays at the last list, position 1. Only flights before the step
// asked for are checked: the second list of a tour opens although its own flight isn't chosen.
test.each<[string, Trip, StepName, string, number?]>([
  ['all is done', both, 'Payment', 'Payment'],
  ['all is done, one way', oneWay, 'Payment', 'Payment'],
  ['all is done, on a tour', tour, 'Payment', 'Payment'],
  ['an earlier step', { flights: [early, undefined] }, 'Flights', 'Flights'],
  [
    'no way back',
    { flights: [early, undefined] },
    'PassengerInfo',
    'FlightArrival: titleHeader_FlightArrival',
  ],
  ['no flight at all', { flights: [undefined, undefined] }, 'Payment', 'Flights: titleHeader_Flights'],
  [
    'a flight of a tour given up',
    { ...tour, flights: [early, noon, undefined] },
    'PassengerInfo',
    'MultiCityBookingFlights 2: titleHeader_Flights: flying 3/3',
  ],
  [
    'a flight of a tour that leaves before the one ahead of it lands',
    { ...tour, flights: [late, noon, late] },
    'ServiceBooking',
    'MultiCityBookingFlights 1: departure_dates_are_overlapped',
  ],
  [
    'a list of a tour',
    { ...tour, flights: [early, undefined] },
    'MultiCityBookingFlights',
    'MultiCityBookingFlights 1',
    1,
  ],
  [
    'a way back before the way out',
    { flights: [late, noon] },
    'Payment',
    'FlightArrival: alert_time_chooseFlight',
  ],
  [
    'a fare that doesn’t go with the way out',
    { ...both, ruledOut: noon.key },
    'PassengerInfo',
    'FlightArrival: sold_out fare_not_with_way_out',
  ],
  [
    'a fare that was sold out meanwhile',
    { ...both, soldOut: early.key },
    'Payment',
    'Flights: flight_sold_out',
  ],
  [
    'a flight that has left meanwhile',
    { flights: [flight('7-9', 'left', '2026-12-01'), noon] },
    'PassengerInfo',
    'Flights: flight_left_meanwhile',
  ],
  [
    'ways to pay for another fare',
    { ...both, payable: ['7-9', 'other'] },
    'PassengerInfo',
    'FlightArrival: paymentMethods',
  ],
  [
    'a form changed since it was checked',
    { ...both, isChecked: false },
    'ServiceBooking',
    'PassengerInfo: passengers',
  ],
  ['the passengers themselves', { ...both, isChecked: false }, 'PassengerInfo', 'PassengerInfo'],
  ['extras of another fare', { ...both, offered: ['12-14'] }, 'Payment', 'PassengerInfo: offers'],
  ['an insurance for another fare', { ...both, isInsured: true }, 'Payment', 'PassengerInfo: insurance'],
  [
    'the same before the extras, which ask themselves',
    { ...both, isInsured: true },
    'ServiceBooking',
    'ServiceBooking',
  ],
  ['a way back on a trip without one', oneWay, 'FlightArrival', 'Flights'],
])('%s', (_, trip, wanted, expected, flightIndex) => {
  expect(wayTo(tripOf(trip), wanted, flightIndex)).toBe(expected);
});

// A fresh store has no search results, and `findGap` tells so before it looks at any flight.
test('without a trip there is no step to open', () => {
  const state = createAppStore({ effects: [] }).getState();
  expect(findGap(state, 0)).toMatchObject({ missing: 'trip' });
});

type Page = Parameters<typeof checkStep>[1];

/**
 * Read in both directions: `stepOf` turns a word into a step, and `walk` turns the page that shows
 * in the end back into its word.
 */
const shorthand: Record<string, StepName> = {
  outbound: 'Flights',
  return: 'FlightArrival',
  passengers: 'PassengerInfo',
  extras: 'ServiceBooking',
  payment: 'Payment',
};

/** A step by its name; "flight 2" of a tour is the second one. */
const stepOf = (name: string) =>
  name.startsWith('flight ')
    ? { name: 'MultiCityBookingFlights' as const, params: { flightIndex: Number(name.slice(7)) - 1 } }
    : { name: shorthand[name] ?? 'Flights' };

/** Goes through the pages of a booking as a traveller does, and gives back the one that shows in the end. */
function walk(trip: Trip, moves: string): string {
  // The store reads this variable anew at each call, so a move that replaces the trip counts from
  // then on. `dispatch` does nothing, so only the moves change the state.
  let state: RootState = tripOf(trip);
  let pages: Page[] = [{ name: 'Flights' }];
  const store = { getState: () => state, dispatch: vi.fn() };
  vi.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  vi.spyOn(navigationRef, 'getCurrentRoute').mockImplementation(() => pages.at(-1) as never);
  // The pages lie inside a route named 'Booking', because that is where the steps look for them.
  // They are read at each call and so include the latest change.
  vi.spyOn(navigationRef, 'getRootState').mockImplementation(
    () => ({ routes: [{ name: 'Booking', state: { key: 'booking', routes: pages } }] }) as never,
  );
  // Stands in for the navigator: the routes of the reset become the open pages, and the last of
  // them is the one that shows.
  vi.spyOn(navigationRef, 'dispatch').mockImplementation((action) => {
    pages = (action as unknown as { payload: { routes: Page[] } }).payload.routes;
  });

  for (const move of moves.split(', ')) {
    const top = pages.at(-1);
    if (!top) break;
    if (move === 'Back') {
      // `returnFrom` opens the right step itself when it gives true. Otherwise the top page is
      // taken off, as a plain step back would do; once none is left, the walk ends at 'home'.
      if (!returnFrom(store, top)) pages = pages.slice(0, -1);
    } else if (move === 'Continue') {
      // Nothing is awaited here. An async function runs at once up to its first `await`, and these
      // trips leave nothing to ask for, so the pages have already changed when the next lines read
      // them. A trip with something missing would need `walk` to wait.
      if (isStepName(top.name))
        void openStepAfter(store, top.name, Reflect.get(top.params ?? {}, 'flightIndex'));
    } else if (move === 'another flight') {
      // The late flight lands at 22, after the noon flight of the way back has left, so the way
      // back no longer fits.
      state = tripOf({ ...trip, flights: [late, ...trip.flights.slice(1)] });
    } else if (move === 'the flight of before') state = tripOf(trip);
    else void openStep(store, stepOf(move));
    // Every page that comes to show is checked, also one uncovered by a step back. A walk thus
    // fails if the check moves a traveller who stands in the right place.
    const shown = pages.at(-1);
    if (shown) checkStep(store, shown);
  }
  const { name, params } = pages.at(-1) ?? {};
  if (!name) return 'home';
  // Index 1 becomes "flight 2", the way the moves count.
  const index = Reflect.get(params ?? {}, 'flightIndex');
  return index === undefined
    ? (Object.keys(shorthand).find((short) => shorthand[short] === name) ?? name)
    : `flight ${index + 1}`;
}

// In the first walk, payment is position 4 and outbound position 0, so the list opens with
// `returnTo` set to payment, and Back leads there. Where the step asked for is as far as the
// traveller has come, as in 'return, return, Back', no `returnTo` is set and Back just takes the
// page off.
test.each<[string, Trip, string]>([
  // A look at an earlier choice, and another one from there, end where the first was begun.
  ['payment, outbound, Back', both, 'payment'],
  ['payment, outbound, return, Back', both, 'payment'],
  ['payment, return, outbound, passengers, extras, Back', both, 'payment'],
  ['extras, outbound, passengers, Back', oneWay, 'extras'],
  ['payment, flight 3, flight 1, Back', tour, 'payment'],
  ['flight 3, flight 2, flight 1, Back', tour, 'flight 3'],
  // "Continue" in the middle of a look at an earlier choice changes nothing of that.
  ['payment, outbound, Continue, Back', both, 'payment'],
  ['payment, flight 1, Continue, Continue, Back', tour, 'payment'],
  ['payment, outbound, Continue, Continue, Back', oneWay, 'payment'],
  // Once the traveller is back where they were, or further, each step leads to the one before.
  ['payment, outbound, Back, Back', both, 'extras'],
  ['extras, outbound, Continue, Continue, Continue, Continue, Back, Back', both, 'passengers'],
  ['passengers, outbound, payment, Back, Back, Back', both, 'return'],
  ['payment, Back, Back, Back, Back', tour, 'flight 2'],
  ['payment, Back, Back, Back, Back', oneWay, 'home'],
  // The list that shows is no earlier choice.
  ['return, return, Back', both, 'outbound'],
  ['flight 2, flight 2, Back', tour, 'flight 1'],
])('%s', (moves, trip, expected) => {
  expect(walk(trip, moves)).toBe(expected);
});

// With the late flight out, Back from outbound aims at payment but stops at the way back, which
// still remembers payment. Back again either reaches payment, if the old flight is restored, or
// falls to the page before, because the traveller already stands at what has to be mended.
test('who can’t go back to where they were stands at what has to be mended, and isn’t held there', () => {
  const clash = { flights: [noon, noon] };
  expect(walk(clash, 'payment')).toBe('return');
  expect(walk(both, 'payment, outbound, another flight, Back')).toBe('return');
  expect(walk(both, 'payment, outbound, another flight, Back, the flight of before, Back')).toBe('payment');
  expect(walk(both, 'payment, outbound, another flight, Back, Back')).toBe('outbound');
});

// The setting is replaced by a copy, so the kept object stays as it was. Left-out extras are
// skipped by "Continue" and dropped from the pages below payment, but open when asked for by name.
// A tour doesn't read the setting, so its extras stay on the way.
test('extras that the airline leaves out of the way open for whoever asks for them', () => {
  App.configsSeatAndAncillaryServicesStep = { ...services, enabled: false };
  expect(walk(both, 'passengers, Continue')).toBe('payment');
  expect(walk(both, 'passengers, Continue, Back')).toBe('passengers');
  expect(walk(both, 'payment, extras')).toBe('extras');
  expect(walk(both, 'payment, extras, Back')).toBe('payment');
  expect(walk(both, 'payment, extras, Continue, Back')).toBe('passengers');
  expect(walk(both, 'passengers, extras, Back')).toBe('passengers');
  expect(walk(tour, 'passengers, Continue')).toBe('extras');
});
