import { lazily } from '@/core/lazily';
import type { Article } from '@/core/records/content';
import type { Feature } from '@/frame/registry';

declare module '@/core/navigation/routes' {
  interface Routes {
    NewsDetail: {
      id?: string | number;
      /** Opened from a list of news, whose title stays in the header. */
      isNews?: boolean;
      /** An article that the caller already has. */
      data?: Article;
    };
  }
}

const TextBlock = lazily(() => import('./TextBlock'), 'TextBlock');

/** Articles about the airline, and the texts between the other modules of a page. */
export const newsFeature = {
  pages: {
    NewsDetail: {
      screen: lazily(() => import('./NewsDetail'), 'NewsDetail'),
      above: { title: 'news_detail' },
      opensAgain: true,
      link: true,
      address: 'NewsDetail/:id',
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
} satisfies Feature;
