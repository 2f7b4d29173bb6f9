import { camelCase } from 'es-toolkit';

type Argument = string | number | null | undefined;

/** Fills "{0}", "{1}" … from the arguments, or from a single list. A placeholder without argument stays. */
export function format(text: string, ...args: Argument[] | [readonly Argument[]]): string {
  const values = args.length === 1 && Array.isArray(args[0]) ? args[0] : (args as Argument[]);
  return text.replace(/\{(\d+)\}/g, (placeholder, position) =>
    String(values[Number(position)] ?? placeholder),
  );
}

/** Signs that don't come apart into a plain letter and an accent; phones type the apostrophes. */
const plainSigns = new Map(
  Object.entries({
    ...{ đ: 'd', Đ: 'D', ø: 'o', Ø: 'O', ł: 'l', Ł: 'L', ß: 'ss', ẞ: 'SS' },
    ...{ æ: 'ae', Æ: 'AE', œ: 'oe', Œ: 'OE', '‘': "'", '’': "'" },
  }),
);

/** Plain letters without accents, so that "Da Nang" finds "Đà Nẵng". */
export function trimUnicode(text: string): string {
  return text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[đĐøØłŁßẞæÆœŒ‘’]/g, (sign) => plainSigns.get(sign) ?? sign);
}

export const toUpperCaseFirst = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

export const toPascalCase = (text: string) => toUpperCaseFirst(camelCase(text));

export const toLowerSnakeCase = (text: string) => text.trim().toLowerCase().replace(/[\s/]/g, '_');
