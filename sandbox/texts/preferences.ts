import type { TextTable } from './text';

/** Preference profiles, and booking with one of them. */
export const preferences: TextTable = {
  account_preferences: ['Travel profiles', 'Hồ sơ chuyến đi'],
  manage_preference_profiles: ['Go to my profiles', 'Xem hồ sơ của tôi'],
  no_data: ['There is nothing here yet.', 'Chưa có gì ở đây.'],
  make_default: ['Make default', 'Đặt mặc định'],
  remove_default: ['Remove as default', 'Bỏ mặc định'],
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
};
