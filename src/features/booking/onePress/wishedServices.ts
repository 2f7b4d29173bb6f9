import { groupBy, uniqBy } from 'es-toolkit';
import { getNamedParam, getParam } from '@/app/core/facade';
import type { PreferenceProfile, PreferredAncillary } from '@/app/core/records/account';
import type { AncillaryOption } from '@/app/core/records/services';
import { textOr } from '@/app/core/translation';
import { categoryTitle, getAncillaryServicesDefinition } from '@/features/common/services/serviceDefinitions';
import { preferredExtras } from '@/forms/preferences/preferredExtras';
import { reduceFlightToSegments } from '@/state/booking/segments';
import { createItem, createSeatChoice, isLeft } from '@/state/service/choices';
import { placeOnWay } from '@/state/service/ownFlights';
import { isSeat } from '@/state/service/seatGrid';
import type { AncillaryChoice, ChosenAncillaries, SeatChoice, SeatMapsByFlight } from '@/state/service/types';
import type { ChosenJourney } from '@/state/trip/journeys';

/** What could be chosen, and in words what couldn't. */
interface Wished<Choice> {
  choices: Choice[];
  missing: string[];
}

/** As the profile's form calls it, else as the service is called. */
function nameOf({ ancillaryCategoryIdentifier: category, ancillaryItemKey }: PreferredAncillary): string {
  const form = getParam('feature_user_preference_profiles')?.formInputsDefinition;
  const catalogue = getNamedParam(form?.ancillaries?.lookUpParameter, preferredExtras);
  const item = catalogue?.[category]?.items.find((known) => known.ancillaryItemKey === ancillaryItemKey);
  return item ? textOr(item.name, item.name) : categoryTitle(category);
}

const traveller = { position: 0 };

/** The profile's extras on each journey that offers them, and on each of its flights where they are sold for these. */
export function wishedExtras(
  wishes: NonNullable<PreferenceProfile['ancillaries']>,
  journeys: readonly ChosenJourney[],
): Wished<AncillaryChoice> {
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
  const missing = wishes.filter((wish) => journeys.some((journey) => !offersOf(wish, journey).length));
  return { choices, missing: missing.map(nameOf) };
}

/** Together with the free bags that come with the fares. */
export function addExtras(chosen: ChosenAncillaries, extras: readonly AncillaryChoice[]): ChosenAncillaries {
  const added = groupBy(extras, ({ ancillaryItem }) => ancillaryItem.ancillaryCategory.name);
  return Object.fromEntries(
    [...new Set([...Object.keys(chosen), ...Object.keys(added)])].map((category) => [
      category,
      [...(chosen[category] ?? []), ...(added[category] ?? [])],
    ]),
  );
}

/** The first free seat for each flight of a journey, in the order in which the zone lists its rows. */
export function pickSeatsInZone(
  { index, flight }: ChosenJourney,
  maps: SeatMapsByFlight | undefined,
  rows: readonly number[],
): (SeatChoice | undefined)[] {
  return reduceFlightToSegments(flight.flight).map(({ key, flightCode, cityPair }, position) => {
    const [grid] = maps?.[flightCode] ?? [];
    const seats = grid?.seats.flat().filter(isSeat) ?? [];
    const free = rows.flatMap((row) =>
      seats.filter(
        ({ seatMapCell, selectionValidity }) =>
          seatMapCell.rowIdentifier === String(row) && selectionValidity.available,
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
