import { listOf, mapOf, record, text } from '@/app/core/shapes';

/** What a profile can name, by category. Names are translation keys. */
export const preferredExtras = mapOf(
  record({ name: text, items: listOf(record({ ancillaryItemKey: text, name: text })) }),
);
