import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { openLink } from '@/core/navigation/openLink';

const LINK_IN_APP = 0;

/** A message leads to a screen of the app, to a page shown inside it, or outside. */
export function openNotification(
  { type, link }: { type?: unknown; link?: unknown },
  navigation?: AnyNavigation,
): void {
  if (typeof link !== 'string') return;
  openLink(link, {
    isInApp: Number(type) === LINK_IN_APP,
    navigation,
    // What it leads to may be gone; it can still be read.
    otherwise: () => NavigationService.navigate('Notification', undefined, navigation),
  });
}
