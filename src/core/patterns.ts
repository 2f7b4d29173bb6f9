// No pattern here has the global flag: `test` would start where its last match ended.

export const regexPhone = /^(\+\d{1,3}|0)?\d{9,11}$/;
/** Also matches a text that merely contains an address. */
export const regexEmail =
  /[a-z0-9!#$%&'*+/=?^_`{|}~-]+(\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*@([a-z0-9]([a-z0-9-]*[a-z0-9])?\.)+[a-z0-9]([a-z0-9-]*[a-z0-9])?/i;
const regexVoucher = /^[a-z0-9]+$/i;
export const regexNotEmpty = /\S+/;
/** @public */
export const regexName = /^[a-zA-Z ,.'-]+$/;
/** @public */
export const regexCCV = /^\d{3,4}$/;
/** MM/YY */
export const regexExpiryDate = /^((0[1-9])|(1[0-2]))\/([0-9]{2})$/;
const regexUrl = /^https*:\/\//i;
/** At least two words. */
export const regexFullName = /(\w.+\s).+/;

type Text = string | null | undefined;

/** @public */
export const isEmail = (text: Text) => regexEmail.test(text ?? '');
/** @public */
export const isPhone = (text: Text) => regexPhone.test(text ?? '');
export const isVoucher = (text: Text) => regexVoucher.test(text ?? '');
export const isUrl = (text: Text): boolean => regexUrl.test(text ?? '');

/** From "/body/flags", as remote settings and form definitions write a pattern. A faulty one is logged. */
export function createRegex(text: Text): RegExp | undefined {
  try {
    const [, body, flags] = /^\/(.+)\/(\w*)$/s.exec(text ?? '') ?? [];
    if (!body) throw new Error('The pattern is not written as /body/flags');
    return new RegExp(body, flags);
  } catch (error) {
    console.error('createRegex', text, error);
    return undefined;
  }
}

/** Characters that come along with copied text, and that nobody sees. */
const UNSEEN = /[\u00ad\u200b\u200e\u200f\u202a-\u202e\u2060-\u2069\ufeff]/g;

/**
 * Keyboards put a blank behind each word that they suggest, and copied codes come in groups of letters: where a code or
 * number knows no blanks, none are left. A name keeps those within it, or another name would stand on the ticket.
 */
export function withoutStrayBlanks(text: string, regex?: RegExp | string): string {
  const tidy = text.replace(UNSEEN, '').trim().replace(/\s+/g, ' ');
  const pattern = /[ ./-]/.test(tidy) && regex ? createRegex(String(regex)) : undefined;
  // A search always starts at the front; a test of a pattern with the global flag wouldn't.
  const fits = (tried: string) => pattern !== undefined && tried.search(pattern) >= 0;
  const joined = tidy.replaceAll(' ', '');
  const isName = !/\d/.test(joined) && !fits(joined.replace(/\p{L}/gu, '1'));
  // The pattern of an e-mail address also accepts the half behind a blank, and the booking would be sent to somebody else.
  if (fits(tidy) && !fits(tidy.replaceAll('@', ''))) return joined;
  if (fits(tidy) || fits(' ') || isName) return tidy;
  if (fits(joined)) return joined;
  // Many identity cards write their number as "131052-308T". Where only digits may stand, "62.5" is another number.
  const bare = joined.replace(/[./-]/g, '');
  return fits(bare) && /\d/.test(bare) && fits(bare.replace(/\d/, 'a')) ? bare : tidy;
}

/** Reads a pattern written as "/body/flags" or as a bare body, and throws when it doesn't compile. */
export function createRegexFromString(text: string): RegExp {
  const [, body, flags] = /^\/(.+)\/([a-z]*)$/is.exec(text) ?? [];
  return body ? new RegExp(body, flags) : new RegExp(text);
}

/** Whether the digits of a card number of 15 or 16 fit together, so that a typing mistake shows at once. */
export function luhnCheck(text: string): boolean {
  const digits = text.replaceAll(' ', '');
  if (!/^\d{15,16}$/.test(digits) || Number(digits) === 0) return false;
  const sum = [...digits].reverse().reduce((total, digit, position) => {
    const value = Number(digit) * (position % 2 ? 2 : 1);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return sum % 10 === 0;
}
