import type { Article } from '../article';
import { news } from './news';

export const banners: readonly Article[] = [
  {
    id: 'banner-coast',
    picture: 'home-1.jpg',
    title: ['The coast\\nis closer now', 'Biển nay\\ngần hơn'],
    link: { page: 'da-nang' },
  },
  {
    id: 'banner-copenhagen',
    picture: 'home-2.jpg',
    title: ['Copenhagen,\\nnon-stop', 'Bay thẳng\\nđến Copenhagen'],
    link: { page: 'news-copenhagen' },
  },
  {
    id: 'banner-menu',
    picture: 'home-3.jpg',
    title: ['Mì Quảng\\nat 10,000 metres', 'Mì Quảng\\nở độ cao 10.000 mét'],
    link: { page: 'news-menu' },
  },
];

/** News that the home page advertises: from there an article opens as a page of its own. */
export const promotions: readonly Article[] = news
  .slice(1, 4)
  .map((article) => ({ ...article, icon: article.picture, link: { page: article.id } }));
