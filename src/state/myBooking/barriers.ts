import type { Day } from '@/core/dates';
import type { FlightEnd } from '@/core/records/flights';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { dayOf, flightDay } from '../booking/flightTimes';
import { getActiveJourneys } from './allowance';
import type { MyBookingState } from './types';

/** The flight before or after the one that is changed, which has to fit between them. */
export interface Barrier {
  day: Day;
  isLast: boolean;
  /** Why there is nothing beyond that day, and what to do. */
  text: string;
}

export function barriersOf({ reservation, journeyChooseEdit: changed }: MyBookingState): Barrier[] {
  if (!reservation || !changed) return [];
  const { isMultiCityBooking: isTour } = reservation;
  // A flight that doesn't take place is in nobody's way.
  const journeys = getActiveJourneys(reservation.journeys);
  const position = journeys.findIndex(({ key }) => key === changed.key);
  const before = journeys[position - 1];
  const after = position < 0 ? undefined : journeys[position + 1];

  const barrier = (end: FlightEnd, isLast: boolean, key: string): Barrier => ({
    day: flightDay(end),
    isLast,
    text: `${format(translate(key), dayOf(end))} ${translate('change_fee_each')}`,
  });
  return [
    // Who has flown it already looks for no earlier day.
    ...(before && !before.wasDeadline
      ? [barrier(before.arrival, false, isTour ? 'change_previous_first' : 'change_outbound_first')]
      : []),
    ...(after ? [barrier(after.departure, true, isTour ? 'change_next_first' : 'change_return_first')] : []),
  ];
}

/** Why a day has no flight for the changed journey, where another one is in the way. */
export const whyNoFlights = (myBooking: MyBookingState, day: Day) =>
  barriersOf(myBooking).find((barrier) => (barrier.isLast ? day >= barrier.day : day <= barrier.day))?.text;
