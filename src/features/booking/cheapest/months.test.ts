/*
 * Checks which month tabs follow from a search date and how a lowest fare changes one of them. The
 * first test passes its own present day, so its expected dates don't depend on the clock.
 */
import { expect, test } from 'vitest';
import { listMonths, withLowestFare } from './months';

test('a search on the 31st compares every month once; the present one is asked for from today on', () => {
  // December holds the present day, so it is fetched from the 22nd; the later months start on
  // their 1st.
  const months = listMonths('2026-12-31', 4, '2026-12-22');
  expect(months.map(({ dateTime, dateFetch }) => [dateTime, dateFetch])).toEqual([
    ['12-2026', '2026-12-22'],
    ['01-2027', '2027-01-01'],
    ['02-2027', '2027-02-01'],
    ['03-2027', '2027-03-01'],
  ]);
});

test('a month shows its lowest fare, and none while it is unknown or has none', () => {
  const [month] = listMonths('2026-12-31', 1);
  const money = { func: (amount: number) => `${amount.toFixed(2)} $` };
  const shown = (lowest?: number) => month && withLowestFare(month, lowest, money as never);
  expect(shown(57.04)).toMatchObject({ origin: 57.04, minFareOptionAmount: 57.04, isNull: false });
  expect(shown(-1)).toMatchObject({ origin: -1, isNull: true });
  expect(shown()).toMatchObject({ origin: null, isNull: true });
});
