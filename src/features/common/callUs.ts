import { getParam } from '@/app/core/facade';
import { translate } from '@/app/core/translation';

/** A text that ends with the advice to call, and the number. */
export const translateWithPhone = (key: string): string =>
  [translate(key), getParam('address_module_info')?.contactInfo?.phone].filter(Boolean).join('\n');
