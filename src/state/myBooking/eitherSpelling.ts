import { isRecordMissing, refusalOf } from '@/core/backends/failures';
import { trimUnicode } from '@/core/text';

/** A surname in capitals, with the other way to spell it: "Müller" is booked as "MULLER" or as "MUELLER". */
export interface Surname {
  lastName: string;
  otherLastName?: string;
}

const onTicket = (name: string) => trimUnicode(name).trim().toUpperCase();

export function otherSpellingOf(typed: string): string | undefined {
  const name = onTicket(typed);
  const long = onTicket(typed.normalize('NFC').replace(/[äöü]/gi, '$&e'));
  const short = name.replace(/([AOU])E/g, '$1');
  return [long, short].find((other) => other !== name);
}

/** By 400 or 404, or with nothing in its place: airlines differ in how they say that there is no such booking. */
const isUnknown = (error: unknown) =>
  isRecordMissing(error) || [400, 404].includes(refusalOf(error)?.status ?? 0);

/** Looks for a booking by a surname, and once more by its other spelling where there is none by the first. */
export async function inEitherSpelling<Found>(
  { lastName, otherLastName }: Surname,
  find: (lastName: string) => Promise<Found>,
): Promise<Found> {
  try {
    return await find(lastName);
  } catch (error) {
    if (!otherLastName || !isUnknown(error)) throw error;
    return find(otherLastName);
  }
}
