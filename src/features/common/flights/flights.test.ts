/*
 * Checks the rules by which flights and fares are offered, compared, labelled and refused, using
 * small hand-made records in place of real search results. The builders at the top fill in just
 * the fields these rules read and cast the rest away. Some tests change the shared `App` settings,
 * the fare families or the loaded parameters and leave them changed, so the order of the tests
 * matters to any new one that reads them.
 */
import { describe, expect, it, test, vi } from 'vitest';
import { App } from '@/core/airline/app';
import { type OfferedTicketClass, tickedClass } from '@/core/airline/ticketClasses';
import { BusinessRuleDescriptors } from '@/core/constants/enums';
import { actionsMainInit } from '@/core/facade';
import type { FareOption, TravelOption, TravelOptionFlight } from '@/core/records/flights';
import { lowestFare, shownPrice } from '@/state/booking/buyableFares';
import type { DirectionCalendar, SelectedFlight } from '@/state/booking/types';
import { withArrivalDay } from './arrivalDay';
import { findFamiliesOnSale, leadingFare, offeredFares } from './fares';
import type { BookedFlight } from './flightDirection';
import { flightNumbers } from './flightNumbers';
import { toSections } from './optionSections';
import { leavesTooEarly, overlapsPreviousLeg, whyGone } from './selectionRules';
import { stripOffset } from './stripOffset';

/**
 * The key doubles as the fare family's identifier, so tests can name a fare and its family with
 * one word. Zero seats also marks the fare as sold out.
 */
const fare = (bookingKey: string, baseAmount: number, availability: number, isNonCombinable = false) =>
  ({
    bookingKey,
    fareType: { identifier: bookingKey },
    availability,
    isNonCombinable,
    fareValidity: { soldOut: availability === 0 },
    fareCharges: [{ currencyAmounts: [{ baseAmount }] }],
  }) as FareOption;

const airport = { code: 'DAD' };
const end = (localScheduledTime: string) =>
  ({ airport, localScheduledTime }) as TravelOptionFlight['arrival'];

/** A journey between two wall times, "YYYY-MM-DD HH:mm:ss". */
const flight = (leaves: string, arrives: string, route = 'DAD-SGN') =>
  ({
    cityPair: { identifier: route },
    originalCityPair: { identifier: 'DAD-SGN' },
    fromMinutes: Date.parse(`${leaves}Z`) / 1000,
    toMinutes: Date.parse(`${arrives}Z`) / 1000,
    toTimeHours: arrives.slice(11, 16),
    flights: [
      { airlineCode: { code: 'VN' }, flightNumber: '118', departure: end(leaves), arrival: end(arrives) },
    ],
    fareOptions: [fare('light', 50, 3)],
  }) as TravelOption;

/**
 * The fare chosen is built afresh from the key and needn't be among the flight's own
 * `fareOptions`; the test of 'unlisted' relies on that.
 */
const chosen = (option: TravelOption, key = 'light') =>
  ({ key, flight: option, fareOption: fare(key, 50, 3) }) as SelectedFlight;

/**
 * Lands at 09:15:00, the moment around which the departure times below are set one second apart.
 */
const out = chosen(flight('2032-05-10 08:00:00', '2032-05-10 09:15:00'));

describe('two flights of one trip', () => {
  // A way back needs at least a second on the ground; a further leg may leave the minute the last one lands.
  test.each([
    ['2032-05-10 09:14:59', true, true],
    ['2032-05-10 09:15:00', true, false],
    ['2032-05-10 09:15:01', false, false],
  ])('leaving at %s', (leaves, isRefusedBack, isRefusedLeg) => {
    // `flight` divides milliseconds by 1000, so its `fromMinutes` and `toMinutes` count seconds;
    // that is why 09:14:59 and 09:15:01 give different answers.
    const next = flight(leaves, '2032-05-10 12:00:00');
    expect(leavesTooEarly(next, out)).toBe(isRefusedBack);
    expect(overlapsPreviousLeg(next, out)).toBe(isRefusedLeg);
  });

  // The flight leaves nine days before `out`, so it would be refused if a missing earlier flight
  // were not let through.
  it('takes any flight while none is chosen before it', () => {
    const next = flight('2032-05-01 08:00:00', '2032-05-01 09:15:00');
    expect(leavesTooEarly(next, undefined)).toBe(false);
    expect(overlapsPreviousLeg(next, undefined)).toBe(false);
  });

  it('sends nobody back for a fare unless another way out rules it out, it is sold out, or its flight is gone', () => {
    // One fare for each case: 'light' can't be combined, 'flex' can be bought, 'plus' has no
    // seats.
    const fares = [fare('light', 50, 3, true), fare('flex', 90, 3), fare('plus', 120, 0)];
    const option = { ...out.flight, departureDate: '2032-05-10' as const, fareOptions: fares };
    // Asks about four chosen fares against the same day's flights; 'unlisted' is a fare that the
    // flight doesn't have.
    const whyAll = (options: TravelOption[]) =>
      ['light', 'flex', 'plus', 'unlisted'].map((key) =>
        whyGone(chosen(option, key), { data: { '2032-05-10': options } } as unknown as DirectionCalendar),
      );
    // A fare missing from a flight that is still listed gives no reason, just like one that can be
    // bought.
    expect(whyAll([option])).toEqual(['ruledOut', undefined, 'soldOut', undefined]);
    // New booking keys with the same families must give the same answers, so a chosen fare has to
    // be recognised by something other than its booking key.
    const fareOptions = fares.map((one) => ({ ...one, bookingKey: `${one.bookingKey}, once more` }));
    expect(whyAll([{ ...option, fareOptions }])).toEqual(whyAll([option]));
    // The day now lists only another flight, so all four choices count as sold out, even the fare
    // that was merely unlisted before.
    const other = flight('2032-05-11 08:00:00', '2032-05-11 09:15:00');
    expect(new Set(whyAll([other]))).toEqual(new Set(['soldOut']));
  });
});

it('advertises the cheapest fare that can still be bought', () => {
  // 'full' is cheaper at 80 but sold out, and 'light' at 70 is ruled out, which leaves 90 as the
  // lowest price. Two fares cost that; the expected one comes first and has more seats.
  const fares = [fare('full', 80, 0), fare('flex', 100, 5), fare('plus', 90, 12), fare('also', 90, 1)];
  const ruledOut = fare('light', 70, 9, true);
  expect(lowestFare([{ fareOptions: [...fares, ruledOut] }])?.bookingKey).toBe('plus');
  expect(lowestFare([{ fareOptions: [fare('full', 80, 0), ruledOut] }])).toBeUndefined();
});

it('compares flights by the fare that somebody has booked, as long as it’s on sale', () => {
  const booked = { isSameFare: (own: FareOption) => own.bookingKey === 'flex' } as BookedFlight;
  // The argument sets the seats of the booked fare 'flex'. With 3 it leads although 'light' is
  // cheaper; with 0 nothing buyable of the booked kind is left, and the lowest fare of all takes
  // its place.
  const leading = (seats: number) =>
    leadingFare([{ ...out.flight, fareOptions: [fare('light', 50, 3), fare('flex', 90, seats)] }], booked);
  expect(leading(3)).toMatchObject({ fare: { bookingKey: 'flex' }, isOwn: true });
  expect(leading(0)).toMatchObject({ fare: { bookingKey: 'light' }, isOwn: false });
});

it('calls nothing sold out that nobody has searched', () => {
  // A search for 'Y,C' equals this setting and so counts as a search of all classes, while 'Y'
  // alone is a narrower one.
  App.CabinClass = 'Y,C';
  App.orsinaSettings = { [BusinessRuleDescriptors.BR474_Sold_Out_Flights]: { value: 'Y' } };
  tickedClass.push(...['light', 'flex', 'business'].map((key) => ({ key }) as OfferedTicketClass));
  // The flight itself has only 'light', so any other family in the result is there because it is
  // shown as sold out.
  const light = [fare('light', 50, 3)];
  const calendar = {
    data: { '2032-05-10': [out.flight, { ...out.flight, fareOptions: [fare('flex', 90, 3)] }] },
  };
  const shown = (searched: string) =>
    offeredFares(light, findFamiliesOnSale(calendar, searched)).map(({ family }) => family.key);
  // 'flex' is found on another flight of the calendar, but 'business' is on none, so the narrow
  // search leaves it out.
  expect(shown('Y')).toEqual(['light', 'flex']);
  expect(shown('Y,C')).toEqual(['light', 'flex', 'business']);
});

it('compares days by the price that is shown, taxes included', () => {
  const taxed = (baseAmount: number, grandTotalAmount: number) => {
    const option = fare('light', baseAmount, 3);
    return {
      fareOptions: [{ ...option, fareCharges: [{ currencyAmounts: [{ baseAmount, grandTotalAmount }] }] }],
    };
  };
  // By base amount the first fare wins with 50 against 60; with taxes the second does, with 80
  // against 90. The third would be cheapest at 10 but is sold out.
  const options = [taxed(50, 90), taxed(60, 80), { fareOptions: [fare('full', 10, 0)] }] as TravelOption[];
  const best = () => shownPrice(lowestFare(options) as FareOption);
  expect(best()).toBe(50);
  const parameter = {
    parameterKey: 'travel_options_displaying_fare_amount',
    parameterValue: { all: true },
  };
  // The parameter switches prices to the total. `best` is a function so that the same options are
  // judged again after this call.
  actionsMainInit({ pages: [], params: [parameter], departures: [], dispatch: vi.fn() });
  expect(best()).toBe(80);
});

test.each([
  ['2032-05-10 23:50:00', '23:50'],
  ['2032-05-11 00:30:00', '00:30⁺¹'],
  ['2032-05-12 06:00:00', '06:00⁺²'],
  ['2032-05-09 21:00:00', '21:00⁻¹'],
])('an arrival at %s reads %s', (arrives, text) => {
  // Only the dates count: 00:30 comes less than two hours after 22:35 and still reads as one day
  // later. With no difference in days the time stays as it was.
  expect(withArrivalDay(flight('2032-05-10 22:35:00', arrives)).toTimeHours).toBe(text);
});

it('lists flights from or to an airport close by under a title of their own', () => {
  // Both flights were searched as DAD-SGN, but the second leaves from HUI, so it lands in a
  // section of its own.
  const options = [out.flight, flight('2032-05-10 07:00:00', '2032-05-10 08:00:00', 'HUI-SGN')];
  expect(toSections(options).map(({ title, data }) => [Boolean(title), data.length])).toEqual([
    [false, 1],
    [true, 1],
  ]);
  // With the grouping switched off, both flights share one untitled section.
  App.configsTravelOptionsOrder = { ...App.configsTravelOptionsOrder, enabled: false };
  expect(toSections(options)).toHaveLength(1);
});

test.each([
  [3, 0, 0],
  [3, 1, 0],
  [3, 3, 2],
  [3, 6, 4],
  [4, 2, 0],
  [4, 6, 3],
  [2, 6, 5],
  [9, 6, 0],
])('of seven days, %i in sight, day %i stands behind %i others', (visible, tab, hidden) => {
  // Days count from 0. With three in sight, day 3 sits in the middle behind 2 others, and day 6
  // stops at 7 - 3 = 4, as the strip can't go past its end. With nine in sight everything fits, so
  // the offset is 0.
  expect(stripOffset(tab, 7, visible)).toBe(hidden);
});

test.each([
  ['a change of planes', ['MQ118', 'MQ204'], 'MQ118, MQ204'],
  ['a landing under way', ['MQ118', 'MQ118'], 'MQ118'],
])('%s is known by all its flight numbers', (_, codes, text) => {
  expect(flightNumbers(codes.map((flightCode) => ({ flightCode })))).toBe(text);
});
