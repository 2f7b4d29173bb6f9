import { afterEach, expect, test, vi } from 'vitest';
import { App } from '@/app/core/constants/app';
import { BookingType } from '@/app/core/trips';
import type { RootState } from '@/state/rootState';
import { createAppStore } from '@/state/store';
import { findGap, positionOf, type StepName, stepsOf } from './steps';

vi.mock('@/app/core/translation', async (original) => ({
  ...(await original<object>()),
  translate: (key: string) => key,
}));

const services = App.configsSeatAndAncillaryServicesStep;
afterEach(() => {
  App.configsSeatAndAncillaryServicesStep = services;
});

/** "9-11": leaves at nine, is there at eleven. */
function flight(hours: string, key = hours) {
  const [from = 0, to = 0] = hours.split('-').map(Number);
  const at = (hour: number) => ({ localScheduledTime: `2027-01-11 ${String(hour).padStart(2, '0')}:00:00` });
  return {
    key,
    flight: {
      departureDate: '2027-01-11',
      fromMinutes: from * 60,
      toMinutes: to * 60,
      flights: [{ departure: at(from), arrival: at(to) }],
    },
    fareOption: { bookingKey: key },
  };
}

type Flight = ReturnType<typeof flight> | undefined;

interface Trip {
  type?: BookingType;
  flights: Flight[];
  /** Fares whose ways to pay, and whose extras, are known; those of the flights unless it says otherwise. */
  payable?: string[];
  offered?: string[];
  isChecked?: boolean;
  ruledOut?: string;
}

/** All of it is done and fits, but for what a case says. */
function tripOf({ type = BookingType.RoundTrip, flights, isChecked = true, ruledOut, ...known }: Trip) {
  const { booking, service, payment } = createAppStore({ effects: [] }).getState();
  const keys = flights.flatMap((one) => one?.key ?? []);
  const { payable = keys, offered = keys } = known;
  const [departureFlight, arrivalFlight] = flights;
  const offersOf = (one: Flight) => ({
    categories: {},
    bookingKey: offered.filter((key) => key === one?.key),
  });
  return {
    booking: {
      ...booking,
      ...{ type, departureFlight, arrivalFlight, booking: 1, arePassengersChecked: isChecked },
      travelOptionReturn: {
        data: { '2027-01-11': [{ fareOptions: [{ bookingKey: ruledOut, isNonCombinable: true }] }] },
      },
      multiCityBooking: { cityPairs: [], travelOptions: flights.map(() => ({})), selectedFlights: flights },
    },
    service: {
      ...service,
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
  const step = steps[gap?.position ?? position];
  const name = [step?.name, step?.params?.flightIndex].join(' ').trim();
  return gap ? `${name}: ${gap.text ?? gap.missing}` : name;
}

const [early, noon, late] = [flight('7-9'), flight('12-14'), flight('20-22')];
const both = { flights: [early, noon] };
const tour = { type: BookingType.MultiCity, flights: [early, noon, late] };
const oneWay = { type: BookingType.OneWay, flights: [early] };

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
  ['a way back on a trip without one', oneWay, 'FlightArrival', 'Flights'],
])('%s', (_, trip, wanted, expected, flightIndex) => {
  expect(wayTo(tripOf(trip), wanted, flightIndex)).toBe(expected);
});

test('an airline can leave out the step for extras, though not on a tour', () => {
  App.configsSeatAndAncillaryServicesStep = { ...services, enabled: false };
  const namesOf = (trip: Trip) => stepsOf(tripOf(trip)).map(({ name }) => name);
  expect(namesOf(both)).toEqual(['Flights', 'FlightArrival', 'PassengerInfo', 'Payment']);
  expect(namesOf(tour)).toContain('ServiceBooking');
});

test('without a trip there is no step to open', () => {
  const state = createAppStore({ effects: [] }).getState();
  expect(findGap(state, 0)).toMatchObject({ missing: 'trip' });
});
