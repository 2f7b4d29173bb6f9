import { lazy } from 'react';
import type { Feature } from '@/app/registry';

/** Articles about the airline. */
export const newsFeature: Feature = {
  screens: {
    NewsDetail: lazy(() => import('./NewsDetail').then((module) => ({ default: module.NewsDetail }))),
  },
  modules: {
    ModuleNewsDetail: lazy(() =>
      import('./ModuleNewsDetail').then((module) => ({ default: module.ModuleNewsDetail })),
    ),
    ModuleNewsRelated: lazy(() =>
      import('./ModuleNewsRelated').then((module) => ({ default: module.ModuleNewsRelated })),
    ),
  },
};
