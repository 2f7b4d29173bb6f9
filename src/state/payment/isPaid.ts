import type { PaymentResult } from './types';

/** Only the reservation system knows; what a bank's page or a gateway says doesn't count. */
export function isPaid({ data: { bookingInformation, remainingAmount } }: PaymentResult): boolean {
  const { hold, cancellation, lock } = bookingInformation;
  return !hold && !cancellation && !lock && remainingAmount <= 0;
}

/** Until the money arrives, nobody says how a payment on the bank's own page ended: who was there may have paid. */
export const isUnseen = (payment: PaymentResult) => Boolean(payment.data.redirect_url) && !isPaid(payment);
