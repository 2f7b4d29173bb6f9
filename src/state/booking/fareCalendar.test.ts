/*
 * Checks how `mapDataBooking` sorts found options into days and how `mapHeaderData` prices the tab
 * of a day. `fare` and `option` build raw answers, `map` and `outbound` send them through a
 * request with defaults, and the tests read `keys` and `data` of the calendar. In `data` an empty
 * list is a day without flights and null a day that isn't loaded. The fare families are shared
 * parameters, set before each test and emptied after it.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import type { Day } from '@/core/dates';
import { actionsMainInit, type RootSnapshot } from '@/core/facade';
import { getMoneyByCode, type MoneyFormatter } from '@/core/money';
import type { FareOption, SoldOption } from '@/core/records/flights';
import { mapHeaderData } from './dateTabs';
import { mapDataBooking } from './fareCalendar';
import type { BookingSearchRequest, TravelOptionCalendar } from './types';

/**
 * Replaces the parameters as a whole, so a test that sets another one has to give
 * `general_ticket_class_list` again.
 */
const useParameters = (values: Record<string, unknown>) => {
  const params = Object.entries(values).map(([parameterKey, parameterValue]) => ({
    parameterKey,
    parameterValue,
  }));
  actionsMainInit({ params, departures: [], pages: [] } as unknown as RootSnapshot);
};

// `families` is declared further down; that works because the callback runs only after the whole
// module has been evaluated.
beforeEach(() => useParameters({ general_ticket_class_list: families }));
afterEach(() => useParameters({}));

/**
 * `Eco` is the family that `fare` uses by default; `Old` is switched off, to show that its fares
 * aren't offered.
 */
const families = [
  { key: 'Eco', enabled: true },
  { key: 'Old', enabled: false },
];

/**
 * The three added fields are short forms for values that lie deep inside a fare; all others
 * replace fields of the fare directly.
 */
interface FareChanges extends Partial<FareOption> {
  base?: number;
  discount?: number;
  soldOut?: boolean;
}

/**
 * Makes three charges that apply to adults: `FA` from the arguments, `TX` of 10 and `SA` of 7.
 * With `discount: 20` the `FA` total is 100 - 20 = 80. `fields` is spread last, so a test can
 * replace whole parts such as `fareType`.
 */
const fare = (
  bookingKey: string,
  { base = 100, discount = 0, soldOut = false, ...fields }: FareChanges = {},
) => ({
  bookingKey,
  fareType: { identifier: 'Eco' },
  fareValidity: { soldOut },
  fareCharges: [
    { code: 'FA', baseAmount: base, discountAmount: discount, totalAmount: base - discount },
    { code: 'TX', baseAmount: 10, discountAmount: 0, totalAmount: 10 },
    { code: 'SA', baseAmount: 7, discountAmount: 0, totalAmount: 7 },
  ].map(({ code, ...amounts }) => ({
    chargeType: { code },
    passengerApplicability: { adult: true, child: false, infant: false },
    currencyAmounts: [{ ...amounts, taxAmount: 0, currency: { code: 'USD' } }],
  })),
  ...fields,
});

/**
 * `cityPair` is the route that is flown, while `originalCityPair` stays `DAD-SGN`, the route that
 * was asked for. The flight number is the hour, so two options at `08:00` share number `08`, which
 * the tests on grouping rely on.
 */
const option = (
  day: Day,
  time = '08:00',
  fareOptions: FareOption[] = [fare(`${day} ${time}`)],
  cityPair = 'DAD-SGN',
): SoldOption => {
  const [from = '', to = ''] = cityPair.split('-');
  // The code serves as the name too, and both times are the same, so no time zone plays a part.
  const end = (code: string, clock: string) => ({
    airport: { code, name: code },
    scheduledTime: `${day} ${clock}:00`,
    localScheduledTime: `${day} ${clock}:00`,
  });
  return {
    departureDate: day,
    cityPair: { identifier: cityPair },
    originalCityPair: { identifier: 'DAD-SGN' },
    numberOfStops: 1,
    fareOptions,
    flights: [
      {
        key: `${cityPair} ${day} ${time}`,
        airlineCode: { code: 'MQ' },
        flightNumber: time.slice(0, 2),
        departure: end(from, time),
        arrival: end(to, time.replace(':00', ':50')),
      },
    ],
  };
};

/**
 * Asks for 10 May and the two days before, for one adult. `changes` comes last and can replace
 * each of these.
 */
const map = (options: SoldOption[], changes: Partial<BookingSearchRequest> = {}) =>
  mapDataBooking(options, {
    cityPair: 'DAD-SGN',
    dateStart: '2024-05-10',
    daysBeforeDeparture: 2,
    typeData: 0,
    pax: { adult: 1 },
    ...changes,
  } as BookingSearchRequest);

const outbound = (options: SoldOption[], changes?: Partial<BookingSearchRequest>) =>
  map(options, changes).travelOptionDeparture as TravelOptionCalendar;

// The way out starts at 10 - 2 = 8 May and ends on 16 May, a day after the return. The way back
// starts at 15 - 2 = 13 May and ends on 13 June.
test('a round trip ends the outbound days after the return, the return days after a month', () => {
  // Without `originalCityPair` only the option's own pair, `SGN-DAD`, can tell that it belongs to
  // the way back.
  const back = { ...option('2024-05-15', '08:00', undefined, 'SGN-DAD'), originalCityPair: undefined };
  const found = map([option('2024-05-10'), back], {
    typeData: 2,
    dateReturn: '2024-05-15',
    daysBeforeReturn: 2,
  });
  const span = (calendar: unknown) => {
    const { keys } = calendar as TravelOptionCalendar;
    return [keys[0], keys.at(-1)];
  };
  expect(span(found.travelOptionDeparture)).toEqual(['2024-05-08', '2024-05-16']);
  expect(span(found.travelOptionReturn)).toEqual(['2024-05-13', '2024-06-13']);
});

test('a way back without flights says so for the days that were asked for, and lets later ones be looked at', () => {
  const found = map([option('2024-05-10')], {
    ...{ typeData: 2, dateReturn: '2024-05-15' },
    ...{ daysBeforeReturn: 2, daysAfterReturn: 5 },
  });
  const { keys, data } = found.travelOptionReturn as TravelOptionCalendar;
  expect([keys[0], keys.at(-1)]).toEqual(['2024-05-13', '2024-06-13']);
  // The days asked for run from 15 - 2 = 13 to 15 + 5 = 20 May, and both ends are empty lists. 21
  // May lies beyond them and is null, so it can still be loaded.
  expect([data['2024-05-13'], data['2024-05-20'], data['2024-05-21']]).toEqual([[], [], null]);
});

test('tells days without flights from days not loaded yet, and starts with the first flight', () => {
  const days = ['2024-05-06', '2024-05-08', '2024-05-10'] as const;
  const { keys, data } = outbound(days.map((day) => option(day)));
  // The request reaches back to 8 May only, but a flight was found on 6 May, and the earlier day
  // wins.
  expect(keys[0]).toBe('2024-05-06');
  // 9 May lies between days with flights, so it is known to be empty; 11 May comes after the last
  // day asked for.
  expect([data['2024-05-09'], data['2024-05-11']]).toEqual([[], null]);
});

test('puts the fares of one flight together and keeps those that are sold', () => {
  // `Other` isn't among the families, so this fare has to vanish while its neighbour `Y` stays.
  const unknown = { ...fare('other'), fareType: { identifier: 'Other' } };
  const day = '2024-05-10';
  // Both options are the same flight at the same time, so they become one entry that holds `Y` and
  // `C`.
  const { data } = outbound([
    option(day, '08:00', [fare('Y'), unknown]),
    option(day, '08:00', [fare('C', { base: 300 })]),
  ]);
  expect(data[day]?.map(({ fareOptions }) => fareOptions.map(({ bookingKey }) => bookingKey))).toEqual([
    ['Y', 'C'],
  ]);
});

test('lists journeys between the asked airports first, each group by time', () => {
  const day = '2024-05-10';
  // The flight to `VCA` leaves first but lands elsewhere than asked, so it comes after both
  // flights to `SGN`.
  const { data } = outbound([
    option(day, '06:00', undefined, 'DAD-VCA'),
    option(day, '20:00'),
    option(day, '09:00'),
  ]);
  expect(data[day]?.map(({ fromTimeHours }) => fromTimeHours)).toEqual(['09:00', '20:00', '06:00']);
});

test('a flight number to two airports of a place is two flights, each with its own fares', () => {
  const day = '2024-05-10';
  // The options share day, time and flight number; only the airport of arrival tells them apart.
  const to = (airport: string, base: number) =>
    option(day, '08:00', [fare(airport, { base })], `DAD-${airport}`);
  // The second `NRT` option follows the one to `HND`, so merging neighbours alone wouldn't be
  // enough.
  const { data } = outbound([to('NRT', 70), to('HND', 90), to('NRT', 200)]);
  expect(data[day]?.map(({ fareOptions }) => fareOptions.map(({ bookingKey }) => bookingKey))).toEqual([
    ['NRT', 'NRT'],
    ['HND'],
  ]);
});

describe('the price of a day', () => {
  const day = '2024-05-10';
  const dollars = getMoneyByCode('USD') as MoneyFormatter;
  const blocked = { isNonCombinable: true };

  // Where `price` is missing, no fare may be bought. Fares that must not win mostly cost 50
  // against 100, so a wrong choice shows in the result. In the second row the dearer fare carries
  // `cheapestFareOption`, yet 90 is expected: the amounts decide, not the flag.
  test.each([
    { what: 'net of the discount', fares: [fare('a', { discount: 20 })], price: '80' },
    {
      what: 'the lowest',
      fares: [fare('a', { cheapestFareOption: true }), fare('b', { base: 90 })],
      price: '90',
    },
    {
      what: 'not one that is sold out',
      fares: [fare('a', { base: 50, soldOut: true }), fare('b')],
      price: '100',
    },
    {
      what: 'not one for fewer travellers',
      fares: [fare('a', { base: 50, availability: 2 }), fare('b')],
      price: '100',
    },
    {
      what: 'one with a seat for each, a lap for infants',
      fares: [fare('a', { availability: 3 })],
      price: '100',
    },
    {
      what: 'not one that doesn’t go with the way out',
      fares: [fare('a', { ...blocked, base: 50 }), fare('b')],
      price: '100',
    },
    {
      what: 'not one of a family that isn’t offered',
      fares: [fare('a', { ...{ fareType: { identifier: 'Old' } }, base: 50 }), fare('b')],
      price: '100',
    },
    { what: 'missing when all is sold out', fares: [fare('a', { soldOut: true })] },
    {
      what: 'missing when too few seats are left',
      fares: [fare('a', { availability: 2 }), fare('b', { availability: 1 })],
    },
  ])('is $what', ({ fares, price }) => {
    // The party needs 2 + 1 = 3 seats, as the infant sits on a lap; `availability` 2 is therefore
    // too little and 3 is enough.
    const pax = { adult: 2, child: 1, infant: 1 };
    // With no days before the departure, the first tab is the day under test.
    const [tab] = mapHeaderData(
      outbound([option(day, '08:00', fares)], { pax, daysBeforeDeparture: 0 }),
      dollars,
    );
    // Without a price the spread adds nothing, and only the two flags are compared.
    expect(tab).toMatchObject({
      allFaresSoldOut: !price,
      isNull: !price,
      ...(price && { priceFirst: price }),
    });
  });

  test('is that of a flight that goes with those chosen before', () => {
    const calendar = outbound([option(day, '08:00', [fare('early', { base: 50 })]), option(day, '20:00')], {
      daysBeforeDeparture: 0,
    });
    // Times are compared as text, which works because the hours have two digits.
    const lowestAfter = (time: string) =>
      mapHeaderData(calendar, dollars, (flight) => flight.fromTimeHours > time)[0];
    expect(lowestAfter('07:00')).toMatchObject({ priceFirst: '50' });
    expect(lowestAfter('12:00')).toMatchObject({ priceFirst: '100' });
    // No flight fits after 21:00, which isn't the same as sold out: the filtered list is empty, so
    // `allFaresSoldOut` is false, and `origin` is -1 because the day itself is loaded.
    expect(lowestAfter('21:00')).toMatchObject({ isNull: true, allFaresSoldOut: false, origin: -1 });
  });

  // Fare `a` costs 100 and `b` 100 - 20 = 80. With `all` the `TX` charge of 10 is added, so `b` is
  // still the lowest at 90; the `SA` charge of 7 stays out.
  test.each([
    { shown: {}, price: '80' },
    { shown: { fare_tax: true }, price: '80' },
    { shown: { all: true }, price: '90' },
  ])('stands on its tab as $price with $shown', ({ shown, price }) => {
    useParameters({
      general_ticket_class_list: families,
      travel_options_displaying_fare_amount: shown,
    });
    const calendar = outbound([option(day, '08:00', [fare('a'), fare('b', { discount: 20 })])]);
    const tabs = mapHeaderData(calendar, dollars);
    // Looked up by key, because the two days before the departure have tabs in front of this one.
    const tab = tabs.find(({ key }) => key === day);
    expect(tab).toMatchObject({ priceFirst: price, priceSecond: '$', isNull: false });
    // The last day of the calendar isn't loaded, so its tab has no price.
    expect(tabs.at(-1)?.isNull).toBe(true);
  });
});

test('without the list of sold fares there is no calendar', () => {
  // Takes away the families that `beforeEach` has just set.
  useParameters({});
  // The call is wrapped in a function, so that `expect` can catch the error.
  expect(() => map([option('2024-05-10')])).toThrow();
});
