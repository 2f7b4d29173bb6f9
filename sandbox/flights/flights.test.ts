import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../sandbox';
import { findFare } from './bookingKey';
import { addDays } from './days';
import { findFamilyByFareClass } from './fareFamilies';
import { priceOf } from './pricing';
import { type SoldSeats, seatsLeft, sellSeats } from './seatsLeft';
import type { travelOptions } from './travelOptions';

type Option = ReturnType<typeof travelOptions>[number];

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
beforeEach(() => sandbox.reset());
afterAll(() => sandbox.close());

async function get(path: string, query: Record<string, string> = {}) {
  const response = await fetch(`${sandbox.url}${path}?${new URLSearchParams(query)}`);
  expect(response.ok, await response.clone().text()).toBe(true);
  return response.json();
}

const search = (query: Record<string, string>): Promise<Option[]> =>
  get('/RESTv1/travelOptions', { currency: 'USD', cabinClass: 'Y', passengerCounts: 'ADT:1', ...query });

const daysOf = (options: Option[], pair: string) => [
  ...new Set(options.filter(({ cityPair }) => cityPair.identifier === pair).map((one) => one.departureDate)),
];

test('a return search answers both directions for the days around each date, and the same again', async () => {
  const query = {
    cityPair: 'DAD-SGN',
    departure: '2032-05-10',
    daysBeforeDeparture: '2',
    daysAfterDeparture: '1',
    return: '2032-05-20',
    daysBeforeReturn: '0',
    daysAfterReturn: '2',
  };
  const options = await search(query);
  expect(daysOf(options, 'DAD-SGN')).toEqual(['2032-05-08', '2032-05-09', '2032-05-10', '2032-05-11']);
  expect(daysOf(options, 'SGN-DAD')).toEqual(['2032-05-20', '2032-05-21', '2032-05-22']);
  expect(await search(query)).toEqual(options);
});

test('times are those of both airports, also over midnight and when the clocks change', async () => {
  // Paris changes its clocks in the night to 28 March 2032.
  const options = await search({ cityPair: 'HAN-CDG', departure: '2032-03-22', daysAfterDeparture: '13' });
  const direct = options.filter(({ flights }) => flights.length === 1);
  const hours = (from = '', to = '') => (Date.parse(`${to}Z`) - Date.parse(`${from}Z`)) / 3_600_000;
  const ahead = direct.map(({ departureDate, flights: [flight] }) => {
    expect(flight?.departure.localScheduledTime.slice(0, 10)).toBe(departureDate);
    expect(hours(flight?.departure.scheduledTime, flight?.departure.localScheduledTime)).toBe(7);
    return hours(flight?.arrival.scheduledTime, flight?.arrival.localScheduledTime);
  });
  expect(new Set(ahead)).toEqual(new Set([1, 2]));

  const fromSydney = await search({ cityPair: 'SYD-HAN', departure: '2032-01-12', daysAfterDeparture: '6' });
  const overnight = fromSydney.find(({ flights }) => flights.length === 1);
  expect(overnight?.flights[0]?.arrival.localScheduledTime.slice(0, 10)).toBe(
    addDays(overnight?.departureDate ?? '', 1),
  );
});

test('whoever changes aircraft has time for it', async () => {
  const options = await search({ cityPair: 'DAD-CDG', departure: '2032-05-10', daysAfterDeparture: '6' });
  expect(options.length).toBeGreaterThan(0);
  for (const { flights, numberOfStops } of options) {
    const [first, second] = flights;
    expect(numberOfStops).toBe(2);
    expect(second?.departure.airport).toEqual(first?.arrival.airport);
    const wait =
      Date.parse(second?.departure.scheduledTime ?? '') - Date.parse(first?.arrival.scheduledTime ?? '');
    expect(wait).toBeGreaterThanOrEqual(75 * 60_000);
  }
});

test.each(['USD', 'VND', 'JPY', 'AUD', 'KWD'])(
  'in %s the charges of a party add up to its price',
  async (currency) => {
    const options = await search({
      cityPair: 'DAD-SGN',
      departure: '2032-05-10',
      currency,
      promoCode: 'coast10',
    });
    const fare = options[0]?.fareOptions[0];
    const amounts = (fare?.fareCharges ?? []).map(
      ({ chargeType, passengerApplicability, currencyAmounts }) => {
        const { baseAmount, discountAmount, taxAmount, totalAmount } = currencyAmounts[0];
        expect(totalAmount).toBeCloseTo(baseAmount - discountAmount + taxAmount, 6);
        if (currency === 'VND' || currency === 'JPY') expect(Number.isInteger(totalAmount)).toBe(true);
        const { adult, child, infant } = passengerApplicability;
        return chargeType.code === 'SA'
          ? 0
          : totalAmount * (2 * Number(adult) + Number(child) + Number(infant));
      },
    );
    const party = { adult: 2, child: 1, infant: 1 };
    expect(priceOf(fare?.bookingKey ?? '', party)?.totalAmount).toBeCloseTo(
      amounts.reduce((sum, amount) => sum + amount, 0),
      6,
    );
  },
);

test('only a promotion that exists lowers the fare', async () => {
  const firstAmount = async (promoCode: string) =>
    (await search({ cityPair: 'DAD-SGN', departure: '2032-05-10', promoCode }))[0]?.fareOptions[0]
      ?.fareCharges[0]?.currencyAmounts[0];
  const [usual, lowered] = [await firstAmount('FREE'), await firstAmount('COAST10')];
  expect(usual?.discountAmount).toBe(0);
  expect(lowered?.discountAmount).toBeCloseTo((usual?.baseAmount ?? 0) / 10, 2);
});

test('the calendar shows the lowest fare that the search then offers', async () => {
  const query = { cityPair: 'SGN-SYD', departure: '2032-05-01', currency: 'USD' };
  const { data } = await get('/mobile/travelOptions/availableDates', { ...query, cabinClasses: 'Y,C' });
  const options = await search({ ...query, cabinClass: '', daysAfterDeparture: '30' });
  const lowest: Record<string, number> = {};
  for (const { departureDate, fareOptions } of options) {
    for (const { fareValidity, fareCharges } of fareOptions) {
      const price = fareCharges[0]?.currencyAmounts[0].baseAmount ?? 0;
      if (!fareValidity.soldOut) lowest[departureDate] = Math.min(price, lowest[departureDate] ?? price);
    }
  }
  const inMay = Object.entries(data.baseFares).filter(([day]) => day <= '2032-05-31');
  expect(Object.fromEntries(inMay)).toEqual(lowest);
  expect(inMay.length).toBeLessThan(31);
});

test('seats that are sold are gone, and a party that is too large finds the fare sold out', async () => {
  const options = await search({ cityPair: 'DAD-SGN', departure: '2032-05-10' });
  const fare = findFare(options[0]?.fareOptions.at(-1)?.bookingKey ?? '');
  if (!fare) throw new Error('The booking key was not understood.');
  const sold: SoldSeats = new Map();
  const before = seatsLeft(fare.itinerary, fare.family, sold);
  sellSeats(fare, before - 1, sold);
  expect(seatsLeft(fare.itinerary, fare.family, sold)).toBe(1);

  const business = { cityPair: 'DAD-SGN', departure: '2032-05-10', cabinClass: 'C' };
  const crowd = await search({ ...business, passengerCounts: 'ADT:9' });
  expect(
    crowd.flatMap(({ fareOptions }) => fareOptions).every(({ fareValidity }) => fareValidity.soldOut),
  ).toBe(true);
});

test('fares that can’t be combined exclude each other, and every fare has its terms', async () => {
  const options = await search({
    cityPair: 'DAD-SGN',
    departure: '2032-05-10',
    daysAfterDeparture: '3',
    cabinClass: '',
  });
  const keys = new Set(
    options.flatMap(({ fareOptions }) => fareOptions.map(({ fareClass }) => fareClass.key)),
  );
  const excluded = async (key: string): Promise<string[]> => {
    const { data } = await get(`/mobile/fareClasses/${key}/nonCombinableFareClasses`);
    return data.map(({ fareClass }: { fareClass: { key: string } }) => fareClass.key);
  };
  let pairs = 0;
  for (const key of keys) {
    for (const other of await excluded(key)) {
      expect(await excluded(other)).toContain(key);
      pairs += 1;
    }
    const { fareRules } = await get(`/RESTv1/fareClasses/${key}`);
    const { fareTerms } = await get(`/RESTv1/fareRuleTypes/${fareRules.fareRuleType.key}`);
    const { change, cancel } = findFamilyByFareClass(key) ?? {};
    for (const { dollars, hours } of [change, cancel].filter((condition) => !!condition)) {
      expect(fareTerms[0].termsHtml).toMatch(new RegExp(`until ${hours} hours? .*${dollars || ''}`));
    }
  }
  expect(pairs).toBeGreaterThan(0);
  expect(pairs).toBeLessThan(keys.size ** 2);
});

test('the older backend sells the same flights', async () => {
  const response = await fetch(`${sandbox.url}/api/travelOption`, {
    method: 'POST',
    body: JSON.stringify({
      cityPair: 'DAD-SGN',
      currencyCode: 'USD',
      departureTime: '05-10-2032',
      returnTime: '05-12-2032',
      cabinClass: 'Y',
      adult: 1,
    }),
  });
  const { data } = await response.json();
  const query = { cityPair: 'DAD-SGN', departure: '2032-05-10', return: '2032-05-12' };
  expect(data.travelOptionData).toEqual(await search(query));
});

test('on request the busy route has sixty flights a day in three cabins', async () => {
  await fetch(`${sandbox.url}/__sandbox/busy`, { method: 'PUT', body: 'true' });
  for (const cabinClass of ['Y', 'W', 'C']) {
    const options = await search({
      cityPair: 'SGN-DAD',
      departure: '2032-05-10',
      daysAfterDeparture: '7',
      cabinClass,
    });
    expect(options).toHaveLength(8 * 60);
    const departureBookingKey = options.at(-1)?.fareOptions[0]?.bookingKey ?? '';
    expect((await get('/mobile/paymentMethods', { departureBookingKey })).data).not.toEqual([]);
  }
});
