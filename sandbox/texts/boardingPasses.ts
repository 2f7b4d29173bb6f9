import type { TextTable } from './text';

/** What a traveller shows at the gate. */
export const boardingPasses: TextTable = {
  titleBoardingPass: ['Boarding pass', 'Thẻ lên máy bay'],
  empty_boarding_pass: [
    'There are no boarding passes in your account.',
    'Tài khoản của bạn chưa có thẻ lên máy bay.',
  ],
  go_home: ['To the home page', 'Về trang chủ'],

  // What is printed on it
  en_fallbacks_dep_time: ['Departure', 'Khởi hành'],
  en_fallbacks_date: ['Date', 'Ngày'],
  en_fallbacks_passenger: ['Passenger', 'Hành khách'],
  en_fallbacks_seat_number: ['Seat', 'Ghế'],
  en_fallbacks_reservation_locator: ['Booking', 'Mã đặt chỗ'],
  en_fallbacks_seq: ['Sequence', 'Thứ tự'],
  en_fallbacks_flight_number: ['Flight', 'Chuyến bay'],
  gate: ['Gate', 'Cửa'],
  en_fallbacks_service_request: ['Services', 'Dịch vụ'],
  en_fallbacks_boarding_pass_note: [
    '<p>Please be at the gate 30 minutes before departure. It closes 15 minutes before. Keep your identity card or passport at hand.</p>',
    '<p>Vui lòng có mặt tại cửa ra máy bay 30 phút trước giờ bay. Cửa đóng trước giờ bay 15 phút. Hãy chuẩn bị sẵn giấy tờ tùy thân.</p>',
  ],

  // Keeping it
  description_send_mail: ['Where shall we send the boarding pass?', 'Gửi thẻ lên máy bay đến địa chỉ nào?'],
  email_boarding_pass: [
    'Where shall we send your boarding pass?',
    'Gửi thẻ lên máy bay của bạn đến địa chỉ nào?',
  ],
  email_all_boarding_passes: [
    'Where shall we send all boarding passes?',
    'Gửi tất cả thẻ lên máy bay đến địa chỉ nào?',
  ],
  send_as_single_pdf: ['All in one file', 'Tất cả trong một tệp'],
  general_download_all: ['Download all', 'Tải tất cả'],
  general_email_all: ['E-mail all', 'Gửi tất cả'],
  title_pdf_download: ['Boarding passes', 'Thẻ lên máy bay'],
  content_pdf_download_success: [
    'Your boarding passes are saved on this device.',
    'Thẻ lên máy bay đã được lưu trên thiết bị này.',
  ],
  content_pdf_download_fail: [
    'We could not save your boarding passes. Please try again.',
    'Không lưu được thẻ lên máy bay. Vui lòng thử lại.',
  ],
};
