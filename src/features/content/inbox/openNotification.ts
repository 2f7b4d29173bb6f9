import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { openAddress } from '@/app/core/ownPages';
import { openLink } from '@/app/pages/openLink';

const LINK_IN_APP = 0;

/** A message leads to a screen of the app, to a page shown inside it, or outside. */
export function openNotification(
  { type, link }: { type?: unknown; link?: unknown },
  isSignedIn: boolean,
  navigation?: AnyNavigation,
): void {
  if (typeof link !== 'string' || !link) return;
  if (openAddress(link, { isInApp: Number(type) === LINK_IN_APP, navigation })) return;
  // What it leads to may be gone; it can still be read.
  if (!openLink(link, { isSignedIn, navigation }))
    NavigationService.navigate('Notification', undefined, navigation);
}
