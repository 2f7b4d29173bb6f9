/*
 * Checks seats, extras and insurance through a running sandbox, mostly over HTTP as the app would
 * ask for them. A booking key is built from the first travel option found, then used to fetch seat
 * maps and extras. Prices and assignments are also tested by calling servicePriceOf and
 * assignSelections directly, which shows that a key from an answer is enough to find the service
 * again. All tests share one server, whose state is reset before each.
 */
import { groupBy } from 'es-toolkit';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../sandbox';
import type { extraOptions } from './extraOptions';
import type { seatMaps } from './seatMaps';
import { assignSelections, releaseSelections } from './seatSelections';
import { servicePriceOf } from './servicePrice';

/**
 * Taken from the functions' results, so a changed record shows up here as a type error.
 */
type SeatMap = ReturnType<typeof seatMaps>[number];
type ExtraOption = ReturnType<typeof extraOptions>[number];

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
beforeEach(() => sandbox.reset());
afterAll(() => sandbox.close());

async function get(path: string, query: Record<string, string> = {}) {
  const response = await fetch(`${sandbox.url}${path}?${new URLSearchParams(query)}`);
  // A body can be read only once, so the failure message reads a clone and leaves the original for
  // json().
  expect(response.ok, await response.clone().text()).toBe(true);
  return response.json();
}

/** The key of a fare on the first way to travel from that day on; "L" is the cheapest family, "C" the dearest. */
async function bookingKey(cityPair: string, departure = '2032-05-10', family = 'F', currency = 'USD') {
  const query = { cityPair, departure, currency, daysAfterDeparture: '6' };
  const [option] = await get('/RESTv1/travelOptions', query);
  // The option's key holds its flight keys, joined by "_"; family and currency follow after dots.
  // Several tests cut the key at the first dot to get the flights.
  return `${option.key}.${family}.${currency}`;
}

const seatMapsOf = async (key: string): Promise<SeatMap[]> =>
  (await get('/mobile/seatSelectionOptions', { bookingKey: key })).data;
const extrasOf = async (key: string): Promise<ExtraOption[]> =>
  (await get('/mobile/ancillaryOptions', { bookingKey: key })).data;

async function parameter(key: string) {
  const { data } = await get('/mobile/parameters');
  return data.find((candidate: { key: string }) => candidate.key === key)?.value;
}

// The numbers are the seats that each aircraft must have in all.
test.each([
  ['HAN-HPH', 'AT76', 68],
  ['DAD-SGN', 'A321', 200],
  ['HAN-SYD', 'A339', 305],
])('the seats of %s can be laid out in rows with aisles', async (cityPair, model, count) => {
  const key = await bookingKey(cityPair);
  const findMap = async () =>
    (await seatMapsOf(key)).find(({ seatMap }) => seatMap.aircraftModel.identifier === model);
  const map = await findMap();
  expect(map?.seatOptions).toHaveLength(count);
  // Asking twice must give the same map, including which seats are reserved.
  expect(await findMap()).toEqual(map);

  const cells = map?.seatOptions.map(({ seatMapCell }) => seatMapCell) ?? [];
  const letters = [...new Set(cells.map(({ seatIdentifier }) => seatIdentifier))].sort();
  const rows = groupBy(cells, ({ rowIdentifier }) => rowIdentifier);
  // At least one row must have a seat in every column, or the columns couldn't be read from it.
  expect(Object.values(rows).some((row) => row.length === letters.length)).toBe(true);

  // Where the app has a parameter for the model's aisles, it must name this very seat map and span
  // all its rows. The aisle marks on the seats are then not looked at.
  const [aisles] = (await parameter(`configs_${model}_aisle`)) ?? [];
  if (aisles) {
    expect(aisles.seatMapKey).toBe(map?.seatMap.key);
    const [{ from_row, to_row }] = aisles.aisleConfigs;
    expect(Object.keys(rows).every((row) => Number(row) >= from_row && Number(row) <= to_row)).toBe(true);
    return;
  }
  // An aisle shows between two neighbouring columns; where only one side knew of it, the rows would be crooked.
  const aislesIn = (row: typeof cells) =>
    letters.filter((letter, index) =>
      [letter, letters[index + 1]].every((side) =>
        row.some(
          ({ seatIdentifier, seatQualifiers }) =>
            seatIdentifier === side && 'aisle' in seatQualifiers && seatQualifiers.aisle,
        ),
      ),
    );
  // Each row gives the letters left of its aisles, such as "C,G" for two. A set with one entry
  // means that all rows agree.
  const everyRow = new Set(Object.values(rows).map((row) => aislesIn(row).join()));
  expect(everyRow).toEqual(new Set([model === 'A339' ? 'C,G' : 'C']));
});

test('whoever changes aircraft gets a seat map and a menu for each flight', async () => {
  const key = await bookingKey('DAD-CDG', '2032-05-12');
  const maps = await seatMapsOf(key);
  // The maps come in the order of the flights in the booking key.
  expect(maps.map(({ key: flight }) => flight)).toEqual(key.split('.')[0]?.split('_'));
  expect(maps).toHaveLength(2);
  // A dish has one offer for each flight, so the same key appears twice, in the order of the maps.
  const meals = (await extrasOf(key)).filter(({ ancillaryItem }) => ancillaryItem.key === 'meal-pasta');
  expect(meals.map(({ requirementLocation }) => requirementLocation.flight?.flightNumber)).toEqual(
    maps.map(({ flightSegment }) => flightSegment.flight.flightNumber),
  );
});

// Both currencies are tried because converting and rounding differ between them, and a price
// worked out again from the key must still match exactly.
test.each(['USD', 'VND'])('in %s every key leads back to the price that was shown', async (currency) => {
  const key = await bookingKey('DAD-SGN', '2032-05-10', 'L', currency);
  const shown = [
    ...((await seatMapsOf(key))[0]?.seatOptions ?? []).map(
      ({ selectionKey, seatCharges }) => [selectionKey, seatCharges[0]?.currencyAmounts[0]] as const,
    ),
    ...(await extrasOf(key)).map(
      ({ purchaseKey, ancillaryCharges }) => [purchaseKey, ancillaryCharges[0]?.currencyAmounts[0]] as const,
    ),
  ];
  for (const [serviceKey, amount] of shown) {
    expect(servicePriceOf(serviceKey), serviceKey).toEqual(amount);
    // Compared with a tolerance, since a sum of decimal fractions can be off in its last binary
    // digits.
    expect(amount?.totalAmount).toBeCloseTo((amount?.baseAmount ?? 0) + (amount?.taxAmount ?? 0), 6);
  }
  // Both keys are well formed and name a real fare, but no such bag or seat exists.
  expect(servicePriceOf(`${key}:bag-99:DAD-SGN`)).toBeUndefined();
  expect(servicePriceOf(`${key}:${key.split('.')[0]}:99A`)).toBeUndefined();
});

test('dearer fares include more: seats, a bag, a meal, priority', async () => {
  const summary = async (family: string) => {
    const key = await bookingKey('DAD-SGN', '2032-05-10', family);
    const extras = await extrasOf(key);
    // Asks for the price by key instead of reading it from the map, so the look-up is tested as
    // well.
    const free = ({ selectionKey }: { selectionKey: string }) =>
      servicePriceOf(selectionKey)?.totalAmount === 0;
    return {
      allSeatsFree: (await seatMapsOf(key))[0]?.seatOptions.every(free),
      included: extras
        .filter(({ purchaseApplicability }) => purchaseApplicability.package)
        .map(({ ancillaryItem }) => ancillaryItem.key),
      items: extras.map(({ ancillaryItem }) => ancillaryItem.key),
    };
  };
  expect(await summary('L')).toMatchObject({ allSeatsFree: false, included: [] });
  // The list must match exactly and in order; it follows the order of the extras.
  expect(await summary('C')).toMatchObject({
    allSeatsFree: true,
    included: ['warm-meal', 'priority-included'],
  });
  // The app's parameter names a free bag for each family, and that key must be among the extras
  // offered with it.
  const freeBags = await parameter('default_baggage_fareclasses');
  expect((await summary('P')).items).toContain(freeBags.Plus);
  expect((await summary('F')).items).toContain(freeBags.Flex);
});

test('on Sundays the way back to Da Nang has only the first dish of the way out', async () => {
  // Family L includes no meal. A warm meal would stay on the menu on Sundays and blur the
  // comparison.
  const menu = async (cityPair: string, day: string) =>
    (await extrasOf(await bookingKey(cityPair, day, 'L')))
      .filter(({ ancillaryItem }) => ancillaryItem.ancillaryCategory.name === 'Meals')
      .map(({ ancillaryItem }) => ancillaryItem.key);
  const wayOut = await menu('DAD-SGN', '2032-05-14');
  expect(wayOut).toHaveLength(6);
  expect(await menu('SGN-DAD', '2032-05-15')).toEqual(wayOut);
  // 16 May 2032 is a Sunday, the 15th a Saturday with the full menu.
  expect(await menu('SGN-DAD', '2032-05-16')).toEqual(wayOut.slice(0, 1));
});

test('the pictures that a service names can be opened', async () => {
  const { data } = await get('/mobile/parameters');
  const extras = await extrasOf(await bookingKey('DAD-SGN', '2032-05-10', 'L'));
  // Searches the whole answers as text, so pictures are found wherever they are named; the set
  // drops those named in several languages.
  const addresses = new Set(JSON.stringify([data, extras]).match(/http:[^"]+\/pictures\/[^"]+/g));
  // Without a lower bound the loop would pass on an empty set, for instance when the pattern no
  // longer matches.
  expect(addresses.size).toBeGreaterThan(15);
  for (const address of addresses) expect((await fetch(address)).status, address).toBe(200);
});

test('a seat is given out once, also when somebody else was faster', async () => {
  const key = await bookingKey('DAD-SGN');
  const freeSeats = async () =>
    ((await seatMapsOf(key))[0]?.seatOptions ?? [])
      .filter(({ selectionValidity }) => selectionValidity.available)
      .map(({ seatMapCell }) => `${seatMapCell.rowIdentifier}${seatMapCell.seatIdentifier}`);
  const [first = '', second = ''] = await freeSeats();
  // Once the first seat is taken, the second must move to the front of the free ones.
  sandbox.takeSeat(key, first);
  expect((await freeSeats())[0]).toBe(second);
  // The same can be done by request, from outside the test's process.
  const byRequest = await fetch(`${sandbox.url}/__sandbox/takenSeats`, {
    method: 'PUT',
    body: JSON.stringify({ bookingKey: key, seat: second }),
  });
  expect(byRequest.status).toBe(204);
  expect(await freeSeats()).not.toContain(second);

  // This works because DAD-SGN is a single flight, whose key is all that stands before the first
  // dot.
  const selectionKey = (seat: string) => `${key}:${key.split('.')[0]}:${seat}`;
  // A set of its own: the seats taken in the sandbox above don't count in it, so both can be given
  // out once more.
  const assigned = new Set<string>();
  const both = [selectionKey(first), selectionKey(second)];
  assignSelections(both, assigned);
  const again = () => assignSelections([selectionKey(second)], assigned);
  expect(again).toThrow('SelectedSeatIsAlreadyAssigned');
  releaseSelections(both, assigned);
  // Releasing must undo the assignment, so the call that was refused now succeeds.
  expect(again).not.toThrow();
});

test('insurance is quoted for all travellers and journeys, and by the older backend alike', async () => {
  const keys = [await bookingKey('DAD-SGN'), await bookingKey('SGN-DAD', '2032-05-20')];
  // Two passenger details in each journey stand for two travellers.
  const orsinaData = {
    journeys: keys.map((one) => ({ passengerJourneyDetails: [{ bookingKey: one }, { bookingKey: one }] })),
  };
  const ask = async (path: string, body: unknown) => {
    const response = await fetch(sandbox.url + path, { method: 'PUT', body: JSON.stringify(body) });
    return (await response.json()).data;
  };
  const [quote] = await ask('/mobile/insurancePolicyOptions?httpMethod=post', orsinaData);
  // Two travellers on two domestic journeys at 2.5 dollars each: 2 × 5 = 10.
  expect(quote.chargeAmount.totalAmount).toBe(10);
  expect(servicePriceOf(quote.purchaseKey)).toEqual(quote.chargeAmount);
  // The older backend takes the same data one level deeper, under Data.
  expect(await ask('/api/reserve/insurance?reservationNumber=', { Data: { orsinaData } })).toEqual([quote]);
  // Without journeys there is nothing to insure, and the answer is an empty list rather than an
  // error.
  expect(await ask('/mobile/insurancePolicyOptions?httpMethod=post', {})).toEqual([]);
});

test('the older backend offers the same seats and extras', async () => {
  const key = await bookingKey('DAD-SGN');
  const seats = await seatMapsOf(key);
  expect((await get(`/api/reserve/getSeatAtBooking/${key}`)).data).toEqual(seats);
  // The reservation key is joined to the path with "&" and no "?", so the backend has to part it
  // from the booking key.
  const { data } = await get(`/api/ancillary/getAncillary/${key}&reservationKey=R1`);
  const purchaseKeys = (options: ExtraOption[]) => options.map(({ purchaseKey }) => purchaseKey);
  // Only the keys are compared, because the older articles are written differently; the dish below
  // stands for those.
  expect(purchaseKeys(data)).toEqual(purchaseKeys(await extrasOf(key)));
  // No language is asked for, and the first article is then the English one.
  const dish = data.find((option: ExtraOption) => option.ancillaryItem.key === 'meal-pasta');
  expect(dish.ancillaryItem.ancillaryPost.ancillaryPostDetail[0].ancillaryPostDetailTitle).toBe(
    'Spaghetti with tomato',
  );
});
