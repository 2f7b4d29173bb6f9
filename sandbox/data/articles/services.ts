/*
 * Builds the articles about extra services in two steps. A table holds what differs from service
 * to service: an id, the name of a drawing, and title and text as pairs with English first and
 * Vietnamese second. The map at the end derives the rest, so picture, icon and link follow one
 * naming scheme and are not typed by hand. Both steps run once, when the module loads, and the
 * baggage text takes in its lists from bagsByFare at that moment.
 */
import { bagsByFare } from '../../texts/fareTerms';
import type { Article } from '../article';

/**
 * The type leaves out `link` because the map below makes it from `id`, and adds `drawing`, which
 * exists only in this table. The two names may differ: the article 'baggage' uses the drawing
 * 'bag', and 'meals' uses 'meal'. A new entry therefore needs a service picture and an icon named
 * after its drawing, not after its id.
 */
const articles: (Omit<Article, 'link'> & { drawing: string })[] = [
  {
    id: 'seats',
    drawing: 'seat',
    title: ['Choose your seat', 'Chọn chỗ ngồi'],
    html: [
      '<p>Window, aisle or more room for your legs: pick your seat while you book, or later under “My booking”. If you have none yet, you choose one free of charge at check-in.</p><ul><li>Front row: first off the aircraft</li><li>Exit rows: 20 cm more legroom, for guests of 15 years and older</li><li>All other rows: the seat you like, next to the people you like</li></ul>',
      '<p>Cạnh cửa sổ, cạnh lối đi hay rộng chỗ để chân: bạn chọn ghế khi đặt vé, hoặc sau đó trong “Đặt chỗ của tôi”. Nếu chưa có ghế, bạn được chọn miễn phí khi làm thủ tục.</p><ul><li>Hàng đầu: ra khỏi máy bay trước</li><li>Hàng ghế cạnh cửa thoát hiểm: thêm 20 cm chỗ để chân, dành cho khách từ 15 tuổi</li><li>Các hàng còn lại: đúng chỗ bạn thích, bên cạnh người bạn muốn</li></ul>',
    ],
  },
  {
    id: 'baggage',
    drawing: 'bag',
    title: ['Baggage', 'Hành lý'],
    html: [
      `<p>Every ticket includes a cabin bag of 7 kg, up to 56 × 36 × 23 cm; in business there are two. Checked baggage depends on your fare, and more can be added:</p>${bagsByFare[0]}<p><strong>Prams</strong> travel free of charge, whatever your fare: just hand yours over at the counter.</p><p><strong>Surfboards, bicycles and golf bags</strong> are added under “Sports equipment”.</p><p><strong>Pets</strong> of up to 8 kg fly in the cabin within Vietnam. Add yours under “Pet in the cabin”. For anything else, ask us: +84 236 555 0120.</p>`,
      `<p>Mọi vé đều gồm một túi xách tay 7 kg, tối đa 56 × 36 × 23 cm; hạng Thương gia được hai túi. Hành lý ký gửi tùy theo hạng vé và có thể mua thêm:</p>${bagsByFare[1]}<p><strong>Xe đẩy em bé</strong> được chở miễn phí với mọi hạng vé: bạn chỉ cần gửi tại quầy làm thủ tục.</p><p><strong>Ván lướt sóng, xe đạp và bộ gậy golf:</strong> thêm trong mục “Dụng cụ thể thao”.</p><p><strong>Thú cưng</strong> đến 8 kg được đi trong khoang khách trên các chuyến bay trong nước. Hãy thêm trong mục “Thú cưng trong khoang”. Trường hợp khác, vui lòng gọi +84 236 555 0120.</p>`,
    ],
  },
  {
    id: 'meals',
    drawing: 'meal',
    title: ['Meals on board', 'Suất ăn trên máy bay'],
    html: [
      '<p>Warm dishes from the kitchens of central Vietnam, and always one without meat. Order up to 24 hours before departure and your dish is served first.</p><p>There are vegetarian and vegan dishes, too, and a lunch box for children.</p>',
      '<p>Những món nóng từ gian bếp miền Trung, và luôn có một món chay. Đặt chậm nhất 24 tiếng trước giờ bay để được phục vụ trước.</p><p>Có cả món chay, món thuần chay và hộp cơm cho bé.</p>',
    ],
  },
  {
    id: 'insurance',
    drawing: 'insurance',
    title: ['Travel insurance', 'Bảo hiểm du lịch'],
    html: [
      '<p>A broken ankle, a missed connection, a lost suitcase: our insurance pays doctors, new tickets and new shirts. It covers the whole journey, from your door and back.</p>',
      '<p>Trật mắt cá, lỡ chuyến nối, thất lạc va li: bảo hiểm chi trả tiền bác sĩ, vé mới và cả áo mới. Bạn được bảo vệ suốt hành trình, từ cửa nhà đến khi trở về.</p>',
    ],
  },
  {
    id: 'priority',
    drawing: 'priority',
    title: ['Priority at the airport', 'Ưu tiên tại sân bay'],
    html: [
      '<p>Your own counter, the short queue at security and boarding before everybody else. Your bags come out first, too.</p>',
      '<p>Quầy riêng, hàng ngắn ở cửa an ninh và lên máy bay trước. Hành lý của bạn cũng ra băng chuyền đầu tiên.</p>',
    ],
  },
  {
    id: 'shuttle',
    drawing: 'shuttle',
    title: ['Airport shuttle', 'Xe đưa đón sân bay'],
    html: [
      '<p>Our green buses wait for every flight in Da Nang, Hanoi and Ho Chi Minh City, also for the late ones. The ride into town takes 15 to 50 minutes.</p>',
      '<p>Xe buýt màu xanh của chúng tôi chờ mọi chuyến bay ở Đà Nẵng, Hà Nội và TP. Hồ Chí Minh, kể cả chuyến trễ. Vào trung tâm mất 15 đến 50 phút.</p>',
    ],
  },
];

/**
 * Destructuring takes `drawing` out, so it does not reach the finished article. For 'baggage' the
 * result has the picture 'service-bag.jpg', the icon 'icon-bag.png' and a link to the page
 * 'baggage'. The derived fields come after the spread and would replace a picture or icon set in
 * the table.
 */
export const serviceArticles: readonly Article[] = articles.map(({ drawing, ...article }) => ({
  ...article,
  picture: `service-${drawing}.jpg`,
  icon: `icon-${drawing}.png`,
  link: { page: article.id },
}));
