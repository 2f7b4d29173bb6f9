import { App } from '@/core/airline/app';
import { translateCount } from '@/core/texts/translation';
import type { PaxCounts } from '@/state/booking/types';

/** The travellers in words: "2 Adults, 1 Child". */
export const getStringPassenger = (pax: PaxCounts): string =>
  App.passengerTypeCodes
    .filter(({ key }) => (pax[key] ?? 0) > 0)
    .map(({ key, label }) => translateCount(pax[key] ?? 0, label))
    .join(', ');
