import { type Day, dateOf, toDay, today } from '@/core/dates';
import { getParam } from '@/core/facade';
import { getStringPrice, type MoneyFormatter } from '@/core/money';
import type { DateTabHeader } from '@/state/booking/dateTabs';

const USUAL_MONTHS = 6;

/** A month as a tab above its days. */
export interface MonthTab extends DateTabHeader {
  /** The first day to ask for. */
  dateFetch: Day;
}

export const monthOf = (day: Day) => dateOf(day).format('MM-YYYY');

export const monthsToCompare = () =>
  Number(getParam('rule_select_flight')?.max_months_flight_cheap) || USUAL_MONTHS;

/** The months from that of a day on, none of them loaded yet. */
export function listMonths(day: Day, count: number, present = today()): MonthTab[] {
  const first = dateOf(day).startOf('month');
  return Array.from({ length: count }, (_, position) => {
    const firstDay = toDay(first.add(position, 'month'));
    const name = monthOf(firstDay);
    return {
      key: name,
      dateTime: name,
      shortDateTime: name,
      dateFetch: name === monthOf(present) ? present : firstDay,
      minFareOptionAmount: 0,
      origin: null,
      isNull: true,
    };
  });
}

/** A month's tab with its lowest fare: nothing to show before it is loaded, without fares, or after a failure. */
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
