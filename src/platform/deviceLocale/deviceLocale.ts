import { bestMatch, isRightToLeft } from './bestMatch';
import type { DeviceLocale } from './types';

export const deviceLocale: DeviceLocale = {
  layOutFor: (languageCodes) => {
    document.documentElement.dir = isRightToLeft(bestMatch(navigator.languages, languageCodes))
      ? 'rtl'
      : 'ltr';
  },
  speak: (languageCode) => {
    document.documentElement.lang = languageCode;
  },
};
