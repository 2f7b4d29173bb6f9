import type { TextTable } from './text';

/** The flight search form with its pickers and calendar. */
export const search: TextTable = {
  round_trip: ['Return', 'Khứ hồi'],
  one_way: ['One way', 'Một chiều'],
  multi_city: ['Multi-city', 'Nhiều chặng'],
  flight_round_trip: ['Return trip', 'Hành trình khứ hồi'],
  flight_one_way: ['One-way trip', 'Hành trình một chiều'],

  from: ['From', 'Từ'],
  to: ['To', 'Đến'],
  departure: ['From', 'Từ'],
  arrival: ['To', 'Đến'],
  choose_departure: ['Where from?', 'Chọn điểm đi'],
  choose_arrival: ['Where to?', 'Chọn điểm đến'],
  airports: ['Airports', 'Sân bay'],
  airport_code: ['Airport code', 'Mã sân bay'],
  city: ['City', 'Thành phố'],
  recent: ['Recent', 'Gần đây'],

  departure_date: ['Departure', 'Ngày đi'],
  back_date: ['Return', 'Ngày về'],
  select_date: ['Choose a day', 'Chọn ngày'],
  Su: ['Su', 'CN'],
  Mo: ['Mo', 'T2'],
  Tu: ['Tu', 'T3'],
  We: ['We', 'T4'],
  Th: ['Th', 'T5'],
  Fr: ['Fr', 'T6'],
  Sa: ['Sa', 'T7'],
  calendar_select_airports: [
    'Choose both airports to see the days with flights.',
    'Chọn hai sân bay để xem những ngày có chuyến bay.',
  ],
  calendar_available_dates_disclaimer: ['Days with flights, as of', 'Ngày có chuyến, cập nhật'],
  calendar_available_dates_empty: [
    'No flights on this route in the coming months.',
    'Chưa có chuyến bay trên chặng này trong những tháng tới.',
  ],
  calendar_base_fares_disclaimer: [
    'Lowest for 1 adult, before taxes. Green: month’s best.',
    'Giá từ (1 người lớn, chưa thuế). Xanh lá: rẻ nhất tháng.',
  ],

  passenger: ['Travellers', 'Hành khách'],
  adult: ['Adult', 'Người lớn'],
  children: ['Child', 'Trẻ em'],
  infants: ['Infant', 'Em bé'],
  description_adult: ['12 years and older', 'Từ 12 tuổi'],
  description_children: ['2 to 11 years', '2 đến 11 tuổi'],
  description_infant: [
    'Under 2 on every flight, on your lap',
    'Dưới 2 tuổi trong suốt hành trình, người lớn bế',
  ],
  select_passenger: ['Who is travelling?', 'Chọn hành khách'],
  select_passenger_and_class_of_service: ['Travellers and cabin', 'Hành khách và hạng ghế'],
  request_special_assistance: ['Special assistance, children alone', 'Hỗ trợ đặc biệt, trẻ em đi một mình'],
  error_booking_empty_passengers: [
    'Please choose at least one traveller.',
    'Vui lòng chọn ít nhất một hành khách.',
  ],
  error_solitary_passenger_required: [
    'Please choose at least one adult or a child travelling alone.',
    'Vui lòng chọn ít nhất một người lớn hoặc một trẻ em đi một mình.',
  ],

  cabin_class: ['Cabin', 'Hạng ghế'],
  cabin_class_all: ['All cabins', 'Tất cả'],
  cabin_class_Y: ['Economy', 'Phổ thông'],
  cabin_class_W: ['Premium economy', 'Phổ thông đặc biệt'],
  cabin_class_C: ['Business', 'Thương gia'],
  select_cabin_class: ['Choose your cabin', 'Chọn hạng ghế'],

  currency: ['Currency', 'Tiền tệ'],
  select_currency: ['Currency', 'Tiền tệ'],
  discount_code: ['Promotion code', 'Mã khuyến mãi'],
  cheapest_price: ['Show me the cheapest days', 'Xem những ngày rẻ nhất'],
  search_flight: ['Search flights', 'Tìm chuyến bay'],
  use_preference_profile: ['Use my travel profile', 'Dùng hồ sơ của tôi'],
  intro_booking: ['Book a flight', 'Đặt vé'],
  send_fast: ['Send a parcel', 'Gửi hàng nhanh'],

  select_departure: ['Where do you want to leave from?', 'Bạn muốn bay từ đâu?'],
  select_destination: ['Where do you want to go?', 'Bạn muốn bay đến đâu?'],
  select_departure_date: ['When do you want to leave?', 'Bạn muốn đi ngày nào?'],
  select_return_date: ['When do you want to come back?', 'Bạn muốn về ngày nào?'],
  select_start_date: ['Please choose your departure date first.', 'Trước tiên, vui lòng chọn ngày đi.'],
  select_end_date: ['Please choose the second date as well.', 'Vui lòng chọn thêm ngày thứ hai.'],
  return_date_than_departure_date: [
    'You can’t return before you leave. Please choose a later date.',
    'Ngày về không thể trước ngày đi. Vui lòng chọn ngày muộn hơn.',
  ],
  flight_not_found: [
    'No flights found. Try another day or another airport close by.',
    'Không tìm thấy chuyến bay. Hãy thử ngày khác hoặc sân bay lân cận.',
  ],

  add_city_pair: ['Add a flight', 'Thêm chặng bay'],
  remove_city_pair: ['Remove', 'Xóa chặng này'],
  remove_all_city_pair: [
    'Change the kind of trip? The flights you entered will be removed.',
    'Đổi loại hành trình? Các chặng đã nhập sẽ bị xóa.',
  ],
  departure_dates_are_overlapped: [
    'Each flight has to leave after the one before it has landed.',
    'Mỗi chặng phải khởi hành sau khi chặng trước đã hạ cánh.',
  ],

  trip: ['Outbound', 'Chiều đi'],
  return_trip: ['Return', 'Chiều về'],
  no_fight: ['No flights', 'Không có chuyến'],
  titleHeader_LowestFareFinder: ['The cheapest days', 'Những ngày rẻ nhất'],
  lowest_fare_finder_disclaimer: [
    'Lowest price of each day per adult, taxes included. Prices can change until you book.',
    'Giá thấp nhất mỗi ngày cho một người lớn, đã gồm thuế. Giá có thể thay đổi cho đến khi bạn đặt vé.',
  ],

  // Flight lists
  flying: ['Flight', 'Chặng'],
  city_pairs: ['flights', 'chặng bay'],
  calculator_time_local: ['Prices per adult. Local times.', 'Giá mỗi người lớn. Giờ địa phương.'],
  direct_flight: ['Direct', 'Bay thẳng'],
  point_stop: ['stop', 'điểm dừng'],
  availability: ['Seats left: {0}', 'Còn {0} chỗ'],
  sold_out: ['Sold out', 'Hết chỗ'],
  alternative_airports: ['From or to an airport close by', 'Từ hoặc đến sân bay lân cận'],
  exploited_by: ['Operated by', 'Khai thác bởi'],
  operation: ['Marenne Air', 'Marenne Air'],
  fare_terms: ['What this fare allows', 'Điều kiện giá vé'],
  seat_map: ['Seat map', 'Sơ đồ chỗ ngồi'],
  warning_choose_depart_flight: [
    'That day is after your return flight. Please choose an earlier one, or search again with other dates.',
    'Ngày này sau ngày về. Vui lòng chọn ngày sớm hơn, hoặc tìm lại với ngày khác.',
  ],
  feature_not_available: [
    'You can’t book several flights at once here yet. Please book them one by one.',
    'Chưa thể đặt nhiều chặng cùng lúc tại đây. Vui lòng đặt từng chặng.',
  ],
};
