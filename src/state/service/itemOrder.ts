/*
 * Arranges a category's items by slug as the airline's configuration says. Priority items come
 * first, in the order in which they are configured; the rest is split by whether the slug starts
 * with a digit, and each part is sorted in its own direction.
 */
import { orderBy, partition, sortBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import type { AncillarySortOrder } from '@/core/airline/parameters';
import type { AncillaryOption } from '@/core/records/services';

const slugOf = ({ ancillaryItem }: AncillaryOption) => ancillaryItem.slug ?? '';

/** Sorts items by their slugs: downwards for every direction but "ASC". */
const sortBySlug = (items: AncillaryOption[], direction: string | undefined) =>
  orderBy(items, [slugOf], [direction === 'ASC' ? 'asc' : 'desc']);

function findOrder(categorySlug: string): AncillarySortOrder | undefined {
  // What is left after taking out the switch and the defaults are the settings by category slug.
  const { enabled, default: usual, ...byCategory } = App.configsAncillaryItemsSortOrder;
  const own = byCategory[categorySlug];
  // A category without settings of its own gets no order, even if defaults exist; otherwise its
  // fields override the defaults.
  return enabled && typeof own === 'object' ? { ...usual, ...own } : undefined;
}

/** Puts the items of one category in the airline's order, if it has set one. */
export function orderItems(items: AncillaryOption[], categorySlug: string): AncillaryOption[] {
  const order = findOrder(categorySlug);
  if (!order) return items;

  const { priorityItems = [], letterStartItemSortOrder, numberStartItemSortOrder } = order;
  const [first, others] = partition(items, (item) => priorityItems.includes(slugOf(item)));
  // Slugs are compared as text, so ascending puts "100" before "20". An item without a slug counts
  // as lettered.
  const [numbered, lettered] = partition(others, (item) => /^\d/.test(slugOf(item)));
  const byNumber = sortBySlug(numbered, numberStartItemSortOrder);
  const byLetter = sortBySlug(lettered, letterStartItemSortOrder);
  return [
    ...sortBy(first, [(item) => priorityItems.indexOf(slugOf(item))]),
    ...(order.showNumberStartItemOnTop ? [...byNumber, ...byLetter] : [...byLetter, ...byNumber]),
  ];
}
