import { dayjs, ISO_DAY } from '@/app/core/dates';
import { getStringPrice, type MoneyFormatter } from '@/app/core/money';
import type { FareOption, TravelOption } from '@/app/core/records/flights';
import { dateFormat } from '@/app/core/translation';
import { getDisplayingFareChargeAmountPropertyName } from '@/app/core/values';
import { isFilled } from '../emptyRecord';
import { type AmountField, amountOf } from './prices';
import type { DirectionCalendar } from './types';

/** The tab of one day above a flight list. */
export interface DateTabHeader {
  /** The day, "YYYY-MM-DD". */
  key: string;
  dateTime: string;
  shortDateTime: string;
  /** The lowest price in two parts, for a display in two sizes. */
  priceFirst?: string;
  priceSecond?: string;
  minFareOptionAmount: number;
  /** The calendar's best deal: -1 without flights, null while not loaded. */
  origin?: number | null;
  allFaresSoldOut?: boolean;
  /** There is no price to show. */
  isNull: boolean;
}

const listPrice = ({ fareCharges }: FareOption) => amountOf(fareCharges[0]);

/** The lowest of what the options' cheapest fares show; 0 without fares. */
function dayPrice(options: TravelOption[], field: AmountField): number {
  const shown = options.flatMap(({ fareOptions }) => {
    const [first, ...others] = fareOptions;
    if (!first) return [];
    const cheapest = others.reduce((best, fare) => (listPrice(fare) < listPrice(best) ? fare : best), first);
    return amountOf(cheapest.fareCharges[0], field);
  });
  return shown.length ? Math.min(...shown) : 0;
}

export function mapHeaderData(
  calendar: DirectionCalendar | undefined,
  formatMoney: MoneyFormatter,
): DateTabHeader[] {
  if (!isFilled(calendar)) return [];
  const field = getDisplayingFareChargeAmountPropertyName();
  return calendar.keys.map((key) => {
    const date = dayjs(key, ISO_DAY, true).toDate();
    const origin = calendar.bestDeals[key];
    const minFareOptionAmount = dayPrice(calendar.data[key] ?? [], field);
    const { first, second } = getStringPrice(minFareOptionAmount, formatMoney);
    return {
      key,
      dateTime: dateFormat(date, '%a, %d %b %Y'),
      shortDateTime: dateFormat(date, '%a, %d %b'),
      priceFirst: first,
      priceSecond: second,
      minFareOptionAmount,
      origin,
      allFaresSoldOut: calendar.allFaresSoldOuts[key],
      isNull: origin == null || origin < 0 || (!first && !second),
    };
  });
}
