import { dayjs } from '@/app/core/dates';
import { getParam } from '@/app/core/facade';
import type { SelectedFlight, TravelOption, TravelOptionFlight } from '@/state/booking/types';

/**
 * Whether the way back leaves before the way out arrives. The airline's setting is counted in seconds,
 * whatever its name says.
 */
export function leavesTooEarly(back: TravelOption, out: SelectedFlight | null | undefined): boolean {
  const tolerance = Number(getParam('rule_select_flight')?.time_late_departure_return_minutes || 0);
  return Boolean(out) && (out?.flight.toMinutes ?? 0) - back.fromMinutes >= tolerance;
}

const WIRE_TIME = 'YYYY-MM-DD HH:mm:ss';

const localTime = (end: TravelOptionFlight['arrival'] | undefined) =>
  dayjs(end?.localScheduledTime, WIRE_TIME, true).valueOf();

/** Whether a leg of a multi-city trip leaves before the leg before it has arrived. */
export const overlapsPreviousLeg = (leg: TravelOption, previous: SelectedFlight | undefined): boolean =>
  previous !== undefined &&
  localTime(leg.flights[0]?.departure) < localTime(previous.flight.flights.at(-1)?.arrival);

/** The chosen return fare as the calendar holds it now: another way out may have ruled it out since. */
export const isRuledOut = (
  chosen: SelectedFlight,
  options: readonly TravelOption[] | null | undefined,
): boolean =>
  (options ?? []).some(({ fareOptions }) =>
    fareOptions.some(
      ({ bookingKey, isNonCombinable }) => bookingKey === chosen.key && isNonCombinable === true,
    ),
  );
