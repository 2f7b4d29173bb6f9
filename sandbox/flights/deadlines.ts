import type { Itinerary } from './itineraries';

const hour = 3_600_000;

/** From when until when check-in is open, in hours before departure; the app reads these numbers from the settings. */
export const checkInWindow = { opens: 48, closes: 1 };

/** For how many hours a booking is kept until it is paid, and how many before departure that ends at the latest. */
export const hold = { hours: 24, endsBefore: 3 };

/** The moment by which somebody who buys has to have bought: later they couldn't check in. */
export const saleEnd = ([{ departure }]: Itinerary): number => departure - checkInWindow.closes * hour;

/** Until when a booking made now is kept unpaid. For a flight that leaves soon this may be over already. */
export const holdEnd = ([{ departure }]: Itinerary, now: number, endsBefore = hold.endsBefore): number =>
  Math.min(now + hold.hours * hour, departure - endsBefore * hour);
