import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

/** Articles about the airline. */
export const newsFeature: Feature = {
  screens: { NewsDetail: lazily(() => import('./NewsDetail'), 'NewsDetail') },
  modules: {
    ModuleNewsDetail: lazily(() => import('./ModuleNewsDetail'), 'ModuleNewsDetail'),
    ModuleNewsRelated: lazily(() => import('./ModuleNewsRelated'), 'ModuleNewsRelated'),
  },
};
