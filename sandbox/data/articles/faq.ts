import { feeOf, withFares } from '../../texts/fareTerms';
import type { Text } from '../../texts/text';
import type { Post } from '../article';

/** A question with its answer, which is plain text. */
function question(id: string, title: Text, description: Text): Post {
  return { article: { id: `faq-${id}`, title, description } };
}

function category(id: string, icon: string, title: Text, children: Post[]): Post {
  return {
    article: { id: `faq-${id}`, icon: `icon-${icon}.png`, title, link: { screen: 'FAQDetail' } },
    children,
  };
}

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
          'Trong email gửi kèm vé: sáu chữ cái và chữ số, ngay trên đầu. Mã cũng có trong hình bạn có thể đã lưu sau khi đặt vé.',
        ],
      ),
      question(
        'change',
        ['Can I change my flight?', 'Tôi đổi chuyến được không?'],
        withFares(
          [
            'Yes. Each traveller pays the difference in fare, and a fee:',
            'Được. Mỗi khách trả phần chênh lệch giá vé và phí đổi chuyến:',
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
          'Hãy gọi +84 236 555 0120, cả ngày lẫn đêm, và chuẩn bị sẵn mã đặt chỗ. Chúng tôi cũng sửa được địa chỉ email. Trong 24 giờ sau khi đặt, việc sửa là miễn phí.',
        ],
      ),
      question(
        'invoice',
        ['How do I get an invoice?', 'Làm sao để nhận hóa đơn?'],
        [
          'Call us on +84 236 555 0120, day and night, and have your booking code and your company’s name, address and tax number at hand. We send the invoice by e-mail.',
          'Hãy gọi +84 236 555 0120, cả ngày lẫn đêm, và chuẩn bị sẵn mã đặt chỗ cùng tên, địa chỉ và mã số thuế của công ty. Chúng tôi gửi hóa đơn qua email.',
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
        ['Yes, at all our airports.', 'Đủ, tại mọi sân bay của chúng tôi.'],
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
