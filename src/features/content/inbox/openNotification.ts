import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { openAddress } from '@/app/core/ownPages';
import { asksForSignIn } from '@/app/pages/openPost';

const LINK_IN_APP = 0;

/** A message leads to a screen of the app, to a page shown inside it, or outside. */
export function openNotification(
  { type, link }: { type?: unknown; link?: unknown },
  isSignedIn: boolean,
  navigation?: AnyNavigation,
): void {
  if (typeof link !== 'string' || !link) return;
  if (openAddress(link, { isInApp: Number(type) === LINK_IN_APP, navigation })) return;
  const page = { name: link, params: {} };
  if (asksForSignIn(link, page, { isSignedIn, navigation })) return;
  NavigationService.open(page.name, page.params, navigation);
}
