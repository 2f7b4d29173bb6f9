import { isWebAddress, safeOpenUrl } from '@/app/core/links';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';

const LINK_IN_APP = 0;

/** A message leads to a screen of the app, to a page shown inside it, or outside. */
export function openNotification(
  { type, link }: { type?: unknown; link?: unknown },
  navigation?: AnyNavigation,
): void {
  if (typeof link !== 'string' || !link) return;
  if (Number(type) !== LINK_IN_APP) void safeOpenUrl(link);
  else if (isWebAddress(link)) NavigationService.navigate('Webview', { url: link }, navigation);
  else NavigationService.open(link, {}, navigation);
}
