// A backend may give whatever a booking holds another key in each answer. Behind the edge everything has a key of our own
// instead, made of what it is, so that any two answers fit together, also after a restart. On its way out it becomes the
// backend's newest one.

export interface KnownKeys {
  /** Own key → the backend's. */
  sentAs: Record<string, string>;
  /** Flights to their journey, infants to whoever carries them. */
  partOf: Record<string, string>;
}

const known: KnownKeys = { sentAs: {}, partOf: {} };

export function rememberKeys({ sentAs, partOf }: KnownKeys): void {
  Object.assign(known.sentAs, sentAs);
  Object.assign(known.partOf, partOf);
}

/** Names stay out of addresses and reports. */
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

/** For answers that name what they were asked about. */
export const isSentAs = (own: string | undefined, key: string | undefined) =>
  own !== undefined && (known.sentAs[own] ?? own) === key;

export const keyOfBooking = (locator: string) => ownKey(locator);

interface Name {
  firstName?: string;
  middleName?: string;
  lastName?: string;
}

const spelled = (text = '') => text.trim().toUpperCase();

/** Two may have the same name: `which` of them, from 1. */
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

/** Known by its first flight. */
export const keyOfJourney = (firstFlight: string) => ownKey(firstFlight);

/** Whom a boarding pass belongs to: an infant's to the adult's. Of two with one name the backend's key tells which. */
export function ownerOf(locator: string, name: Name, sentAs: string | undefined): string {
  const first = keyOfTraveller(locator, name);
  const second = keyOfTraveller(locator, name, 2);
  const found = sentAs !== undefined && known.sentAs[second] === sentAs ? second : first;
  return known.partOf[found] ?? found;
}

export function journeyOf(locator: string, flight: FlownFlight): string {
  const key = keyOfFlight(locator, flight);
  return known.partOf[key] ?? keyOfJourney(key);
}
