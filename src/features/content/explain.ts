import { tell } from '@/core/facade';
import { translate } from '@/core/texts/translation';

/** Tells the traveller what a search still needs. */
export const explain = (textKey: string): void => tell(translate(textKey), { title: translate('info') });
