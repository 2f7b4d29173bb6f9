import { App } from '@/app/core/constants/app';
import { BusinessRuleDescriptors } from '@/app/core/constants/enums';
import { type OfferedTicketClass, tickedClass } from '@/app/core/constants/ticketClasses';
import type { FareOption } from '@/app/core/records/flights';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import { lowestFare } from '@/state/booking/buyableFares';

export const nameOfFamily = ({ title, key }: OfferedTicketClass) => (title ? translate(title) : key);

/** Not every airline says how many are left. */
export function seatsLeftText({ availability }: FareOption): string {
  if (availability === undefined) return '';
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
    .map((family) => {
      const own = fares.filter(({ fareType }) => fareType.identifier === family.key);
      return { family, fare: lowestFare([{ fareOptions: own }]) ?? own[0] };
    })
    .filter(({ fare }) => fare || withSoldOut);
}
