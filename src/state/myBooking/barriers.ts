import { toDay } from '@/app/core/dates';
import { format } from '@/app/core/text';
import { dateFormat, translate } from '@/app/core/translation';
import type { MyBookingState } from './types';

/** The flight before or after the one that is changed, which has to fit between them. */
export interface Barrier {
  /** "YYYY-MM-DD" */
  day: string;
  isLast: boolean;
  /** Why there is nothing beyond that day, and what to do. */
  text: string;
}

export function barriersOf({ reservation, journeyChooseEdit: changed }: MyBookingState): Barrier[] {
  if (!reservation || !changed) return [];
  const { journeys, isMultiCityBooking: isTour } = reservation;
  const position = journeys.findIndex(({ key }) => key === changed.key);
  const before = journeys[position - 1];
  const after = position < 0 ? undefined : journeys[position + 1];

  const barrier = (time: number, isLast: boolean, key: string): Barrier => ({
    day: toDay(time * 1000),
    isLast,
    text: format(translate(key), dateFormat(new Date(time * 1000), '%a, %d %b %Y')),
  });
  return [
    // Who has flown it already looks for no earlier day.
    ...(before && !before.wasDeadline
      ? [barrier(before.toMinutes, false, isTour ? 'change_previous_first' : 'change_outbound_first')]
      : []),
    ...(after
      ? [barrier(after.fromMinutes, true, isTour ? 'change_next_first' : 'change_return_first')]
      : []),
  ];
}

/** Why a day has no flight for the changed journey, where another one is in the way. */
export const whyNoFlights = (myBooking: MyBookingState, day: string) =>
  barriersOf(myBooking).find((barrier) => (barrier.isLast ? day >= barrier.day : day <= barrier.day))?.text;
