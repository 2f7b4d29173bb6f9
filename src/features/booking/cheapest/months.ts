import { dayjs, ISO_DAY, toDay } from '@/app/core/dates';
import { getParam } from '@/app/core/facade';
import { getStringPrice, type MoneyFormatter } from '@/app/core/money';
import type { DateTabHeader } from '@/state/booking/dateTabs';

const USUAL_MONTHS = 6;

/** A month as a tab above its days. */
export interface MonthTab extends DateTabHeader {
  /** The first day to ask for. */
  dateFetch: string;
}

export const monthOf = (day: Date | number | string) => dayjs(day).format('MM-YYYY');

export const monthsToCompare = () =>
  Number(getParam('rule_select_flight')?.max_months_flight_cheap) || USUAL_MONTHS;

/** The months from that of a date on, none of them loaded yet. */
export function listMonths(date: number, count: number, now = Date.now()): MonthTab[] {
  const first = dayjs(date).startOf('month');
  return Array.from({ length: count }, (_, position) => {
    const month = first.add(position, 'month');
    const isPresent = month.isSame(now, 'month');
    const name = monthOf(month.valueOf());
    return {
      key: name,
      dateTime: name,
      shortDateTime: name,
      dateFetch: isPresent ? toDay(now) : month.format(ISO_DAY),
      minFareOptionAmount: 0,
      origin: null,
      isNull: true,
    };
  });
}

/** The tab with the lowest fare of its month: nothing to show before it is loaded, without fares, or after a failure. */
export function withLowestFare(
  month: MonthTab,
  lowest: number | undefined,
  money: MoneyFormatter | null | undefined,
): MonthTab {
  if (lowest === undefined || lowest < 0 || !money) return { ...month, origin: lowest ?? null };
  const { first, second } = getStringPrice(lowest, money);
  return {
    ...month,
    origin: lowest,
    minFareOptionAmount: lowest,
    priceFirst: first,
    priceSecond: second,
    isNull: false,
  };
}
