import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { dayjs } from '@/app/core/dates';
import { actionsMainInit, type RootSnapshot } from '@/app/core/facade';
import { getMoneyByCode, type MoneyFormatter } from '@/app/core/money';
import type { FareOption, SoldOption } from '@/app/core/records/flights';
import { mapHeaderData } from './dateTabs';
import { mapDataBooking } from './fareCalendar';
import type { BookingSearchRequest, TravelOptionCalendar } from './types';

const useParameters = (values: Record<string, unknown>) => {
  const params = Object.entries(values).map(([parameterKey, parameterValue]) => ({
    parameterKey,
    parameterValue,
  }));
  actionsMainInit({ params, departures: [], pages: [] } as unknown as RootSnapshot);
};

beforeEach(() => useParameters({ general_ticket_class_list: [{ key: 'Eco' }] }));
afterEach(() => useParameters({}));

interface FareChanges extends Partial<FareOption> {
  base?: number;
  discount?: number;
  soldOut?: boolean;
}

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

const option = (
  day: string,
  time = '08:00',
  fareOptions: FareOption[] = [fare(`${day} ${time}`)],
  cityPair = 'DAD-SGN',
): SoldOption => {
  const [from = '', to = ''] = cityPair.split('-');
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

const instant = (day: string) => dayjs(day, 'YYYY-MM-DD', true).valueOf();

const map = (options: SoldOption[], changes: Partial<BookingSearchRequest> = {}) =>
  mapDataBooking(options, {
    cityPair: 'DAD-SGN',
    dateStart: instant('2024-05-10'),
    daysBeforeDeparture: 2,
    typeData: 0,
    pax: { adult: 1 },
    ...changes,
  } as BookingSearchRequest);

const outbound = (options: SoldOption[], changes?: Partial<BookingSearchRequest>) =>
  map(options, changes).travelOptionDeparture as TravelOptionCalendar;

test('a round trip ends the outbound days after the return, the return days after a month', () => {
  const back = { ...option('2024-05-15', '08:00', undefined, 'SGN-DAD'), originalCityPair: undefined };
  const found = map([option('2024-05-10'), back], {
    typeData: 2,
    dateReturn: instant('2024-05-15'),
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
    ...{ typeData: 2, dateReturn: instant('2024-05-15') },
    ...{ daysBeforeReturn: 2, daysAfterReturn: 5 },
  });
  const { keys, data } = found.travelOptionReturn as TravelOptionCalendar;
  expect([keys[0], keys.at(-1)]).toEqual(['2024-05-13', '2024-06-13']);
  expect([data['2024-05-13'], data['2024-05-20'], data['2024-05-21']]).toEqual([[], [], null]);
});

test('tells days without flights from days not loaded yet, and starts with the first flight', () => {
  const { keys, data, bestDeals } = outbound(
    ['2024-05-06', '2024-05-08', '2024-05-10'].map((day) => option(day)),
  );
  expect(keys[0]).toBe('2024-05-06');
  expect([data['2024-05-09'], bestDeals['2024-05-09']]).toEqual([[], -1]);
  expect([data['2024-05-11'], bestDeals['2024-05-11']]).toEqual([null, null]);
});

test('puts the fares of one flight together and keeps those that are sold', () => {
  const unknown = { ...fare('other'), fareType: { identifier: 'Other' } };
  const day = '2024-05-10';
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
  const { data } = outbound([
    option(day, '06:00', undefined, 'DAD-VCA'),
    option(day, '20:00'),
    option(day, '09:00'),
  ]);
  expect(data[day]?.map(({ fromTimeHours }) => fromTimeHours)).toEqual(['09:00', '20:00', '06:00']);
});

describe('the price of a day', () => {
  const day = '2024-05-10';
  const soldOut = true;

  test.each([
    { what: 'is net of the discount', fares: [fare('a', { base: 100, discount: 20 })], best: 80 },
    {
      what: 'is that of the marked fare',
      fares: [fare('a', { base: 50 }), fare('b', { base: 90, cheapestFareOption: true })],
      best: 90,
    },
    {
      what: 'stays when all is sold out',
      fares: [fare('a', { base: 70, soldOut }), fare('b', { soldOut })],
      best: 70,
      allSoldOut: true,
    },
    { what: 'is missing without fares', fares: [], best: -1, allSoldOut: true },
  ])('$what', ({ fares, best, allSoldOut = false }) => {
    const { bestDeals, allFaresSoldOuts } = outbound([option(day, '08:00', fares)]);
    expect([bestDeals[day], allFaresSoldOuts[day]]).toEqual([best, allSoldOut]);
  });

  test.each([
    { shown: {}, price: '80' },
    { shown: { fare_tax: true }, price: '80' },
    { shown: { all: true }, price: '90' },
  ])('stands on its tab as $price with $shown', ({ shown, price }) => {
    useParameters({
      general_ticket_class_list: [{ key: 'Eco' }],
      travel_options_displaying_fare_amount: shown,
    });
    const calendar = outbound([option(day, '08:00', [fare('a'), fare('b', { discount: 20 })])]);
    const tabs = mapHeaderData(calendar, getMoneyByCode('USD') as MoneyFormatter);
    const tab = tabs.find(({ key }) => key === day);
    expect(tab).toMatchObject({ priceFirst: price, priceSecond: '$', isNull: false });
    expect(tabs.at(-1)?.isNull).toBe(true);
  });
});

test('without the list of sold fares there is no calendar', () => {
  useParameters({});
  expect(() => map([option('2024-05-10')])).toThrow();
});
