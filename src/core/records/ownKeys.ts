import { dayjs, ISO_DAY } from '../dates';

// A backend may give whatever a booking holds another key in each answer. So once an answer has been read, everything in it has a
// key of the app's own, made of what the thing is: any two answers fit together, also after a restart. In requests it becomes the
// backend's newest key again.

export interface KnownKeys {
  /** Own key → the backend's. */
  sentAs: Record<string, string>;
  /**
   * What answers about a flight may name → the traveller or journey of the booking that it means. Infants lead to whoever
   * carries them.
   */
  meant: Record<string, string>;
}

const known: KnownKeys = { sentAs: {}, meant: {} };

export function rememberKeys({ sentAs, meant }: KnownKeys): void {
  Object.assign(known.sentAs, sentAs);
  Object.assign(known.meant, meant);
}

/** Makes a short key of a text, so that names stay out of addresses and reports. */
function digest(text: string): string {
  let sum = 0x811c9dc5;
  for (const letter of text) sum = Math.imul(sum ^ (letter.codePointAt(0) ?? 0), 0x01000193);
  return (sum >>> 0).toString(36);
}

const ownKey = (...parts: unknown[]) => `own-${digest(JSON.stringify(parts))}`;

const OWN_KEY = /own-[0-9a-z]+/g;

/** `write` makes of a backend's key what the text wants. */
export const withSentKeys = (text: string, write: (key: string) => string) =>
  text.replace(OWN_KEY, (own) => {
    const key = known.sentAs[own];
    return key === undefined ? own : write(key);
  });

/** Whether a backend's key in an answer means what the app has asked about by its own key. */
export const isSentAs = (own: string | undefined, key: string | undefined) =>
  own !== undefined && (known.sentAs[own] ?? own) === key;

export const keyOfBooking = (locator: string) => ownKey(locator);

/** What stands for a backend's key: other bookings may have the same. */
export const keyOfTheirs = (locator: string, kind: 'passenger' | 'journey', key: string | undefined) =>
  ownKey(locator, kind, key);

interface Name {
  firstName?: string;
  middleName?: string;
  lastName?: string;
}

const spelled = (text = '') => text.trim().toUpperCase();

/** Two travellers may have the same name; `which` tells them apart, from 1. */
export const keyOfTraveller = (
  locator: string,
  { firstName, middleName, lastName }: Name,
  which = 1,
): string => ownKey(locator, [lastName, firstName, middleName].map(spelled).join(' '), which);

interface FlownFlight {
  flightCode: string;
  /** From the airport's wall time only the day counts: flights leave later than planned. */
  time: string;
  from: string;
}

export const keyOfFlight = (locator: string, { flightCode, time, from }: FlownFlight) =>
  ownKey(locator, flightCode, time.slice(0, 10), from);

/** A journey is known by its first flight. */
export const keyOfJourney = (firstFlight: string) => ownKey(firstFlight);

/**
 * The traveller to whom a boarding pass belongs. Departure systems spell names in their own way, so the name only counts where the
 * key isn't known.
 */
export function ownerOf(locator: string, name: Name, key: string): string {
  const theirs = keyOfTheirs(locator, 'passenger', key);
  return known.meant[theirs] ?? known.meant[keyOfTraveller(locator, name)] ?? theirs;
}

/**
 * The journey to which a flight belongs. One that is put off past midnight leaves on another day than it was booked for, so the
 * days around count, too.
 */
export function journeyOf(locator: string, flight: FlownFlight, key: string | undefined): string {
  const flights = [0, -1, 1].map((days) =>
    keyOfFlight(locator, { ...flight, time: dayjs(flight.time).add(days, 'day').format(ISO_DAY) }),
  );
  const means = [keyOfTheirs(locator, 'journey', key), ...flights].map((one) => known.meant[one]);
  return means.find((own) => own !== undefined) ?? keyOfJourney(flights[0] ?? '');
}
