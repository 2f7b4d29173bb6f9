/*
 * Decides whether the travellers of a trip may fly together, and refuses with status 400 at the
 * first rule that is broken. The check goes from the party to the single persons and then to the
 * rules between them, so these last ones work with birth dates that have been looked at already.
 * Nothing is returned: a trip that is in order just passes without an exception.
 */
import { isDay } from '../flights/days';
import { type PassengerType, passengerTypeCodes, passengerTypes } from '../flights/passengers';
import { Refusal } from '../refusal';
import { findSeatSelection } from '../services/seatSelections';
import type { RequestedPassenger } from './bookingRequest';
import type { Trip } from './trip';

/** From which age on somebody is of a type, and until when. */
const ages: Record<PassengerType, [from: number, below: number]> = {
  adult: [12, 150],
  child: [2, 12],
  infant: [0, 2],
};

export function typeOf({ passengerTypeCode }: RequestedPassenger): PassengerType {
  const type = passengerTypes.find((candidate) => passengerTypeCodes[candidate] === passengerTypeCode.code);
  if (!type) throw new Refusal(400, 'This type of passenger is unknown.');
  return type;
}

/**
 * Refuses passengers unless everybody has a name and the age of their type, and no adult has two infants. Ages count on the first
 * flight, but who turns 2 before the last one needs a seat from the start.
 */
export function checkPassengers({ passengers, fares, seats }: Trip, now: number): void {
  // The current day in UTC, written so that it can be compared with birth dates as a string.
  const today = new Date(now).toISOString().slice(0, 10);
  const [firstFlight] = fares[0].itinerary;
  // The first flight of the last journey. If there is none, the first flight stands in for it.
  const [lastFlight = firstFlight] = fares.at(-1)?.itinerary ?? [];
  if (!passengers.some((passenger) => typeOf(passenger) === 'adult')) {
    throw new Refusal(400, 'Somebody grown up must travel along.');
  }
  for (const passenger of passengers) {
    const infants = passenger.infants ?? [];
    if (typeOf(passenger) === 'infant' || infants.some((infant) => typeOf(infant) !== 'infant')) {
      throw new Refusal(400, 'Infants travel on the lap of an adult.');
    }
    // An adult may have one infant, anybody else none.
    if (infants.length > (typeOf(passenger) === 'adult' ? 1 : 0)) {
      throw new Refusal(400, 'Every infant needs an adult of its own.');
    }
    for (const one of [passenger, ...infants]) checkPerson(one, firstFlight.day, lastFlight.day, today);
  }
  // Within the country nobody asks adults for their age, so who doesn't tell it is believed.
  const isOldEnough = (passenger: RequestedPassenger | undefined, years: number) =>
    yearsBetween(passenger?.reservationProfile.birthDate || '0000-01-01', firstFlight.day) >= years;
  const hasYoung = passengers.some((one) => typeOf(one) === 'child' || one.infants?.length);
  if (hasYoung && !passengers.some((one) => isOldEnough(one, 18))) {
    throw new Refusal(400, 'Children under 12 fly with somebody of 18 or older.');
  }
  const isAtExit = ({ service }: Trip['seats'][number]) => findSeatSelection(service)?.seat.kind === 'exit';
  if (seats.some((seat) => isAtExit(seat) && !isOldEnough(passengers[seat.passenger - 1], 15))) {
    throw new Refusal(400, 'Seats at an exit are for travellers of 15 or older.');
  }
}

/**
 * Only an adult may leave out the date of birth.
 */
function checkPerson(passenger: RequestedPassenger, first: string, last: string, today: string): void {
  const { firstName, lastName, birthDate } = passenger.reservationProfile;
  if (!firstName?.trim() || !lastName?.trim()) throw new Refusal(400, 'A passenger has no name.');
  const type = typeOf(passenger);
  if (!birthDate && type === 'adult') return;
  const [from, below] = ages[type];
  // The limit of 2 years counts on the last flight, other limits on the first. Whoever turns 2 in
  // between is 2 here, so is refused as an infant and accepted as a child.
  const ageOn = (years: number) => yearsBetween(birthDate ?? '', years === 2 ? last : first);
  const isBorn = isDay(birthDate) && birthDate <= today;
  if (!isBorn || ageOn(from) < from || ageOn(below) >= below) {
    throw new Refusal(400, `The date of birth is not that of a passenger of type ${type}.`);
  }
}

/**
 * Full years: born on 2030-05-20, somebody is 1 on 2032-05-14, as "05-20" comes after "05-14", and
 * 2 from 2032-05-20 on.
 */
function yearsBetween(birthDate: string, day: string): number {
  const years = Number(day.slice(0, 4)) - Number(birthDate.slice(0, 4));
  return birthDate.slice(5) > day.slice(5) ? years - 1 : years;
}
