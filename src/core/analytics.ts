import { analytics } from '@/platform/analytics/analytics';
import type { AnalyticsValue } from '@/platform/analytics/types';
import { currentFirebaseUser } from './backends/firebaseSession';

const ANALYTICS_EVENTS = { LOGIN: 'login' } as const;

/** Route name → the name under which reports show the screen. */
const ANALYTICS_SCREENS = {
  Home: 'Home',
  Flights: 'Book Flights',
  CheckIn: 'Check-In',
  PassengerInfo: 'Passenger Information',
  BookingSuccess: 'Pay Successfully',
} as const;

const ANALYTICS_USER_PROPERTIES = {
  PSSPassengerId: 'pssPassengerId',
  MobileFirebaseUid: 'mobileFirebaseUid',
} as const;

/** Which flight list an event belongs to. */
export const ANALYTICS_PARAMS = { Outbound: 'Outbound', Return: 'Return' } as const;

export const ANALYTICS_ITEM_CATEGORIES = { FareOption: 'FareOption' } as const;

export const ANALYTICS_TRIP_TYPES = { OneWay: 'One way', RoundTrip: 'Round Trip' } as const;

/** One flight as events carry it. */
export interface AnalyticsItem {
  item_id: string;
  item_name: string;
  item_category: string;
  flight_time: string;
  flight_date: string;
  /** Position in its list, from 1. */
  item_location_id?: string;
  flight_from?: string;
  flight_to?: string;
  trip_type?: string;
  item_variant?: string;
  price?: number;
  quantity?: number;
}

/** An item that couldn't be made is left out of its event. */
type Item = AnalyticsItem | undefined;

interface CartChange {
  currency: string;
  item: Item;
  totalAmount: number | undefined;
}

const listOf = (item: Item) => (item ? [item] : []);

const toCartParameters = ({ currency, item, totalAmount }: CartChange) => ({
  currency,
  items: listOf(item),
  value: totalAmount,
});

const screenNames = new Map<string, string>(Object.entries(ANALYTICS_SCREENS));

interface SignedIn {
  userId?: string;
  loyaltyNumber?: string;
  /** "password", "biometrics" or the identifier of the social sign-in. */
  trackingProvider?: string;
}

/** Events for the analytics service. None is waited for, and a lost one disturbs nothing. */
export const AnalyticsService = {
  logScreenViewByRouteName: (route: string) =>
    AnalyticsService.logScreenView(screenNames.get(route) ?? route),

  logScreenView: (screenName: string) => analytics.logScreenView(screenName),

  logEvent(name: string, parameters?: Record<string, AnalyticsValue>): void {
    console.log('logEvent', name, parameters);
    analytics.logEvent(name, parameters);
  },

  /** `listId` names the direction and the route, such as "Outbound:DAD:SGN". */
  logViewItemList: (listId: string, items: AnalyticsItem[]) =>
    AnalyticsService.logEvent('view_item_list', { item_list_id: listId, items }),

  logSelectItem: (listId: string, item: Item) =>
    AnalyticsService.logEvent('select_item', { item_list_id: listId, items: listOf(item) }),

  logViewItem: (currency: string, item: Item) =>
    AnalyticsService.logEvent('view_item', { currency, items: listOf(item) }),

  logAddToCart: (change: CartChange) => AnalyticsService.logEvent('add_to_cart', toCartParameters(change)),

  logRemoveFromCart: (change: CartChange) =>
    AnalyticsService.logEvent('remove_from_cart', toCartParameters(change)),

  logAddPaymentInfo: (payment: {
    currency: string;
    items?: AnalyticsItem[];
    paymentType?: string;
    totalAmount?: number;
  }) =>
    AnalyticsService.logEvent('add_payment_info', {
      currency: payment.currency,
      items: payment.items,
      payment_type: payment.paymentType,
      value: payment.totalAmount,
    }),

  logPurchase: (purchase: {
    bookingNumber: string;
    currency: string;
    items: AnalyticsItem[];
    totalAmount: number;
    tax: number;
    promoCode?: string;
  }) =>
    AnalyticsService.logEvent('purchase', {
      transaction_id: purchase.bookingNumber,
      currency: purchase.currency,
      items: purchase.items,
      value: purchase.totalAmount,
      tax: purchase.tax,
      coupon: purchase.promoCode,
    }),

  setUserId(userId: string | undefined): void {
    if (userId) analytics.setUserId(userId);
  },

  setUserProperties(properties: Record<string, string>): void {
    for (const [name, value] of Object.entries(properties)) analytics.setUserProperty(name, value);
  },

  onUserLoginSuccess(result: SignedIn | undefined): void {
    const firebaseUser = currentFirebaseUser();
    if (!result || !firebaseUser) return;
    AnalyticsService.setUserId(result.userId);
    AnalyticsService.setUserProperties({
      [ANALYTICS_USER_PROPERTIES.PSSPassengerId]: result.loyaltyNumber ?? '',
      [ANALYTICS_USER_PROPERTIES.MobileFirebaseUid]: firebaseUser.uid,
    });
    AnalyticsService.logEvent(ANALYTICS_EVENTS.LOGIN, { method: result.trackingProvider });
  },

  /** Forgets who was signed in: the events that follow aren't theirs. */
  onUserLeft(): void {
    analytics.setUserId(null);
    for (const name of Object.values(ANALYTICS_USER_PROPERTIES)) analytics.setUserProperty(name, null);
  },
};
