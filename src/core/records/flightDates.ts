import { anyNumber, day, instant, isSo, listOf, mapOf, or, partial, type Read, record } from '../shapes';
import { currencyAmount } from './amounts';
import { recordsOf } from './reading';

/** The days on which somebody flies, and what that costs at least. */
export const readFlightDates = or(
  record(
    { availableDates: or(listOf(day), []), baseFares: or(mapOf(anyNumber), {}) },
    {
      /** When the airline has worked them out. */
      cacheTimestamp: instant,
    },
  ),
  { availableDates: [], baseFares: {} },
);

/** The lowest fare of a day. */
export const lowFare = record({
  departureDate: day,
  fareOption: record(
    { fareCharges: recordsOf(record({ currencyAmounts: recordsOf(currencyAmount) })) },
    { fareValidity: partial({ soldOut: isSo }), availability: anyNumber },
  ),
});
export type LowFare = Read<typeof lowFare>;
