import { groupBy } from 'es-toolkit';
import type { AncillaryItem, AncillaryOption, ServiceCharge } from '@/core/records/services';
import { toLowerSnakeCase } from '@/core/text';
import { rawTranslate } from '@/core/texts/translation';
import { amountOf, getDisplayingChargeAmountPropertyName } from '@/state/booking/prices';
import { calcTotalAncillaryChoose } from '@/state/service/choices';
import { itemNameOf, placeNameOf } from '@/state/service/choiceTexts';
import type { AncillaryChoice } from '@/state/service/types';

const NO_BREAK = '\u00a0';

/** An item's name, in which "20 kg" stays on one line. */
export const itemName = ({ name }: Pick<AncillaryItem, 'name'>) =>
  rawTranslate(toLowerSnakeCase(name), name).replace(/(\d) (?=kg)/g, `$1${NO_BREAK}`);

/** The airport or the flight that an item is for; nothing for the whole way. */
export function placeName(item: AncillaryOption): string {
  const { airport, flight } = item.requirementLocation ?? {};
  const { airportOption, cityPairOption, flightOption } = item.ancillaryItem.ancillaryOptionType ?? {};
  return [
    (airportOption || cityPairOption || item.ownAirport) && (airport?.name || item.ownAirport),
    (flightOption || item.ownFlight) && flight && `${flight.airlineCode.code} ${flight.flightNumber}`,
  ]
    .filter(Boolean)
    .join(', ');
}

/** A price as the airline shows its prices: with taxes or without. */
export const priceOfCharge = (charge: ServiceCharge) =>
  amountOf(charge, getDisplayingChargeAmountPropertyName());

export const priceOfUnits = (units: readonly AncillaryChoice[]) =>
  calcTotalAncillaryChoose(units, getDisplayingChargeAmountPropertyName());

/**
 * The chosen items, each different one once with its number, and with its flight or airport where there are several, in the
 * order of the choice.
 */
export const countByName = (units: readonly AncillaryChoice[]) =>
  Object.values(groupBy(units, (unit) => itemNameOf(unit) + placeNameOf(unit))).flatMap((same) =>
    same.slice(0, 1).map((unit) => ({
      name: itemNameOf(unit),
      place: placeNameOf(unit),
      count: same.length,
    })),
  );
