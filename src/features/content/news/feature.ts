import { lazily } from '@/app/core/lazily';
import type { Feature } from '@/app/registry';
import type { NewsDetailParams } from './NewsDetail';

declare module '@/app/core/routes' {
  interface Routes {
    NewsDetail: NewsDetailParams;
  }
}

const TextBlock = lazily(() => import('./TextBlock'), 'TextBlock');

/** Articles about the airline, and the texts between the other modules of a page. */
export const newsFeature: Feature = {
  pages: {
    NewsDetail: {
      screen: lazily(() => import('./NewsDetail'), 'NewsDetail'),
      above: { title: 'news_detail' },
      opensAgain: true,
    },
  },
  modules: {
    ModuleNewsDetail: lazily(() => import('./ModuleNewsDetail'), 'ModuleNewsDetail'),
    ModuleNewsRelated: lazily(() => import('./ModuleNewsRelated'), 'ModuleNewsRelated'),

    TextBlock,
    PaymentGuide: TextBlock,
    ChooseLuggage: TextBlock,
    ChooseAncillary: TextBlock,
    AirportShuttleText: TextBlock,
    CheckInNote: TextBlock,
  },
};
