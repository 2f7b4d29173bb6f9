import type { TravelOptionCalendar } from './types';

/** Adds days that were loaded later to a calendar of the store; a day that is already held is replaced. */
export function mergeCalendar(held: TravelOptionCalendar, loaded: TravelOptionCalendar): void {
  Object.assign(held.bestDeals, loaded.bestDeals);
  Object.assign(held.data, loaded.data);
  Object.assign(held.allFaresSoldOuts, loaded.allFaresSoldOuts);
  held.key = loaded.key;
}
