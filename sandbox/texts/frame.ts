import type { TextTable } from './text';

/** Start-up, navigation, dialogs and everything else that stands around the pages. */
export const frame: TextTable = {
  // Buttons and dialogs
  cancel: ['Cancel', 'Hủy'],
  close: ['Close', 'Đóng'],
  collapse: ['Show less', 'Thu gọn'],
  confirm: ['Confirm', 'Xác nhận'],
  continue: ['Continue', 'Tiếp tục'],
  copied: ['Copied', 'Đã sao chép'],
  detail: ['Details', 'Xem'],
  info: ['Please note', 'Thông báo'],
  loading: ['One moment…', 'Vui lòng chờ…'],
  open_settings: ['Open settings', 'Mở cài đặt'],
  read_more: ['Read more', 'Xem thêm'],
  search: ['Search', 'Tìm kiếm'],
  title_alert: ['Please note', 'Thông báo'],
  try: ['Try again', 'Thử lại'],
  update: ['Update', 'Cập nhật'],
  view: ['View', 'Xem'],
  warning: ['Please note', 'Lưu ý'],

  // Start-up
  load_data_fail: [
    'We can’t reach Marenne right now. Please try again, or check your connection.',
    'Chưa kết nối được với Marenne. Vui lòng thử lại hoặc kiểm tra mạng.',
  ],
  new_app_update_available: [
    'Version {0} of the app is ready. The update takes a minute and keeps your trips.',
    'Đã có phiên bản {0} của ứng dụng. Cập nhật chỉ mất một phút và các chuyến đi của bạn vẫn được giữ nguyên.',
  ],
  codepush_sync_status_awaiting_user_action: ['Waiting for your answer', 'Đang chờ bạn trả lời'],
  codepush_sync_status_checking_for_update: ['Looking for updates', 'Đang tìm bản cập nhật'],
  codepush_sync_status_downloading_package: ['Loading the update', 'Đang tải bản cập nhật'],
  codepush_sync_status_installing_update: ['Installing the update', 'Đang cài bản cập nhật'],
  codepush_sync_status_sync_in_progress: ['Looking for updates', 'Đang tìm bản cập nhật'],
  codepush_sync_status_unknown_error: [
    'The update didn’t work. We’ll try again later.',
    'Chưa cập nhật được. Chúng tôi sẽ thử lại sau.',
  ],
  codepush_sync_status_up_to_date: ['Everything is up to date', 'Ứng dụng đã là bản mới nhất'],
  codepush_sync_status_update_ignored: ['Update postponed', 'Đã hoãn cập nhật'],
  codepush_sync_status_update_installed: ['Update installed', 'Đã cài bản cập nhật'],

  // Titles and tabs
  home: ['Home', 'Trang chủ'],
  cargo_tracking: ['Cargo tracking', 'Theo dõi hàng hóa'],
  flight_history: ['My trips', 'Chuyến đi của tôi'],
  labelFooter_ancillary: ['Extras', 'Dịch vụ thêm'],
  labelFooter_check_in: ['Check-in', 'Làm thủ tục'],
  labelFooter_flight_status: ['Flight status', 'Tình trạng chuyến bay'],
  labelFooter_more: ['More', 'Thêm'],
  labelFooter_my_flight: ['My booking', 'Đặt chỗ của tôi'],
  my_account: ['My account', 'Tài khoản'],
  news: ['News', 'Tin tức'],
  news_detail: ['News', 'Tin tức'],
  news_related: ['Read on', 'Đọc tiếp'],
  profile: ['Profile', 'Hồ sơ'],
  promotion_news: ['Offers', 'Ưu đãi'],
  ticket: ['Boarding pass', 'Thẻ lên máy bay'],
  title_transacHisDetail: ['Transaction', 'Giao dịch'],

  // Leaving something unfinished
  confirm_out_mybooking: [
    'Leave this booking? Changes you haven’t confirmed will be lost.',
    'Rời khỏi đặt chỗ này? Những thay đổi chưa xác nhận sẽ mất.',
  ],
  warning_cancel_edit_flight: [
    'Leave without paying? Your new flight is booked already, and its price stays owed.',
    'Thoát mà không thanh toán? Chuyến bay mới đã được đặt và bạn vẫn phải trả tiền.',
  ],
  warning_cancel_more_ancillary: [
    'Leave without paying? Nothing has been charged.',
    'Thoát mà không thanh toán? Bạn chưa bị trừ tiền.',
  ],

  // What can't be done
  error: ['Something went wrong', 'Đã có lỗi'],
  error_try_again: ['That didn’t work. Please try again.', 'Chưa thực hiện được. Vui lòng thử lại.'],
  feature_developing: ['We are still building this.', 'Tính năng này đang được hoàn thiện.'],
  feature_unavailable: ['This isn’t available at the moment.', 'Tính năng này hiện chưa dùng được.'],

  // Notifications
  titleNotification: ['Messages', 'Thông báo'],
  no_notification: ['No messages yet', 'Chưa có thông báo nào'],
  push_permission_manually_enabled_prompt_title: ['Notifications are off', 'Thông báo đang tắt'],
  push_permission_manually_enabled_instruction: [
    'Turn them on in your phone’s settings and we tell you about gates, delays and offers.',
    'Hãy bật trong phần cài đặt của điện thoại để nhận tin về cửa ra máy bay, giờ bay và ưu đãi.',
  ],
};
