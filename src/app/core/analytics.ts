import { analytics } from '@/platform/analytics/analytics';
import type { AnalyticsValue } from '@/platform/analytics/types';
import { currentFirebaseUser } from './firebaseSession';

export const ANALYTICS_EVENTS = { LOGIN: 'login' } as const;

/** Route name → the name under which reports show the screen. */
export const ANALYTICS_SCREENS = {
  Home: 'Home',
  Flights: 'Book Flights',
  CheckIn: 'Check-In',
  PassengerInfo: 'Passenger Information',
  BookingSuccess: 'Pay Successfully',
} as const;

export const ANALYTICS_USER_PROPERTIES = {
  PSSPassengerId: 'pssPassengerId',
  MobileFirebaseUid: 'mobileFirebaseUid',
} as const;

const screenNames = new Map<string, string>(Object.entries(ANALYTICS_SCREENS));

interface SignedIn {
  userId?: string;
  loyaltyNumber?: string;
  /** "password", "biometrics" or the identifier of the social sign-in. */
  trackingProvider?: string;
}

/** Nobody waits for an event, and a lost one disturbs nothing. */
export const AnalyticsService = {
  logScreenViewByRouteName: (route: string) =>
    AnalyticsService.logScreenView(screenNames.get(route) ?? route),

  logScreenView: (screenName: string) => analytics.logScreenView(screenName),

  logEvent(name: string, parameters?: Record<string, AnalyticsValue>): void {
    console.log('logEvent', name, parameters);
    analytics.logEvent(name, parameters);
  },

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
};
