import type { TextTable } from './text';

/** Where flights and parcels are, and where to fly to. */
export const travelInformation: TextTable = {
  // Flight status
  flight_status: ['Flight status', 'Tình trạng chuyến bay'],
  route: ['By route', 'Theo chặng bay'],
  quickly_easily_flight: ['Is your flight on time?', 'Chuyến bay có đúng giờ không?'],
  departure_date_select: ['Day of departure (at the airport)', 'Ngày khởi hành (giờ địa phương)'],
  check_flight_number: [
    'Please enter the number of the flight as it stands on the ticket, for example MQ118.',
    'Vui lòng nhập số hiệu chuyến bay như trên vé, ví dụ MQ118.',
  ],
  check_arrival: [
    'Please choose where the flight leaves and where it lands.',
    'Vui lòng chọn nơi đi và nơi đến của chuyến bay.',
  ],
  flight_result: ['Flights', 'Các chuyến bay'],
  flight_status_flight_number_table_header: ['Flight', 'Số hiệu'],
  estimated_departure: ['Leaves', 'Sẽ khởi hành'],
  flight_status_departed: ['Left', 'Đã khởi hành'],
  estimated_arrival: ['Lands', 'Sẽ hạ cánh'],
  flight_status_arrived: ['Landed', 'Đã hạ cánh'],

  // "On the ground for 2 h", "Leaves in 40 min", "In the air, arriving in 1 h"
  landed_over: ['On the ground for', 'Đã hạ cánh được'],
  expected_to_depart: ['Leaves', 'Khởi hành'],
  in: ['in', 'sau'],
  enroute: ['In the air', 'Đang bay'],
  arriving: ['arriving', 'hạ cánh'],
  took_off_from: ['Took off from', 'Đã cất cánh từ'],
  scheduled_to_depart: ['Departure from', 'Khởi hành từ'],
  landing_at: ['Landing at', 'Hạ cánh tại'],
  on_time: ['On time', 'Đúng giờ'],
  late: ['later than planned', 'sau giờ kế hoạch'],
  early: ['earlier than planned', 'trước giờ kế hoạch'],
  elapsed: ['elapsed', 'đã bay'],
  remaining: ['remaining', 'còn lại'],
  total_travel_time: ['Travel time', 'Thời gian bay'],

  // Cargo
  awb_description: [
    'Enter the number of the air waybill. It stands at the top right of the document.',
    'Nhập số vận đơn hàng không, ở góc trên bên phải của vận đơn.',
  ],

  // Destinations
  titleDestination: ['Destinations', 'Điểm đến'],
  suggested_destinations_for_you: ['Suggested destinations for you', 'Điểm đến gợi ý cho bạn'],
  destination: ['destination', 'điểm đến'],
  favorite_destination: ['favourite', 'yêu thích'],
  available_on: ['Available on', 'Có vé ngày'],
  no_destinations_available: [
    'Nothing fits these wishes. Try another day or a larger budget.',
    'Chưa có điểm đến phù hợp. Hãy thử ngày khác hoặc ngân sách cao hơn.',
  ],
  no_favorite_destinations: [
    'Press the heart of a destination to keep it here.',
    'Nhấn vào trái tim của một điểm đến để lưu tại đây.',
  ],
  just_from: ['Just from', 'Chỉ từ'],
  labelFooter_booking_flight: ['Find flights', 'Tìm chuyến bay'],
  enjoy_attractive: ['Where would you like to go?', 'Bạn muốn đi đâu?'],
  depart_from: ['Flying from', 'Khởi hành từ'],
  choose_origin: ['Choose an airport', 'Chọn sân bay'],
  how_long_jurney: ['Length of the stay', 'Thời gian ở lại'],
  destination_save_budget: ['Your budget for one adult', 'Ngân sách cho một người lớn'],
  budget: ['No limit', 'Không giới hạn'],
  refresh_option: ['Start again', 'Xóa lựa chọn'],
};
