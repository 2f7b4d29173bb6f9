import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

/** Web pages shown inside the app. */
export const webFeature: Feature = {
  screens: { Webview: lazily(() => import('./WebviewScreen'), 'WebviewScreen') },
};
