import { textScale } from '@/core/theme/screen';

/** How wide a text is, in heights of its letters: a digit is 0.58 times as wide as high, a capital letter 0.8 times. */
const widthOf = (text: string) => 0.58 * text.length + 0.22 * text.replace(/[^A-Z]/g, '').length;

/**
 * The largest size in which a price or a word fits into its room. Browsers don't shrink a text by themselves, some currencies
 * count in millions, and some people read enlarged letters.
 */
export const fittingSize = (text: string, room: number, wanted: number) =>
  Math.min(wanted, room / (widthOf(text) * textScale));
