import { sumBy } from 'es-toolkit';
import { amountOf } from '../booking/prices';
import { airportOf, flightCodeOf, placeOnWay } from '../service/ownFlights';
import type { AncillaryChoice, ChosenAncillaries, SeatChoice, Services, Wishes } from '../service/types';

export const nothing: Services = { extras: {}, seats: [] };

type Owned = Pick<SeatChoice, 'passenger' | 'journey'>;

const placeOf = ({ passenger, journey }: Owned) => [
  passenger.key || passenger.index,
  journey.key || journey.index,
];

type Item = Pick<AncillaryChoice, 'ancillaryItem' | 'requirementLocation' | 'ownFlight'>;

/** Whether two places agree. Not every airline repeats what a booked item is for, so a missing one agrees with any. */
export const agree = (here: unknown, there: unknown) => !here || !there || here === there;

const isSameKind = (one: Item, other: Item) =>
  one.ancillaryItem.key === other.ancillaryItem.key && agree(airportOf(one), airportOf(other));

export const isSameItem = (one: Item, other: Item): boolean =>
  isSameKind(one, other) &&
  agree(one.requirementLocation?.cityPair?.identifier, other.requirementLocation?.cityPair?.identifier) &&
  agree(flightCodeOf(one), flightCodeOf(other));

/** Whether two things are for the same traveller on the same way. */
export const isOfSame = (one: Owned, other: Owned) => placeOf(one).join() === placeOf(other).join();

const isSameExtra = (one: AncillaryChoice, other: AncillaryChoice) =>
  isOfSame(one, other) && isSameItem(one, other);

/** Whether one extra is the other's counterpart on another way, whose flights have other numbers. */
function isCounterpart(one: AncillaryChoice, other: AncillaryChoice): boolean {
  const [before, after] = [placeOnWay(one), placeOnWay(other)];
  const isInPlace = before.of !== after.of || before.index === after.index;
  return isOfSame(one, other) && isSameKind(one, other) && isInPlace;
}

/** Whose seat it is, and on which flight: each has one there. */
export const flightOfSeat = (seat: SeatChoice) => [...placeOf(seat), seat.segment?.index ?? 1].join();

const isSameSeat = (one: SeatChoice, other: SeatChoice) =>
  flightOfSeat(one) === flightOfSeat(other) && one.seatName === other.seatName;

type IsSame<Unit> = (one: Unit, other: Unit) => boolean;

/** The units that aren't among the others, one for one: of two equal bags one may be. */
function subtract<Unit>(units: readonly Unit[], others: readonly Unit[], isSame: IsSame<Unit>) {
  const left = [...others];
  return units.filter((unit) => {
    const place = left.findIndex((other) => isSame(unit, other));
    if (place >= 0) left.splice(place, 1);
    return place < 0;
  });
}

const mapExtras = (
  extras: ChosenAncillaries,
  change: (units: AncillaryChoice[], category: string) => AncillaryChoice[],
): ChosenAncillaries =>
  Object.fromEntries(
    Object.entries(extras)
      .map(([category, units]) => [category, change(units, category)] as const)
      .filter(([, units]) => units.length),
  );

/** What the first services have and the others haven't. */
export const without = (services: Services, others: Services, isSame = isSameExtra): Services => ({
  extras: mapExtras(services.extras, (units, category) =>
    subtract(units, others.extras[category] ?? [], isSame),
  ),
  seats: subtract(services.seats, others.seats, isSameSeat),
});

/** The units that are among the others. Another flight bears another key, but it has the same place in the trip. */
function findAmong<Unit extends Owned>(
  units: readonly Unit[],
  others: readonly Unit[],
  isSame: IsSame<Unit>,
) {
  const inPlace = (unit: Unit): Unit => ({ ...unit, journey: { index: unit.journey.index } });
  const left = subtract(units, others, (one, other) => isSame(inPlace(one), inPlace(other)));
  return units.filter((unit) => !left.includes(unit));
}

/** What a booking holds of what somebody has added to it. */
export const heldOf = (held: Services, added: Services): Services => ({
  extras: mapExtras(held.extras, (units, category) =>
    findAmong(units, added.extras[category] ?? [], isSameExtra),
  ),
  seats: findAmong(held.seats, added.seats, isSameSeat),
});

/** What another way no longer has. A flight of the one may be flown on the other, too: that comes first. */
export const leftBehind = (before: Services, after: Services): Services =>
  without(without(before, after), without(after, before), isCounterpart);

export const isNothing = ({ extras, seats }: Services) =>
  seats.length === 0 && Object.values(extras).every((units) => !units.length);

export const worthOf = ({ extras, seats }: Services) =>
  sumBy(Object.values(extras).flat(), ({ ancillaryCharge }) => amountOf(ancillaryCharge)) +
  sumBy(seats, ({ seatCharges }) => amountOf(seatCharges));

export const wishesOf = (held: Services, chosen: Services): Wishes => ({
  added: without(chosen, held),
  givenUp: without(held, chosen),
});

/** What travellers have once their wishes are met. Each has one seat on a flight: another one takes its place. */
export function withWishes(held: Services, { added, givenUp }: Wishes): Services {
  const kept = without(held, givenUp);
  const taken = new Set(added.seats.map(flightOfSeat));
  const categories = [...new Set([...Object.keys(kept.extras), ...Object.keys(added.extras)])];
  return {
    extras: Object.fromEntries(
      categories.map((name) => [name, [...(kept.extras[name] ?? []), ...(added.extras[name] ?? [])]]),
    ),
    seats: [...kept.seats.filter((seat) => !taken.has(flightOfSeat(seat))), ...added.seats],
  };
}

/** The wishes as they stand after another reading. What has come or gone since is wished for no more. */
export function stillWished({ added, givenUp }: Wishes, before: Services, now: Services): Wishes {
  return {
    added: without(added, without(now, before)),
    givenUp: without(givenUp, without(before, now)),
  };
}

/** What was chosen while an earlier reading showed, as it is on the present one. */
export const chosenOn = (now: Services, before: Services, chosen: Services): Services =>
  withWishes(now, wishesOf(before, chosen));
