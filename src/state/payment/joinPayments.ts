import { isEqual, uniq } from 'es-toolkit';
import type { PaymentRecord } from './types';

/**
 * The payments of all tabs, from what is stored, what this one knew of it last, and its own as they are now. What it
 * hasn't touched since stands as another one has left it. Where both have tried to pay, neither's attempt is lost.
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
    const triedHere = [before, present].flatMap((payment) => payment?.attempts ?? []);
    const triedElsewhere = theirs?.attempts.filter(
      ({ begun }) => !triedHere.some((attempt) => attempt.begun === begun),
    );
    if (!theirs || !triedElsewhere?.length) return present ?? [];
    if (!present) return theirs;
    const stage = theirs.stage === 'perhapsPaid' ? theirs.stage : present.stage;
    return { ...present, stage, attempts: [...triedElsewhere, ...present.attempts] };
  });
}
