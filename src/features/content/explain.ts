import { tell } from '@/app/core/facade';
import { translate } from '@/app/core/translation';

/** Says what a search still needs. */
export const explain = (textKey: string): void => tell(translate(textKey), { title: translate('info') });
