import { getParam } from '@/core/facade';
import { type AnyNavigation, NavigationService } from './navigation';

/**
 * The list of a traveller's own trips, in place of the form that looks for one: if they are signed in and the airline
 * wants it so. Gives back whether it has opened.
 */
export function openTripHistory(isSignedIn: boolean, navigation?: AnyNavigation): boolean {
  if (!isSignedIn || getParam('configs_access_flight_history_from_my_booking') !== 'true') return false;
  NavigationService.navigate('User', { screen: 'HistoryFlight' }, navigation);
  return true;
}
