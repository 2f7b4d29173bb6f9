import { App } from './airline/app';
import { getParam } from './facade';
import type { FormDefinition } from './records/form';

/** "en" of "en-US". */
export const getTwoLetterLanguageCode = (code: string | null | undefined) => code?.split('-')[0] ?? '';

interface Pictured {
  photoURL?: string | null;
}

/** The picture that the traveller chose, else that of the account they signed in with. */
export const getUserAvatar = (
  profile: { photo?: string } | null | undefined,
  firebaseUser: (Pictured & { providerData?: Pictured[] }) | null | undefined,
) => profile?.photo || firebaseUser?.photoURL || firebaseUser?.providerData?.[0]?.photoURL || undefined;

export function splitPhoneNumberIntoDialCodeAndPhoneNumber(number: string | null | undefined) {
  if (!number) return undefined;
  const digits = number.replace('+', '');
  const country = App.dataCountries.find(({ dialCode }) => digits.startsWith(dialCode));
  return country && { dialCode: `+${country.dialCode}`, phoneNumber: digits.slice(country.dialCode.length) };
}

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

/** Whether the fares shown hold everything, fare and taxes, or the bare fare. */
function displayedFare() {
  const parameter = getParam('travel_options_displaying_fare_amount');
  return { all: String(parameter?.all) === 'true', withTaxes: String(parameter?.fare_tax) === 'true' };
}

/** The field of a `CurrencyAmount` that lists of fares, seats and services show. */
export function getDisplayingChargeAmountPropertyName(): 'totalAmount' | 'baseAmount' {
  const { all, withTaxes } = displayedFare();
  return all || withTaxes ? 'totalAmount' : 'baseAmount';
}

/** The field that tells a day's lowest price. */
export function getDisplayingFareChargeAmountPropertyName():
  | 'grandTotalAmount'
  | 'totalAmount'
  | 'baseAmount' {
  const { all, withTaxes } = displayedFare();
  if (all) return 'grandTotalAmount';
  return withTaxes ? 'totalAmount' : 'baseAmount';
}

const checkInputDataCollected = (form: FormDefinition, fieldKey: string) =>
  form.some((row) => Boolean(row[fieldKey]?.enabled || row[fieldKey]?.enabledIfPrimaryPassenger));

export const getCollectingPhoneInfo = (form: FormDefinition) => ({
  phoneNumberCollected: checkInputDataCollected(form, 'phoneNumber'),
  mobileNumberCollected: checkInputDataCollected(form, 'mobileNumber'),
});

export const createFullName = (...names: [first?: string, middle?: string, last?: string]) =>
  names.filter(Boolean).join(' ');

type Tree = { [key: string]: unknown };

/** The value at a path such as "address.country" or "documents[0].number"; nothing where the path leads nowhere. */
export const valueAt = <Value>(tree: object, path: string) =>
  (path.match(/[^.[\]]+/g) ?? []).reduce<unknown>(
    (record, key) => (record as Tree | null | undefined)?.[key],
    tree,
  ) as Value | undefined;

/** Sets what a path such as "seats.front" names, and makes the records on the way. */
export function setAt(tree: Tree, path: string, value: unknown): void {
  const keys = path.split('.');
  const last = keys.pop() ?? path;
  const place = keys.reduce((record, key) => {
    const next = Object.hasOwn(record, key) ? record[key] : undefined;
    if (next && typeof next === 'object') return next as Tree;
    const made: Tree = {};
    Object.defineProperty(record, key, { value: made, enumerable: true, writable: true, configurable: true });
    return made;
  }, tree);
  Object.defineProperty(place, last, { value, enumerable: true, writable: true, configurable: true });
}
