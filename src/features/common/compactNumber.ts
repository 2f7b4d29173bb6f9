const SCALES = [
  { unit: 1e9, letter: 'B' },
  { unit: 1e6, letter: 'M' },
  { unit: 1e3, letter: 'K' },
];

/** As prices are written in Vietnam: "2,48 tr", "990k". */
const VIETNAMESE_SCALES = [
  { unit: 1e9, letter: '\u00a0tỷ' },
  { unit: 1e6, letter: '\u00a0tr' },
  { unit: 1e3, letter: 'k' },
];

type Digits = Pick<Intl.NumberFormatOptions, 'minimumFractionDigits' | 'maximumFractionDigits'>;

/** Gives what writes 1,250,000 as "1.25M". The engine on iPhones ignores the compact notation and gets the letter here. */
export function compactNumber(locale: string, digits: Digits): (value: number) => string {
  const isVietnamese = locale.startsWith('vi');
  const numbers = new Intl.NumberFormat(locale, {
    notation: isVietnamese ? 'standard' : 'compact',
    ...digits,
  });
  const isCompact = numbers.format(1e9).length < 8;
  if (isCompact) return numbers.format;
  return (value) => {
    const scale = (isVietnamese ? VIETNAMESE_SCALES : SCALES).find(({ unit }) => value >= unit);
    return scale ? `${numbers.format(value / scale.unit)}${scale.letter}` : numbers.format(value);
  };
}
