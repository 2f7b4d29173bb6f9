import { groupBy, mapValues, partition } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import type { AncillaryOption } from '@/core/records/services';
import { convertStringToSlug } from '@/core/text';
import { createFreeAncillaryForAllPass, getFreeAncillaryData } from './choices';
import { itemNameOf } from './choiceTexts';
import { orderItems } from './itemOrder';
import { withOwnFlights } from './ownFlights';
import type { AncillaryGroups } from './types';

interface Offer {
  bookingKey: string;
  journeyIndex: number;
  /** Codes of the way's flights. */
  flights: readonly string[];
  fareClass?: string;
  /** Travellers who get the fare's free luggage from the start. */
  luggageFor?: readonly { key: string }[];
}

/** Pictures and settings of an item go by its slug, so that is made of the name that editors can't change. */
function nameItem(option: AncillaryOption): AncillaryOption {
  const { ancillaryItem } = option;
  const { name, ancillaryCategory } = ancillaryItem;
  return {
    ...option,
    ancillaryItem: {
      ...ancillaryItem,
      name: itemNameOf(option),
      slug: convertStringToSlug(name),
      ancillaryCategory: { ...ancillaryCategory, slug: convertStringToSlug(ancillaryCategory.name) },
    },
  };
}

/** The luggage that a fare has for nothing: the item that the airline names for it, or else all that cost nothing. */
export function findFreeLuggage(groups: AncillaryGroups, fareClass = ''): AncillaryOption[] {
  const { Baggage } = App.keyNameAncillary;
  const freeItem = getParam('default_baggage_fareclasses')?.[fareClass];
  if (!freeItem) return getFreeAncillaryData(groups, Baggage);
  return (groups.categories[Baggage] ?? []).filter(({ ancillaryItem }) => ancillaryItem.key === freeItem);
}

/** Sorts what a journey offers into categories and chooses the free luggage. */
export function groupAncillaries(options: AncillaryOption[], offer: Offer): AncillaryGroups {
  const { fareClass } = offer;
  const ofFare = { bookingKey: [offer.bookingKey], fareClass, defaultChooseBaggage: [] };
  if (!options.length) return { ...ofFare, categories: {} };

  const [included, purchasable] = partition(
    withOwnFlights(options, offer.flights),
    ({ purchaseApplicability }) => Boolean(purchaseApplicability?.package),
  );
  const byCategory = groupBy(
    purchasable.map(nameItem),
    ({ ancillaryItem }) => ancillaryItem.ancillaryCategory.name,
  );
  const groups: AncillaryGroups = {
    ...ofFare,
    categories: mapValues(byCategory, (items, name) => orderItems(items, convertStringToSlug(name))),
    free: included.length ? { PackageItems: included } : undefined,
  };
  if (!offer.luggageFor) return groups;

  const luggage = findFreeLuggage(groups, fareClass);
  const journey = { index: offer.journeyIndex };
  return {
    ...groups,
    defaultChooseBaggage: createFreeAncillaryForAllPass(luggage, journey, offer.luggageFor),
  };
}
