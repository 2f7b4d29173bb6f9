import type { Fare } from './bookingKey';
import { chance } from './chance';
import { weekday } from './days';
import type { FareFamily } from './fareFamilies';
import type { Itinerary } from './itineraries';
import type { Flight } from './timetable';

/** Seats that were booked here, by flight and cabin. */
export type SoldSeats = Map<string, number>;

/** How full others have booked the cabin, 0 to 1. */
export function demand(flight: Flight, { cabin }: Pick<FareFamily, 'cabin'>): number {
  const full = chance(flight.key, cabin);
  return full > 0.94 ? 1 : full;
}

export const isOfKuwait = ({ from, to }: Flight) => [from.country, to.country].includes('KWT');

/** Thursday and Friday, before the weekend in Kuwait: on these days the cheapest seats to and from there are gone. */
const beforeWeekend = [4, 5];

const isGone = (flight: Flight, family: FareFamily) =>
  family.factor === 1 && isOfKuwait(flight) && beforeWeekend.includes(weekday(flight.day));

/** Seats left in a family; the cheapest one runs out before the cabin does. */
export function seatsLeft(itinerary: Itinerary, family: FareFamily, sold: SoldSeats): number {
  const left = itinerary.map((flight) => {
    if (isGone(flight, family)) return 0;
    const cabin = Math.ceil(flight.aircraft.seats[family.cabin] * (1 - demand(flight, family)));
    const offered = family.factor === 1 ? Math.floor(chance(flight.key, family.code) * 24) - 2 : cabin;
    return Math.max(0, Math.min(cabin, offered) - (sold.get(soldKey(flight, family)) ?? 0));
  });
  return Math.min(...left);
}

/** Takes seats off sale, or puts them back with a negative count. */
export function sellSeats({ itinerary, family }: Fare, count: number, sold: SoldSeats): void {
  for (const flight of itinerary) {
    const key = soldKey(flight, family);
    sold.set(key, (sold.get(key) ?? 0) + count);
  }
}

function soldKey(flight: Flight, { cabin }: FareFamily): string {
  return `${flight.key}.${cabin}`;
}
