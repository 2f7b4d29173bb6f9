import { useEffect } from 'react';
import { NavigationService, navigationRef } from '@/core/navigation/navigation';
import { backButton } from '@/platform/backButton/backButton';

/**
 * Only what the airline has published has an address of its own. Other pages open again for this tab alone, for as long as their
 * trip is open, so none may claim that its address leads there.
 */
function addressOfPage(): string {
  const { name, params } = NavigationService.getCurrentRoute() ?? {};
  const { id, url, isPublic, isFromOutside } = (params ?? {}) as {
    id?: string | number;
    url?: string;
    isPublic?: boolean;
    isFromOutside?: boolean;
  };
  if (name === 'NewsDetail' && id) return `/NewsDetail/${encodeURIComponent(id)}`;
  const isShared = name === 'Webview' && url && (isPublic || isFromOutside);
  return isShared ? `/Webview?url=${encodeURIComponent(url)}` : '/';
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
