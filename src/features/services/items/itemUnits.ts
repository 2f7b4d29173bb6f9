import { App } from '@/core/airline/app';
import type { AncillaryOption } from '@/core/records/services';
import { amountOf } from '@/state/booking/prices';
import { isLeft } from '@/state/service/choices';
import {
  allowsSeveralItems,
  hasQuantity,
  type PlacedItem as Item,
  isInPlaceOf,
} from '@/state/service/purchaseRules';
import type { AncillaryChoice } from '@/state/service/types';
import { isSameItem } from '@/state/trip/wishes';

/** What one passenger has of a service on one trip. A unit is an entry, so three equal bags are three entries. */
export interface PassengerUnits {
  units: readonly AncillaryChoice[];
  /** The units that their reservation already holds. */
  held: readonly AncillaryChoice[];
  /** Whether the trip is already booked, and services are added to it. */
  isManaged: boolean;
}

const isUnitOf = (item: Item) => (unit: AncillaryChoice) => isSameItem(unit, item);

export const countUnits = ({ units }: PassengerUnits, item: Item): number =>
  units.filter(isUnitOf(item)).length;

/** The units with `count` of the item, made by `createUnit`; those that were there before stay as they are. */
export function setUnits(
  { units }: PassengerUnits,
  item: AncillaryOption,
  count: number,
  createUnit: (item: AncillaryOption) => AncillaryChoice,
): AncillaryChoice[] {
  const isOfItem = isUnitOf(item);
  const before = units.filter(isOfItem).slice(0, count);
  const added = Array.from({ length: count - before.length }, () => createUnit(item));
  return [...units.filter((unit) => !isOfItem(unit)), ...before, ...added];
}

/** The fewest units of an item that can be had: of a bought one the last stays, unless the airline takes it back. */
export const leastUnits = ({ held, isManaged }: PassengerUnits, item: Item): number =>
  isManaged && !App.featureMMBAllowsDowngrading.enabled && held.some(isUnitOf(item)) ? 1 : 0;

/** Whether the passenger has to keep what is paid: then some cheaper items can't be chosen, nor the last unit be given back. */
export const mustKeepPaid = ({ held, isManaged }: PassengerUnits): boolean =>
  isManaged &&
  !App.featureMMBAllowsDowngrading.enabled &&
  held.some(({ ancillaryCharge }) => amountOf(ancillaryCharge) > 0);

/**
 * The most units of an item that can be had; absent or 0 sets no limit. Of what is sold out, nobody can have more than they
 * have or had.
 */
export const mostUnits = ({ units, held }: PassengerUnits, item: AncillaryOption): number =>
  isLeft(item)
    ? item.ancillaryItem.purchaseConditions?.maximumPerPassengerCount || Number.POSITIVE_INFINITY
    : Math.max(...[units, held].map((own) => own.filter(isUnitOf(item)).length));

/** Whether a press would exchange a bought item for a cheaper one. Where only one can be had, that isn't possible. */
export function isDowngrade({ held, isManaged }: PassengerUnits, item: AncillaryOption): boolean {
  if (!isManaged || App.featureMMBAllowsDowngrading.enabled) return false;
  const inPlace = held.filter(isInPlaceOf(item));
  if (hasQuantity(item) || allowsSeveralItems(item) || !inPlace.length) return false;
  const paid = Math.min(...inPlace.map(({ ancillaryCharge }) => amountOf(ancillaryCharge, 'baseAmount')));
  return amountOf(item.ancillaryCharges[0], 'baseAmount') < paid;
}

/** The units after a press on an item without a quantity. Where only one item can be had, it takes the place of the other. */
export function toggleUnit(
  chosen: PassengerUnits,
  item: AncillaryOption,
  createUnit: (item: AncillaryOption) => AncillaryChoice,
): AncillaryChoice[] {
  if (allowsSeveralItems(item)) {
    return setUnits(chosen, item, countUnits(chosen, item) ? leastUnits(chosen, item) : 1, createUnit);
  }
  const isReplaced = isInPlaceOf(item);
  const { units, held, isManaged } = chosen;
  // Where the airline takes nothing back nothing can be refused, so a second press takes back what isn't paid yet.
  const isFinal = isManaged && !App.featureMMBAllowsDowngrading.enabled;
  if (isFinal && countUnits(chosen, item) && !held.some(isUnitOf(item))) {
    return [...units.filter((unit) => !isReplaced(unit)), ...held.filter(isReplaced)];
  }
  const kept = units.filter((unit) => isUnitOf(item)(unit) || !isReplaced(unit));
  return setUnits({ ...chosen, units: kept }, item, 1, createUnit);
}
