import { now } from '@/core/backends/clock';
import { dayjs } from '@/core/dates';
import { getParam } from '@/core/facade';
import type { TravelOption, TravelOptionFlight } from '@/core/records/flights';
import { instantOf } from '@/state/booking/flightTimes';
import { findPresentFare } from '@/state/booking/sameFare';
import type { DirectionCalendar, SelectedFlight } from '@/state/booking/types';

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
export const overlapsPreviousLeg = (
  leg: TravelOption,
  previous: SelectedFlight | null | undefined,
): boolean =>
  Boolean(previous) &&
  localTime(leg.flights[0]?.departure) < localTime(previous?.flight.flights.at(-1)?.arrival);

/** Whether a chosen flight has left: its page may stay open for as long as that. */
export const hasLeft = ({ flight: { flights } }: SelectedFlight): boolean =>
  flights[0] !== undefined && instantOf(flights[0].departure) < now();

/** Why a fare that was chosen can't be had any more, as the calendar holds it now. */
export function whyGone(
  chosen: SelectedFlight,
  calendar: DirectionCalendar | undefined,
): 'soldOut' | 'ruledOut' | undefined {
  const present = findPresentFare(chosen, calendar);
  if (!present) return undefined;
  const { flight, fareOption } = present;
  if (!flight || fareOption?.fareValidity.soldOut) return 'soldOut';
  return fareOption?.isNonCombinable ? 'ruledOut' : undefined;
}
