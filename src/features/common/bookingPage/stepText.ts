import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';

/** Tells how far somebody has come who doesn't see the row of steps. Positions count from 0. */
export const stepText = (position: number, count: number) =>
  format(translate('step_reached'), String(position + 1), String(count));
