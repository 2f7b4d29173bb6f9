import { orderCountry } from '@/app/core/constants/aliases';
import { App } from '@/app/core/constants/app';
import { countriesToIos2 } from '@/app/core/constants/countries';
import { getParam } from '@/app/core/facade';
import { SETTING } from '@/app/core/settings';
import type { PhoneCountry } from '@/assets/resourcesPhoneInput/dataCountries';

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

/** Without blanks and the like. A number that begins with "+", or "00" in its place, brings its own dial code. */
export function readPhone(typed: string, maxDigits?: number): string {
  const digits = typed.replace(/\D/g, '');
  if (typed.trim().startsWith('+')) return `+${digits}`;
  return digits.startsWith('00') ? `+${digits.slice(2)}` : digits.slice(0, maxDigits);
}

/** Dial codes of the countries whose numbers keep their first 0 when one calls from abroad. */
const keepsFirstZero = new Set(['39', '225', '241', '242', '378']);

/** By dial code, where all numbers have the same length: one that is longer brings the code without its "+". */
const digitsBehind = new Map([
  ['1', 10],
  ['84', 9],
]);

/** "0912…" is how a number is dialled at home. Behind a dial code the 0 leads nowhere. */
export function withoutHomePrefix({ dialCode }: PhoneCountry, number: string): string {
  const bringsCode =
    number.startsWith(dialCode) && number.length - dialCode.length === digitsBehind.get(dialCode);
  if (bringsCode) return number.slice(dialCode.length);
  return keepsFirstZero.has(dialCode) ? number : number.replace(/^0+/, '');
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
