/*
 * Pins down how fares are written and how banners and carousels are measured. The functions under
 * test get plain values and nothing is rendered, so each case is just input and expected result.
 */
import { expect, test } from 'vitest';
import type { CurrencyRecord } from '@/core/records/reference';
import { steepestRatio, tallestRatio } from '@/features/content/modules/bannerHeight';
import { firstShown } from '@/features/content/modules/firstShown';
import { farePrice } from './farePrice';

// In '#,##,##0' the comma still groups thousands because "##0" follows its second one; no other
// mark is left, so decimals get the point.
test.each([
  [1250, '#,##0.00', '1,250.00'],
  [1250.5, '#.##0,##', '1.250,50'],
  [1250000, '#,##0', '1,250,000'],
  [1250000, '#.##0', '1.250.000'],
  [1249.99, '#.##0', '1.249,99'],
  [1249.99, '0,00', '1249,99'],
  [1249.99, '#,##,##0', '1,249.99'],
  [39, '', '39.00'],
])('%d euros by the pattern %s read %s', (amount, pattern, text) => {
  // With no listed currencies the lookup finds nothing, so the pattern under test decides.
  expect(farePrice(amount, 'EUR', [], { formatWithoutSymbol: pattern })).toBe(`EUR ${text}`);
});

test('a fare keeps its currency, and takes the traveller’s pattern when the airline doesn’t list it', () => {
  const currency = (code: string, formatWithoutSymbol: string): CurrencyRecord => ({
    code,
    format: formatWithoutSymbol,
    formatWithoutSymbol,
  });
  const dong = currency('VND', '#,##0');
  // The code is matched without regard to case but printed as it was given.
  expect(farePrice(39, 'usd', [dong, currency('USD', '#,##0.00')], dong)).toBe('usd 39.00');
  expect(farePrice(39, 'USD', [], dong)).toBe('USD 39');
});

test('a banner leaves room for the picture that needs the most', () => {
  const picture = (width: number, height: number) => ({ width, height }) as never;
  const posts = [picture(400, 400), picture(2000, 1000)];
  // The square has 400 / 400 = 1 and the wide picture 1000 / 2000 = 0.5, yet the wide one is
  // higher in pixels, so the two functions differ.
  expect(steepestRatio(posts)).toBe(1);
  expect(tallestRatio(posts)).toBe(0.5);
  expect(steepestRatio([])).toBeUndefined();
  expect(tallestRatio([picture(0, 0)])).toBeUndefined();
});

test('a card that comes into view at either end moves the dots along', () => {
  // Two cards show at a time.
  expect(firstShown(0, 3, 2)).toBe(2);
  // Card 1 lies before the first one shown and becomes the first itself; above, card 3 enters at
  // the far end, so the first is 3 - 2 + 1 = 2.
  expect(firstShown(2, 1, 2)).toBe(1);
  expect(firstShown(2, 2, 2)).toBe(2);
});
