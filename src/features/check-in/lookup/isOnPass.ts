import { trimUnicode } from '@/app/core/text';

/** Alike for "Müller" and "MUELLER", and for "Ågård" and "AAGAARD". */
const plainLetters = (name: string) =>
  trimUnicode(name)
    .toUpperCase()
    .replace(/[^\p{L}]/gu, '')
    .replace(/[AOU]E|AA/g, (pair) => pair.charAt(0));

/** Passes spell names in their own way, and put titles behind them: "TRANMS". */
export const isOnPass = (surname: string, name: string) => plainLetters(name).includes(plainLetters(surname));
