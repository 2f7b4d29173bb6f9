import type { PhoneCountry } from '@/assets/resourcesPhoneInput/dataCountries';
import { App } from '@/core/airline/app';
import { orderCountry } from '@/core/constants/aliases';
import { countriesToIos2 } from '@/core/constants/countries';
import { getParam } from '@/core/facade';
import { SETTING } from '@/core/settings';
import { digitsOf } from '@/core/text';

const homeCode = SETTING.defaultCountry.toLowerCase();

export const findPhoneCountry = (iso2: string | undefined): PhoneCountry | undefined =>
  App.dataCountries.find((country) => country.iso2 === iso2?.toLowerCase());

export const homeCountry = findPhoneCountry(homeCode) ?? { iso2: homeCode, dialCode: '' };

/** Every country, the airline's most important ones first. */
export function orderedCountries(): PhoneCountry[] {
  const order = getParam('order_country') ?? orderCountry;
  const first = order.length ? order.map((code) => countriesToIos2[code]?.toLowerCase()) : [homeCode];
  const position = ({ iso2 }: PhoneCountry) => (first.includes(iso2) ? first.indexOf(iso2) : first.length);
  return [...App.dataCountries].sort((a, b) => position(a) - position(b));
}

/** Dial codes of the countries whose numbers keep their first 0 when one calls from abroad. */
const keepsFirstZero = new Set(['39', '225', '226', '229', '241', '242', '378']);

/** The 8, some years later 80, that is dialled at home before numbers of so many digits, since Soviet times. */
const behindEight = (digits: number) => [new RegExp(`^80?(?=[1-9]\\d{${digits - 1}}$)`), ''] as const;

/**
 * By dial code, what is dialled at home before a number besides a 0, or was until lately, with what takes its place. Numbers may
 * begin in the same way, so it only counts when a whole number stands behind it. Hungary and Mexico have a 0 in front of it.
 */
const homePrefixes: Record<string, readonly [prefix: RegExp, instead: string] | undefined> = {
  ...{ 7: behindEight(10), 370: behindEight(8), 374: behindEight(8), 375: behindEight(9) },
  ...{ 380: behindEight(9), 992: behindEight(9), 993: behindEight(8), 994: behindEight(9) },
  ...{ 995: behindEight(9), 996: behindEight(9), 998: behindEight(9) },
  36: [/^6(?=\d{8,9}$)/, ''],
  52: [/^(1|4[45])(?=\d{10}$)/, ''],
  // In Argentina mobile numbers have a 15 behind their area, and a 9 before it when one calls from abroad.
  54: [/^(?=\d{12}$)(11|[23]\d{2,3})15/, '9$1'],
  241: [/^0(?=\d{8}$)/, ''],
};

/** How many digits a number at home has at most that begins like the country's dial code; mostly it is 9. */
const longestAlike: Record<string, number | undefined> = {
  ...{ 7: 10, 39: 10, 91: 10, 92: 10, 43: 11, 49: 11, 55: 11, 62: 11 },
  ...{ 247: 6, 290: 6, 298: 6, 299: 6, 376: 6, 500: 6, 508: 6, 672: 6 },
  ...{ 677: 6, 681: 6, 682: 6, 683: 6, 687: 6, 688: 6, 690: 6 },
};

/** A number without what is dialled before it at home ("0912…"), or the dial code that stands beside it already ("84912…"). */
function withoutHomePrefix({ dialCode }: PhoneCountry, digits: string): string {
  const bringsCode = digits.startsWith(dialCode) && digits.length > (longestAlike[dialCode] ?? 9);
  const number = bringsCode ? digits.slice(dialCode.length) : digits;
  // A 0 alone may be the first of two, which stand for "+".
  const behindZero = keepsFirstZero.has(dialCode) ? number : number.replace(/^0+(?=\d)/, '');
  const [prefix, instead] = homePrefixes[dialCode] ?? [];
  return prefix ? behindZero.replace(prefix, instead ?? '') : behindZero;
}

/** A number without the extension behind it, as in "415 555 0132 ext. 45". */
const withoutExtension = (typed: string) =>
  typed.replace(/^((?:\D*\d){6,}?[^\p{L}\d#;]*)[\p{L}#;].*$/u, '$1');

/**
 * The number behind the dial code of the chosen country, however it is written. One that begins with "+", or "00" in
 * its place, brings the code of any country.
 */
export function readPhone(typed: string, country: PhoneCountry, maxDigits?: number): string {
  const digits = digitsOf(withoutExtension(typed));
  if (typed.trim().startsWith('+')) return `+${digits}`;
  if (digits.startsWith('00')) return `+${digits.slice(2)}`;
  return withoutHomePrefix(country, digits).slice(0, maxDigits);
}

export const joinPhone = ({ dialCode }: PhoneCountry, number: string) =>
  !number || number.startsWith('+') ? number : `+${dialCode}${number}`;

/** Of the countries that share a dial code, those in which most people live. */
const largeCountries = ['us', 'gb', 'ru', 'fi', 'au', 'it', 'no', 'ma', 're', 'gp', 'cw'].flatMap(
  (iso2) => findPhoneCountry(iso2) ?? [],
);

/**
 * The number without its dial code, and the country of that code. Several countries share one: the
 * expected one counts when its code fits, and when the number has none.
 */
export function splitPhone(phone: string, expected: PhoneCountry): { country: PhoneCountry; number: string } {
  if (!phone.startsWith('+')) return { country: expected, number: phone };
  const country = [expected, ...largeCountries, ...App.dataCountries].find(({ dialCode }) =>
    phone.startsWith(dialCode, 1),
  );
  // The first digits of a dial code name no country yet.
  return country
    ? { country, number: phone.slice(1 + country.dialCode.length) }
    : { country: expected, number: phone };
}
