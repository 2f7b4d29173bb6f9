/*
 * Provides the general information pages, from check-in times to privacy, along with two articles
 * that stand outside the list. The pages are written without links, and a final step adds them,
 * sending the help entry to a screen and the others to pages of their own. Texts shared with the
 * questions and answers are imported and set into the html while the module loads, so they have
 * one source.
 */
import type { Article } from '../article';
import { childAlone, faqCategories } from './faq';

/** The whole of the questions as one page, in the first or the second language. */
function allAnswers(language: 0 | 1): string {
  return faqCategories
    .flatMap(({ children = [] }) => children)
    .map(
      ({ article }) =>
        `<h3>${article.title[language]}</h3><p>${article.description?.[language].replaceAll('\n', '<br>')}</p>`,
    )
    .join('');
}

/**
 * Both html strings of an entry must say the same, English first. The indexes of `childAlone` and
 * the arguments of `allAnswers` follow that order: 0 in the first string, 1 in the second. The
 * icons need to end in `.png`, since the side menu finds its light version by replacing that
 * ending. The hours for airport counters also appear in the answer about arriving early, so change
 * them together.
 */
const articles: Omit<Article, 'link'>[] = [
  {
    id: 'check-in-times',
    icon: 'icon-checkin.png',
    title: ['Check-in times', 'Giờ làm thủ tục'],
    html: [
      '<p>Online check-in opens 48 hours before departure and closes one hour before. At the airport, counters open three hours before international flights and two hours before domestic ones. They close 60 or 40 minutes before departure.</p><p>Please be at the gate 30 minutes before departure.</p>',
      '<p>Bạn có thể làm thủ tục trực tuyến từ 48 tiếng đến 1 tiếng trước giờ bay. Quầy tại sân bay mở 3 tiếng trước giờ bay với chuyến quốc tế, 2 tiếng với chuyến trong nước, và đóng trước giờ bay 60 hoặc 40 phút.</p><p>Vui lòng có mặt ở cửa ra máy bay 30 phút trước giờ bay.</p>',
    ],
  },
  {
    id: 'special-assistance',
    icon: 'icon-help.png',
    title: ['Special assistance', 'Hỗ trợ đặc biệt'],
    html: [
      `<p>A wheelchair, an arm to hold or a crew that knows you don’t hear well: tell us 48 hours before departure and we will be waiting for you. All of it is free of charge.</p><p>Call +84 236 555 0120, day and night.</p><p><strong>More babies than adults:</strong> each adult holds one. For any further baby, please call us, and we find it a seat.</p><p><strong>Children alone:</strong> ${childAlone[0]}</p>`,
      `<p>Bạn cần xe lăn, người dìu, hay nghe kém? Hãy báo trước 48 giờ, chúng tôi sẽ chờ sẵn. Mọi hỗ trợ đều miễn phí.</p><p>Tổng đài +84 236 555 0120 phục vụ 24/24.</p><p><strong>Đi cùng nhiều em bé:</strong> mỗi người lớn chỉ bế được một bé. Nếu có thêm bé, vui lòng gọi cho chúng tôi để được xếp ghế riêng.</p><p><strong>Trẻ em đi một mình:</strong> ${childAlone[1]}</p>`,
    ],
  },
  {
    id: 'conditions',
    icon: 'icon-book.png',
    title: ['Conditions of carriage', 'Điều lệ vận chuyển'],
    html: [
      '<p>Your ticket is a contract between you and Marenne Air. In short:</p><ol><li>The ticket is valid for the person named on it.</li><li>When we cancel a flight, you choose: another flight or your money back.</li><li>When a flight is more than three hours late, we look after you: meals, a call home and, overnight, a bed.</li><li>Damaged or lost baggage is replaced when you report it within seven days.</li></ol>',
      '<p>Vé máy bay là hợp đồng giữa bạn và Marenne Air. Tóm tắt:</p><ol><li>Vé có giá trị với người có tên trên vé.</li><li>Khi chúng tôi hủy chuyến, bạn được chọn: chuyến khác hoặc hoàn tiền.</li><li>Khi chuyến bay trễ hơn ba giờ, chúng tôi lo cho bạn: bữa ăn, cuộc gọi về nhà và chỗ nghỉ qua đêm.</li><li>Hành lý hư hỏng hoặc thất lạc được bồi thường nếu bạn báo trong vòng bảy ngày.</li></ol>',
    ],
  },
  {
    id: 'privacy',
    icon: 'icon-help.png',
    title: ['Privacy', 'Quyền riêng tư'],
    html: [
      '<p>We ask for what a flight needs: your name, how to reach you and, across borders, your passport. We keep it as long as the law asks, and we never sell it.</p><p>You can see, correct or delete your data at any time: privacy@marenne.example.</p>',
      '<p>Chúng tôi chỉ hỏi những gì chuyến bay cần: tên, cách liên lạc và hộ chiếu khi bay quốc tế. Dữ liệu được giữ theo thời hạn luật định và không bao giờ được bán.</p><p>Bạn có thể xem, sửa hoặc xóa dữ liệu của mình bất cứ lúc nào: privacy@marenne.example.</p>',
    ],
  },
  {
    id: 'help',
    icon: 'icon-help.png',
    title: ['Questions and answers', 'Hỏi và đáp'],
    html: [allAnswers(0), allAnswers(1)],
  },
];

/**
 * `help` is the one exception: it leads to the `FAQ` screen, though it still carries its html. The
 * others link to themselves, so `privacy` gets `{ page: 'privacy' }`. The comparison is with a
 * plain string; if the id were renamed, the entry would quietly get a page link instead. The two
 * articles below aren't part of this list and have no link.
 */
export const information: readonly Article[] = articles.map((article) => ({
  ...article,
  link: article.id === 'help' ? { screen: 'FAQ' } : { page: article.id },
}));

/** The page to which the app leads for a new version when it isn't installed from a store. */
export const getTheApp: Article = {
  id: 'get-the-app',
  title: ['Get the app', 'Tải ứng dụng'],
  html: [
    '<p>The new version is in your phone’s app store under “Marenne Air”.</p>',
    '<p>Phiên bản mới có trong kho ứng dụng của điện thoại với tên “Marenne Air”.</p>',
  ],
};

/** The terms to which travellers agree when they open an account. */
export const termsOfUse: Article = {
  id: 'terms',
  title: ['Terms of use', 'Điều khoản sử dụng'],
  html: [
    '<p>These terms are about your Marenne account. What holds for your flights stands in the conditions of carriage.</p><ol><li>The account is yours alone. Please keep the password to yourself.</li><li>Give your name as it stands in your passport, and tell us when it changes.</li><li>We use your data for your journeys, and never sell it.</li><li>Points belong to the account and can’t be sold.</li><li>You can delete the account at any time. Points and money in the Aurel wallet are lost then; your bookings stay valid.</li></ol>',
    '<p>Các điều khoản này áp dụng cho tài khoản Marenne của bạn. Quy định cho chuyến bay nằm trong điều lệ vận chuyển.</p><ol><li>Tài khoản chỉ dành cho riêng bạn. Vui lòng giữ kín mật khẩu.</li><li>Hãy khai tên đúng như trong hộ chiếu và báo cho chúng tôi khi có thay đổi.</li><li>Chúng tôi dùng dữ liệu của bạn cho các chuyến đi và không bao giờ bán dữ liệu.</li><li>Điểm thuộc về tài khoản và không được mua bán.</li><li>Bạn có thể xóa tài khoản bất cứ lúc nào. Khi đó, điểm và tiền trong ví Aurel sẽ mất; các đặt chỗ vẫn còn hiệu lực.</li></ol>',
  ],
};
