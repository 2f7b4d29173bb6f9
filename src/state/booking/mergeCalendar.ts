import type { TravelOptionCalendar } from './types';

/** Adds days that were loaded later to a calendar of the store; a day that is already held is replaced. */
export function mergeCalendar(held: TravelOptionCalendar, loaded: TravelOptionCalendar): void {
  for (const [day, options] of Object.entries(loaded.data)) {
    // Days behind the loaded ones are null in it, though an earlier load may have brought them.
    if (!options && held.data[day]) continue;
    held.data[day] = options;
  }
  held.loadedAt = { ...held.loadedAt, ...loaded.loadedAt };
  held.key = loaded.key;
}
