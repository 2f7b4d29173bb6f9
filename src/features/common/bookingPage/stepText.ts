import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';

/** How far one has come, for who doesn't see the row of steps. Positions count from 0. */
export const stepText = (position: number, count: number) =>
  format(translate('step_reached'), String(position + 1), String(count));
