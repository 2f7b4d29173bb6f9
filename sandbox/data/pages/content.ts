/*
 * Describes the pages for news, questions, notifications, flight status and destinations, filling
 * the news and FAQ modules with articles.
 */
import { faqCategories } from '../articles/faq';
import { news } from '../articles/news';
import { type Page, page, postsOf } from '../page';

/**
 * The first three news items appear twice, in the slider and under 'Latest'; the rest follow
 * below. `faqCategories` goes in without `postsOf`, as it already consists of posts.
 */
export const contentPages: readonly Page[] = [
  page('News', [
    { code: 'PostSlider', posts: postsOf(news.slice(0, 3)) },
    {
      code: 'NewGroupChildVertical',
      size: 1,
      title: ['Latest', 'Mới nhất'],
      posts: postsOf(news.slice(0, 3)),
    },
    {
      code: 'NewGroupChildHorizontal',
      title: ['Around Marenne', 'Chuyện ở Marenne'],
      posts: postsOf(news.slice(3)),
    },
  ]),
  page('NewsDetail', ['ModuleNewsDetail', 'ModuleNewsRelated']),
  page('NotificationPage', ['NotificationList']),
  page('FAQ', [{ code: 'FAQ', posts: faqCategories }]),
  page('FAQDetail', ['ListDetailFAQ']),
  page('FlightStatusForm', ['ModuleFlightStatusForm']),
  page('DestinationPage', ['DestinationBookingForm', 'DestinationSuggestions']),
  page('DestinationDetailsPage', ['DestinationDetailsHeader', 'ModuleNewsDetail']),
];
