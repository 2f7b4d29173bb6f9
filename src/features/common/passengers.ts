import { App } from '@/app/core/constants/app';
import { translate } from '@/app/core/translation';
import type { PaxCounts } from '@/state/booking/types';

/** "2 Adult, 1 Child" */
export const getStringPassenger = (pax: PaxCounts): string =>
  App.passengerTypeCodes
    .filter(({ key }) => (pax[key] ?? 0) > 0)
    .map(({ key, label }) => `${pax[key]} ${translate(label)}`)
    .join(', ');
