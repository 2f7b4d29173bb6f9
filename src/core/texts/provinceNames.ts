import { mapCountry } from '@/core/constants/countries';
import { checkTranslationExists, translate } from './translation';

const NONE = 'NA';

/** Countries whose "no province" has a text of its own; all others share one. */
const withOwnText = new Set(
  'ALA BES BLM CDN CHL CUW CXR ECU GGY IMN JEY MAF MDG MNP MSR SJM SLV SPM SSD SXM'.split(' '),
);

const isKnown = (key: string) => checkTranslationExists(key) !== 'TRANSLATION_NOT_FOUND';

/** A province's name, empty when the dictionary doesn't know it: the province's record has a name as well. */
export function getTranslateProvince(
  provinceCode: string | null | undefined,
  countryCode: string | null | undefined,
): string {
  if (!provinceCode || !countryCode) return '';
  const sharesText = provinceCode === NONE && Object.hasOwn(mapCountry, countryCode);
  const key =
    sharesText && !withOwnText.has(countryCode) ? 'PROVINCE_NA' : `${countryCode}_PROVINCE_${provinceCode}`;
  return isKnown(key) ? translate(key) : '';
}
