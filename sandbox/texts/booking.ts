import type { TextTable } from './text';

/** Fares, passengers and the price of a booking. */
export const booking: TextTable = {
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
    'Two cabin bags of 7 kg and two checked bags of 32 kg',
    'Hai kiện xách tay 7 kg và hai kiện ký gửi 32 kg',
  ],
  description_short_luggage_fare_promo: ['7 kg', '7 kg'],
  description_short_luggage_fare_eco: ['7 + 20 kg', '7 + 20 kg'],
  description_short_luggage_fare_deluxe: ['7 + 30 kg', '7 + 30 kg'],
  description_short_luggage_fare_premora: ['14 + 64 kg', '14 + 64 kg'],

  // Steps of a booking
  titleHeader_Flights: ['Choose your flight', 'Chọn chuyến bay'],
  titleHeader_FlightArrival: ['Choose your return flight', 'Chọn chuyến bay về'],
  titleHeader_ConfirmFlight: ['Your flights', 'Chuyến bay của bạn'],
  titleHeader_PassengerInfo: ['Who is travelling?', 'Thông tin hành khách'],
  titleHeader_ServiceBooking: ['Extras', 'Dịch vụ thêm'],
  titleHeader_Payment: ['Payment', 'Thanh toán'],
  titleHeader_BookingSuccess: ['All done', 'Hoàn tất'],

  // Passengers
  child: ['Child', 'Trẻ em'],
  infant: ['Infant', 'Em bé'],
  represent: ['Contact for this booking', 'Người liên hệ'],
  note_info_passenger: [
    'Please enter names just as they stand in the passport or identity card.',
    'Vui lòng nhập họ tên đúng như trên hộ chiếu hoặc căn cước.',
  ],
  passenger_form_disclaimer: [
    'We only use these details for your journey.',
    'Chúng tôi chỉ dùng thông tin này cho chuyến đi của bạn.',
  ],
  promotion: ['Send me offers by e-mail', 'Gửi ưu đãi cho tôi qua email'],
  map_info_form: ['Use the details of my account', 'Dùng thông tin tài khoản của tôi'],
  send_code: ['Where shall we send your booking?', 'Gửi mã đặt chỗ đến đâu?'],
  justEmail: ['By e-mail', 'Qua email'],

  // Prices
  total: ['Total', 'Tổng cộng'],
  price_ticket: ['Fare', 'Giá vé'],
  ticket_class_price: ['{0} fare', 'Giá vé {0}'],
  ticket_children_price: ['Infant fare', 'Giá vé em bé'],
  fee: ['Taxes and fees', 'Thuế và phí'],
  VAT: ['VAT', 'Thuế GTGT'],
  ticket_adult_price: ['{0} fare, adult', 'Giá vé {0}, người lớn'],
  ticket_child_price: ['{0} fare, child', 'Giá vé {0}, trẻ em'],
  ticket_infant_price: ['{0} fare, infant', 'Giá vé {0}, em bé'],
  total_price: ['Total', 'Tổng cộng'],
  info_flight: ['Your journey', 'Hành trình của bạn'],
  flight_departure: ['Outbound flight', 'Chuyến bay đi'],
  flight_return: ['Return flight', 'Chuyến bay về'],
  detail_flight_departure: ['Price of your outbound flight', 'Chi tiết giá chiều đi'],
  detail_flight_return: ['Price of your return flight', 'Chi tiết giá chiều về'],
  flight_cancelled: ['This flight is cancelled', 'Chuyến bay đã bị hủy'],
  edit: ['Change', 'Thay đổi'],
  PackageItems: ['Included in your fare', 'Đã gồm trong giá vé'],
  other_service: ['Other extras', 'Dịch vụ khác'],
  insurance_service: ['Travel insurance', 'Bảo hiểm du lịch'],
  insurance_service_base_price: ['Insurance', 'Phí bảo hiểm'],
  insurance_service_tax: ['Tax', 'Thuế'],
  Fee_A_One: ['Airport charge', 'Phí sân bay'],
  Fee_IF: ['Infant fare', 'Giá vé em bé'],
  Fee_IN: ['Travel insurance', 'Bảo hiểm du lịch'],
  Fee_IT: ['Ticketing', 'Phí xuất vé'],
  Fee_MD: ['Change of booking', 'Phí thay đổi'],
  Fee_NR: ['Given up, not paid back', 'Đã hủy, không hoàn lại'],
  Fee_SC: ['Security charge', 'Phí soi chiếu an ninh'],
  Fee_PM: ['Payment fee', 'Phí thanh toán'],
  alert_time_chooseFlight: [
    'Your return flight leaves too soon after you arrive. Please choose a later one.',
    'Chuyến bay về khởi hành quá sát giờ bạn đến nơi. Vui lòng chọn chuyến muộn hơn.',
  ],
  day: [' d', ' ngày'],
  hours: [' h', ' giờ'],
  minutes: [' min', ' phút'],

  // One flight of a journey
  layover_time: ['Change planes in {0}: {1}', 'Nối chuyến tại {0}: {1}'],
  stopover_time: ['Stop in {0}: {1}', 'Dừng tại {0}: {1}'],
  active: ['On time', 'Đúng giờ'],
  start_flight: ['From', 'Từ'],
  time_local: ['local time', 'giờ địa phương'],
  ticket_class: ['Fare', 'Hạng vé'],
  time: ['Time', 'Thời gian'],
  flight: ['Aircraft', 'Máy bay'],
  operator: ['Operated by', 'Khai thác bởi'],
  airlinesCode_MQ: ['Marenne Air', 'Marenne Air'],
  New: ['New', 'Mới'],

  // After booking
  send_mail_success: ['Your e-mail is on its way.', 'Email đã được gửi cho bạn.'],
  not_found_flight_status: [
    'We found no such flight on this day. Please check the number and the date.',
    'Không tìm thấy chuyến bay này. Vui lòng kiểm tra số hiệu và ngày bay.',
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
