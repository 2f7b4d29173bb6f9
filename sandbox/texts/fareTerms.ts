import type { Text } from './text';

const noShow: Text = [
  'If you don’t turn up for your flight, the fare is lost. We pay back taxes and airport charges.',
  'Nếu bạn không có mặt để bay, giá vé sẽ không được hoàn. Chúng tôi hoàn lại thuế và phí sân bay.',
];
const freeChange: Text = [
  'Change day or time as often as you like until 1 hour before departure. You only pay the difference in fare.',
  'Đổi ngày giờ bay không giới hạn đến 1 giờ trước giờ khởi hành. Bạn chỉ trả phần chênh lệch giá vé.',
];
const fullRefund: Text = [
  'Cancel until 3 hours before departure and get the whole fare back.',
  'Hủy vé đến 3 giờ trước giờ khởi hành và được hoàn toàn bộ giá vé.',
];
const longChange: Text = [
  'Change day or time for 15 USD until 3 hours before departure, plus the difference in fare.',
  'Đổi ngày giờ bay với phí 15 USD (375,000 ₫) đến 3 giờ trước giờ khởi hành, cộng chênh lệch giá vé.',
];
const lateRefund: Text = [
  'Cancel until 24 hours before departure for 40 USD.',
  'Hủy vé đến 24 giờ trước giờ khởi hành với phí 40 USD (1,000,000 ₫).',
];
const businessBags: Text = [
  'Two cabin bags of 7 kg and two checked bags of 32 kg each.',
  'Hai kiện xách tay 7 kg và hai kiện ký gửi, mỗi kiện 32 kg.',
];
const lounge: Text = [
  'Lounge, priority at check-in, security and boarding, and a warm meal where meals are served.',
  'Phòng chờ, ưu tiên làm thủ tục, soi chiếu và lên máy bay, cùng một suất ăn nóng trên chuyến có phục vụ.',
];

/** The terms of each fare family, by its booking class. */
export const fareTerms: Record<string, readonly Text[]> = {
  L: [
    [
      'One cabin bag of 7 kg. Checked baggage can be added.',
      'Một kiện xách tay 7 kg. Có thể mua thêm hành lý ký gửi.',
    ],
    [
      'Change day or time for 30 USD until 24 hours before departure, plus the difference in fare.',
      'Đổi ngày giờ bay với phí 30 USD (750,000 ₫) đến 24 giờ trước giờ khởi hành, cộng chênh lệch giá vé.',
    ],
    [
      'The fare isn’t paid back when you cancel. Taxes and airport charges are.',
      'Không hoàn giá vé khi hủy. Thuế và phí sân bay được hoàn lại.',
    ],
    [
      'On a return trip it can’t be booked together with a business fare.',
      'Không thể đặt cùng hạng thương gia trong chuyến khứ hồi.',
    ],
    noShow,
  ],
  P: [
    [
      'One cabin bag of 7 kg, one checked bag of 20 kg and a standard seat of your choice.',
      'Một kiện xách tay 7 kg, một kiện ký gửi 20 kg và một chỗ ngồi tiêu chuẩn tự chọn.',
    ],
    longChange,
    lateRefund,
    noShow,
  ],
  F: [
    [
      'One cabin bag of 7 kg, one checked bag of 30 kg and a warm meal where meals are served.',
      'Một kiện xách tay 7 kg, một kiện ký gửi 30 kg và một suất ăn nóng trên chuyến có phục vụ.',
    ],
    freeChange,
    fullRefund,
    noShow,
  ],
  W: [
    [
      'A wider seat, one cabin bag of 7 kg, one checked bag of 30 kg and a warm meal where meals are served.',
      'Ghế rộng hơn, một kiện xách tay 7 kg, một kiện ký gửi 30 kg và một suất ăn nóng trên chuyến có phục vụ.',
    ],
    longChange,
    lateRefund,
    noShow,
  ],
  B: [businessBags, lounge, longChange, lateRefund, noShow],
  C: [businessBags, lounge, freeChange, fullRefund],
};
