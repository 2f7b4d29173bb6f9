import type { TextTable } from './text';

/** Preference profiles, and booking with one of them. */
export const preferences: TextTable = {
  account_preferences: ['Travel profiles', 'Hồ sơ chuyến đi'],
  manage_preference_profiles: ['Go to my profiles', 'Đến hồ sơ của tôi'],
  no_data: ['There is nothing here yet.', 'Chưa có gì ở đây.'],
  ProfileNotFound: ['This profile was deleted in the meantime.', 'Hồ sơ này đã bị xóa trong lúc đó.'],
  make_default: ['Make default', 'Đặt mặc định'],
  remove_default: ['Not default', 'Bỏ mặc định'],
  default: ['Default', 'Mặc định'],
  prompt_delete_user_profile_preference_confirmation: [
    'This profile will be deleted for good.',
    'Hồ sơ này sẽ bị xóa vĩnh viễn.',
  ],
  preferences_seat_label: ['Seat', 'Chỗ ngồi'],
  preferences_flight_time_label: ['Departure', 'Giờ đi'],
  preferences_choose_destination: ['From where to where', 'Điểm đi và điểm đến'],
  validate_travel_time_range: [
    'The earliest departure has to come before the latest one. Please change one of them.',
    'Giờ đi sớm nhất phải trước giờ muộn nhất. Vui lòng đổi lại một trong hai.',
  ],
  no_travel_option_fit_preference_profile: [
    'No flight fits this profile on these days. Choose another profile, or search and pick a flight yourself.',
    'Không có chuyến bay nào phù hợp với hồ sơ này vào những ngày đó. Hãy chọn hồ sơ khác hoặc tự tìm chuyến bay.',
  ],
  REGEX_NOT_MATCHED: ['Please check this entry.', 'Vui lòng kiểm tra mục này.'],

  // The form
  preference_trip: ['Usual trip', 'Chuyến đi thường dùng'],
  preference_earliest: ['Leave after', 'Đi sau'],
  preference_latest: ['Leave before', 'Đi trước'],
  preference_extras: ['Bags and other extras', 'Hành lý và dịch vụ khác'],
  preference_assistance: ['Help at the airport', 'Hỗ trợ tại sân bay'],
  seat_zone_premium: ['Premium rows 3 to 6', 'Hàng cao cấp 3 đến 6'],
  seat_zone_front: ['In front, rows 7 to 10', 'Phía trước, hàng 7 đến 10'],
  seat_zone_exit: ['Exit rows with more room', 'Hàng thoát hiểm rộng chân'],
  seat_zone_middle: ['In the middle, rows 16 to 20', 'Ở giữa, hàng 16 đến 20'],
  seat_zone_rear: ['At the back, rows 30 to 33', 'Phía sau, hàng 30 đến 33'],
};
