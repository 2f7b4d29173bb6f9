/*
 * Turns what `punctualityOf` says about one end of a flight into a coloured word, with early
 * taking precedence over late in the wording.
 */
import { translate } from '@/core/texts/translation';
import { StatusWord } from '@/ui/text/StatusWord';
import type { punctualityOf } from './progress';

type Props = ReturnType<typeof punctualityOf>['departure'];

/** "20 min later than planned", or "On time" where somebody knows. */
export function Punctuality({ late, early, isKnown }: Props) {
  const words = early ? `${early} ${translate('early')}` : late && `${late} ${translate('late')}`;
  // Having no deviation proves nothing without an estimate, so "on time" needs `isKnown`.
  if (!words && !isKnown) return null;
  return <StatusWord tone={late ? 'bad' : 'good'}>{words ?? translate('on_time')}</StatusWord>;
}
