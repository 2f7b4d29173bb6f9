import { difference, groupBy, sortBy, uniqBy } from 'es-toolkit';
import { getNamedParam, getParam } from '@/core/facade';
import type { PreferenceProfile, PreferredAncillary } from '@/core/records/account';
import type { AncillaryOption } from '@/core/records/services';
import { format, toLowerSnakeCase } from '@/core/text';
import { textOr, translate } from '@/core/texts/translation';
import { categoryTitle, getAncillaryServicesDefinition } from '@/features/common/services/serviceDefinitions';
import { preferredExtras } from '@/forms/preferences/preferredExtras';
import { amountOf } from '@/state/booking/prices';
import { reduceFlightToSegments } from '@/state/booking/segments';
import { createItem, createSeatChoice, isLeft } from '@/state/service/choices';
import { placeOnWay } from '@/state/service/ownFlights';
import { isInPlaceOf, isOnlyOne, isOversize, kilosIn, type PlacedItem } from '@/state/service/purchaseRules';
import { isSeat, type MapCell } from '@/state/service/seatGrid';
import type { AncillaryChoice, ChosenAncillaries, SeatChoice, SeatMapsByFlight } from '@/state/service/types';
import { isFree } from '@/state/trip/carryOver';
import type { ChosenJourney } from '@/state/trip/journeys';
import { isSameItem } from '@/state/trip/wishes';

/** The name of a wish, as the profile's form calls it, else as the service is called. */
export function nameOf({
  ancillaryCategoryIdentifier: category,
  ancillaryItemKey,
}: PreferredAncillary): string {
  const form = getParam('feature_user_preference_profiles')?.formInputsDefinition;
  const catalogue = getNamedParam(form?.ancillaries?.lookUpParameter, preferredExtras);
  const item = catalogue?.[category]?.items.find((known) => known.ancillaryItemKey === ancillaryItemKey);
  return item ? textOr(item.name, item.name) : categoryTitle(category);
}

const traveller = { position: 0 };

/** The keys of the texts for the whole trip, the way out and the way back. */
type WayTexts = readonly [trip: string, out: string, back: string];

/** The sentences for the ways on which something is so; one for all of them where it is so on each. */
export const sayOfWays = ([trip, out, back]: WayTexts, on: readonly ChosenJourney[], ways: number) =>
  on.length === ways ? [translate(trip)] : on.map(({ index }) => translate(index === 1 ? out : back));

const reasons = {
  notOffered: ['wish_not_offered', 'wish_not_offered_out', 'wish_not_offered_back'],
  hadAlready: ['wish_had_already', 'wish_had_already_out', 'wish_had_already_back'],
} as const;

interface Unmet {
  wish: PreferredAncillary;
  journey: ChosenJourney;
  why: keyof typeof reasons;
}

/** What comes with the fare, whether it has to be chosen or not. */
const broughtOn = ({ offers, extras }: ChosenJourney): PlacedItem[] => [
  ...(offers?.free?.PackageItems ?? []),
  ...Object.values(extras).flat().filter(isFree),
];

/**
 * Finds the profile's extras on each journey that offers them, and on each of its flights where they are sold for these; and a
 * sentence for each that is left out. What comes with the fare stands for one wish if it is the same item, or as heavy a bag.
 */
export function wishedExtras(
  preferred: NonNullable<PreferenceProfile['ancillaries']>,
  journeys: readonly ChosenJourney[],
): { choices: AncillaryChoice[]; missing: string[] } {
  const services = getAncillaryServicesDefinition();
  function offersOf(wish: PreferredAncillary, { offers }: ChosenJourney): AncillaryOption[] {
    const category = wish.ancillaryCategoryIdentifier;
    if (!services.some(({ name }) => name === category)) return [];
    const sold = (offers?.categories[category] ?? []).filter(
      (offer) => offer.ancillaryItem.key === wish.ancillaryItemKey && isLeft(offer),
    );
    return uniqBy(sold, (offer) => placeOnWay(offer).index);
  }
  function soldAs(wish: PreferredAncillary): string {
    const [offer] = journeys.flatMap((journey) => offersOf(wish, journey));
    return offer?.ancillaryItem.name ?? nameOf(wish);
  }
  // The heaviest wish comes first: where only one can be had it is that, and there a free one saves most.
  const wishes = sortBy(preferred, [(wish) => -kilosIn(soldAs(wish)) || 0]);

  const unmet: Unmet[] = [];
  const choices = journeys.flatMap((journey) => {
    const brought = broughtOn(journey);
    let own = brought;
    return wishes.flatMap((wish) => {
      const wished = soldAs(wish);
      const offers = offersOf(wish, journey);
      function isAsGood(item: PlacedItem): boolean {
        const { key, name, ancillaryCategory } = item.ancillaryItem;
        if (ancillaryCategory.name !== wish.ancillaryCategoryIdentifier) return false;
        // What is bought already only counts where nobody can have another one.
        if (offers.some(isOnlyOne) && !brought.includes(item)) return true;
        // An item that the fare includes has a key of its own.
        const names = [name, textOr(toLowerSnakeCase(name), name)];
        if (key === wish.ancillaryItemKey || names.includes(wished)) return true;
        return isOversize(name) === isOversize(wished) && kilosIn(name) >= kilosIn(wished);
      }
      const standing = uniqBy(own.filter(isAsGood), (item) => placeOnWay(item).index);
      const bought = offers.filter((offer) => !standing.some(isInPlaceOf(offer)));
      own = offers.some(isOnlyOne) ? [...own, ...bought] : difference(own, standing);

      const isMet = [...bought, ...standing].some(
        ({ ancillaryItem: { key } }) => key === wish.ancillaryItemKey,
      );
      if (journey.offers && !isMet) {
        unmet.push({ wish, journey, why: standing.length ? 'hadAlready' : 'notOffered' });
      }
      return bought.map((offer) => createItem(offer, traveller, { index: journey.index }));
    });
  });
  const missing = Object.values(groupBy(unmet, ({ wish, why }) => why + wish.ancillaryItemKey)).flatMap(
    (same) => {
      const [{ wish, why }] = same as [Unmet];
      const on = same.map(({ journey }) => journey);
      return sayOfWays(reasons[why], on, journeys.length).map((text) => format(text, nameOf(wish)));
    },
  );
  return { choices, missing };
}

/**
 * The wished extras together with the free bags that come with the fares, or in their place where only one can be had. None
 * comes twice.
 */
export function addExtras(chosen: ChosenAncillaries, extras: readonly AncillaryChoice[]): ChosenAncillaries {
  const all = { ...chosen };
  for (const extra of extras) {
    const category = extra.ancillaryItem.ancillaryCategory.name;
    const isReplaced = (unit: AncillaryChoice) =>
      unit.journey.index === extra.journey.index &&
      (isSameItem(unit, extra) || (isOnlyOne(extra) && isInPlaceOf(extra)(unit)));
    all[category] = [...(all[category] ?? []).filter((unit) => !isReplaced(unit)), extra];
  }
  return all;
}

/** Whether a seat has neither the window nor an aisle beside it; an aisle is a text in its row. */
const isBetweenSeats = (row: readonly MapCell[], place: number) =>
  [row[place - 1], row[place + 1]].every((cell) => typeof cell === 'object');

/**
 * Picks a free seat for each flight of a journey whose maps have come: the cheapest of the first row that has one, in the order in
 * which the zone lists its rows, and a middle one only where it is cheaper. Nobody has accepted the conditions of a seat at an
 * emergency exit.
 */
export function pickSeatsInZone(
  { index, flight }: ChosenJourney,
  maps: SeatMapsByFlight | undefined,
  rows: readonly number[],
): (SeatChoice | undefined)[] {
  if (!maps) return [];
  return reduceFlightToSegments(flight.flight).map(({ key, flightCode, cityPair }, position) => {
    const [grid] = maps[flightCode] ?? [];
    const seats = grid?.seats.flat().filter(isSeat) ?? [];
    const middleSeats = grid?.seats.flatMap((row) => row.filter((_, place) => isBetweenSeats(row, place)));
    const free = rows.map((row) =>
      seats.filter(
        ({ seatMapCell, selectionValidity }) =>
          seatMapCell.rowIdentifier === String(row) &&
          selectionValidity.available &&
          !seatMapCell.seatQualifiers.emergencyExit,
      ),
    );
    const firstRow = free.find(({ length }) => length > 0) ?? [];
    const [cheapest] = sortBy(firstRow, [
      ({ seatCharges }) => amountOf(seatCharges[0]),
      (seat) => Number(middleSeats?.includes(seat)),
    ]);
    return (
      cheapest &&
      createSeatChoice(cheapest, {
        trip: index === 1 ? 'departure' : 'return',
        passenger: { index: 1 },
        segment: position + 1,
        segmentInfo: { key, flightCode, cityPair },
        mapKey: grid?.key,
      })
    );
  });
}
