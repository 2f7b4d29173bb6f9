/*
 * Supplies the home page with its banners, news teasers and a story. The links connect them to
 * content elsewhere: a banner names the page of a destination or of the story, and a teaser is a
 * news article whose link is replaced. The teasers are simply the first three news items, so the
 * order in the news list decides which ones appear.
 */
import type { Article } from '../article';
import { news } from './news';

/**
 * Each `page` repeats an id by hand: two from the destinations, and `hoi-an` from the story below.
 * The titles contain a backslash followed by the letter n, not a real line break.
 */
export const banners: readonly Article[] = [
  {
    id: 'banner-coast',
    picture: 'home-1.jpg',
    title: ['The coast\\nis closer now', 'Biển nay\\ngần hơn'],
    link: { page: 'da-nang' },
  },
  {
    id: 'banner-islands',
    picture: 'home-2.jpg',
    title: ['Time for\\nan island', 'Đến lúc\\nra đảo rồi'],
    link: { page: 'phu-quoc' },
  },
  {
    id: 'banner-lanterns',
    picture: 'home-3.jpg',
    title: ['Evenings full\\nof lanterns', 'Những buổi tối\\nđầy đèn lồng'],
    link: { page: 'hoi-an' },
  },
];

/** News that the home page advertises: from there an article opens as a page of its own. */
export const promotions: readonly Article[] = news
  .slice(0, 3)
  .map((article) => ({ ...article, link: { page: article.id } }));

/**
 * The link repeats the article's own id, and the third banner relies on it too.
 */
export const storyArticles: readonly Article[] = [
  {
    id: 'hoi-an',
    picture: 'home-3.jpg',
    icon: 'home-3.jpg',
    title: ['An evening in Hoi An', 'Một buổi tối ở Hội An'],
    description: [
      'Half an hour south of Da Nang, a whole town switches off its lamps.',
      'Cách Đà Nẵng nửa giờ về phía nam, cả một thị trấn cùng tắt đèn điện.',
    ],
    html: [
      '<p>On the fourteenth day of every lunar month, Hoi An switches off its electric lamps. Silk lanterns light the lanes, and paper boats with candles drift down the river.</p><p>Come in the late afternoon, when the tailors still have time to talk, and stay for a bowl of cao lầu: its noodles are only made here.</p><p>From Da Nang airport it is 45 minutes by taxi.</p>',
      '<p>Vào ngày mười bốn âm lịch hằng tháng, Hội An tắt hết đèn điện. Đèn lồng lụa thắp sáng những con ngõ, thuyền giấy mang nến trôi theo dòng sông.</p><p>Hãy đến vào cuối buổi chiều, khi các tiệm may còn rảnh trò chuyện, và ở lại ăn một tô cao lầu: sợi mì ấy chỉ làm được ở đây.</p><p>Từ sân bay Đà Nẵng đi taxi mất 45 phút.</p>',
    ],
    link: { page: 'hoi-an' },
  },
];
