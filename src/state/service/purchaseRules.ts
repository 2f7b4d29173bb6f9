import { App } from '@/core/airline/app';
import { agree } from '../trip/wishes';
import { airportOf } from './ownFlights';
import type { AncillaryChoice } from './types';

export type PlacedItem = Pick<AncillaryChoice, 'ancillaryItem' | 'requirementLocation' | 'ownFlight'>;

/** Whether somebody can have several items of one kind. */
export const allowsSeveralItems = ({ ancillaryItem }: PlacedItem) =>
  ancillaryItem.ancillaryCategory.purchaseConditions?.allowMultipleItems === true;

/** Whether an item is counted; the others are taken or not. */
export const hasQuantity = ({ ancillaryItem }: Pick<PlacedItem, 'ancillaryItem'>): boolean =>
  (ancillaryItem.purchaseConditions?.maximumPerPassengerCount ?? 0) > 1;

/** Whether another item of the kind takes an item's place. Of dishes everybody has as many as they like. */
export const isOnlyOne = (item: PlacedItem): boolean =>
  !allowsSeveralItems(item) &&
  !hasQuantity(item) &&
  item.ancillaryItem.ancillaryCategory.name !== App.keyNameAncillary.Meal;

/** Whether a unit is in the place of an item: what can be had once can be had once on each flight, and at each airport. */
export const isInPlaceOf = (item: PlacedItem) => (unit: PlacedItem) =>
  agree(airportOf(unit), airportOf(item)) && agree(unit.ownFlight?.index, item.ownFlight?.index);

/** The kilos in a bag's name. Not a number where it isn't told by its weight. */
export const kilosIn = (name: string) => Number(/(\d+) ?kg/i.exec(name)?.[1]);

export const isOversize = (name: string) => name.includes('Oversize');
