import { bestMatch, isRightToLeft } from './bestMatch';
import type { DeviceLocale } from './types';

function layOutFor(languageCodes: string[]): void {
  document.documentElement.dir = isRightToLeft(bestMatch(navigator.languages, languageCodes)) ? 'rtl' : 'ltr';
}

export const deviceLocale: DeviceLocale = {
  layOutFor,
  // A page begins anew with each visit.
  keepLayoutFor: layOutFor,
  speak: (languageCode) => {
    document.documentElement.lang = languageCode;
  },
};
