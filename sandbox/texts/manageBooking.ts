import type { TextTable } from './text';

/** A booking that exists: finding it, paying it, changing it, and the traveller's trips. */
export const manageBooking: TextTable = {
  // Finding it
  title_myflight: ['Find your booking', 'Tìm đặt chỗ của bạn'],
  description_more_ancillary: ['More for your journey', 'Thêm tiện ích cho chuyến đi'],
  tutorial_more_ancillary: [
    'Add bags, seats or meals to a booking that you already have.',
    'Thêm hành lý, chỗ ngồi hoặc suất ăn vào đặt chỗ bạn đã có.',
  ],

  // Its state
  status: ['Status', 'Tình trạng'],
  paid: ['Paid', 'Đã thanh toán'],
  not_payment: ['Not paid yet', 'Chưa thanh toán'],
  require_payment: ['Still to pay', 'Còn phải trả'],
  before: ['before', 'trước'],
  payment_now: ['Pay now', 'Thanh toán ngay'],
  detail_flight: ['Your trip', 'Chuyến đi của bạn'],
  change_flight: ['Change your flight', 'Đổi chuyến bay'],
  add_more_sercice: ['Extras on your new flight', 'Dịch vụ trên chuyến bay mới'],
  titleHeader_Booking: ['Choose a flight', 'Chọn chuyến bay'],

  // Itinerary by e-mail
  send: ['Send', 'Gửi'],
  send_mail_trip: ['Send by e-mail', 'Gửi qua email'],
  send_mail_myBooking: ['Where shall we send your itinerary?', 'Gửi hành trình đến địa chỉ nào?'],

  // Why something can't be done
  error_mmb_time_up: [
    'This can be changed until {0} before the planned departure. Please come to our counter at the airport.',
    'Chỉ có thể thay đổi chậm nhất {0} trước giờ khởi hành theo lịch. Vui lòng đến quầy của chúng tôi tại sân bay.',
  ],
  ThisReservationIsNotFullPayment: [
    'Please pay for your booking first.',
    'Trước tiên, vui lòng thanh toán đặt chỗ này.',
  ],
  mmb_has_checked_in_pax: [
    'Somebody in this booking is checked in for the next flight. Flights after that one can be changed here once it has left. To change one before that, please call us:',
    'Trong đặt chỗ này đã có người làm thủ tục cho chuyến bay sắp tới. Sau khi chuyến đó khởi hành, bạn có thể đổi các chuyến sau tại đây. Để đổi chuyến trước lúc đó, vui lòng gọi cho chúng tôi:',
  ],
  mmb_all_pax_checked_in: [
    'Everybody in this booking has already checked in for a flight, so nothing can be added here. For a later flight you can add extras when you check in, or call us:',
    'Mọi hành khách trong đặt chỗ này đã làm thủ tục cho một chuyến bay nên không thể thêm dịch vụ tại đây. Với chuyến bay sau, bạn có thể thêm khi làm thủ tục, hoặc gọi cho chúng tôi:',
  ],
  ancillary_unchanged: ['You haven’t added anything yet.', 'Bạn chưa thêm dịch vụ nào.'],

  // What it costs
  fee_flight_new: ['New price', 'Giá mới'],
  travel_insurance_fee: ['Travel insurance', 'Bảo hiểm du lịch'],
  fee_change_flight: ['Change fee', 'Phí đổi chuyến'],
  note: ['Please note:', 'Lưu ý:'],
  note_fee_new_smaller_fee_old_edit_flight: [
    'the new price is {0} below what you have paid. This difference isn’t paid back.',
    'giá mới thấp hơn {0} so với số tiền bạn đã trả. Phần chênh lệch này không được hoàn lại.',
  ],

  // My trips
  current_trips: ['On the way', 'Đang đi'],
  upcoming_trips: ['Coming up', 'Sắp tới'],
  past_journeys: ['Past trips', 'Đã bay'],
  find_your_trip: ['Find by booking code', 'Tìm theo mã đặt chỗ'],
  use_pnr: ['Use a code', 'Dùng mã đặt chỗ'],
  sort: ['Sort by', 'Sắp xếp theo'],
  code_reservation_abbreviation: ['Code', 'Mã'],
  money: ['Amount', 'Số tiền'],
  canceled: ['Cancelled', 'Đã hủy'],
  unpaid: ['Not paid yet', 'Chưa thanh toán'],
  label_passengers: ['Travellers', 'Hành khách'],
  detail_see: ['Details', 'Chi tiết'],
  empty_historyFlight: [
    'Nothing was booked in this account yet. “Use a code” finds trips that were booked without logging in.',
    'Tài khoản này chưa có chuyến đi nào. Nếu bạn đã đặt vé khi chưa đăng nhập, hãy bấm “Dùng mã đặt chỗ”.',
  ],
};
