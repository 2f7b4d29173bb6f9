import { groupBy, partition, range, uniq } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { convert } from '@/core/constants/itemKeys';
import type { AncillaryOption } from '@/core/records/services';
import { airportOf, flightCodeOf, placeOnWay } from '../service/ownFlights';
import type { AncillaryChoice } from '../service/types';

/** What somebody has on one way, and what another way sells in its place. */
export interface Exchange {
  had: AncillaryChoice[];
  sold: AncillaryOption[];
}

/**
 * Units with the flight that each is for, which not every airline repeats. As many as the way has flights are one for each of
 * them.
 */
function withPlaces(
  units: readonly AncillaryChoice[],
  options: readonly AncillaryOption[],
  flights: number,
): readonly AncillaryChoice[] {
  const isKnown = units.some(flightCodeOf) || !options.some(flightCodeOf);
  if (isKnown || units.length % flights) return units;
  return units.map((unit, at) => ({
    ...unit,
    ownFlight: { flightCode: '', index: (at % flights) + 1, of: flights },
  }));
}

/**
 * The exchanges, with those joined that two airports share: where both have the same counterpart on the other way, it is wanted
 * there as often as at one of them.
 */
function joinAirports(moved: readonly Exchange[]): Exchange[] {
  const joined: Exchange[] = [];
  for (const { had, sold } of moved) {
    const same = joined.find(
      (other) =>
        sold[0] &&
        other.sold[0] === sold[0] &&
        !other.had.some((unit) => had.some((own) => airportOf(own) === airportOf(unit))),
    );
    if (same) same.had.push(...had);
    else joined.push({ had: [...had], sold });
  }
  return joined;
}

/** What one traveller has of one item, and all that is sold of it on the other way. */
function exchangeUnits(
  units: readonly AncillaryChoice[],
  options: readonly AncillaryOption[],
  { isWayBack, isOnOneFlight }: { isWayBack: boolean; isOnOneFlight: boolean },
): Exchange[] {
  const count = Math.max(1, ...options.map((option) => placeOnWay(option).of));
  function soldAt(index: number, unit: AncillaryChoice): AncillaryOption[] {
    const there = options.filter((option) => placeOnWay(option).index === index);
    const own = airportOf(unit);
    const found =
      there.find((option) => airportOf(option) === own) ??
      // Not every airline repeats what a booked item is for.
      there.find((option) => isWayBack || !own || !airportOf(option));
    return found ? [found] : [];
  }

  const [inPlace, others] = partition(units, (unit) => placeOnWay(unit).of === count);
  const moved = joinAirports(
    inPlace.map((unit) => {
      const { index } = placeOnWay(unit);
      return { had: [unit], sold: soldAt(isWayBack ? count + 1 - index : index, unit) };
    }),
  );

  const [first] = others;
  if (!first) return moved;
  const before = range(placeOnWay(first).of).map((at) =>
    others.filter((unit) => placeOnWay(unit).index === at + 1),
  );
  // Nobody is sold more than they had without asking for it, nor a second dish in any case.
  const isMore = count > before.length;
  const isDish = first.ancillaryItem.ancillaryCategory.name === App.keyNameAncillary.Meal;
  const fewest = Math.min(...before.map(({ length }) => length));
  // Who has a bag on one of two flights and wants the same on a direct way back wants a bag there.
  const wanted = isWayBack && isOnOneFlight && count === 1 ? others.length : fewest;
  const everywhere = isMore && (isDish || !isWayBack) ? 0 : wanted;
  const onAll = range(everywhere).map((which) => {
    const sold = range(count).flatMap((at) => soldAt(at + 1, first));
    return { had: before.flatMap((own) => own[which] ?? []), sold: sold.length === count ? sold : [] };
  });
  const onSome = before
    .flatMap((own) => own.slice(everywhere))
    .map((unit) => ({
      had: [unit],
      // That very flight may be one of the other way, too.
      sold: options.filter((option) => flightCodeOf(option) === flightCodeOf(unit)).slice(0, 1),
    }));
  return [...moved, ...onAll, ...onSome];
}

/**
 * Finds the same places on another way. Where both have as many flights, each extra keeps its place. Else only what
 * somebody has on all flights goes over, to all flights. `isWayBack`: the traveller wants the same there, and the last
 * flight comes first; to a direct one also goes what is for one flight alone. `flights`: how many the way has on which
 * the choices were booked.
 */
export const exchange = (
  choices: readonly AncillaryChoice[],
  options: readonly AncillaryOption[],
  { isWayBack = false, flights = 1 } = {},
): Exchange[] =>
  Object.values(groupBy(choices, ({ passenger }) => passenger.key || String(passenger.index))).flatMap(
    (own) => {
      const places = own.map(placeOnWay).filter((place) => place.of > 1);
      const isOnOneFlight = uniq(places.map(({ index }) => index)).length === 1;
      return Object.entries(groupBy(own, ({ ancillaryItem }) => ancillaryItem.key)).flatMap(
        ([key, units]) => {
          const wanted = isWayBack ? convert(key) : key;
          const offered = options.filter(({ ancillaryItem }) => ancillaryItem.key === wanted);
          return exchangeUnits(withPlaces(units, offered, flights), offered, { isWayBack, isOnOneFlight });
        },
      );
    },
  );
