import { App } from '@/core/airline/app';
import type { AncillaryServiceDefinition } from '@/core/airline/parameters';
import { getParam } from '@/core/facade';
import { toUpperCaseFirst } from '@/core/text';
import { includedItems, type ServiceRow } from '@/features/common/services/serviceRow';
import { createCheckFareFlight } from '@/state/booking/fareFlags';
import type { MultiCityLegAncillaries } from '@/state/service/types';
import type { TripFlight } from './tripFlights';

/** A service as the list offers it for many flights. */
export interface MultiCityServiceRow
  extends AncillaryServiceDefinition,
    Pick<ServiceRow, 'show' | 'hasPackageItem'> {}

/** The services that any of the flights offers, and those that the airline shows in any case. */
export function listMultiCityRows(
  definitions: readonly AncillaryServiceDefinition[],
  offers: readonly MultiCityLegAncillaries[],
): MultiCityServiceRow[] {
  return definitions.flatMap((definition) => {
    const category = toUpperCaseFirst(definition.key);
    const hasPackageItem = offers.some(({ ancillaries }) => includedItems(ancillaries, category).length > 0);
    const isOffered = offers.some(({ ancillaries }) => ancillaries.categories[category]?.length);
    // Whether there are seats to choose from is only known once they are looked at.
    const show = definition.key === App.keyCardService.CardSeat || isOffered || hasPackageItem;
    // Trips with several flights can't be insured.
    const isShownInGrey =
      definition.maskedIfNotAvailable && definition.key !== App.keyCardService.CardInsurance;
    return show || isShownInGrey ? [{ ...definition, show, hasPackageItem }] : [];
  });
}

/** Whether the service can be bought for any of the flights. */
export function canOpen({ key, show }: MultiCityServiceRow, flights: readonly TripFlight[]): boolean {
  if (key !== App.keyCardService.Priority) return show;
  const support = getParam('fare_support_priority');
  return flights.some((flight) => {
    const { mainFare } = createCheckFareFlight(flight);
    return mainFare && (support?.[mainFare] === undefined || support[mainFare]);
  });
}
