import { expect, test } from 'vitest';
import { dateWheels, isWithin, turnDate } from './dateWheels';

const DAY = 0;
const MONTH = 1;
const YEAR = 2;

test('a shorter month takes its last day', () => {
  expect(turnDate(new Date(2024, 0, 31), MONTH, 1, {})).toEqual(new Date(2024, 1, 29));
  expect(turnDate(new Date(2024, 1, 29), YEAR, 2023, {})).toEqual(new Date(2023, 1, 28));
});

test('bounded wheels stop at the first and last day', () => {
  const limits = { minimumDate: new Date(2010, 4, 20), maximumDate: new Date(2012, 4, 19) };
  expect(turnDate(new Date(2011, 11, 31), YEAR, 2012, limits)).toEqual(limits.maximumDate);
  expect(turnDate(new Date(2010, 4, 21), DAY, 1, limits)).toEqual(limits.minimumDate);
  const years = dateWheels(new Date(2011, 0, 1), limits)[YEAR]?.options;
  expect(years?.map(({ value }) => value)).toEqual([2010, 2011, 2012]);
});

test('the limits themselves are allowed, whatever their hour', () => {
  const noon = new Date(2024, 2, 5, 12);
  const day = new Date(2024, 2, 5);
  expect(isWithin(day, { minimumDate: noon, maximumDate: day })).toBe(true);
  expect(isWithin(new Date(2024, 2, 4), { minimumDate: noon })).toBe(false);
  expect(isWithin(new Date(2024, 2, 6), { maximumDate: noon })).toBe(false);
});
