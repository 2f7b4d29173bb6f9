import { camelCase } from 'es-toolkit';
import { languageInUse } from './texts/languageInUse';

type Argument = string | number | null | undefined;

/** Fills "{0}", "{1}" … from the arguments, or from a single list. A placeholder without argument stays. */
export function format(text: string, ...args: Argument[] | [readonly Argument[]]): string {
  const values = args.length === 1 && Array.isArray(args[0]) ? args[0] : (args as Argument[]);
  return text.replace(/\{(\d+)\}/g, (placeholder, position) =>
    String(values[Number(position)] ?? placeholder),
  );
}

/** Latin letters that don't come apart into a plain one and an accent, behind what is written in their place. */
const plainLetters = new Map(
  Object.entries({
    ...{ a: 'ɑ', ae: 'æ', b: 'ƀɓ', c: 'ƈȼ', d: 'đðɖɗ', e: 'əǝɛɇ', f: 'ƒ', g: 'ǥɠɣ', h: 'ħɦ', i: 'ıɨɩ' },
    ...{ j: 'ɉȷ', k: 'ĸƙ', l: 'łƚɫ', n: 'ŋɲƞ', o: 'øɔɵ', oe: 'œ', p: 'ƥ', r: 'ɍ', s: 'ʂȿ', ss: 'ß' },
    ...{ t: 'ŧƭʈ', th: 'þ', u: 'ʉ', v: 'ʋ', y: 'ƴɏ', z: 'ƶȥ' },
  }).flatMap(([plain, letters]) => Array.from(letters, (letter) => [letter, plain] as const)),
);

function plainLetter(letter: string, position: number, text: string): string {
  const small = letter.toLowerCase();
  const plain = plainLetters.get(small) ?? letter;
  if (small === letter) return plain;
  return /\p{Ll}/u.test(text.charAt(position + 1)) ? toUpperCaseFirst(plain) : plain.toUpperCase();
}

/**
 * Latin letters as tickets and the lowest lines of a passport have them, and as everybody can type them: "Da Nang" finds
 * "Đà Nẵng". Letters of other scripts stay.
 */
export const trimUnicode = (text: string): string =>
  text
    // Letters of full width and blanks that don't break become plain ones; not "½", which would come out as "1/2".
    .replace(/[\p{L}\p{Zs}\uff01-\uff5e]/gu, (sign) => sign.normalize('NFKD'))
    // Accents go, and signs without a width, and the dot in "Gal·la".
    .replace(/[\u0300-\u036f\p{Cf}·‧]/gu, '')
    .replace(/[`´ʹ-ʿˈˊˋ‘-‛′‵ꞌ]/g, "'")
    .replace(/[‐-―−]/g, '-')
    .replace(/[^ -~]/g, plainLetter)
    .normalize('NFC');

/** Whether one of the text's words begins what is wanted, wherever blanks stand: "dalat" in "da lat", "ha noi" in "hanoi". */
export function holdsWithoutBlanks(text: string, wanted: string): boolean {
  const sought = wanted.replace(/\s/g, '');
  return text.split(/\s+/).some((_, position, words) => words.slice(position).join('').startsWith(sought));
}

/** Whether there are letters that no ticket can carry. */
export const hasOtherLetters = (text: string) => /(?![ -~])\p{L}/u.test(trimUnicode(text));

/** Any script's digit as a plain one: each script has its ten digits in a row, from 0 on. */
function plainDigit(digit: string): string {
  const code = digit.codePointAt(0) ?? 0;
  let before = 0;
  while (/\p{Nd}/u.test(String.fromCodePoint(code - before - 1))) before += 1;
  return String(before % 10);
}

/** Numbers as every backend reads them, whichever digits a keyboard types. */
export const withPlainDigits = (text: string): string => text.replace(/(?![0-9])\p{Nd}/gu, plainDigit);

/** The digits of a text alone: people group them in many ways. */
export const digitsOf = (text: string): string => withPlainDigits(text).replace(/\D/g, '');

export const toUpperCaseFirst = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

export const toPascalCase = (text: string) => toUpperCaseFirst(camelCase(text));

export const toLowerSnakeCase = (text: string) => text.trim().toLowerCase().replace(/[\s/]/g, '_');

/** "en" of "en-US". */
export const getTwoLetterLanguageCode = (code: string | null | undefined) => code?.split('-')[0] ?? '';

export const convertStringToSlug = (text: string) =>
  text
    .toLowerCase()
    .replaceAll(' ', '-')
    .replace(/[^\w-]/g, '');

/**
 * The entries whose field holds every word of the query.
 * @public
 */
export function fullTextSearch<Field extends string, Entry extends Partial<Record<Field, string>>>(
  list: readonly Entry[],
  field: Field,
  query: string,
  caseSensitive = false,
): Entry[] {
  const comparable = (text = '') => (caseSensitive ? text : text.toLowerCase());
  const words = comparable(query).split(' ');
  return list.filter((entry) => {
    const text = comparable(entry[field]);
    return words.every((word) => text.includes(word));
  });
}

/** A name as it is typed, sent, and printed on tickets. */
export const nameOnTicket = (...names: [first?: string, middle?: string, last?: string]) =>
  names.filter(Boolean).join(' ');

/** In Vietnamese the family name stands first, wherever a name is read or asked for. */
export const isFamilyNameFirst = () => languageInUse().startsWith('vi');

/** A name as it is read. */
export const createFullName = (first?: string, middle?: string, last?: string) =>
  isFamilyNameFirst() ? nameOnTicket(last, middle, first) : nameOnTicket(first, middle, last);

interface AccountNames {
  displayName?: string;
  firstName?: string;
  middleName?: string;
  lastName?: string;
}

/** What an account is called, to be read. A name that isn't made of its owner's stays as it is. */
export function accountName({
  displayName = '',
  firstName,
  middleName = '',
  lastName,
}: AccountNames): string {
  const middle = [middleName, ''].find((one) => nameOnTicket(firstName, one, lastName) === displayName);
  return middle === undefined ? displayName : createFullName(firstName, middle, lastName);
}
