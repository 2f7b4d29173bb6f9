import { App } from '@/app/core/constants/app';
import { BusinessRuleDescriptors } from '@/app/core/constants/enums';
import { type OfferedTicketClass, tickedClass } from '@/app/core/constants/ticketClasses';
import type { FareOption, TravelOption } from '@/app/core/records/flights';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import { getDisplayingFareChargeAmountPropertyName } from '@/app/core/values';
import { amountOf } from '@/state/booking/prices';

const listPrice = ({ fareCharges }: FareOption) => amountOf(fareCharges[0], 'baseAmount');

/** The cheapest fare that still has seats; of equal ones the first. */
export const lowestFare = (fares: readonly FareOption[]): FareOption | undefined =>
  fares
    .filter(({ availability = 0 }) => availability > 0)
    .reduce<FareOption | undefined>(
      (lowest, fare) => (lowest && listPrice(lowest) <= listPrice(fare) ? lowest : fare),
      undefined,
    );

/** What travellers see and compare: with or without taxes, as the airline wishes. */
export const shownPrice = ({ fareCharges }: FareOption) =>
  amountOf(fareCharges[0], getDisplayingFareChargeAmountPropertyName());

/** The lowest price that the flights of a day show. */
export const bestDealOf = (options: readonly TravelOption[]) =>
  Math.min(...options.flatMap(({ fareOptions }) => lowestFare(fareOptions) ?? []).map(shownPrice));

export const nameOfFamily = ({ title, key }: OfferedTicketClass) => (title ? translate(title) : key);

export const areAllSoldOut = (fares: readonly FareOption[]) =>
  fares.every(({ fareValidity }) => fareValidity.soldOut);

export function seatsLeftText({ availability = 0 }: FareOption): string {
  const seats = Math.min(availability, App.maxTotalPassengers);
  return format(translate('availability'), String(seats), seats > 1 ? 's' : '');
}

export interface OfferedFare {
  family: OfferedTicketClass;
  /** Absent: the family is sold out on this flight. */
  fare?: FareOption;
}

const showsSoldOutFamilies = () => {
  const setting = App.orsinaSettings[BusinessRuleDescriptors.BR474_Sold_Out_Flights];
  return (setting as { value?: string } | undefined)?.value === 'Y';
};

/** The fare families in the airline's order, each with its fare on this flight. */
export function offeredFares(fares: readonly FareOption[], onlyAvailable = false): OfferedFare[] {
  const withSoldOut = !onlyAvailable && showsSoldOutFamilies();
  return tickedClass
    .map((family) => ({ family, fare: fares.find(({ fareType }) => fareType.identifier === family.key) }))
    .filter(({ fare }) => fare || withSoldOut);
}
