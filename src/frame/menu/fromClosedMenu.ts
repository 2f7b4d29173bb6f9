import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';

/**
 * Closes the menu, then goes on. Done in one step, a browser would keep no way back from the page that
 * opens: its history counts the closed menu as one page less and the new one as one more.
 */
export function fromClosedMenu(navigation: AnyNavigation | undefined, goOn: () => void): void {
  NavigationService.closeDrawer(navigation);
  setTimeout(goOn);
}
