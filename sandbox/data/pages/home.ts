import type { Article } from '../article';
import { destinations } from '../articles/destinations';
import { banners, promotions, storyArticles } from '../articles/home';
import { information } from '../articles/information';
import { bookingLinks, lookUps } from '../articles/links';
import { menuEntries, socialLinks } from '../articles/menu';
import { bestFares, specialOffers } from '../articles/offers';
import { serviceArticles } from '../articles/services';
import { type Page, page, postsOf } from '../page';

/** The cards of the home page show a picture where a menu has an icon. */
const withPicture = (article: Article): Article => ({ ...article, icon: article.picture });

export const homePages: readonly Page[] = [
  page('Page_Home', [
    // Size 0 is as high as the pictures: otherwise the modules below would move when they come.
    { code: 'BannerSlide', size: 0, posts: postsOf(banners) },
    'SearchFlight',
    { code: 'SpecialOffers', posts: postsOf(specialOffers) },
    { code: 'Destination', size: 1, posts: postsOf(destinations) },
    { code: 'Best_Deal', posts: postsOf(bestFares) },
    { code: 'MenuHome', posts: postsOf([...bookingLinks, ...lookUps, ...serviceArticles].map(withPicture)) },
    { code: 'SlideAdvertisement', size: 2, posts: postsOf(promotions) },
    {
      code: 'SuggestionArticlesSection',
      title: ['Stories from the coast', 'Chuyện từ miền biển'],
      posts: postsOf(storyArticles),
    },
    { code: 'UsefulLinks', posts: postsOf(information) },
    { code: 'Address', size: 1, posts: [] },
  ]),
  page('Page_Menu', [
    'BigLogin',
    { code: 'MenuBarArticle', posts: menuEntries },
    { code: 'LinkingSocial', posts: socialLinks },
  ]),
];
