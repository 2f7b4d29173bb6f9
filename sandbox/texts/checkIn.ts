import type { TextTable } from './text';

/** From the look-up to the last press on "Continue". */
export const checkIn: TextTable = {
  titleHeader_CheckIn: ['Check-in', 'Làm thủ tục'],
  description_checkin: ['Which booking are you checking in for?', 'Làm thủ tục cho đặt chỗ nào?'],
  confirm_out_checkin: [
    'This check-in isn’t finished yet. Leave all the same?',
    'Việc làm thủ tục chưa hoàn tất. Bạn vẫn muốn thoát?',
  ],
  oci_unsupported: [
    'For this booking, please check in at the airport or ask the travel agency that made it.',
    'Với đặt chỗ này, vui lòng làm thủ tục tại sân bay hoặc liên hệ đại lý đã đặt vé.',
  ],

  back: ['Back', 'Quay lại'],

  // The flight
  time_check_in: [
    'Online check-in is open from {1} h to {0} h before the planned departure.',
    'Có thể làm thủ tục trực tuyến từ {1} tiếng đến {0} tiếng trước giờ khởi hành theo lịch.',
  ],
  checked_in_pax_number: ['Checked in: {0} of {1}', 'Đã làm thủ tục: {0} trên {1} khách'],
  unsupported_flight_trip: ['Check in at the airport', 'Làm thủ tục tại sân bay'],

  // The passengers
  checked_in: ['Checked in', 'Đã làm thủ tục'],
  not_checked_in: ['Not checked in', 'Chưa làm thủ tục'],
  view_boarding_pass: ['View boarding pass', 'Xem thẻ lên máy bay'],
  err_seat_choose: [
    'We have no seat left to give to these passengers here. Please go to the counter at the airport.',
    'Không còn chỗ để xếp cho các hành khách sau. Vui lòng đến quầy tại sân bay.',
  ],

  // Their health
  health_check_questionnaire: ['Health questions', 'Câu hỏi sức khỏe'],
  health_check_questionnaire_sub_header: [
    'So that everybody on board stays well. Please answer for the traveller who is named above.',
    'Để mọi người trên chuyến bay đều khỏe mạnh. Vui lòng trả lời cho hành khách có tên ở trên.',
  ],
  health_check_questionnaire_disclaimer: [
    'Whoever gives a wrong answer may be refused at the gate.',
    'Người khai không đúng có thể bị từ chối lên máy bay.',
  ],
  health_check_questionnaire_incorrect: ['Please talk to us first', 'Vui lòng trao đổi với chúng tôi trước'],
  health_check_questionnaire_incorrect_sub_header: [
    'With this answer we can’t check this traveller in here. Call us: we will find a flight on a day when they are well again.',
    'Với câu trả lời này, hành khách chưa thể làm thủ tục tại đây. Hãy gọi cho chúng tôi để đổi sang ngày khác, khi hành khách đã khỏe.',
  ],
  health_check_questionnaire_phone_number: ['+84 236 555 0120', '+84 236 555 0120'],
  answer_required: ['Please answer this question.', 'Vui lòng trả lời câu hỏi này.'],
  // Also the first words of the agreement to a loan.
  read: ['I have read everything', 'Tôi đã đọc'],
  retry: ['Answer again', 'Trả lời lại'],
  call: ['Call us', 'Gọi cho chúng tôi'],

  // Their documents, and what they carry
  advancePassengerInformationHeader: [
    'This flight goes abroad: we need everybody’s travel document. Babies show theirs at the airport.',
    'Chuyến bay quốc tế: cần giấy tờ của từng hành khách. Giấy tờ của em bé được kiểm tra tại sân bay.',
  ],
  checkin_accept_impermissible: [
    'We carry none of these things, neither in the cabin nor in our checked bags.',
    'Chúng tôi không mang những vật phẩm này, cả trong hành lý xách tay lẫn ký gửi.',
  ],
};
