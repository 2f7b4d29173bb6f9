import { type Fare, findFare } from './bookingKey';
import { chance } from './chance';
import { weekday } from './days';
import type { Itinerary } from './itineraries';
import { type Amount, amountRecord, fromDollars, toAmount, toUnits, withoutCents } from './money';
import { type Party, type PassengerType, passengerTypes } from './passengers';
import { demand } from './seatsLeft';

/** Discount by promotion code, as a share of the fare. */
const promotions: Record<string, number> = { COAST10: 0.1 };

/** The share of an adult's fare that each kind of passenger pays. */
const fareShares: Record<PassengerType, number> = { adult: 1, child: 0.75, infant: 0.1 };

/** The rate of value added tax, on fares and services alike; flights abroad have none. */
export function taxShareOf(itinerary: Itinerary): number {
  return itinerary.every(({ route }) => route.domestic) ? 0.08 : 0;
}

export interface FareCharge {
  chargeType: { code: string };
  passengerApplicability: Record<PassengerType, boolean>;
  currencyAmounts: [Amount];
}

/** The code as it goes into booking keys, or undefined when there is no such promotion. */
export function knownPromotion(code: string | undefined): string | undefined {
  const candidate = code?.trim().toUpperCase() ?? '';
  return Object.hasOwn(promotions, candidate) ? candidate : undefined;
}

/** An adult's fare before discount and tax, in smallest units. */
export function baseFare({ itinerary, family, currency }: Omit<Fare, 'promoCode'>): number {
  const dollars = itinerary.reduce((sum, flight) => sum + 19 + flight.route.kilometres * 0.052, 0);
  const change = itinerary.length > 1 ? 0.85 : 1;
  // Flights that are sold out were dear in the end, so that the lowest fare of a day is one that can be had.
  const crowded = itinerary.some((flight) => demand(flight, family) === 1) ? 1.8 : 1;
  const price = dollars * change * crowded * family.factor * dayFactor(itinerary);
  return withoutCents(fromDollars(price, currency), currency);
}

/** The charges of a fare for one passenger of each kind; the adult's fare stands first. */
export function chargesOf(fare: Fare): FareCharge[] {
  const { itinerary, currency, promoCode } = fare;
  const adultFare = baseFare(fare);
  const discountShare = promotions[promoCode ?? ''] ?? 0;
  const taxShare = taxShareOf(itinerary);
  const fares = passengerTypes.map((type) => {
    const base = Math.round(adultFare * fareShares[type]);
    const discount = Math.round(base * discountShare);
    const tax = Math.round((base - discount) * taxShare);
    return charge('FA', [type], amountRecord({ base, discount, tax }, currency));
  });
  const fee = (dollars: number) =>
    amountRecord({ base: itinerary.length * fromDollars(dollars, currency) }, currency);
  const airport = taxShare > 0 ? 4 : 16;
  return [
    ...fares,
    charge('A1', ['adult'], fee(airport)),
    charge('A1', ['child'], fee(airport / 2)),
    charge('SC', ['adult', 'child'], fee(1.2)),
    // What a seat would cost. Seats are chosen later, so it is never part of the fare.
    charge('SA', ['adult', 'child'], fee(5)),
  ];
}

/** What a whole party pays for a fare, without seats and other extras. */
export function priceOf(
  bookingKey: string,
  party: Party,
): { totalAmount: number; currency: string } | undefined {
  const fare = findFare(bookingKey);
  if (!fare) return undefined;
  const { currency } = fare;
  const units = chargesOf(fare)
    .filter(({ chargeType }) => chargeType.code !== 'SA')
    .flatMap(({ passengerApplicability, currencyAmounts }) =>
      passengerTypes
        .filter((type) => passengerApplicability[type])
        .map((type) => toUnits(currencyAmounts[0].totalAmount, currency) * party[type]),
    );
  return {
    totalAmount: toAmount(
      units.reduce((sum, part) => sum + part, 0),
      currency,
    ),
    currency,
  };
}

function charge(code: string, payers: PassengerType[], amount: Amount): FareCharge {
  const pays = (type: PassengerType) => payers.includes(type);
  return {
    chargeType: { code },
    passengerApplicability: { adult: pays('adult'), child: pays('child'), infant: pays('infant') },
    currencyAmounts: [amount],
  };
}

/** Weekends, holidays and the hours at which everybody wants to fly cost more. */
function dayFactor([{ day, key }]: Itinerary): number {
  const weekend = [1.12, 1, 0.92, 0.92, 1, 1.15, 1.05][weekday(day)] ?? 1;
  const season =
    [1.1, 1.2, 0.95, 1, 0.95, 1.15, 1.2, 1.15, 0.9, 0.9, 0.95, 1.25][Number(day.slice(5, 7)) - 1] ?? 1;
  return weekend * season * (0.9 + 0.25 * chance(key, 'price'));
}
