/*
 * Checks the phone, search, distance and path helpers, and the names of the price fields that
 * booking shows. The price cases hand a parameter to `actionsMainInit` and then ask two getters
 * that take no arguments, so the setting is kept between the calls and each case has to initialise
 * anew. The other cases call plain functions and compare what comes back.
 */
import { expect, it, vi } from 'vitest';
import { setAt } from '@/core/paths';
import { fullTextSearch } from '@/core/text';
import {
  getDisplayingChargeAmountPropertyName,
  getDisplayingFareChargeAmountPropertyName,
} from '@/state/booking/prices';
import { actionsMainInit } from './facade';
import { distanceBetweensTwoLoLa } from './geo';
import { splitPhoneNumberIntoDialCodeAndPhoneNumber } from './values';

// Vitest lifts this call above the imports, so what the facade pulls in gets this bare object and
// not the real navigation.
vi.mock('./navigation/navigation', () => ({ NavigationService: {} }));

// Flags may be booleans or texts: 'true' counts as on and 'false' as off. `all` is the only one
// here that tells lists and days apart, and without a value both fall back to `baseAmount`.
it.each([
  [{ all: 'true' }, 'totalAmount', 'grandTotalAmount'],
  [{ fare_tax: true }, 'totalAmount', 'totalAmount'],
  [{ all: 'false', fare_tax: false }, 'baseAmount', 'baseAmount'],
  [undefined, 'baseAmount', 'baseAmount'],
])('with %o lists show %s and days %s', (parameterValue, inLists, onDays) => {
  const parameter = {
    parameterKey: 'travel_options_displaying_fare_amount',
    parameterValue,
  };
  actionsMainInit({ pages: [], params: [parameter], departures: [], dispatch: vi.fn() });
  expect(getDisplayingChargeAmountPropertyName()).toBe(inLists);
  expect(getDisplayingFareChargeAmountPropertyName()).toBe(onDays);
});

it('splits a phone number at its dial code', () => {
  const split = splitPhoneNumberIntoDialCodeAndPhoneNumber;
  expect(split('+84905123456')).toEqual({ dialCode: '+84', phoneNumber: '905123456' });
  // No dial code begins these digits, so there is nothing to split.
  expect(split('0905123456')).toBeUndefined();
  expect(split('')).toBeUndefined();
});

it('finds entries that hold every word', () => {
  const list = [{ name: 'Ho Chi Minh City' }, { name: 'Hanoi' }, {}];
  expect(fullTextSearch(list, 'name', 'city ho')).toEqual([list[0]]);
  // With the last argument set, 'ho' no longer finds 'Ho Chi Minh City'.
  expect(fullTextSearch(list, 'name', 'ho', true)).toEqual([]);
  expect(fullTextSearch(list, 'name', '')).toEqual(list);
});

it('measures the way between two positions', () => {
  // The function answers in metres. The bounds leave room for small differences in the formula.
  const kilometres = distanceBetweensTwoLoLa(16.044, 108.199, 21.221, 105.807) / 1000;
  expect(kilometres).toBeGreaterThan(620);
  expect(kilometres).toBeLessThan(635);
  expect(distanceBetweensTwoLoLa(16, 108, 16, 108)).toBe(0);
});

it('a path names a place in a record, and never one that all records share', () => {
  const colors = { available: 'white' };
  // `front` doesn't exist yet and has to be made on the way to `wide`.
  for (const path of ['available', 'front.wide', '__proto__.polluted']) setAt(colors, path, 'black');
  expect(colors).toMatchObject({ available: 'black', front: { wide: 'black' } });
  expect({}).not.toHaveProperty('polluted');
});
