/*
 * Checks how the choices for the way out are copied to the way back: what `sameServiceFun` copies
 * and where it stops, what `priceThere` adds up, and when `takeOver` refuses. Small builders make
 * units with just the fields these functions read, hence the casts. Passenger indexes count from
 * 1, and journey 2 is the way back.
 */
import { describe, expect, test } from 'vitest';
import type { AncillaryOption } from '@/core/records/services';
import { withOwnFlights } from '@/state/service/ownFlights';
import type { AncillaryChoice, SeatChoice, Services } from '@/state/service/types';
import { priceThere, sameServiceFun, takeOver } from './sameService';

const passenger = (name: string) => ({ key: 'adult', name, surName: 'Lê' });

/**
 * The amount decides what happens if the way back lacks the item: with the default of 10 it counts
 * as bought and ends the copy, with 0 the copy goes on.
 */
const chosen = (index: number, key: string, totalAmount = 10) =>
  ({
    passenger: { index },
    ancillaryItem: { key, ancillaryCategory: { name: 'Baggage' } },
    ancillaryCharges: [{ currencyAmounts: [{ totalAmount }] }],
  }) as AncillaryChoice;

/**
 * The option's own key differs from its item's key. A copied 'return-bag' thus proves that the
 * unit was made from the offer of the way back and not taken over from the way out.
 */
const offered = (key: string) =>
  ({ key: `return-${key}`, ancillaryItem: { key }, ancillaryCharges: [] }) as unknown as AncillaryOption;

test('the copy to the way back ends at the first item that isn’t offered there, and keeps what it has', () => {
  const passengers = [passenger('An'), passenger('Bình')];
  const copy = {
    departure: [chosen(1, 'bag'), chosen(2, 'bike')],
    passengers,
    journey: { index: 2 },
  };

  // The bag of the first passenger is copied. The bike isn't offered and costs 10, so the loop
  // ends there with one choice.
  const partial = sameServiceFun({ ...copy, returnOptions: [offered('bag')] });
  expect(partial.isComplete).toBe(false);
  expect(partial.choices).toMatchObject([
    { key: 'return-bag', passenger: { index: 1 }, journey: { index: 2 } },
  ]);

  // An option that is listed but no longer available is filtered out by `isLeft`, and so counts as
  // not offered.
  const soldOut = { ...offered('bike'), purchaseApplicability: { available: false, package: false } };
  expect(sameServiceFun({ ...copy, returnOptions: [offered('bag'), soldOut] }).isComplete).toBe(false);

  const complete = sameServiceFun({ ...copy, returnOptions: [offered('bag'), offered('bike')] });
  expect(complete.isComplete).toBe(true);
  expect(complete.choices).toHaveLength(2);
  // With nothing chosen on the way out the loop never runs, and the empty copy is complete.
  expect(sameServiceFun({ ...copy, departure: [], returnOptions: [] })).toEqual({
    choices: [],
    isComplete: true,
  });
});

test('a free bag that the way back lacks doesn’t keep the bought ones from being copied', () => {
  const { choices, isComplete } = sameServiceFun({
    departure: [chosen(1, 'free-bag', 0), chosen(2, 'bag')],
    returnOptions: [offered('bag')],
    passengers: [passenger('An'), passenger('Bình')],
    journey: { index: 2 },
  });
  // The free bag still makes the copy incomplete, though it doesn't stop the second passenger's
  // bag from being copied.
  expect(isComplete).toBe(false);
  expect(choices).toMatchObject([{ key: 'return-bag', passenger: { index: 2 } }]);
});

test('the question names what the copy costs beyond what is there already', () => {
  // Both amounts are equal, so the expected sums don't depend on which of them is displayed.
  const bag = (index: number, price: number) =>
    ({
      ...chosen(index, 'bag'),
      ancillaryCharge: { currencyAmounts: [{ baseAmount: price, totalAmount: price }] },
      journey: { index: 2 },
    }) as AncillaryChoice;
  const bags = (...units: AncillaryChoice[]): Services => ({ extras: { Baggage: units }, seats: [] });
  const both = bags(bag(1, 10), bag(2, 12));
  // 10 + 12 = 22 with nothing there yet. Once the first bag is there, only 12 remains, and with
  // both there the sum is 0, which gives no price at all.
  expect(priceThere(both, bags(), String)).toBe('22');
  expect(priceThere(both, bags(bag(1, 10)), String)).toBe('12');
  expect(priceThere(both, both, String)).toBeUndefined();
});

/**
 * Makes one unit for each number, so a repeated number means two units on that flight. `way` lists
 * the flights of the whole way, with or without a unit: ['1', '2'] becomes ['MQ1', 'MQ2'].
 */
const onFlights = <Item extends AncillaryChoice | AncillaryOption>(
  item: Item,
  numbers: readonly string[],
  way: readonly string[],
) =>
  withOwnFlights(
    numbers.map((flightNumber) => ({
      ...item,
      requirementLocation: { flight: { flightNumber, airlineCode: { code: 'MQ' } } },
    })),
    way.map((number) => `MQ${number}`),
  );

// Meals belong to single flights and are mirrored: of the flights 1, 2 and 3, 4, the dish on 1
// goes to 4 and the one on 2 to 3. Baggage goes with the whole way: a bag on both flights out is
// one bag on a single flight back, and a bag on one flight out covers both flights back. An
// undefined expectation means that nothing is copied and the copy is incomplete.
test.each<[string, string, string[], string[], string[], string[] | undefined]>([
  // its category; the flights of the way out, and those with it; the flights of the way back, and those with it
  ['dishes on both flights', 'Meals', ['1', '2'], ['1', '2'], ['3', '4'], ['4', '3']],
  ['a dish on the long flight', 'Meals', ['1', '2'], ['2'], ['3', '4'], ['3']],
  ['a dish, with more flights on the way back', 'Meals', ['1'], ['1'], ['3', '4'], undefined],
  ['a bag on both flights, and one flight back', 'Baggage', ['1', '2'], ['1', '2'], ['3'], ['3']],
  [
    'two bags on both flights, and one flight back',
    'Baggage',
    ['1', '2'],
    ['1', '1', '2', '2'],
    ['3'],
    ['3', '3'],
  ],
  ['a bag on the only flight, and two flights back', 'Baggage', ['1'], ['1'], ['3', '4'], ['3', '4']],
  ['a bag on one of two flights, and one flight back', 'Baggage', ['1', '2'], ['1'], ['3'], ['3']],
  ['a dish on one of two flights, and one flight back', 'Meals', ['1', '2'], ['1'], ['3'], ['3']],
])('%s: the same on the way back', (_, category, out, had, back, expected) => {
  const item = { ...chosen(1, 'one'), ancillaryItem: { key: 'one', ancillaryCategory: { name: category } } };
  const copy = sameServiceFun({
    departure: onFlights(item as AncillaryChoice, had, out),
    returnOptions: onFlights(offered('one'), back, back),
    passengers: [passenger('An')],
    journey: { index: 2 },
  });
  expect(copy.choices.map(({ requirementLocation }) => requirementLocation?.flight?.flightNumber)).toEqual(
    expected ?? [],
  );
  expect(copy.isComplete).toBe(expected !== undefined);
});

// Two lounges become one where the way back sells only one. Two units at the same airport stay two
// at that airport, even if another one sells the item as well.
test.each<[string, string[], string[], string[]]>([
  // airports of the way out where it was chosen; those of the way back that sell it, and where it is chosen then
  ['in both lounges, and one on the way back', ['PMI', 'BUD'], ['WAW'], ['WAW']],
  ['in both lounges, and both are on the way back', ['PMI', 'BUD'], ['WAW', 'BUD'], ['WAW', 'BUD']],
  ['twice for the bus', ['PMI', 'PMI'], ['WAW', 'PMI'], ['PMI', 'PMI']],
])('%s: the same on the way back', (_, had, back, expected) => {
  const at = <Item extends AncillaryChoice | AncillaryOption>(item: Item, codes: readonly string[]) =>
    codes.map((code) => ({ ...item, requirementLocation: { airport: { code, name: code } } }));
  const { choices } = sameServiceFun({
    departure: at(chosen(1, 'lounge'), had),
    returnOptions: at(offered('lounge'), back),
    passengers: [passenger('An')],
    journey: { index: 2 },
  });
  expect(choices.map(({ requirementLocation }) => requirementLocation?.airport?.code)).toEqual(expected);
});

test('who has one thing on each of two flights isn’t given both on a direct way back', () => {
  // Puts 'hour' on flight 1 and 'day' on flight 2. The only flight back sells both, but taking
  // both would give the passenger two things on one flight, so neither is copied.
  const wifi = ['hour', 'day'].flatMap((key, at) => onFlights(chosen(1, key), [String(at + 1)], ['1', '2']));
  const copy = sameServiceFun({
    departure: wifi,
    returnOptions: [...onFlights(offered('hour'), ['3'], ['3']), ...onFlights(offered('day'), ['3'], ['3'])],
    passengers: [passenger('An')],
    journey: { index: 2 },
  });
  expect(copy).toEqual({ choices: [], isComplete: false });
});

describe('nobody loses what they own on the way back for a copy of the way out', () => {
  // Each call makes new objects, so equal bags of two calls are recognised by their content and
  // not by identity.
  const bags = (...units: [passenger: number, key: string][]): Services => ({
    extras: { Baggage: units.map(([index, key]) => ({ ...chosen(index, key), journey: { index: 2 } })) },
    seats: [],
  });
  const seats = (...places: [passenger: number, seatName: string][]): Services => ({
    extras: {},
    seats: places.map(
      ([index, seatName]) => ({ seatName, passenger: { index }, journey: { index: 2 } }) as SeatChoice,
    ),
  });

  // Where `before` is left out, it is what is owned. Two equal bags count as two, so a copy with
  // one of them would lose the other and is refused. A bag missing from `before` was already given
  // up, and no longer stands in the way. A passenger's move from 12-B to 14-C counts as a loss.
  test.each<[string, { owned: Services; before?: Services; copy: Services; isTaken: boolean }]>([
    ['somebody else’s bag', { owned: bags([2, 'bag']), copy: bags([1, 'bag']), isTaken: false }],
    [
      'one of two equal bags',
      { owned: bags([1, 'bag'], [1, 'bag']), copy: bags([1, 'bag']), isTaken: false },
    ],
    [
      'a bag that is copied, too',
      { owned: bags([1, 'bag']), copy: bags([1, 'bag'], [2, 'bag']), isTaken: true },
    ],
    [
      'a bag given up before',
      { owned: bags([1, 'bag']), before: bags(), copy: bags([1, 'bike']), isTaken: true },
    ],
    ['another seat', { owned: seats([2, '12-B']), copy: seats([1, '12-A'], [2, '14-C']), isTaken: false }],
    ['the same seats', { owned: seats([1, '12-A']), copy: seats([1, '12-A'], [2, '12-B']), isTaken: true }],
  ])('%s', (_, { owned, before = owned, copy, isTaken }) => {
    const taken = takeOver({ owned: [owned], before, copy });
    expect(taken !== undefined).toBe(isTaken);
    const units = (services?: Services) => [...(services?.extras.Baggage ?? []), ...(services?.seats ?? [])];
    // An extra that was owned already isn't bought once more.
    const known = units(owned).filter((unit) => units(before).includes(unit));
    if (isTaken) expect(units(taken)).toEqual(expect.arrayContaining(known));
    // If the first passenger owns a bag and the copy has one for each of two, the result has 2
    // units and not 3: the owned bag takes the place of its copy.
    if (isTaken) expect(units(taken)).toHaveLength(units(copy).length);
  });
});
