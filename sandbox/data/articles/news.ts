/*
 * Holds the news articles in two languages and gives them the fields that they have in common. The
 * items are written out in full apart from their tag, category and link, which one step at the end
 * adds alike to each. The order of the list is kept throughout and means something: the home page
 * advertises the first three items, and the side menu shows those same three under its news entry.
 * On that way the link is replaced, so an article opens on the news screen from the news list but
 * as a page of its own from a promotion.
 */
import type { Article } from '../article';

/**
 * Leaves out the three fields that are the same for each item. An item that tries to set one of
 * them itself doesn't compile, and that is useful, because the final step would overwrite the
 * value anyway. A news item that needs a different link or category can't be expressed in this
 * list; it would take a change to the type and to the mapping together.
 */
type NewsItem = Omit<Article, 'tag' | 'category' | 'link'>;

/**
 * Newest first, and kept so by hand: no code here compares `createdAt`. A new item therefore
 * belongs at the top, where it also becomes a promotion and pushes the third one out of the home
 * page and the menu. At present `news-copenhagen`, `news-cabin` and `news-menu` hold those places.
 * An id must be unique, as a promotion uses it for its page name. The times end in `Z`, so they
 * are in UTC and not in local time. Longer html uses backticks because such strings may run over
 * several lines; the line breaks between the tags stay in the text.
 */
const items: NewsItem[] = [
  {
    id: 'news-copenhagen',
    picture: 'news-1.jpg',
    createdAt: '2026-02-20T03:00:00.000Z',
    title: ['Direct to Copenhagen', 'Bay thẳng đến Copenhagen'],
    description: [
      'Four flights a week connect the two old towns in eleven hours.',
      'Bốn chuyến mỗi tuần nối hai thành phố cổ trong mười một giờ.',
    ],
    html: [
      `<p>Marenne Air now flies from Hanoi to Copenhagen every Tuesday, Wednesday, Friday and Sunday. It is our seventh city in Europe and the first in Scandinavia.</p>
<p>You leave Hanoi shortly before noon, follow the sun across Central Asia and have dinner by the harbour. The flight back leaves in the afternoon, so there is time for one last walk.</p>
<table border="1" cellpadding="6"><tr><th bgcolor="#BFE3EA">Flight</th><th bgcolor="#BFE3EA">Leaves</th></tr><tr><td>MQ 1132</td><td>Hanoi 11:35</td></tr><tr><td>MQ 1133</td><td>Copenhagen 15:40</td></tr></table>
<p>Tickets are on sale now, also from Da Nang and Ho Chi Minh City.</p>`,
      `<p>Marenne Air nay bay từ Hà Nội đến Copenhagen vào thứ Ba, thứ Tư, thứ Sáu và Chủ nhật hằng tuần. Đây là thành phố châu Âu thứ bảy và điểm đến Bắc Âu đầu tiên của chúng tôi.</p>
<p>Bạn rời Hà Nội trước buổi trưa, bay theo mặt trời qua Trung Á và ăn tối bên bến cảng. Chuyến về khởi hành buổi chiều, vẫn kịp dạo phố lần cuối.</p>
<table border="1" cellpadding="6"><tr><th bgcolor="#BFE3EA">Chuyến bay</th><th bgcolor="#BFE3EA">Khởi hành</th></tr><tr><td>MQ 1132</td><td>Hà Nội 11:35</td></tr><tr><td>MQ 1133</td><td>Copenhagen 15:40</td></tr></table>
<p>Vé đã mở bán, kể cả từ Đà Nẵng và TP. Hồ Chí Minh.</p>`,
    ],
  },
  {
    id: 'news-cabin',
    picture: 'news-2.jpg',
    createdAt: '2026-02-11T02:30:00.000Z',
    title: ['A quieter cabin takes off', 'Khoang khách mới, êm hơn'],
    description: [
      'Softer light, wider bins and a socket at every seat.',
      'Ánh sáng dịu, hộc hành lý rộng và ổ cắm ở mọi ghế.',
    ],
    html: [
      `<p>The first aircraft with our new cabin flew from Da Nang to Seoul this week. The walls carry the colours of the sea at dawn, and the engines are noticeably quieter in the rear rows.</p>
<ul><li>A power socket and a USB-C port at every seat</li><li>Overhead bins that hold one bag per passenger</li><li>Light that follows the time at your destination</li></ul>
<p>Eleven more aircraft follow by the end of the year.</p>`,
      `<p>Chiếc máy bay đầu tiên với khoang hành khách mới đã bay từ Đà Nẵng đến Seoul trong tuần này. Vách khoang mang màu biển lúc bình minh, và tiếng động cơ ở các hàng ghế sau giảm hẳn.</p>
<ul><li>Ổ điện và cổng USB-C ở mọi ghế</li><li>Hộc hành lý đủ chỗ cho mỗi khách một túi</li><li>Ánh sáng thay đổi theo giờ của điểm đến</li></ul>
<p>Mười một chiếc nữa sẽ được trang bị trước cuối năm.</p>`,
    ],
  },
  {
    id: 'news-menu',
    picture: 'news-3.jpg',
    createdAt: '2026-02-02T06:00:00.000Z',
    title: ['A menu from the market', 'Thực đơn mới từ chợ'],
    description: [
      'Mì Quảng, grilled fish and a proper cup of coffee above the clouds.',
      'Mì Quảng, cá nướng và một ly cà phê đúng vị trên mây.',
    ],
    html: [
      `<p>Chef Mai Hạnh buys at the Hàn market before sunrise. What she finds there is on your tray the same day: mì Quảng with prawns, fish grilled in banana leaf, and a vegetarian curry that many of us order on our days off.</p>
<p>Choose your meal when you book, or later under “My booking”. Coffee is brewed fresh on every flight longer than 90 minutes.</p>`,
      `<p>Bếp trưởng Mai Hạnh đi chợ Hàn từ trước lúc mặt trời mọc. Những gì chị chọn được sẽ có trên khay của bạn ngay trong ngày: mì Quảng tôm, cá nướng lá chuối và món cà ri chay mà chính nhân viên chúng tôi cũng hay gọi.</p>
<p>Bạn có thể chọn suất ăn khi đặt vé hoặc sau đó trong mục “Đặt chỗ của tôi”. Cà phê được pha tươi trên mọi chuyến dài hơn 90 phút.</p>`,
    ],
  },
  {
    id: 'news-beach',
    picture: 'news-4.jpg',
    createdAt: '2026-01-26T01:00:00.000Z',
    title: ['400 neighbours, one clean beach', '400 người hàng xóm, một bãi biển sạch'],
    description: [
      'Our crews and their families cleared three kilometres of Mỹ Khê beach.',
      'Phi hành đoàn cùng gia đình đã dọn sạch ba cây số bãi biển Mỹ Khê.',
    ],
    html: [
      `<p>On Sunday morning 400 people met at Mỹ Khê beach with gloves and sacks. Three hours later, 2.1 tonnes of plastic were on their way to the recycling works.</p>
<p>We repeat the morning on the last Sunday of every month. Come as you are; we bring gloves, water and iced coffee.</p>`,
      `<p>Sáng Chủ nhật, 400 người gặp nhau ở bãi biển Mỹ Khê với găng tay và bao tải. Ba giờ sau, 2,1 tấn nhựa đã lên đường đến nhà máy tái chế.</p>
<p>Chúng tôi sẽ gặp lại nhau vào Chủ nhật cuối cùng của mỗi tháng. Bạn chỉ cần đến; găng tay, nước uống và cà phê đá đã có sẵn.</p>`,
    ],
  },
  {
    id: 'news-seoul',
    picture: 'news-5.jpg',
    createdAt: '2026-01-19T04:15:00.000Z',
    title: ['Twice a day to Seoul', 'Mỗi ngày hai chuyến đến Seoul'],
    description: [
      'A morning flight joins the evening flight from Da Nang.',
      'Thêm một chuyến buổi sáng bên cạnh chuyến tối từ Đà Nẵng.',
    ],
    html: [
      `<p>On five days a week there are now two flights between Da Nang and Seoul. The new one leaves at 10:30 and lands in time for an evening in the city.</p>
<p>Guests with a Flex ticket can change between the two flights free of charge until one hour before departure.</p>`,
      `<p>Năm ngày mỗi tuần nay có hai chuyến bay giữa Đà Nẵng và Seoul. Chuyến mới cất cánh lúc 10:30, hạ cánh vừa kịp một buổi tối trong thành phố.</p>
<p>Khách có vé Flex được đổi qua lại giữa hai chuyến miễn phí, chậm nhất một tiếng trước giờ bay.</p>`,
    ],
  },
  {
    id: 'news-school',
    picture: 'news-6.jpg',
    createdAt: '2026-01-12T02:00:00.000Z',
    title: ['Twelve new pilots from the coast', 'Mười hai phi công mới từ miền biển'],
    description: [
      'The first class of our flying school has passed its final exam.',
      'Khóa đầu tiên của trường bay Marenne đã tốt nghiệp.',
    ],
    html: [
      `<p>Two years ago they were teachers, engineers and a fisherman’s daughter. This week the twelve graduates of the first class of our flying school received their wings.</p>
<p>Applications for the next class are open until the end of March. We pay for the training; you bring curiosity and good eyes.</p>`,
      `<p>Hai năm trước, họ là giáo viên, kỹ sư và con gái của một ngư dân. Tuần này, mười hai học viên khóa đầu tiên của trường bay Marenne đã nhận đôi cánh phi công.</p>
<p>Đơn đăng ký khóa sau được nhận đến hết tháng Ba. Chúng tôi lo học phí; bạn mang theo sự tò mò và đôi mắt tinh.</p>`,
    ],
  },
];

/**
 * The shared fields come after the spread, so they win over anything of the same name in `item`.
 * The link names a screen but not the article, so it is identical for all six items, and the
 * screen has to learn in another way which one to show. `promotions` copies these articles and
 * swaps the link: `{ screen: 'NewsDetail' }` becomes `{ page: 'news-copenhagen' }` for the first,
 * while tag and category stay as set here.
 */
export const news: readonly Article[] = items.map((item) => ({
  ...item,
  tag: 'news',
  category: 'NewGroupChildVertical',
  link: { screen: 'NewsDetail' },
}));
