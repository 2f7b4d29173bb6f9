import { holdsWithoutBlanks, trimUnicode } from '@/core/text';

export interface PickerItem {
  label: string;
  value: string;
  /** Stands at the end of the row, and is searched too. */
  detail?: string;
  /** Other names by which it is found. */
  names?: string;
}

/** The entries that have the text in their name, value or detail, whatever the case. Names are also found without accents. */
export function searchItems<Item extends PickerItem>(items: readonly Item[], text: string): readonly Item[] {
  const key = trimUnicode(text.toUpperCase());
  if (!key) return items;
  return items.filter(({ label, value, detail, names = '' }) => {
    const known = trimUnicode(`${label} ${names}`.toUpperCase());
    return (
      value.toUpperCase().includes(key) ||
      known.includes(key) ||
      holdsWithoutBlanks(known, key) ||
      detail?.includes(key)
    );
  });
}
