import detectBrands from 'credit-card-type';
import { getCardTypes } from '@/core/airline/paymentMethods';
import { digitsOf } from '@/core/text';

export const UNKNOWN_BRAND = 'unknown';

const MAX_DIGITS = 16;

/** A card's number in groups of four. A digit too many is not taken. */
export function formatCardNumber(typed: string, before = ''): string {
  const digits = digitsOf(typed);
  return digits.length > MAX_DIGITS ? before : digits.replace(/(\d{4})(?=\d)/g, '$1-');
}

/** The likeliest brand of the digits that one of the payment methods takes, and the first such method. */
export function findBrand(digits: string, methods: readonly string[]) {
  for (const { type } of digits ? detectBrands(digits) : []) {
    const method = methods.find((identifier) => getCardTypes(identifier).includes(type));
    if (method !== undefined) return { brand: type as string, method };
  }
  return { brand: UNKNOWN_BRAND, method: undefined };
}
