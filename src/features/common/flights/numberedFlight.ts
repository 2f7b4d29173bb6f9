import { translate } from '@/app/core/translation';

/** "Flight 2/3": on a tour no flight is the way out or the way back. */
export const numberedFlight = (position: number, count: number): string =>
  `${translate('flying')} ${position + 1}/${count}`;
