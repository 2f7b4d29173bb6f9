import { compact } from 'es-toolkit';
import { now } from '@/core/backends/clock';
import { tell } from '@/core/facade';
import { format } from '@/core/text';
import { dateFormat, translate } from '@/core/texts/translation';
import { expectedAt, instantOf } from '../booking/flightTimes';
import type { JourneyView } from '../myBooking/types';
import type { RootState } from '../rootState';
import { canCheckIn, wantedBy } from './canCheckIn';

const HOUR_MS = 3_600_000;

/** Whether somebody can check in for one of these flights now. If not, a message tells the traveller when they can. */
export function ensureCheckInOpen(
  flights: readonly Pick<JourneyView, 'departure'>[],
  { system }: RootState,
): boolean {
  const { min, max } = system.ociTimeWindow;
  const hoursLeft = flights.map(({ departure }) => (instantOf(departure) - now()) / HOUR_MS);
  if (hoursLeft.some((hours) => hours >= Number(min) && hours <= Number(max))) return true;
  const early = hoursLeft.filter((hours) => hours > Number(max));
  const opening = now() + (Math.min(...early) - Number(max)) * HOUR_MS;
  const advice = early.length
    ? format(translate('check_in_opens'), dateFormat(new Date(opening), '%a, %d %b %Y, %H:%M'))
    : flights.some(({ departure }) => expectedAt(departure) > now()) && translate('check_in_closed');
  const content = compact([format(translate('time_check_in'), min, max), advice]).join('\n');
  tell(content, { title: translate('info') });
  return false;
}

/** Whether check-in is still open for everybody who was chosen: a page may have been open since before it closed. */
export function ensureStillOpen(state: RootState): boolean {
  const { journey, passengers } = state.checkIn;
  return (
    !journey ||
    passengers.filter(canCheckIn).every((passenger) => ensureCheckInOpen(wantedBy(passenger, journey), state))
  );
}
