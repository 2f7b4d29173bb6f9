import { omit, sortBy } from 'es-toolkit';
import { keepPast } from '../manners/past';
import { balanceOf, feeLines, type Reservation, setLines } from '../reservations/reservation';
import type { SandboxState } from '../state';
import type { Payment, Review } from './payments';

/** Books or refuses the cards that were looked at for long enough, and shows it as late as all else. */
export function endReviews(state: SandboxState, now: number, latest = now): void {
  const over = state.reservations.flatMap((reservation) =>
    reservation.payments.flatMap(({ key, review }) =>
      review && review.until <= latest ? [{ reservation, key, review }] : [],
    ),
  );
  for (const { reservation, key, review } of sortBy(over, [({ review }) => review.until])) {
    const at = Math.min(review.until, now);
    keepPast(state, at);
    decide(reservation, key, review, at);
  }
}

/**
 * Ends a look at a card: books it or refuses it. Whoever has paid in another way meanwhile has paid twice. What is refused
 * stays, as there is no other way to say so.
 */
function decide(reservation: Reservation, key: string, { isRefused, fee }: Review, at: number): void {
  const isPaid = !isRefused && !reservation.cancellation;
  const decided = <Reviewed extends Payment>(payment: Reviewed) => ({
    ...omit(payment, ['review']),
    ...(isPaid ? { receivedAt: at } : { units: 0, asked: payment.units }),
  });
  reservation.payments = reservation.payments.map((payment) =>
    payment.key === key ? decided(payment) : payment,
  );
  setLines(reservation, [...reservation.lines, ...feeLines(reservation, isPaid ? fee : 0)]);
  if (balanceOf(reservation) <= 0) reservation.holdUntil = undefined;
}
