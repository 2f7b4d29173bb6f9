import type { Text } from '../texts/text';
import type { Article, Post } from './article';
import { destinations } from './articles/destinations';
import { banners, promotions } from './articles/home';
import { information } from './articles/information';
import { menuEntries, socialLinks } from './articles/menu';
import { news } from './articles/news';
import { bestFares, specialOffers } from './articles/offers';
import { services } from './articles/services';

/** One module of a page. Without posts it is a module that the app fills by itself. */
export interface Slot {
  code: string;
  size?: 0 | 1 | 2;
  title?: Text;
  posts?: readonly Post[];
}

export interface Page {
  code: string;
  name: string;
  /** File name in sandbox/pictures. */
  background?: string;
  slots: readonly Slot[];
}

function postsOf(articles: readonly Article[]): Post[] {
  return articles.map((article) => ({ article }));
}

export const pages: readonly Page[] = [
  {
    code: 'Page_Home',
    name: 'Home',
    slots: [
      { code: 'BannerSlide', size: 1, posts: postsOf(banners) },
      { code: 'SearchFlight' },
      { code: 'SpecialOffers', posts: postsOf(specialOffers) },
      { code: 'Destination', size: 1, posts: postsOf(destinations) },
      { code: 'Best_Deal', posts: postsOf(bestFares) },
      { code: 'MenuHome', posts: postsOf(services) },
      { code: 'SlideAdvertisement', size: 2, posts: postsOf(promotions) },
      {
        code: 'SuggestionArticlesSection',
        title: ['Stories from the coast', 'Chuyện từ miền biển'],
        posts: postsOf(promotions.slice(0, 1)),
      },
      { code: 'UsefulLinks', posts: postsOf(information) },
      { code: 'Address', size: 1, posts: [] },
    ],
  },
  {
    code: 'Page_Menu',
    name: 'Side menu',
    slots: [
      { code: 'BigLogin', size: 0 },
      { code: 'MenuBarArticle', size: 0, posts: menuEntries },
      { code: 'LinkingSocial', size: 0, posts: socialLinks },
    ],
  },
  {
    code: 'News',
    name: 'News',
    slots: [
      { code: 'PostSlider', size: 1, posts: postsOf(news.slice(0, 3)) },
      {
        code: 'NewGroupChildVertical',
        size: 1,
        title: ['Latest', 'Mới nhất'],
        posts: postsOf(news.slice(0, 3)),
      },
      {
        code: 'NewGroupChildHorizontal',
        title: ['Around Marenne', 'Quanh Marenne'],
        posts: postsOf(news.slice(3)),
      },
    ],
  },
  {
    code: 'NewsDetail',
    name: 'News article',
    slots: [{ code: 'ModuleNewsDetail' }, { code: 'ModuleNewsRelated' }],
  },
  { code: 'NotificationPage', name: 'Messages', slots: [{ code: 'NotificationList' }] },
];
