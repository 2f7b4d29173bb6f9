import { beforeEach, describe, expect, test } from 'vitest';
import { App } from '@/core/airline/app';
import type { AncillaryOption } from '@/core/records/services';
import { createItem } from '@/state/service/choices';
import { withOwnFlights } from '@/state/service/ownFlights';
import { placeName } from './itemTexts';
import {
  countUnits,
  isDowngrade,
  leastUnits,
  mostUnits,
  type PassengerUnits,
  setUnits,
  toggleUnit,
} from './itemUnits';

interface Described {
  at?: string;
  price?: number;
  most?: number;
  several?: boolean;
}

function offered(key: string, { at = 'DAD', price = 10, most = 1, several = true }: Described = {}) {
  const currencyAmounts = [
    { baseAmount: price, totalAmount: price, discountAmount: 0, taxAmount: 0, currency: { code: 'USD' } },
  ];
  return {
    key: `${key}:${at}`,
    purchaseKey: `offer:${key}:${at}`,
    ancillaryItem: {
      key,
      name: key,
      ancillaryCategory: { name: 'Baggage', purchaseConditions: { allowMultipleItems: several } },
      purchaseConditions: { maximumPerPassengerCount: most },
    },
    ancillaryCharges: [{ currencyAmounts }],
    requirementLocation: { airport: { code: at, name: at } },
  } satisfies AncillaryOption;
}

const unit = (item: AncillaryOption) => createItem(item, { position: 0 }, { index: 1 });
/** The reservation system gives a bought item another purchase key. */
const bought = (item: AncillaryOption) => ({ ...unit(item), purchaseKey: `bought:${item.key}` });
const having = (units: PassengerUnits['units']): PassengerUnits => ({ units, held: [], isManaged: false });
const managing = (held: PassengerUnits['units']): PassengerUnits => ({ units: held, held, isManaged: true });
const keysOf = (units: PassengerUnits['units']) => units.map(({ key }) => key);

beforeEach(() => {
  App.featureMMBAllowsDowngrading = { enabled: false };
});

describe('a press on an item', () => {
  const surfboard = offered('surfboard');
  const elsewhere = offered('surfboard', { at: 'SGN' });
  const bag = offered('bag', { most: 3 });

  test('adds or removes only that item, at that place, and leaves counted ones alone', () => {
    const bags = [unit(bag), unit(bag)];
    const both = toggleUnit(having([...bags, unit(elsewhere)]), surfboard, unit);
    expect(keysOf(both)).toEqual(['bag:DAD', 'bag:DAD', 'surfboard:SGN', 'surfboard:DAD']);
    expect(keysOf(toggleUnit(having(both), elsewhere, unit))).toEqual([
      'bag:DAD',
      'bag:DAD',
      'surfboard:DAD',
    ]);
  });

  test('exchanges the only item that can be had, and keeps it when pressed again', () => {
    const [cat, dog] = [offered('cat', { several: false }), offered('dog', { several: false })];
    const first = toggleUnit(having([]), cat, unit);
    expect(keysOf(toggleUnit(having(first), cat, unit))).toEqual(['cat:DAD']);
    expect(keysOf(toggleUnit(having(first), dog, unit))).toEqual(['dog:DAD']);
  });

  test('takes back what was pressed by mistake, where the airline takes back nothing that is paid', () => {
    const [lane, lounge] = [offered('lane', { several: false }), offered('lounge', { several: false })];
    const pressTwice = (chosen: PassengerUnits) => {
      const units = toggleUnit(chosen, lounge, unit);
      return [units, toggleUnit({ ...chosen, units }, lounge, unit)].map(keysOf);
    };
    expect(pressTwice(managing([]))).toEqual([['lounge:DAD'], []]);
    expect(pressTwice(managing([bought(lane)]))).toEqual([['lounge:DAD'], ['lane:DAD']]);
    expect(pressTwice(managing([bought(lounge)]))).toEqual([['lounge:DAD'], ['lounge:DAD']]);
  });

  test('keeps what was bought, unless the airline takes it back', () => {
    const chosen = managing([bought(surfboard)]);
    expect(toggleUnit(chosen, surfboard, unit)).toEqual(chosen.units);
    App.featureMMBAllowsDowngrading = { enabled: true };
    expect(toggleUnit(chosen, surfboard, unit)).toEqual([]);
  });
});

describe('a counted item', () => {
  const bag = offered('bag', { most: 3 });

  test('of a reservation goes down to one, and its bought units stay the ones that were bought', () => {
    const chosen = managing([bought(bag), bought(bag)]);
    expect(countUnits(chosen, bag)).toBe(2);
    expect(leastUnits(chosen, bag)).toBe(1);
    expect(leastUnits(chosen, offered('bag', { at: 'SGN' }))).toBe(0);
    expect(setUnits(chosen, bag, 3, unit).map(({ purchaseKey }) => purchaseKey)).toEqual([
      'bought:bag:DAD',
      'bought:bag:DAD',
      'offer:bag:DAD',
    ]);
  });
});

test('what is sold at two airports names them, also where the airline doesn’t say that it is for an airport', () => {
  const lounges = withOwnFlights([offered('lounge'), offered('lounge', { at: 'SGN' })], ['MQ1']);
  expect(lounges.map(placeName)).toEqual(['DAD', 'SGN']);
});

test('what is sold out can be taken back by who holds it, and by nobody else', () => {
  const soldOut = {
    ...offered('bag', { most: 3 }),
    purchaseApplicability: { available: false, package: false },
  };
  const held = [bought(soldOut), bought(soldOut)];
  const most = [having([]), having([unit(soldOut)]), { ...managing(held), units: [] }].map((chosen) =>
    mostUnits(chosen, soldOut),
  );
  expect(most).toEqual([0, 1, 2]);
});

test('only where one item can be had does a bought one bar the cheaper ones', () => {
  const of = (price: number, rest: Described = {}) =>
    offered(`item-${price}`, { price, several: false, ...rest });
  const chosen = managing([bought(of(300))]);
  const barred = [of(200), of(400), of(200, { several: true }), of(200, { most: 2 })].map((item) =>
    isDowngrade(chosen, item),
  );
  expect(barred).toEqual([true, false, false, false]);
  expect(isDowngrade(managing([]), of(200))).toBe(false);
});
