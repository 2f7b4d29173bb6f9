import type { TextTable } from './text';

/** Fares, services and the price of a booking. */
export const booking: TextTable = {
  fare_family_light: ['Light', 'Light'],
  fare_family_light_description: [
    '<ul><li>Cabin bag 7 kg</li><li>Changes for a fee</li></ul>',
    '<ul><li>Hành lý xách tay 7 kg</li><li>Đổi chuyến có phí</li></ul>',
  ],
  fare_family_plus: ['Plus', 'Plus'],
  fare_family_plus_description: [
    '<ul><li>Cabin bag 7 kg</li><li>Checked bag 20 kg</li><li>Seat of your choice</li></ul>',
    '<ul><li>Hành lý xách tay 7 kg</li><li>Ký gửi 20 kg</li><li>Chọn chỗ ngồi</li></ul>',
  ],
  fare_family_flex: ['Flex', 'Flex'],
  fare_family_flex_description: [
    '<ul><li>Checked bag 30 kg</li><li>Warm meal</li><li>Free changes, full refund</li></ul>',
    '<ul><li>Ký gửi 30 kg</li><li>Suất ăn nóng</li><li>Đổi miễn phí, hoàn tiền toàn bộ</li></ul>',
  ],
  fare_family_business_flex: ['Business', 'Thương gia'],
  fare_family_business_flex_description: [
    '<ul><li>Two checked bags 32 kg</li><li>Lounge and priority</li><li>Free changes, full refund</li></ul>',
    '<ul><li>Hai kiện ký gửi 32 kg</li><li>Phòng chờ và ưu tiên</li><li>Đổi miễn phí, hoàn tiền toàn bộ</li></ul>',
  ],
  description_luggage_fare_promo: ['Cabin bag of 7 kg', 'Hành lý xách tay 7 kg'],
  description_luggage_fare_eco: [
    'Cabin bag of 7 kg and checked baggage of 20 kg',
    'Hành lý xách tay 7 kg và ký gửi 20 kg',
  ],
  description_luggage_fare_deluxe: [
    'Cabin bag of 7 kg and checked baggage of 30 kg',
    'Hành lý xách tay 7 kg và ký gửi 30 kg',
  ],
  description_luggage_fare_premora: [
    'Cabin bag of 14 kg and two checked bags of 32 kg',
    'Hành lý xách tay 14 kg và hai kiện ký gửi 32 kg',
  ],
  description_short_luggage_fare_promo: ['7 kg', '7 kg'],
  description_short_luggage_fare_eco: ['7 + 20 kg', '7 + 20 kg'],
  description_short_luggage_fare_deluxe: ['7 + 30 kg', '7 + 30 kg'],
  description_short_luggage_fare_premora: ['14 + 64 kg', '14 + 64 kg'],

  // Services
  service: ['Extras', 'Dịch vụ thêm'],
  Baggage: ['Baggage', 'Hành lý'],
  Meals: ['Meals', 'Suất ăn'],
  Bus: ['Airport shuttle', 'Xe đưa đón sân bay'],
  insurance: ['Travel insurance', 'Bảo hiểm du lịch'],
  insurance_first: ['Insure my whole journey', 'Bảo hiểm cả hành trình'],
  insurance_second: ['Insure my way out only', 'Chỉ bảo hiểm chuyến đi'],
  insurance_third: ['No insurance, thank you', 'Không, cảm ơn'],
  priority: ['Priority', 'Ưu tiên'],
  priority_checkin: ['Priority at the airport', 'Ưu tiên tại sân bay'],
  shuttle_bus: ['Airport shuttle', 'Xe đưa đón sân bay'],
  Free_change_flt: ['Free change of flight', 'Đổi chuyến miễn phí'],
  handed_luggage: ['Cabin bag', 'Hành lý xách tay'],
  signed_luggage: ['Checked baggage', 'Hành lý ký gửi'],
  additional_luggage: ['Extra baggage', 'Hành lý thêm'],
  bus_price: ['{0} per person', '{0} mỗi người'],
  choose_dish: ['Choose a dish', 'Chọn món'],
  no_thanks: ['No, thank you', 'Không, cảm ơn'],
  ancillary_selection_not_available: [
    'Extras can’t be added to this flight online.',
    'Không thể thêm dịch vụ trực tuyến cho chuyến bay này.',
  ],
  warning_ancillaries_list_empty: [
    'There are no extras for this flight.',
    'Chuyến bay này không có dịch vụ thêm.',
  ],
  mmb_unavailable_modifications_due_to_departed: [
    'This flight has left, so it can’t be changed any more.',
    'Chuyến bay đã khởi hành nên không thể thay đổi nữa.',
  ],

  // Seats
  seat: ['Seat', 'Chỗ ngồi'],
  normal_seat: ['Seat', 'Chỗ ngồi'],
  seat_standard: ['Standard', 'Tiêu chuẩn'],
  seat_high_class: ['Front row', 'Hàng đầu'],
  seat_wide_legs: ['Extra legroom', 'Rộng chỗ để chân'],
  front_row_seats: ['Upright seat', 'Ghế không ngả'],
  seat_selection_not_available: [
    'Seats for this flight are given out at the airport.',
    'Chỗ ngồi của chuyến bay này được xếp tại sân bay.',
  ],
  selected_seat_already: [
    'Someone was faster: this seat has just been taken. Please choose another one.',
    'Chỗ này vừa có người chọn. Vui lòng chọn chỗ khác.',
  ],
  to_seat_selection: ['Choose another seat', 'Chọn chỗ khác'],
  err_seat_choose: ['These seats couldn’t be given out:', 'Không xếp được các chỗ sau:'],
  passenger_name: ['Traveller', 'Hành khách'],
  flight_number: ['Flight', 'Chuyến bay'],

  // Prices
  total: ['Total', 'Tổng cộng'],
  price: ['Price', 'Giá'],
  price_ticket: ['Fare', 'Giá vé'],
  ticket_class_price: ['{0} fare', 'Giá vé {0}'],
  ticket_children_price: ['Infant fare', 'Giá vé em bé'],
  fee: ['Taxes and fees', 'Thuế và phí'],
  VAT: ['VAT', 'Thuế GTGT'],
  Fee_A_One: ['Airport charge', 'Phí sân bay'],
  Fee_IF: ['Infant fare', 'Giá vé em bé'],
  Fee_IN: ['Travel insurance', 'Bảo hiểm du lịch'],
  Fee_IT: ['Ticketing', 'Phí xuất vé'],
  Fee_MD: ['Change of booking', 'Phí thay đổi'],
  Fee_NR: ['Change of name', 'Phí đổi tên'],
  Fee_PM: ['Payment fee', 'Phí thanh toán'],
  alert_time_chooseFlight: [
    'Your way back leaves too soon after you arrive. Please choose a later flight.',
    'Chuyến về khởi hành quá sát giờ bạn đến nơi. Vui lòng chọn chuyến muộn hơn.',
  ],
  day: [' d', ' ngày'],
  hours: [' h', ' giờ'],
  minutes: [' min', ' phút'],

  // After booking
  send_mail_success: ['Your e-mail is on its way.', 'Email đã được gửi cho bạn.'],
  not_found_flight_status: [
    'We found no flight for this day.',
    'Không tìm thấy chuyến bay nào trong ngày này.',
  ],
  unable_journey_edit_too_close_departure_time: [
    'It’s too close to departure to change this flight online. Please call us.',
    'Đã quá sát giờ bay để thay đổi trực tuyến. Vui lòng gọi cho chúng tôi.',
  ],
  oci_general_error_message: [
    'Check-in didn’t work. Please try again or come to our counter at the airport.',
    'Chưa làm được thủ tục. Vui lòng thử lại hoặc đến quầy của chúng tôi tại sân bay.',
  ],
  titleHeader_CheckInChooseFlight: ['Choose your flight', 'Chọn chuyến bay'],
  titleHeader_CheckInChoosePassenger: ['Who is checking in?', 'Ai làm thủ tục?'],
  titleHeader_CheckInAdvancePassengerInformation: ['Travel documents', 'Giấy tờ tùy thân'],
  titleHeader_CheckInMoreAncillary: ['Extras', 'Dịch vụ thêm'],
  titleHeader_CheckInConfirm: ['Check everything', 'Kiểm tra lại'],
  titleHeader_CheckInDone: ['You’re checked in', 'Đã làm thủ tục'],
};
