import { isEqual, uniq } from 'es-toolkit';
import type { MoneySource, PaymentRecord } from './types';

/** A source as it was heard of last, here or in another tab: a provider may have told that one that it was paid. */
function latest(own: MoneySource, theirs: PaymentRecord | undefined): MoneySource {
  const other = theirs?.sources.find(({ begun }) => begun === own.begun);
  return other && (other.heard ?? 0) > (own.heard ?? 0) ? other : own;
}

/**
 * The payments of all tabs, from what is stored, what this one knew of it last, and its own as they are now. What it
 * hasn't touched since stands as another one has left it. Where both have tried to pay, the money may come from either.
 */
export function joinPayments(
  stored: PaymentRecord[],
  known: PaymentRecord[],
  own: PaymentRecord[],
): PaymentRecord[] {
  return uniq([...stored, ...own].map(({ id }) => id)).flatMap((id) => {
    const [theirs, before, present] = [stored, known, own].map((payments) =>
      payments.find((payment) => payment.id === id),
    );
    if (isEqual(before, present)) return theirs ?? [];
    const here = [before, present].flatMap((payment) => payment?.sources ?? []);
    const fromElsewhere = theirs?.sources.filter(
      ({ begun }) => !here.some((source) => source.begun === begun),
    );
    if (!present) return fromElsewhere?.length && theirs ? theirs : [];
    const sources = present.sources.map((source) => latest(source, theirs));
    return { ...present, sources: [...(fromElsewhere ?? []), ...sources] };
  });
}
