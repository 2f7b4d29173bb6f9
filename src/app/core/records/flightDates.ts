import {
  day,
  instant,
  isSo,
  listOf,
  mapOf,
  number,
  or,
  partial,
  type Read,
  record,
  type Shape,
} from '../shapes';
import { currencyAmount } from './amounts';
import { recordsOf } from './reading';

const timestamp: Shape<string> = (received) => {
  const moment = new Date(number(received) ?? Number.NaN);
  return Number.isNaN(moment.getTime()) ? instant(received) : moment.toISOString();
};

/** The days on which somebody flies, and what that costs at least. */
export const readFlightDates = or(
  record(
    { availableDates: or(listOf(day), []), baseFares: or(mapOf(number), {}) },
    {
      /** When the airline has worked them out. */
      cacheTimestamp: timestamp,
    },
  ),
  { availableDates: [], baseFares: {} },
);

/** The lowest fare of a day. */
export const lowFare = record({
  departureDate: day,
  fareOption: record(
    { fareCharges: recordsOf(record({ currencyAmounts: recordsOf(currencyAmount) })) },
    { fareValidity: partial({ soldOut: isSo }), availability: number },
  ),
});
export type LowFare = Read<typeof lowFare>;
