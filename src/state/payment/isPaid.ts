import type { PaymentResult } from './types';

/** Only the reservation system knows; what a bank's page or a gateway says doesn't count. */
export function isPaid({ data: { bookingInformation, remainingAmount } }: PaymentResult): boolean {
  const { hold, cancellation, lock } = bookingInformation;
  return !hold && !cancellation && !lock && remainingAmount <= 0;
}
