import { textScale } from '@/core/theme/screen';

/**
 * How wide a bold text is, in heights of its letters: a digit is 0.7 times as wide as high, a capital letter 0.8 times, and what
 * stands between digits half as wide as one.
 */
const widthOf = (text: string) =>
  0.7 * text.length + 0.1 * text.replace(/[^A-Z]/g, '').length - 0.35 * text.replace(/[^.,\s]/g, '').length;

/**
 * The largest size in which a price or a word fits into its room. Browsers don't shrink a text by themselves, some currencies
 * count in millions, and some people read enlarged letters.
 */
export const fittingSize = (text: string, room: number, wanted: number) =>
  Math.min(wanted, room / (widthOf(text) * textScale));
