import { mapValues } from 'es-toolkit';
import { toDay } from '@/core/dates';
import type { KnownKeys } from '@/core/records/ownKeys';
import { isRecord } from '@/core/shapes';

// What a tab has kept may come from the version before this one. That one had moments for days, and other names for
// what leads from one key to another. With the next version this file can go.

const days = new Set([
  ...['dateStart', 'dateReturn', 'departureDate', 'returnDate', 'date'],
  ...['maxDate', 'maxDateDeparture', 'maxDateReturn'],
]);

const toMeant = ({ sentAs, partOf }: { sentAs: Record<string, string>; partOf: unknown }): KnownKeys => ({
  sentAs,
  meant: { ...mapValues(sentAs, (_, own) => own), ...(isRecord(partOf) && (partOf as KnownKeys['meant'])) },
});

/** Has `JSON.parse` give back each member as this version has it. */
export function inPresentForm(name: string, kept: unknown): unknown {
  if (days.has(name) && typeof kept === 'number') return kept ? toDay(kept) : '';
  const isOfKeys = name === 'keys' && isRecord(kept) && isRecord(kept.sentAs) && 'partOf' in kept;
  return isOfKeys ? toMeant(kept as Parameters<typeof toMeant>[0]) : kept;
}
