/*
 * Assembles the side menu and the contact links out of entries written here and articles borrowed
 * from other modules. Borrowed articles keep their ids and links, and just their icons are
 * exchanged for light ones. Groups carry children in place of a link.
 */
import type { Text } from '../../texts/text';
import type { Article, Post } from '../article';
import { promotions } from './home';
import { information } from './information';
import { lookUps } from './links';
import { serviceArticles } from './services';

/**
 * Without `link` the entry is a mere heading for its children, as with `news` or `club`.
 */
function entry(id: string, title: Text, icon: string, link?: Article['link']): Article {
  // `book` gives the id `menu-book` and the icon `icon-book-light.png`.
  return { id: `menu-${id}`, title, icon: `icon-${icon}-light.png`, link };
}

/** An entry of the side menu, with a light icon: the menu is dark. */
const onDark = (article: Article): Post => ({
  article: { ...article, icon: article.icon?.replace('.png', '-light.png') },
});

/**
 * Cut by position: flight status and destinations stand at the top level.
 */
const flightsAndPlaces = lookUps.slice(0, 2);
/**
 * What remains, now cargo tracking, closes the help group. Reordering `lookUps` would move entries
 * between the two.
 */
const others = lookUps.slice(2);

/**
 * News items have no icon, so the promotions are given one here; `onDark` could only alter an
 * existing one.
 */
export const menuEntries: readonly Post[] = [
  { article: entry('book', ['Book a flight', 'Đặt vé'], 'book', { screen: 'Home' }) },
  { article: entry('trips', ['My booking', 'Đặt chỗ của tôi'], 'trips', { screen: 'MyFlight' }) },
  {
    article: entry('check-in', ['Check-in', 'Làm thủ tục'], 'checkin', {
      screen: 'CheckInTab/CheckInScreen',
    }),
  },
  {
    article: entry('passes', ['Boarding passes', 'Thẻ lên máy bay'], 'checkin', { screen: 'BoardingPass' }),
  },
  ...flightsAndPlaces.map(onDark),
  {
    article: entry('news', ['News', 'Tin tức'], 'news'),
    children: [
      entry('all-news', ['All news', 'Tất cả tin tức'], 'news', { screen: 'News' }),
      ...promotions.map((article) => ({ ...article, icon: 'icon-news-light.png' })),
    ].map((article) => ({ article })),
  },
  {
    article: entry('services', ['For your journey', 'Cho chuyến đi'], 'bag'),
    children: serviceArticles.map(onDark),
  },
  {
    article: entry('club', ['Aurel club', 'Câu lạc bộ Aurel'], 'aurel'),
    children: [
      entry('points', ['My card and points', 'Thẻ và điểm của tôi'], 'aurel', { screen: 'User' }),
      entry('card', ['Log in with the card', 'Đăng nhập bằng thẻ'], 'card', { screen: 'LoginRegister' }),
      entry('code', ['New password for the card', 'Mật khẩu mới cho thẻ'], 'help', {
        screen: 'ForgotPassword',
      }),
    ].map((article) => ({ article })),
  },
  {
    article: entry('help', ['Good to know', 'Thông tin cần biết'], 'help'),
    children: [...information, ...others].map(onDark),
  },
];

/**
 * The telephone link is written without spaces, unlike the number in the texts.
 */
export const socialLinks: readonly Post[] = [
  {
    article: entry('contact', ['Talk to us', 'Liên hệ với chúng tôi'], 'phone'),
    children: [
      { article: entry('call', ['Call us', 'Gọi điện'], 'phone', { outside: 'tel:+842365550120' }) },
      {
        article: entry('write', ['Write to us', 'Gửi email'], 'mail', {
          outside: 'mailto:hello@marenne.example',
        }),
      },
      { article: entry('answers', ['Questions and answers', 'Hỏi và đáp'], 'help', { screen: 'FAQ' }) },
    ],
  },
];
