import type { TextTable } from './text';

/** Seats, baggage, meals and whatever else can be added to a flight. */
export const services: TextTable = {
  // The list of services
  service: ['Extras', 'Dịch vụ thêm'],
  Baggage: ['Baggage', 'Hành lý'],
  Meals: ['Meals', 'Suất ăn'],
  Bus: ['Airport shuttle', 'Xe đưa đón sân bay'],
  priority: ['Priority', 'Ưu tiên'],
  priority_checkin: ['Priority at the airport', 'Ưu tiên tại sân bay'],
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
  Priority: ['Priority', 'Ưu tiên'],
  eat: ['Meal', 'Suất ăn'],
  choose_ancillary_service_title: ['Add an extra', 'Thêm dịch vụ'],
  option_service: ['Make your journey yours', 'Chuyến đi theo ý bạn'],
  included: ['Included', 'Đã bao gồm'],
  reserved: ['Included', 'Đã bao gồm'],
  ancillary_item_card_title_cardseat: ['Seats', 'Chỗ ngồi'],
  ancillary_item_card_title_baggage: ['Baggage', 'Hành lý'],
  ancillary_item_card_title_meals: ['Meals', 'Suất ăn'],
  ancillary_item_card_title_priority: ['Priority', 'Ưu tiên'],
  ancillary_item_card_title_bus: ['Airport shuttle', 'Xe đưa đón sân bay'],
  ancillary_item_card_title_pet_in_cabin: ['Pet in the cabin', 'Thú cưng trong khoang'],
  ancillary_item_card_title_sports_equipment: ['Sports equipment', 'Dụng cụ thể thao'],
  ancillary_item_card_title_cardinsurance: ['Travel insurance', 'Bảo hiểm du lịch'],
  ancillary_item_card_subtitle_cardseat: ['By the window or on the aisle', 'Cạnh cửa sổ hay lối đi'],
  ancillary_item_card_subtitle_baggage: ['Cheaper now than at the airport', 'Rẻ hơn mua tại sân bay'],
  ancillary_item_card_subtitle_meals: ['Freshly cooked for your flight', 'Món nóng cho chuyến bay của bạn'],
  ancillary_item_card_subtitle_priority: [
    'Short queues, first on board',
    'Đỡ phải xếp hàng, lên máy bay trước',
  ],
  ancillary_item_card_subtitle_bus: ['Into town and back', 'Giữa sân bay và thành phố'],
  ancillary_item_card_subtitle_pet_in_cabin: [
    'Only on flights within Vietnam',
    'Chỉ trên chuyến bay trong nước',
  ],
  ancillary_item_card_subtitle_sports_equipment: [
    'Boards, bicycles and golf bags',
    'Ván lướt, xe đạp và bộ gậy golf',
  ],
  ancillary_item_card_subtitle_cardinsurance: [
    'For the whole journey and everybody',
    'Cho cả hành trình và mọi hành khách',
  ],
  description_miss_ancillary: ['Have you thought of this?', 'Có thể bạn cần thêm'],
  service_is_not_support: [
    'This extra isn’t available for your trip. If you need it, please call us: +84\u00a0236\u00a0555\u00a00120.',
    'Chuyến đi của bạn không có dịch vụ này. Nếu cần, vui lòng gọi +84\u00a0236\u00a0555\u00a00120.',
  ],
  support_service_trip: [
    'This extra is only offered on your return flight.',
    'Dịch vụ này chỉ có ở chiều về.',
  ],
  support_service_return_trip: [
    'This extra is only offered on your outbound flight.',
    'Dịch vụ này chỉ có ở chiều đi.',
  ],
  chose_service_depart: [
    'You already have this extra on your outbound flight.',
    'Bạn đã có dịch vụ này ở chiều đi.',
  ],
  chose_service_return: [
    'You already have this extra on your return flight.',
    'Bạn đã có dịch vụ này ở chiều về.',
  ],
  yes: ['Yes', 'Có'],
  no: ['No', 'Không'],
  same_service_question: [
    'Would you like the same on your return flight?',
    'Bạn có muốn chọn giống vậy cho chiều về không?',
  ],
  no_same_ancillary: [
    'Not everything is offered on your return flight. Please choose what is missing.',
    'Chiều về không có đủ các lựa chọn này. Vui lòng chọn phần còn thiếu.',
  ],

  // Priority, which some fares include
  selected_service: [
    'Your fares include priority on both flights.',
    'Giá vé của bạn đã gồm dịch vụ ưu tiên ở cả hai chiều.',
  ],
  service_support_return_not_departure: [
    'Your return flight includes priority. It isn’t offered on your outbound flight.',
    'Chiều về đã gồm dịch vụ ưu tiên. Chiều đi không có dịch vụ này.',
  ],
  support_service_priority_return: [
    'Your return flight includes priority. You can add it to your outbound flight.',
    'Chiều về đã gồm dịch vụ ưu tiên. Bạn có thể mua thêm cho chiều đi.',
  ],
  service_support_departure_not_return: [
    'Your outbound flight includes priority. It isn’t offered on your return flight.',
    'Chiều đi đã gồm dịch vụ ưu tiên. Chiều về không có dịch vụ này.',
  ],
  service_support_not_return: [
    'Priority is only offered on your outbound flight.',
    'Dịch vụ ưu tiên chỉ có ở chiều đi.',
  ],
  support_service_priority_depart: [
    'Your outbound flight includes priority.',
    'Chiều đi của bạn đã gồm dịch vụ ưu tiên.',
  ],
  service_support_not_departure: [
    'Priority isn’t offered on your outbound flight.',
    'Dịch vụ ưu tiên không có ở chiều đi.',
  ],

  // Baggage and meals
  basic_luggage: ['Checked baggage', 'Hành lý ký gửi'],
  oversized_luggage: ['Bulky baggage', 'Hành lý quá khổ'],
  choose_dish_premora: ['Your meal', 'Suất ăn của bạn'],
  choose_meal_premora: [
    'Your fare includes a meal. Choose the one you like.',
    'Giá vé đã gồm suất ăn. Hãy chọn món bạn thích.',
  ],

  // Insurance and climate
  insurrance: ['Travel insurance', 'Bảo hiểm du lịch'],
  insurance_agree: ['Yes, insure our journey', 'Có, bảo hiểm cho hành trình'],
  insurance_reject: ['No insurance, thank you', 'Không, cảm ơn'],
  Canopo: ['Contribution to Canopo', 'Đóng góp cho Canopo'],
  join_hands: ['Fly a little greener', 'Cùng bay xanh hơn'],
  called_upon: [
    'Your contribution plants mangroves along the coast of central Vietnam.',
    'Đóng góp của bạn giúp trồng rừng ngập mặn dọc bờ biển miền Trung.',
  ],

  // Seats
  seat: ['Seat', 'Chỗ ngồi'],
  normal_seat: ['Seat', 'Chỗ ngồi'],
  seat_standard: ['Standard', 'Tiêu chuẩn'],
  seat_high_class: ['Front row', 'Hàng đầu'],
  seat_wide_legs: ['Extra legroom', 'Rộng chỗ để chân'],
  front_row_seats: ['Upright seat', 'Ghế không ngả'],
  seat_selection_not_available: [
    'Seats for this flight are assigned at the airport.',
    'Chỗ ngồi của chuyến bay này được xếp tại sân bay.',
  ],
  selected_seat_already: [
    'Someone was faster: this seat has just been taken. Please choose another one.',
    'Chỗ này vừa có người chọn. Vui lòng chọn chỗ khác.',
  ],
  to_seat_selection: ['Choose another seat', 'Chọn chỗ khác'],
  passenger_name: ['Traveller', 'Hành khách'],
  flight_number: ['Flight number', 'Số hiệu chuyến bay'],
  choose_seat: ['Choose a seat', 'Chọn chỗ ngồi'],
  choose: ['Choose', 'Chọn'],
  choose_again: ['Change to this', 'Đổi sang chỗ này'],
  reject_choose: ['Remove seat', 'Bỏ chỗ này'],
  seat_selected: ['Your choice', 'Chỗ của bạn'],
  there_were_people: ['Taken', 'Đã có người'],
  seat_unavailable: ['Not available', 'Không còn trống'],
  emergency_exit_seats: ['Seat at an emergency exit', 'Ghế cạnh cửa thoát hiểm'],
  popup_emergencyExit: [
    '<p>More room for your legs, and a task: in an emergency you help to open the exit. Please only sit here if you</p><ul><li>are 15 years or older,</li><li>are fit and travel without an infant,</li><li>understand English or Vietnamese.</li></ul>',
    '<p>Rộng chỗ để chân hơn, nhưng khi có sự cố, bạn cần giúp mở cửa thoát hiểm. Vui lòng chỉ chọn ghế này nếu bạn</p><ul><li>từ 15 tuổi trở lên,</li><li>khỏe mạnh và không đi cùng em bé,</li><li>hiểu tiếng Việt hoặc tiếng Anh.</li></ul>',
  ],
  Choose_another_seat: ['Choose another seat', 'Chọn chỗ khác'],
};
