import { uniqBy } from 'es-toolkit';
import { App } from '@/app/core/constants/app';
import { getNamedParam, getParam } from '@/app/core/facade';
import type { PreferenceProfile, PreferredAncillary } from '@/app/core/records/account';
import type { AncillaryOption } from '@/app/core/records/services';
import { format } from '@/app/core/text';
import { textOr, translate } from '@/app/core/translation';
import { categoryTitle, getAncillaryServicesDefinition } from '@/features/common/services/serviceDefinitions';
import { preferredExtras } from '@/forms/preferences/preferredExtras';
import { reduceFlightToSegments } from '@/state/booking/segments';
import { createItem, createSeatChoice, isLeft } from '@/state/service/choices';
import { placeOnWay } from '@/state/service/ownFlights';
import { allowsSeveralItems, hasQuantity, isInPlaceOf } from '@/state/service/purchaseRules';
import { isSeat } from '@/state/service/seatGrid';
import type { AncillaryChoice, ChosenAncillaries, SeatChoice, SeatMapsByFlight } from '@/state/service/types';
import type { ChosenJourney } from '@/state/trip/journeys';
import { isSameItem } from '@/state/trip/wishes';

/** As the profile's form calls it, else as the service is called. */
function nameOf({ ancillaryCategoryIdentifier: category, ancillaryItemKey }: PreferredAncillary): string {
  const form = getParam('feature_user_preference_profiles')?.formInputsDefinition;
  const catalogue = getNamedParam(form?.ancillaries?.lookUpParameter, preferredExtras);
  const item = catalogue?.[category]?.items.find((known) => known.ancillaryItemKey === ancillaryItemKey);
  return item ? textOr(item.name, item.name) : categoryTitle(category);
}

const traveller = { position: 0 };

/** In words, which of several ways doesn't have it. Nobody knows that of one whose offers didn't come. */
function describeMissing(name: string, lacking: readonly ChosenJourney[], ways: number): string[] {
  if (lacking.length === ways) return [format(translate('wish_not_offered'), name)];
  return lacking.map(({ index }) =>
    format(translate(index === 1 ? 'wish_not_offered_out' : 'wish_not_offered_back'), name),
  );
}

/**
 * The profile's extras on each journey that offers them, and on each of its flights where they are sold for these; and a
 * sentence for each that can't be had.
 */
export function wishedExtras(
  wishes: NonNullable<PreferenceProfile['ancillaries']>,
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
  const choices = journeys.flatMap((journey) =>
    wishes.flatMap((wish) =>
      offersOf(wish, journey).map((offer) => createItem(offer, traveller, { index: journey.index })),
    ),
  );
  const missing = wishes.flatMap((wish) => {
    const lacking = journeys.filter((journey) => journey.offers && !offersOf(wish, journey).length);
    return lacking.length ? describeMissing(nameOf(wish), lacking, journeys.length) : [];
  });
  return { choices, missing };
}

/** Of dishes everybody has as many as they like. */
const isOnlyOne = (extra: AncillaryChoice) =>
  !allowsSeveralItems(extra) &&
  !hasQuantity(extra) &&
  extra.ancillaryItem.ancillaryCategory.name !== App.keyNameAncillary.Meal;

/** Together with the free bags that come with the fares, or in their place where only one can be had. None comes twice. */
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

/**
 * The first free seat for each flight of a journey whose maps have come, in the order in which the zone lists its rows.
 * Nobody has accepted the conditions of a seat at an emergency exit.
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
    const free = rows.flatMap((row) =>
      seats.filter(
        ({ seatMapCell, selectionValidity }) =>
          seatMapCell.rowIdentifier === String(row) &&
          selectionValidity.available &&
          !seatMapCell.seatQualifiers.emergencyExit,
      ),
    );
    return (
      free[0] &&
      createSeatChoice(free[0], {
        trip: index === 1 ? 'departure' : 'return',
        passenger: { index: 1 },
        segment: position + 1,
        segmentInfo: { key, flightCode, cityPair },
        mapKey: grid?.key,
      })
    );
  });
}
