import { SETTING } from '../settings';

const [firstKey, secondKey] = SETTING.pairedItemKeys;

/** The key of the same item on the other journey. Most items have one key for both. */
export function convert(itemKey: string): string {
  if (!firstKey || !secondKey) return itemKey;
  if (itemKey === firstKey) return secondKey;
  return itemKey === secondKey ? firstKey : itemKey;
}
