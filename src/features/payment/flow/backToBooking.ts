import { type AnyNavigation, NavigationService } from '@/app/core/navigation';

/** To the page that shows the booking as it is now, below the pages that pay. Says whether there is one. */
export function backToBooking(navigation: AnyNavigation | undefined): boolean {
  const detail = navigation?.getState().routes.find(({ name }) => name.startsWith('InfoTrip'))?.name;
  if (detail) NavigationService.backTo(detail as 'InfoTrip', undefined, navigation);
  return detail !== undefined;
}
