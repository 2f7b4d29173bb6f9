import { useMemo } from 'react';
import { AnalyticsService } from '@/core/analytics';
import type { FareOption, TravelOption } from '@/core/records/flights';
import {
  analyticsListId,
  mapToAnalyticsCartItemData,
  mapToAnalyticsListItem,
  mapToAnalyticsViewItem,
} from '@/state/booking/analyticsItems';
import { useAppStore } from '@/state/hooks';
import type { FlightDirection } from './flightDirection';

/** Tells the airline which flights were seen, opened and put into the booking. */
export function useFlightEvents({ analytics, searchOf, chosenOf }: FlightDirection) {
  const { getState } = useAppStore();

  return useMemo(() => {
    if (!analytics) return undefined;
    const { list, countsViews } = analytics;
    const listId = () => {
      const [from, to] = searchOf?.(getState())?.cityPair.split('-') ?? [];
      return list === 'Return' ? analyticsListId(list, to, from) : analyticsListId(list, from, to);
    };
    const currency = () => searchOf?.(getState())?.currencyCode ?? '';
    const cartChange = (option: TravelOption, fare: FareOption) => {
      const { type, pax } = getState().booking;
      const { item, value } = mapToAnalyticsCartItemData(option, fare, type, pax) ?? {};
      return { currency: currency(), item, totalAmount: value };
    };

    return {
      seen(options: readonly TravelOption[]): void {
        if (!countsViews) return;
        const items = options.map(mapToAnalyticsListItem).filter((item) => item !== undefined);
        AnalyticsService.logViewItemList(listId(), items);
      },
      opened(option: TravelOption): void {
        AnalyticsService.logSelectItem(listId(), mapToAnalyticsListItem(option));
        AnalyticsService.logViewItem(currency(), mapToAnalyticsViewItem(option, getState().booking.type));
      },
      chosen(option: TravelOption, fare: FareOption): void {
        const before = chosenOf(getState());
        if (before?.key === fare.bookingKey) return;
        if (before) AnalyticsService.logRemoveFromCart(cartChange(before.flight, before.fareOption));
        AnalyticsService.logAddToCart(cartChange(option, fare));
      },
    };
  }, [getState, analytics, searchOf, chosenOf]);
}
