import type { PaymentMethodRecord } from '@/core/records/payments';
import type { Reservation } from '@/core/records/reservation';

/**
 * The card that a change which costs nothing is booked with, since nobody types one in: the one that has paid
 * for the reservation, or else the first on offer.
 */
export function findAppropriateInitialPaymentMethod(
  methods: readonly PaymentMethodRecord[],
  { paymentTransactions }: Pick<Reservation, 'paymentTransactions'>,
): PaymentMethodRecord | undefined {
  const cards = methods.filter(({ type }) => type?.creditCard);
  const used = paymentTransactions
    .map(({ paymentMethod }) => cards.find(({ identifier }) => identifier === paymentMethod.identifier))
    .find(Boolean);
  return used ?? cards[0];
}
