import type { OutsidePage } from '@/platform/ownWindow/types';
import type { WebviewProps } from '@/ui/web/Webview.types';

export interface ProviderPageProps
  extends Pick<WebviewProps, 'injectedJavaScript' | 'onMessage' | 'onNavigationStateChange'> {
  page: OutsidePage;
  /** Sees each address to which the page leads, as far as anybody can see it. */
  mayLoad: (parameters: Record<string, string>, address: string) => boolean;
  /** The page is known to refuse to stand in a frame. */
  standsAlone?: boolean;
  /** Asks how the payment stands: nobody sees where a window of its own has come to. */
  look?: () => void;
}

export const sourceOf = (page: OutsidePage) =>
  page.body === undefined
    ? page
    : { ...page, method: 'POST', headers: { 'Content-Type': 'application/x-www-form-urlencoded' } };
