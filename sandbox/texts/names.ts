import { countries, countryName } from '../data/countries';
import { currencies } from '../data/currencies';
import { extras } from '../services/extras';
import { languageCodes, type Text, type TextTable } from './text';

function nameOf(type: 'region' | 'currency', code: string): Text {
  const [english, vietnamese] = languageCodes.map((language) =>
    type === 'region'
      ? countryName({ alpha2: code }, language)
      : (new Intl.DisplayNames(language, { type }).of(code) ?? code),
  );
  return [english ?? code, vietnamese ?? code];
}

function table<T>(list: readonly T[], entry: (item: T) => [key: string, text: Text]): TextTable {
  return Object.fromEntries(list.map(entry));
}

const snakeCase = (name: string) => name.toLowerCase().replaceAll(' ', '_');

/** Names for the codes of whatever an airline has: countries, currencies, languages, and all that can be bought. */
export const names: TextTable = {
  ...table(extras, ({ name, title }) => [snakeCase(name), title]),
  // With a tick beside a traveller's name
  ...table(extras, ({ category, name, title }) => [
    `additional_ancillary_${snakeCase(category)}_${snakeCase(name)}`,
    title,
  ]),

  ...table(countries, ({ alpha2 }) => [`Country_${alpha2}`, nameOf('region', alpha2)]),
  // Codes of the reservation system and of the flags that stand for no present country code.
  Country_ANT: ['Netherlands Antilles', 'Antille thuộc Hà Lan'],
  Country_IAR: ['International area', 'Vùng quốc tế'],
  Country_KS: nameOf('region', 'XK'),
  Country_N_A: ['Not stated', 'Không nêu'],
  Country_OTHER: ['Other countries', 'Quốc gia khác'],
  Country_SJN: nameOf('region', 'SJ'),

  PROVINCE_NA: ['No province', 'Không có tỉnh'],

  ...table(currencies, ({ code }) => [code, [code, code]]),
  ...table(currencies, ({ code }) => [`desc_${code}`, nameOf('currency', code)]),

  LANG_en: ['English', 'English'],
  LANG_vi: ['Tiếng Việt', 'Tiếng Việt'],
};
