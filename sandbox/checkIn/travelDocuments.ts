import type { Reservation } from '../reservations/reservation';

/** Whether a passenger still has to give travel documents: flights abroad need them before the check-in. */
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

/** A passport or an identity card, as it was handed in. */
interface WireDocument {
  documentType: { code: string; name: string };
  documentInformation: { birthDate?: string; expiryDate?: string; [field: string]: unknown };
  key?: string;
  timestamp?: string;
}

const olderDate = (day: string | undefined) => day?.replace(/^(\d{4})-(\d\d)-(\d\d)$/, '$3/$2/$1') ?? null;

/** A passenger's travel documents as the older backend writes them, which is how forms do. */
export const olderDocuments = (details: object) =>
  (details as { documents?: readonly WireDocument[] }).documents?.map(
    ({ documentType: { code, name }, documentInformation, ...stored }) => ({
      travelDocumentType: { key: code, value: name },
      ...documentInformation,
      birthDate: olderDate(documentInformation.birthDate),
      expiryDate: olderDate(documentInformation.expiryDate),
      ...stored,
    }),
  );
