import type { Reservation } from '@/core/records/reservation';

/** Until when the airline keeps a booking that waits for its money. */
export function holdEnd({ bookingInformation }: Pick<Reservation, 'bookingInformation'>): Date | undefined {
  const { expiryTime } = bookingInformation.hold ?? {};
  return expiryTime ? new Date(expiryTime) : undefined;
}
