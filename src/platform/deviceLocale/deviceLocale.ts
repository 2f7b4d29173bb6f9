/*
 * Picks the app's language from the browser's ordered list and writes direction and language onto
 * the document's root element.
 */
import { bestMatch, isRightToLeft } from './bestMatch';
import type { DeviceLocale } from './types';

const bestOf = (languageCodes: string[]) => bestMatch(navigator.languages, languageCodes);

function layOutFor(languageCodes: string[]): void {
  // No match gives 'ltr', which also undoes an earlier 'rtl'.
  document.documentElement.dir = isRightToLeft(bestOf(languageCodes)) ? 'rtl' : 'ltr';
}

export const deviceLocale: DeviceLocale = {
  bestOf,
  layOutFor,
  // A page begins anew with each visit.
  keepLayoutFor: layOutFor,
  speak: (languageCode) => {
    document.documentElement.lang = languageCode;
  },
};
