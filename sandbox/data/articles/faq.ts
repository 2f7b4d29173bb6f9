/*
 * Builds the questions and answers as a tree of two levels: four categories, each with its
 * questions as children. Two small helpers give the entries their ids, icons and links, so the
 * data below holds little more than words. The tree is put together once, while the module loads,
 * and that includes the two answers whose fees come from the fare terms. The information pages
 * read the same tree to print the questions on one page, and they also borrow the answer about
 * children who fly alone. A changed answer thus reaches both places.
 */
import { feeOf, withFares } from '../../texts/fareTerms';
import type { Text } from '../../texts/text';
import type { Post } from '../article';

/** A question with its answer, which is plain text. */
function question(id: string, title: Text, description: Text): Post {
  // The prefix keeps these ids apart from those of other articles: `code` becomes `faq-code`.
  // Categories get the same prefix, so a question must not share its short id with a category
  // either; `booking`, `people`, `baggage` and `airport` are taken. The post has neither link nor
  // children, which makes it a leaf of the tree. The answer goes into `description` and not into
  // `html`, and the help page later wraps it in a paragraph of its own. An answer should therefore
  // contain no markup, and a line break in it is written as a newline character.
  return { article: { id: `faq-${id}`, title, description } };
}

/**
 * `icon` is the bare middle of a file name: `book` becomes `icon-book.png`. It is a parameter of
 * its own because it differs from the id: the category `people` shows `trips`, and `airport` shows
 * `checkin`. All categories lead to the same screen, `FAQDetail`, and the link doesn't say which
 * one was chosen, so whoever opens that screen has to pass the category along in another way.
 * Unlike a question, a category has no description; its content is in `children`, which is a
 * required parameter, though an empty list would compile.
 */
function category(id: string, icon: string, title: Text, children: Post[]): Post {
  return {
    article: { id: `faq-${id}`, icon: `icon-${icon}.png`, title, link: { screen: 'FAQDetail' } },
    children,
  };
}

/** Also stands in the article to which the choice of travellers leads. */
export const childAlone: Text = [
  'From 12 years on. A younger child flies with somebody of 18 or older, in the same booking.',
  'Từ 12 tuổi. Trẻ nhỏ hơn phải bay cùng người từ 18 tuổi trở lên trong cùng một đặt chỗ.',
];

/**
 * Seventeen questions in four groups, shown on the help page in this order. `childAlone` must stay
 * above this list, because a `const` can't be read before its own line has run. In the answer
 * about cancelling, the callback picks a fixed sentence when a fare has no `cancel` value; the
 * test is for a falsy value, so a fee of 0 would take that branch too. The answer about changing
 * has no such branch and hands `change` straight to `feeOf`. The telephone number is typed into
 * five answers in both languages, and again in the special assistance page and the menu.
 */
export const faqCategories: readonly Post[] = [
  category(
    'booking',
    'book',
    ['Booking', 'Đặt vé'],
    [
      question(
        'code',
        ['Where do I find my booking code?', 'Tìm mã đặt chỗ ở đâu?'],
        [
          'In the e-mail that came with your ticket: six letters and digits, at the very top. It is also in the picture that you could save after booking.',
          'Trong email gửi kèm vé: sáu chữ cái và chữ số, ngay đầu thư. Mã cũng có trong ảnh mà bạn có thể đã lưu sau khi đặt vé.',
        ],
      ),
      question(
        'change',
        ['Can I change my flight?', 'Tôi đổi chuyến được không?'],
        withFares(
          [
            'Yes, in “My booking”. All travellers of a booking change together; if only some of you want another flight, call us on +84 236 555 0120. Each traveller pays the difference in fare, and a fee for each flight:',
            'Được, trong mục “Đặt chỗ của tôi”. Mọi hành khách trong đặt chỗ cùng đổi; nếu chỉ một số người muốn đổi, vui lòng gọi +84 236 555 0120. Mỗi khách trả phần chênh lệch giá vé và phí đổi cho từng chuyến:',
          ],
          ({ change }) => feeOf(change),
        ),
      ),
      question(
        'cancel',
        ['Somebody can’t come. How do I cancel?', 'Có người không đi được. Hủy vé thế nào?'],
        withFares(
          [
            'Call us on +84 236 555 0120, day and night, and have your booking code at hand. You get back taxes, airport charges and the fare, less a fee for each traveller:',
            'Tổng đài +84 236 555 0120 phục vụ 24/24; vui lòng chuẩn bị sẵn mã đặt chỗ. Bạn được hoàn thuế, phí sân bay và giá vé, trừ phí hủy của mỗi khách:',
          ],
          ({ cancel }) => (cancel ? feeOf(cancel) : ['the fare isn’t paid back', 'không hoàn giá vé']),
        ),
      ),
      question(
        'name',
        ['A name or a birthday is wrong. What now?', 'Tên hoặc ngày sinh bị sai thì sao?'],
        [
          'Call us on +84 236 555 0120, day and night, and have your booking code at hand. We also correct e-mail addresses. Within 24 hours of booking it costs nothing.',
          'Tổng đài +84 236 555 0120 phục vụ 24/24; vui lòng chuẩn bị sẵn mã đặt chỗ. Chúng tôi cũng sửa được địa chỉ email. Sửa trong vòng 24 tiếng sau khi đặt vé thì miễn phí.',
        ],
      ),
      question(
        'invoice',
        ['How do I get an invoice?', 'Làm sao để nhận hóa đơn?'],
        [
          'Call us on +84 236 555 0120, day and night, and have your booking code and your company’s name, address and tax number at hand. We send the invoice by e-mail.',
          'Tổng đài +84 236 555 0120 phục vụ 24/24; vui lòng chuẩn bị sẵn mã đặt chỗ cùng tên, địa chỉ và mã số thuế của công ty. Chúng tôi gửi hóa đơn qua email.',
        ],
      ),
    ],
  ),
  category(
    'people',
    'trips',
    ['Who travels', 'Hành khách'],
    [
      question(
        'child-alone',
        ['From what age may a child fly alone?', 'Trẻ từ mấy tuổi được bay một mình?'],
        childAlone,
      ),
      question(
        'child-papers',
        ['Which papers does a child need?', 'Trẻ em cần giấy tờ gì?'],
        [
          'Within Vietnam a birth certificate up to the 14th birthday, then an identity card or passport. Abroad every child needs a passport of its own, babies too.',
          'Bay trong nước: giấy khai sinh đến khi tròn 14 tuổi, sau đó là CCCD hoặc hộ chiếu. Bay quốc tế: mỗi trẻ cần hộ chiếu riêng, kể cả em bé.',
        ],
      ),
      question(
        'pregnant',
        ['May I fly while pregnant?', 'Đang mang thai có bay được không?'],
        [
          'Yes, until the end of week 35, or of week 31 with twins. From week 28 on, please bring a letter from your doctor that is no older than a week.',
          'Được, đến hết tuần 35, hoặc hết tuần 31 nếu mang song thai. Từ tuần 28, vui lòng mang theo giấy của bác sĩ cấp trong vòng một tuần.',
        ],
      ),
      question(
        'one-way-only',
        [
          'Somebody comes along one way only. How do we book?',
          'Có người chỉ đi cùng một chiều. Đặt vé thế nào?',
        ],
        [
          'Make two bookings: a return trip for those who fly both ways, and a one-way trip on the same flight for the other. To sit together, choose your seats while you book.',
          'Hãy đặt hai lần: vé khứ hồi cho người bay cả hai chiều và vé một chiều trên cùng chuyến cho người còn lại. Muốn ngồi gần nhau, hãy chọn chỗ khi đặt vé.',
        ],
      ),
    ],
  ),
  category(
    'baggage',
    'bag',
    ['Baggage', 'Hành lý'],
    [
      question(
        'liquids',
        ['Can I take liquids on board?', 'Tôi mang chất lỏng lên máy bay được không?'],
        [
          'Yes, in containers of up to 100 ml that fit into one clear bag of one litre. Baby food and medicine may be more.',
          'Được, trong các chai tối đa 100 ml đựng vừa một túi trong suốt một lít. Thức ăn em bé và thuốc có thể nhiều hơn.',
        ],
      ),
      question(
        'surfboard',
        ['How heavy may a surfboard be?', 'Ván lướt sóng được nặng bao nhiêu?'],
        [
          'Up to 32 kg and 2.7 m long, in a padded bag. Add it under “Sports equipment” when you book, or later under “Extras”. The same weight holds for bicycles and golf bags.',
          'Tối đa 32 kg, dài 2,7 m và được bọc kỹ. Hãy thêm trong mục “Dụng cụ thể thao” khi đặt vé hoặc sau đó. Xe đạp và bộ gậy golf cũng theo mức này.',
        ],
      ),
      question(
        'cello',
        ['Can I take a cello or guitar along?', 'Tôi mang đàn cello hoặc guitar được không?'],
        [
          'A guitar or violin comes into the cabin in place of your bag. A cello needs a seat of its own: call us on +84 236 555 0120 before you book.',
          'Guitar hoặc violin được mang vào khoang thay cho túi xách tay. Cello cần một ghế riêng: hãy gọi +84 236 555 0120 trước khi đặt vé.',
        ],
      ),
      question(
        'parcel',
        ['How do I send a parcel?', 'Gửi hàng theo máy bay thế nào?'],
        [
          'Bring it to our cargo counter at the airport at least three hours before the flight, with your identity card. You get a number, by which you can follow it under “Cargo tracking” in the menu.',
          'Mang hàng đến quầy hàng hóa của chúng tôi tại sân bay ít nhất ba giờ trước chuyến bay, kèm CCCD. Bạn nhận một mã số để theo dõi trong mục “Theo dõi hàng hóa” trong menu.',
        ],
      ),
      question(
        'lost',
        ['My suitcase hasn’t arrived. What now?', 'Va li của tôi chưa đến thì sao?'],
        [
          'Tell our colleagues at the baggage desk before you leave the airport. Most cases turn up within a day and we bring them to your door.',
          'Hãy báo quầy hành lý trước khi rời sân bay. Phần lớn va li được tìm thấy trong một ngày và chúng tôi sẽ mang đến tận nơi.',
        ],
      ),
    ],
  ),
  category(
    'airport',
    'checkin',
    ['At the airport', 'Tại sân bay'],
    [
      question(
        'early',
        ['How early should I be there?', 'Tôi nên đến trước bao lâu?'],
        [
          'Two hours before a flight within Vietnam, three hours before any other. With online check-in and hand luggage only, an hour less will do.',
          'Hai giờ trước chuyến bay trong nước, ba giờ trước chuyến quốc tế. Nếu đã làm thủ tục trực tuyến và chỉ có hành lý xách tay, bạn có thể đến muộn hơn một giờ.',
        ],
      ),
      question(
        'phone',
        ['Is the boarding pass on my phone enough?', 'Thẻ lên máy bay trên điện thoại có đủ không?'],
        [
          'Yes, at all our airports, together with your identity card or passport.',
          'Đủ, tại mọi sân bay của chúng tôi, kèm theo CCCD hoặc hộ chiếu.',
        ],
      ),
      question(
        'lost-phone',
        ['What if I lose my phone?', 'Nếu mất điện thoại thì sao?'],
        [
          'You get a new boarding pass at the counter with your passport or ID card. To be safe, e-mail the passes to whoever travels with you.',
          'Bạn nhận thẻ lên máy bay mới tại quầy khi xuất trình hộ chiếu hoặc CCCD. Để yên tâm, hãy gửi thẻ qua email cho người đi cùng.',
        ],
      ),
    ],
  ),
];
