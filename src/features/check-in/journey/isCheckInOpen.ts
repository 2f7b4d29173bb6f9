import { now } from '@/core/backends/clock';
import { tell } from '@/core/facade';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { instantOf } from '@/state/booking/flightTimes';
import type { JourneyView } from '@/state/myBooking/types';
import type { RootState } from '@/state/rootState';

const HOUR_MS = 3_600_000;

/** Whether somebody can check in for one of these flights now. If not, the traveller reads when they can. */
export function isCheckInOpen(
  flights: readonly Pick<JourneyView, 'departure'>[],
  { system }: RootState,
): boolean {
  const { min, max } = system.ociTimeWindow;
  const isOpen = flights.some(({ departure }) => {
    const hours = (instantOf(departure) - now()) / HOUR_MS;
    return hours >= Number(min) && hours <= Number(max);
  });
  if (!isOpen) tell(format(translate('time_check_in'), min, max), { title: translate('info') });
  return isOpen;
}
