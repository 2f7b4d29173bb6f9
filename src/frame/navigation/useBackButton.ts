import { useEffect } from 'react';
import { NavigationService, navigationRef } from '@/core/navigation/navigation';
import { backButton } from '@/platform/backButton/backButton';

/**
 * Only an article has an address of its own. Other pages open again for this tab alone, for as long as their trip is
 * open, so none may claim that its address leads there.
 */
function addressOfPage(): string {
  const route = NavigationService.getCurrentRoute();
  const { id } = (route?.params ?? {}) as { id?: string | number };
  return route?.name === 'NewsDetail' && id ? `/NewsDetail/${encodeURIComponent(id)}` : '/';
}

function followPage(): void {
  const goBack = navigationRef.canGoBack() ? () => navigationRef.goBack() : undefined;
  backButton.follow({ address: addressOfPage(), goBack });
}

/** The browser's back button leads through the pages as a phone's does. The start-up screen is no page to go back to. */
export function useBackButton(hasStarted: boolean): void {
  useEffect(() => {
    if (!hasStarted) return undefined;
    followPage();
    return navigationRef.addListener('state', followPage);
  }, [hasStarted]);
}
