import { App } from '@/core/airline/app';
import { type OfferedTicketClass, tickedClass } from '@/core/airline/ticketClasses';
import { BusinessRuleDescriptors } from '@/core/constants/enums';
import type { MoneyFormatter } from '@/core/money';
import type { FareOption, TravelOption } from '@/core/records/flights';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { lowestFare, shownPrice } from '@/state/booking/buyableFares';
import type { TravelOptionCalendar } from '@/state/booking/types';
import type { BookedFlight } from './flightDirection';

export const nameOfFamily = ({ title, key }: OfferedTicketClass) => (title ? translate(title) : key);

/** How many seats a fare has left, in words: "9+" where the largest party leaves some. Nothing where the airline doesn't say. */
export function seatsLeftText({ availability }: FareOption): string {
  if (availability === undefined) return '';
  const most = App.maxTotalPassengers;
  const seats = availability > most ? `${most}+` : String(availability);
  return format(translate('availability'), seats, availability > 1 ? 's' : '');
}

/** What a fare costs, or what is due for it beyond what is paid. */
export function priceText(fare: FareOption, { func }: MoneyFormatter, due?: number): string {
  if (due === undefined) return func(shownPrice(fare));
  return due > 0 ? `+${func(due)}` : translate('same_price');
}

/** The fare that stands for these flights: the booked kind, which travellers want to keep, or else the lowest. */
export function leadingFare(options: readonly TravelOption[], booked?: BookedFlight) {
  const own =
    booked &&
    lowestFare(options.map(({ fareOptions }) => ({ fareOptions: fareOptions.filter(booked.isSameFare) })));
  return { fare: own ?? lowestFare(options), isOwn: own !== undefined };
}

export interface OfferedFare {
  family: OfferedTicketClass;
  /** The family's fare on this flight; absent where it is sold out. */
  fare?: FareOption;
}

const showsSoldOutFamilies = () => {
  const setting = App.orsinaSettings[BusinessRuleDescriptors.BR474_Sold_Out_Flights];
  return (setting as { value?: string } | undefined)?.value === 'Y';
};

/**
 * The fare families that are sold out on a flight without them, if the airline shows that. Where one class was searched
 * alone, nobody has asked for those of the others.
 */
export function findFamiliesOnSale(
  { data }: Pick<TravelOptionCalendar, 'data'>,
  searchedClass = '',
): ReadonlySet<string> | undefined {
  if (!showsSoldOutFamilies()) return undefined;
  if (!searchedClass || searchedClass === App.CabinClass) return new Set(tickedClass.map(({ key }) => key));
  const found = Object.values(data).flatMap((options) => options ?? []);
  return new Set(found.flatMap(({ fareOptions }) => fareOptions.map(({ fareType }) => fareType.identifier)));
}

/** The fare families in the airline's order, each with its fare on this flight. */
export function offeredFares(
  fares: readonly FareOption[],
  familiesOnSale?: ReadonlySet<string>,
): OfferedFare[] {
  return tickedClass
    .map((family) => {
      const own = fares.filter(({ fareType }) => fareType.identifier === family.key);
      return { family, fare: lowestFare([{ fareOptions: own }]) ?? own[0] };
    })
    .filter(({ family, fare }) => fare || familiesOnSale?.has(family.key));
}
