import { dateOf } from '@/core/dates';
import { getStringPrice, type MoneyFormatter } from '@/core/money';
import type { FareOption, TravelOption } from '@/core/records/flights';
import { dateFormat } from '@/core/texts/translation';
import { isFilled } from '../emptyRecord';
import { lowestFare, shownPrice } from './buyableFares';
import type { DirectionCalendar } from './types';

/** The tab of one day above a flight list. */
export interface DateTabHeader {
  key: string;
  dateTime: string;
  shortDateTime: string;
  /** The lowest price in two parts, for a display in two sizes. */
  priceFirst?: string;
  priceSecond?: string;
  minFareOptionAmount: number;
  /** The lowest price: -1 without any, null while not loaded. */
  origin?: number | null;
  allFaresSoldOut?: boolean;
  /** The tab has no price to show. */
  isNull: boolean;
}

const NO_PRICE = -1;

export function mapHeaderData(
  calendar: DirectionCalendar | null | undefined,
  formatMoney: MoneyFormatter,
  /** Whether a flight goes with those that are chosen. */
  fits: (option: TravelOption) => boolean = () => true,
  priceOf: (fare: FareOption) => number = shownPrice,
  fareOf: (options: readonly TravelOption[]) => FareOption | undefined = lowestFare,
): DateTabHeader[] {
  if (!isFilled(calendar)) return [];
  return calendar.keys.map((key) => {
    const date = dateOf(key).toDate();
    const options = calendar.data[key]?.filter(fits);
    const lowest = options && fareOf(options);
    const minFareOptionAmount = lowest ? priceOf(lowest) : 0;
    const { first, second } = getStringPrice(minFareOptionAmount, formatMoney);
    return {
      key,
      dateTime: dateFormat(date, '%a, %d %b %Y'),
      shortDateTime: dateFormat(date, '%a, %d %b'),
      priceFirst: first,
      priceSecond: second,
      minFareOptionAmount,
      origin: options ? (lowest ? minFareOptionAmount : NO_PRICE) : null,
      allFaresSoldOut: Boolean(options?.length) && !lowest,
      isNull: !lowest || (!first && !second),
    };
  });
}
