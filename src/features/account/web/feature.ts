import { lazy } from 'react';
import type { Feature } from '@/app/registry';

/** Web pages shown inside the app. */
export const webFeature: Feature = {
  screens: {
    Webview: lazy(() => import('./WebviewScreen').then((module) => ({ default: module.WebviewScreen }))),
  },
};
