/*
 * Fills in missing prices of held seats and extras from the charges of the booking. withPaidPrices
 * hands over only the parts of the state that matter, and the memoized withCharges lets
 * findCharges pair units with charges before it builds new holdings. Pairs are kept by object
 * identity, so the units that are looked up must be the very objects that were matched.
 */
import { weakMapMemoize } from '@reduxjs/toolkit';
import { mapValues, sortBy } from 'es-toolkit';
import { EXTRA_CHARGE, SEAT_CHARGE } from '@/core/constants/charges';
import type { ReservationCharge } from '@/core/records/reservation';
import type { ServiceCharge } from '@/core/records/services';
import { amountOf } from '../booking/prices';
import type { JourneyView, ReservationView } from '../myBooking/types';
import type {
  AncillaryChoice,
  Holdings,
  MultiCityServices,
  SeatChoice,
  ServiceState,
} from '../service/types';
import { isSameItem } from './wishes';

type Unit = AncillaryChoice | SeatChoice;

const isSeat = (unit: Unit): unit is SeatChoice => 'seatName' in unit;
/**
 * A held unit has one charge here, while offers and cells of a seat map have a list, of which
 * priceIn takes the first.
 */
const chargeOf = (unit: Unit) => (isSeat(unit) ? unit.seatCharges : unit.ancillaryCharge);
const unitsOf = ({ extras, seats }: Holdings): Unit[] => [...Object.values(extras).flat(), ...seats];

/** What a unit costs by now, if that is known. */
type PriceToday = (unit: Unit) => ServiceCharge | undefined;

const priceIn =
  (
    { departureFlight, arrivalFlight }: ServiceState['ancillary'],
    { departure, return: back }: ServiceState['seats'],
    legs: MultiCityServices['ancillaries'],
    seatsOfLegs: MultiCityServices['seats'],
  ): PriceToday =>
  (unit) => {
    // Journeys count from 1: without a matching leg, 1 means the departure flight and 2 the
    // arrival flight. A higher index finds no offers, and the price stays unknown.
    const { index } = unit.journey;
    if (isSeat(unit)) {
      // Seats are looked up by flight code, not by journey, since the same seat name can exist on
      // several flights.
      return [departure, back, ...seatsOfLegs]
        .flatMap((maps) => maps?.[unit.segmentInfo?.flightCode ?? ''] ?? [])
        .flatMap(({ seats }) => seats.flat())
        .flatMap((cell) => (typeof cell === 'object' && 'seatName' in cell ? [cell] : []))
        .find(({ seatName }) => seatName === unit.seatName)?.seatCharges[0];
    }
    const leg = legs.find(({ journeyIndex }) => journeyIndex === index)?.ancillaries;
    const offers = leg ?? [departureFlight, arrivalFlight][index - 1];
    return [...Object.values(offers?.categories ?? {}), offers?.free?.PackageItems ?? []]
      .flat()
      .find((offer) => isSameItem(offer, unit))?.ancillaryCharges[0];
  };

const isFor =
  (unit: Unit) =>
  ({ chargeType, passenger, journey }: ReservationCharge) =>
    chargeType.code === (isSeat(unit) ? SEAT_CHARGE : EXTRA_CHARGE) &&
    passenger?.key === unit.passenger.key &&
    journey?.key === unit.journey.key;

/**
 * The charge that was paid for each unit. The charges don't say what each was for, and some were for help at the airport: every
 * unit takes the one that is nearest to its price.
 */
function findCharges(units: readonly Unit[], charges: readonly ReservationCharge[], priceToday: PriceToday) {
  const pairs = units.flatMap((unit) => {
    const price = chargeOf(unit) ?? priceToday(unit);
    // What is known to be free takes no charge, or it would use up one that belongs to another
    // unit. An unknown price is different: it goes on with an infinite distance and gets what is
    // left.
    if (price && !amountOf(price)) return [];
    return charges.filter(isFor(unit)).map((charge) => ({
      unit,
      charge,
      distance: price ? Math.abs(amountOf(charge) - amountOf(price)) : Number.POSITIVE_INFINITY,
    }));
  });
  const found = new Map<Unit, ReservationCharge>();
  const taken = new Set<ReservationCharge>();
  // Units with a price of their own come first, so that their charges are gone before the others
  // choose. Then the nearest pair wins: with prices of 10 and 14 and charges of 13 and 20, the 14
  // takes the 13 at a distance of 1, and the 10 is left with the 20.
  for (const { unit, charge } of sortBy(pairs, [({ unit }) => !chargeOf(unit), 'distance'])) {
    if (found.has(unit) || taken.has(charge)) continue;
    found.set(unit, charge);
    taken.add(charge);
  }
  return found;
}

/**
 * The cache goes by the identity of each argument: the same objects give the same result object
 * again, and holdings changed in place would give an old one.
 */
const withCharges = weakMapMemoize(
  (held: Holdings, journeys: readonly JourneyView[], ...offers: Parameters<typeof priceIn>): Holdings => {
    const charges = journeys.flatMap((journey) => journey.charges);
    const found = findCharges(unitsOf(held), charges, priceIn(...offers));
    const paidFor = (unit: Unit) => {
      const charge = chargeOf(unit) ? undefined : found.get(unit);
      return charge && { currencyAmounts: charge.currencyAmounts };
    };
    return {
      ...held,
      extras: mapValues(held.extras, (units) =>
        units.map((unit) => {
          const paid = paidFor(unit);
          return paid ? { ...unit, ancillaryCharges: [paid], ancillaryCharge: paid } : unit;
        }),
      ),
      seats: held.seats.map((seat) => ({ ...seat, seatCharges: seat.seatCharges ?? paidFor(seat) })),
    };
  },
);

/**
 * What is held, with the prices that were paid. Where an airline doesn't repeat with a booked seat or extra what it has cost,
 * the charges of the booking have it.
 */
export function withPaidPrices(
  held: Holdings,
  { journeys }: Pick<ReservationView, 'journeys'>,
  { ancillary, seats, multiCityBooking }: ServiceState,
): Holdings {
  // A charge of 0 is still an object and counts as a price. Empty holdings come back as they are,
  // too.
  if (unitsOf(held).every(chargeOf)) return held;
  return withCharges(held, journeys, ancillary, seats, multiCityBooking.ancillaries, multiCityBooking.seats);
}
