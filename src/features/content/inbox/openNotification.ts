import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { openLink } from '@/core/navigation/openLink';

const LINK_IN_APP = 0;

/** Opens what a message leads to: a screen of the app, a page shown inside it, or one outside. */
export function openNotification(
  { type, link }: { type?: unknown; link?: unknown },
  navigation?: AnyNavigation,
): void {
  if (typeof link !== 'string') return;
  openLink(link, {
    isInApp: Number(type) === LINK_IN_APP,
    navigation,
    isPersonal: true,
    // What a message leads to may be gone; in the inbox it can still be read.
    otherwise: () => NavigationService.navigate('Notification', undefined, navigation),
  });
}
