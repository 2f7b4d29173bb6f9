import { expect, test } from 'vitest';
import { dateWheels, isWithin, turnDate, yearsAround } from './dateWheels';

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

test('the years to turn to are those in which somebody was born, or a document ends', () => {
  const thisYear = new Date().getFullYear();
  const yearsFor = (limits: Parameters<typeof yearsAround>[0]) => {
    const years = dateWheels(new Date(), yearsAround(limits))[YEAR]?.options ?? [];
    return [years[0]?.value, years.at(-1)?.value];
  };
  expect(yearsFor({ minimumDate: new Date(Date.now() + 86_400_000) })).toEqual([
    thisYear - 10,
    thisYear + 50,
  ]);
  expect(yearsFor({ maximumDate: new Date(thisYear - 12, 0, 1) })).toEqual([thisYear - 120, thisYear]);
});

test('the limits themselves are allowed, whatever their hour', () => {
  const noon = new Date(2024, 2, 5, 12);
  const day = new Date(2024, 2, 5);
  expect(isWithin(day, { minimumDate: noon, maximumDate: day })).toBe(true);
  expect(isWithin(new Date(2024, 2, 4), { minimumDate: noon })).toBe(false);
  expect(isWithin(new Date(2024, 2, 6), { maximumDate: noon })).toBe(false);
});
