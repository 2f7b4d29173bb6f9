import { sortBy } from 'es-toolkit';
import {
  type KnownKeys,
  keyOfBooking,
  keyOfFlight,
  keyOfJourney,
  keyOfTheirs,
  keyOfTraveller,
  rememberKeys,
} from './ownKeys';
import type { Reference, Reservation, ReservationPassenger, Segment } from './reservation';

/** A journey that was given up may have had the same flight as another that stands, so its flights have keys of another kind. */
const keyOfSegment = (locator: string, { flight, departure }: Segment, isCancelled: boolean) =>
  keyOfFlight(isCancelled ? `${locator} cancelled` : locator, {
    flightCode: `${flight.airlineCode.code}${flight.flightNumber}`,
    time: departure.localScheduledTime,
    from: departure.airport.code,
  });

/** A passenger's key. Of two with one name the elder comes first, in whatever order they are listed. */
function keyOfPassenger(
  locator: string,
  passenger: ReservationPassenger,
  all: readonly ReservationPassenger[],
) {
  const keyOf = ({ reservationProfile }: ReservationPassenger, which?: number) =>
    keyOfTraveller(locator, reservationProfile, which);
  const alike = all.filter((other) => keyOf(other) === keyOf(passenger));
  const byAge = sortBy(alike, [({ reservationProfile }) => reservationProfile.birthDate]);
  return keyOf(passenger, byAge.indexOf(passenger) + 1);
}

type Kind = 'passenger' | 'journey' | 'segment';

/** Gives everything in a booking that may still be spoken of after the next answer a key of the app's own. */
export function withOwnKeys(read: Omit<Reservation, 'keys'>): Reservation {
  const { locator } = read;
  const keys: KnownKeys = { sentAs: {}, meant: {} };
  const owns: Record<Kind, Map<string, string>> = {
    passenger: new Map(),
    journey: new Map(),
    segment: new Map(),
  };
  const rename = <Named extends Reference>(kind: Kind, named: Named, own: string): Named => {
    if (named.key) {
      keys.sentAs[own] = named.key;
      if (kind !== 'segment') keys.meant[keyOfTheirs(locator, kind, named.key)] = own;
      owns[kind].set(named.key, own);
    }
    return { ...named, key: own };
  };

  const passengers = read.passengers.map((passenger) => {
    const own = keyOfPassenger(locator, passenger, read.passengers);
    for (const { key, reservationProfile: infant } of passenger.infants) {
      if (infant) keys.meant[keyOfTraveller(locator, infant)] = own;
      if (key) keys.meant[keyOfTheirs(locator, 'passenger', key)] = own;
    }
    return rename('passenger', passenger, own);
  });
  // An infant may have the name of somebody else on board.
  for (const { reservationProfile } of passengers) {
    const own = keyOfTraveller(locator, reservationProfile);
    keys.meant[own] = own;
  }
  const journeys = read.journeys.map((journey) => {
    const segments = journey.segments.map((segment) =>
      rename('segment', segment, keyOfSegment(locator, segment, journey.reservationStatus.cancelled)),
    );
    const own = keyOfJourney(segments[0]?.key ?? journey.key);
    for (const { key } of segments) keys.meant[key] = own;
    return { ...rename('journey', journey, own), segments };
  });

  const renamed = <Entry extends Partial<Record<Kind, Reference>>>(entry: Entry): Entry => {
    const found = { ...entry };
    for (const kind of ['passenger', 'journey', 'segment'] as const) {
      const own = owns[kind].get(entry[kind]?.key ?? '');
      if (own) Object.assign(found, { [kind]: { ...entry[kind], key: own } });
    }
    return found;
  };
  keys.sentAs[keyOfBooking(locator)] = read.key;
  rememberKeys(keys);
  return {
    ...read,
    key: keyOfBooking(locator),
    keys,
    passengers,
    journeys: journeys.map((journey) => ({
      ...journey,
      passengerJourneyDetails: journey.passengerJourneyDetails.map(renamed),
    })),
    charges: read.charges.map(renamed),
    seatSelections: read.seatSelections.map(renamed),
    ancillaryPurchases: read.ancillaryPurchases.map(renamed),
    passengerLegDetails: read.passengerLegDetails.map(renamed),
  };
}
