import { type FormatNumberOptions, I18n, type NumberToRoundedOptions } from 'i18n-js';
import { map as aliasOf } from './constants/aliases';
import { ownText } from './ownTexts';
import { toLowerSnakeCase } from './text';

export type TranslationDictionary = Record<string, string>;
export type DictionariesByLanguage = Record<string, TranslationDictionary | undefined>;

const NOT_FOUND = 'TRANSLATION_NOT_FOUND';
const miss = (key: string) => `MISS:${key}`;

/**
 * Formats dates and numbers only. It would read the points of a text's key as a path, and a text with the
 * key "date" as its own list of month names, so the texts stay out of it.
 */
const formatter = new I18n();

let language = '';
let dictionary: TranslationDictionary = {};

// Every render translates hundreds of keys. The keys come from data, "constructor" among them: hence maps.
const translated = new Map<string, string>();
const rawTranslated = new Map<string, string>();
const formattedDates = new Map<string, string>();

function remember(cache: Map<string, string>, key: string, find: () => string): string {
  let text = cache.get(key);
  if (text === undefined) {
    text = find();
    cache.set(key, text);
  }
  return text;
}

const lookUp = (key: string) => (Object.hasOwn(dictionary, key) ? dictionary[key] : undefined);

const withLineBreaks = (text: string) => text.replaceAll('\\n', '\n');

/** Keys put together from data, such as "Bag 20kg": each word is translated, the rest stays. */
function translateWordByWord(key: string): string {
  const cleaned = key.replace('.', '_').replace(/[&-]/g, '').replace('/', '');
  const [firstRun] = cleaned.match(/[A-Za-z_]+/) ?? [];
  if (!firstRun || firstRun === cleaned) return lookUp(cleaned) ?? miss(cleaned);

  const done = new Set<string>();
  return cleaned.replace(/[A-Za-z_]+/g, (run) => {
    if (done.has(run)) return run;
    done.add(run);
    return translate(run.replace(/_$/, ''));
  });
}

/** The text of a key in the current language; "MISS:" and the key when nothing fits. */
export function translate(key: string | null | undefined): string {
  if (!key) return '';
  return remember(translated, key, () => {
    const name = aliasOf(key);
    if (!name) return '';
    const text =
      lookUp(name) || lookUp(toLowerSnakeCase(name)) || ownText(name, language) || translateWordByWord(name);
    return withLineBreaks(text);
  });
}

/** "2 Adults": a key may have texts for a count of one and for any other, "adult_one" and "adult_other". */
export function translateCount(count: number, key: string): string {
  const form = `${key}_${count === 1 ? 'one' : 'other'}`;
  return `${count} ${translate(lookUp(form) ? form : key)}`;
}

/** The text exactly as the dictionary has it. */
export const rawTranslate = (key: string) => remember(rawTranslated, key, () => lookUp(key) ?? miss(key));

/** The key's text, or "TRANSLATION_NOT_FOUND". */
export const checkTranslationExists = (key: string) => lookUp(key) ?? NOT_FOUND;

function use(texts: TranslationDictionary | undefined): void {
  translated.clear();
  rawTranslated.clear();
  // The texts of a new language may still be on their way, or fail to come: better the old ones than none.
  if (texts && Object.keys(texts).length > 0) dictionary = texts;
}

export function configTranslation(code: string, dictionaries: DictionariesByLanguage): void {
  if (code === language) return;
  language = code;
  formattedDates.clear();
  formatter.store({ [code]: { date: dateNames(code) } });
  formatter.locale = code;
  use(dictionaries[code]);
}

export const updateLangPack = (dictionaries: DictionariesByLanguage) => use(dictionaries[language]);

export const getCurrentLocale = () => language;

/** Names of days and months; English ones where the device doesn't know the language. */
function dateNames(code: string) {
  const names = (part: 'weekday' | 'month', length: 'long' | 'short') => {
    const parts = new Intl.DateTimeFormat(code, {
      [part]: length,
      day: 'numeric',
      timeZone: 'UTC',
    });
    const count = part === 'month' ? 12 : 7;
    // 1 January 2023 was a Sunday, which the days of the week begin with.
    const dates = Array.from({ length: count }, (_, i) =>
      part === 'month' ? Date.UTC(2023, i, 1) : Date.UTC(2023, 0, 1 + i),
    );
    return dates.map((date) => parts.formatToParts(date).find(({ type }) => type === part)?.value ?? '');
  };
  try {
    return {
      day_names: names('weekday', 'long'),
      abbr_day_names: names('weekday', 'short'),
      // The formatter counts months from 1.
      month_names: [null, ...names('month', 'long')],
      abbr_month_names: [null, ...names('month', 'short')],
    };
  } catch {
    return {};
  }
}

/** A strftime pattern such as "%d %b %Y", in the current language. */
export function dateFormat(date: Date | null | undefined, pattern: string): string {
  if (!(date instanceof Date)) return '';
  const time = date.getTime();
  if (Number.isNaN(time)) return 'NaN';
  return remember(formattedDates, `${time} ${pattern}`, () => formatter.strftime(date, pattern));
}

type NumberOptions = Partial<NumberToRoundedOptions>;

export const formatNumber = (value: number, options?: NumberOptions) =>
  formatter.numberToRounded(value, {
    delimiter: ',',
    stripInsignificantZeros: true,
    precision: 3,
    ...options,
  });

export const formatCurrency = (value: number, options: Partial<FormatNumberOptions>) =>
  formatter.numberToCurrency(value, options);
