import type { Reservation } from '../reservations/reservation';

/** Abroad nobody boards without a passport, and the airline has to know it before. */
export function lacksDocuments(
  { fares, passengers }: Reservation,
  { passenger, journey }: { passenger: number; journey: number },
): boolean {
  const goesAbroad = fares[journey - 1]?.itinerary.some(({ route }) => !route.domestic) ?? false;
  const details = passengers[passenger - 1]?.advancePassengerInformation as
    | { documents?: readonly unknown[] }
    | null
    | undefined;
  return goesAbroad && !details?.documents?.length;
}
