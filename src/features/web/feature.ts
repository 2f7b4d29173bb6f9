import { lazily } from '@/core/lazily';
import type { Feature } from '@/frame/registry';

declare module '@/core/navigation/routes' {
  interface Routes {
    Webview: {
      url?: string;
      isFromOutside?: boolean;
      /** Whether an editor has linked to the page, so that others may be sent there, too. */
      isPublic?: boolean;
    };
  }
}

/** Web pages shown inside the app. */
export const webFeature = {
  pages: {
    Webview: {
      screen: lazily(() => import('./WebviewScreen'), 'WebviewScreen'),
      above: 'bare',
      opensAgain: true,
      link: false,
      address: 'Webview',
    },
  },
} satisfies Feature;
