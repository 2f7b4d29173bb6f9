/*
 * Checks which services are offered, for which ways and passengers, and what is said about
 * priority. Small builders make just the fields that the functions read, and casts let these
 * partial objects pass as full records. The priority cases also depend on a parameter, which is
 * handed in through `actionsMainInit`.
 */
import { afterEach, expect, test } from 'vitest';
import { actionsMainInit } from '@/core/facade';
import type { AncillaryOption } from '@/core/records/services';
import type { JourneyView } from '@/state/myBooking/types';
import type { AncillaryGroups } from '@/state/service/types';
import { answerForPriority } from './openService';
import { positionsOn, serviceFlightsOf } from './reservationServices';
import { listServiceRows, type ServiceRow } from './serviceRow';

/**
 * The identifier doubles as booking key and fare type.
 */
const flight = (identifier: string) => ({
  fareOption: { bookingKey: identifier, fareType: { identifier } } as never,
});

const itemOf = (name: string) => ({ ancillaryItem: { ancillaryCategory: { name } } }) as AncillaryOption;

/**
 * Each category gets one item of its own name; included items go to the package list instead, so a
 * service can be included without being offered.
 */
const offer = (categories: string[], included: string[] = []): AncillaryGroups => ({
  categories: Object.fromEntries(categories.map((name) => [name, [itemOf(name)]])),
  free: { PackageItems: included.map(itemOf) },
  defaultChooseBaggage: [],
});

/**
 * Turns a plain object into the list of key and value pairs that the initialisation takes.
 */
function setParameters(parameters: Record<string, unknown>): void {
  const params = Object.entries(parameters).map(([parameterKey, parameterValue]) => ({
    parameterKey,
    parameterValue,
  }));
  actionsMainInit({
    pages: [],
    params,
    departures: [],
    dispatch: (action: never) => action,
  } as never);
}

// The priority cases hand in a parameter, so an empty list is handed in after each test.
afterEach(() => setParameters({}));

test('the list holds what the flights offer, what the fare includes, and what the airline always shows', () => {
  // Only Bus is marked to stay when it isn't available; Meals is in no offer either and has to
  // drop out.
  const definitions = ['CardSeat', 'Baggage', 'Priority', 'Bus', 'Meals'].map((key) => ({
    key,
    name: key,
    maskedIfNotAvailable: key === 'Bus',
  }));
  // Priority has no category here, so its included item stands in for an offered one: both
  // `hasDepart` and `hasPackageItem` become true. Baggage is offered but not included, so only
  // `hasDepart` does.
  const offers = { departureFlight: offer(['Baggage'], ['Priority']), arrivalFlight: offer([]) };
  const rows = listServiceRows(definitions, offers, { departureFlight: flight('Eco') });

  expect(
    rows.map(({ key, show, hasDepart, hasPackageItem }) => ({ key, show, hasDepart, hasPackageItem })),
  ).toEqual([
    { key: 'CardSeat', show: true, hasDepart: false, hasPackageItem: false },
    { key: 'Baggage', show: true, hasDepart: true, hasPackageItem: false },
    { key: 'Priority', show: true, hasDepart: true, hasPackageItem: true },
    { key: 'Bus', show: false, hasDepart: false, hasPackageItem: false },
  ]);
});

test('who can only fly back chooses services for the way back', () => {
  const journeys = [
    { key: 'there', isJourneyCancelled: true },
    { key: 'back', passengerJourneyDetails: [] },
  ] as unknown as JourneyView[];
  // The remaining journey must keep its place as the way back and not move up to the way out.
  const { departureFlight, arrivalFlight } = serviceFlightsOf({ journeys });
  expect([departureFlight?.key, arrivalFlight?.key]).toEqual([undefined, 'back']);
});

test('who has given up the way back isn’t asked for extras there', () => {
  const journey = (key: string, ...names: string[]) =>
    ({ key, passengerJourneyDetails: names.map((name) => ({ passenger: { key: name } })) }) as JourneyView;
  const journeys = [journey('there', 'Lan', 'Minh'), journey('back', 'Minh')];
  const passengers = ['Lan', 'Minh'].map((passengerKey) => ({ passengerKey }));
  // Positions are indexes into `passengers`: Lan is 0 and Minh is 1, so the way back, which only
  // Minh flies, gives [1].
  const positions = journeys.map((flight) => positionsOn({ flight }, passengers, { journeys }));
  expect(positions).toEqual([[0, 1], [1]]);
});

// There is something to buy exactly where at least one way is 'offered'. A way without a flight
// differs from one with 'none': 'offered' with 'none' brings a message, 'offered' with 'no flight'
// brings none.
test.each([
  // way out, way back, message, whether there is something to buy
  ['included', 'included', 'selected_service', false],
  ['included', 'offered', 'support_service_priority_depart', true],
  ['included', 'none', 'service_support_departure_not_return', false],
  ['offered', 'included', 'support_service_priority_return', true],
  ['offered', 'offered', undefined, true],
  ['offered', 'none', 'service_support_not_return', true],
  ['none', 'included', 'service_support_return_not_departure', false],
  ['none', 'offered', 'service_support_not_departure', true],
  ['none', 'none', 'service_is_not_support', false],
  ['included', 'no flight', 'support_service_priority_depart', false],
  ['offered', 'no flight', undefined, true],
  ['none', 'no flight', 'service_support_not_departure', false],
  ['no flight', 'offered', undefined, true],
  ['no flight', 'included', 'support_service_priority_return', false],
])('priority: %s on the way out, %s on the way back', (departure, arrival, message, opens) => {
  // The parameter is keyed by fare, and the cases use their own words as fares, so only the fare
  // 'included' has an entry.
  setParameters({ fare_support_priority: { included: 'true' } });
  const fare = (trip: string) =>
    trip === 'no flight' ? { isNUll: true } : { isNUll: false, mainFare: trip };
  // An included way has `hasDepart` or `hasReturn` false, so only its fare tells it from 'none'.
  const row = {
    departureFlightFare: fare(departure),
    arrivalFlightFare: fare(arrival),
    hasDepart: departure === 'offered',
    hasReturn: arrival === 'offered',
    show: departure === 'offered' || arrival === 'offered',
  } as ServiceRow;
  expect(answerForPriority(row)).toEqual({ message, opens });
});
