import { trimUnicode } from '@/core/text';

const plainLetters = (name: string) =>
  trimUnicode(name)
    .toUpperCase()
    .replace(/[^\p{L}]/gu, '');

/** A name's letters, alike for "Müller" and "MUELLER", and for "Ågård" and "AAGAARD". The "a" and "E" of "Eva Ek" are no pair. */
const withoutPairs = (name: string) => plainLetters(trimUnicode(name).replace(/(a)a?e?|([ou])e/gi, '$1$2'));

/** Passes spell names in their own way, and put titles behind them: "TRANMS". */
export const isOnPass = (surname: string, name: string) =>
  [plainLetters, withoutPairs].some((read) => read(name).includes(read(surname)));
