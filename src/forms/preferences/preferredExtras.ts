import { anyText, listOf, mapOf, record } from '@/core/shapes';

/** What a profile can name, by category. Names are translation keys. */
export const preferredExtras = mapOf(
  record({ name: anyText, items: listOf(record({ ancillaryItemKey: anyText, name: anyText })) }),
);
