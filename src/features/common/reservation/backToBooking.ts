import { type AnyNavigation, NavigationService, unasked } from '@/core/navigation/navigation';

/**
 * Leads to the page that shows the booking as it is now, below those that change it or pay for it: they are over. Says whether
 * there is one.
 */
export function backToBooking(navigation: AnyNavigation | undefined): boolean {
  const detail = navigation?.getState().routes.find(({ name }) => name.startsWith('InfoTrip'))?.name;
  if (detail) unasked(() => NavigationService.backTo(detail as 'InfoTrip', undefined, navigation));
  return detail !== undefined;
}
