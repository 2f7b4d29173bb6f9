import { translate } from '@/core/texts/translation';
import { areNumbered } from '@/core/trips';
import type { MyBookingState } from '@/state/myBooking/types';

/** A flight's name by its number, "Flight 2/3": on a tour none is the way out or the way back. */
export const numberedFlight = (position: number, count: number): string =>
  `${translate('flying')} ${position + 1}/${count}`;

interface Flight {
  from: { code: string };
  to: { code: string };
  /** The route as it was searched for, until it is booked. */
  originalCityPair?: { identifier: string };
}

/** Whether a trip's flights go by numbers. Who searched for a way back has one, also where it ends at an airport close by. */
export const haveNumbers = (flights: readonly Flight[]) =>
  areNumbered(
    flights.map(({ from, to, originalCityPair: asked }) => asked?.identifier ?? `${from.code}-${to.code}`),
  );

/** The number of the flight that is being changed; nothing for the way out and the way back. */
export function numberOfChanged({ reservation, journeyChooseEdit: changed }: MyBookingState) {
  const { journeys = [] } = reservation ?? {};
  if (!changed || !areNumbered(journeys.map(({ cityPair }) => cityPair))) return undefined;
  return numberedFlight(
    journeys.findIndex(({ key }) => key === changed.key),
    journeys.length,
  );
}
