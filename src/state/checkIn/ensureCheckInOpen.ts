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

type Leaving = Pick<JourneyView, 'departure'>;
type WithTimes = Pick<RootState, 'system'>;

/** When the check-in for a flight opens. */
export const checkInOpening = ({ departure }: Leaving, { system }: WithTimes): number =>
  instantOf(departure) - Number(system.ociTimeWindow.max) * HOUR_MS;

/** Where the check-in for a flight stands: it opens later, is open, or is over. */
export function checkInPhase(flight: Leaving, state: WithTimes): 'later' | 'open' | 'over' {
  if (checkInOpening(flight, state) > now()) return 'later';
  const closing = instantOf(flight.departure) - Number(state.system.ociTimeWindow.min) * HOUR_MS;
  return closing >= now() ? 'open' : 'over';
}

/** Whether somebody can check in for one of these flights now. If not, a message tells the traveller when they can. */
export function ensureCheckInOpen(flights: readonly Leaving[], state: RootState): boolean {
  const phases = flights.map((flight) => checkInPhase(flight, state));
  if (phases.includes('open')) return true;
  const { min, max } = state.system.ociTimeWindow;
  const early = flights.filter((_, position) => phases[position] === 'later');
  const opening = Math.min(...early.map((flight) => checkInOpening(flight, state)));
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
