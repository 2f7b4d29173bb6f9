/*
 * Checks the carousel's position arithmetic on short lists, and beside it how toggleSection
 * changes the list of open sections.
 */
import { expect, test } from 'vitest';
import { toggleSection } from '../openSections';
import { drawnItems, drawnPosition, itemAfter, itemAt, shownPosition } from './carouselPages';

test('an endless carousel leads from either copy to the real item', () => {
  const items = ['a', 'b', 'c'];
  const drawn = drawnItems(items, true);
  expect(drawn).toEqual(['c', 'a', 'b', 'c', 'a']);
  for (const [position, item] of drawn.entries()) expect(items[itemAt(position, 3, true)]).toBe(item);
  // Position 0 holds the copy of the last item: (0 - 1 + 3) % 3 = 2, and item 2 is really drawn at
  // 2 + 1 = 3.
  expect(drawnPosition(itemAt(0, 3, true), true)).toBe(3);
  expect(drawnPosition(itemAt(4, 3, true), true)).toBe(1);
  expect(drawnItems(['a'], true)).toEqual(['a', 'a', 'a']);
  expect(drawnItems([], true)).toEqual([]);
});

test('by itself it goes on from the last item only when endless', () => {
  expect(itemAfter(2, 3, true)).toBe(0);
  expect(itemAfter(2, 3, false)).toBe(2);
});

test('a page counts as shown from 80 % on', () => {
  // 1.2 pages lie 0.2 from page 1, which is just allowed; 1.25 pages lie 0.25 from it, which is
  // too far.
  expect(shownPosition(390 * 1.2, 390)).toBe(1);
  expect(shownPosition(390 * 1.25, 390)).toBeUndefined();
});

test('a pressed section opens alone or beside the others, and closes again', () => {
  expect(toggleSection([0], 2)).toEqual([2]);
  expect(toggleSection([2], 2)).toEqual([]);
  expect(toggleSection([0], 1, true)).toEqual([0, 1]);
  expect(toggleSection([0, 1], 0, true)).toEqual([1]);
});
