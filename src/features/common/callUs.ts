import { getParam } from '@/core/facade';
import { translate } from '@/core/texts/translation';

/** A text that ends with the advice to call, and the number. */
export const translateWithPhone = (key: string): string =>
  [translate(key), getParam('address_module_info')?.contactInfo?.phone].filter(Boolean).join('\n');
