import { useMemo } from 'react';
import { AnalyticsService } from '@/app/core/analytics';
import {
  analyticsListId,
  mapToAnalyticsCartItemData,
  mapToAnalyticsListItem,
  mapToAnalyticsViewItem,
} from '@/state/booking/analyticsItems';
import type { FareOption, TravelOption } from '@/state/booking/types';
import { useAppStore } from '@/state/hooks';
import type { FlightDirection } from './flightDirection';

/** Tells the airline which flights were seen, opened and put into the booking. */
export function useFlightEvents({ analyticsList, chosenOf }: FlightDirection) {
  const { getState } = useAppStore();

  return useMemo(() => {
    if (!analyticsList) return undefined;
    const listId = () => {
      const [from, to] = getState().booking.cache_booking?.cityPair.split('-') ?? [];
      return analyticsList === 'Return'
        ? analyticsListId(analyticsList, to, from)
        : analyticsListId(analyticsList, from, to);
    };
    const currency = () => getState().booking.cache_booking?.currencyCode ?? '';
    const cartChange = (option: TravelOption, fare: FareOption) => {
      const { type, pax } = getState().booking;
      const { item, value } = mapToAnalyticsCartItemData(option, fare, type, pax) ?? {};
      return { currency: currency(), item, totalAmount: value };
    };

    return {
      seen(options: readonly TravelOption[]): void {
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
  }, [getState, analyticsList, chosenOf]);
}
