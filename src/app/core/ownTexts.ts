/**
 * Texts that no backend dictionary can know: what is said before a dictionary is there, failures that
 * only this app can have, and names for screen readers. Where the dictionary has the key, it wins.
 */
const english = {
  load_data_fail: 'We could not load the data. Check your connection and try again.',
  try: 'Try again',
  error: 'Something went wrong',
  error_try_again: 'Something went wrong. Please try again.',
  close: 'Close',
  screen_not_there_yet: 'This page isn’t ready yet.',
  no_destinations: 'We found no flights from here. Please try again or choose another airport.',
  article_not_found: 'This article is no longer here.',
  open_page_outside: 'Nothing to see? Open the page in your browser.',
  payment_price_known: 'We now know the full price. Please check it and confirm once more.',
  payment_without_answer:
    'No answer came back. Your booking and payment may have gone through all the same. The confirmation comes by e-mail: please look there before you pay again.',
  payment_again:
    'Your last payment may have gone through, although no answer came back. Please look for the confirmation in your e-mails first. Pay once more all the same?',
  pay_again: 'Pay again',
  payment_awaited:
    'We are waiting for your bank’s word. As soon as your payment is here, your booking is confirmed by e-mail. Please don’t pay again.',
  not_on_new_flight: 'This doesn’t come along to the new flight:',
  no_payment_methods: 'We could not find out how this trip can be paid. Please try again.',
  check_in_unanswered:
    'No answer came back, so we don’t know yet who is checked in. Please press “Continue” once more: nobody is checked in twice.',
  check_in_incomplete:
    '{0} could not be checked in. Please go to the counter at the airport, or try again later.',
  search_again: 'Search again',
  sign_in_window_blocked: 'Your browser blocked the login window. Please allow it, then try again.',

  go_back: 'Back',
  of_which: 'of which',
  label_menu: 'Menu',
  open_menu: 'Open menu',
  close_menu: 'Close menu',
  log_out: 'Log out',
  label_clear_text: 'Clear text',
  label_show_password: 'Show what is typed',
  label_hide_password: 'Hide what is typed',
  label_increase: 'Increase',
  label_decrease: 'Decrease',
  label_loading: 'Loading',
  label_previous: 'Previous',
  announcement: 'Announcement',
  previous_day: 'Previous day',
  next_day: 'Next day',
  fare_not_with_way_out: 'for the fare of your outbound flight',
  earliest_first: 'Earliest first',
  latest_first: 'Latest first',
  label_next: 'Next',
  label_swap_airports: 'Swap the airports',
  label_add_profile: 'Add a travel profile',
  label_more_actions: 'More',
  label_day: 'Day',
  label_hour: 'Hour',
  label_minute: 'Minute',
  label_month: 'Month',
  label_year: 'Year',
  label_nothing_found: 'Nothing found. Try another word.',
  label_check_entry: 'Please check this entry.',
  label_too_long: 'At most {0} characters',
  label_nothing_offered: 'Empty',
  label_window_seat: 'window',
  label_aisle_seat: 'aisle',
  label_exit_row: 'exit row',
  label_free_seat: 'free',
  label_exit: 'Exit',
  label_gate_code: 'Code for the gate',
  label_pass_note: 'What to know about boarding',
  add_to_wallet: 'Add to wallet',
  aurel_transactions: 'Club transactions',
};

/**
 * The English table is the reference for the keys: this type is read off it, so a key added,
 * renamed or removed there changes what the other table must hold. The guard in `ownText` asks the
 * same table at run time, which keeps the type and the lookup in step.
 */
type OwnTextKey = keyof typeof english;

/**
 * `Record<OwnTextKey, string>` makes the compiler refuse this table when a key of the English one
 * is missing here or an extra one is written, so a new text has to be added to both at once. It
 * checks only that each value is a string. Places such as `{0}` in `check_in_incomplete` and
 * `label_too_long` are beyond it and must be kept by hand in every translation, or the value meant
 * for them has nowhere to go.
 */
const vietnamese: Record<OwnTextKey, string> = {
  load_data_fail: 'Không tải được dữ liệu. Hãy kiểm tra kết nối và thử lại.',
  try: 'Thử lại',
  error: 'Đã có lỗi xảy ra',
  error_try_again: 'Đã có lỗi xảy ra. Vui lòng thử lại.',
  close: 'Đóng',
  screen_not_there_yet: 'Trang này chưa sẵn sàng.',
  no_destinations: 'Không tìm thấy chuyến bay từ đây. Hãy thử lại hoặc chọn sân bay khác.',
  article_not_found: 'Bài viết này không còn nữa.',
  open_page_outside: 'Không thấy gì? Mở trang trong trình duyệt.',
  payment_price_known: 'Đã có giá cuối cùng. Vui lòng kiểm tra và xác nhận lại.',
  payment_without_answer:
    'Không nhận được phản hồi. Đặt chỗ và thanh toán của bạn có thể vẫn thành công. Xác nhận sẽ được gửi qua email: hãy kiểm tra email trước khi thanh toán lại.',
  payment_again:
    'Lần thanh toán trước có thể đã thành công dù không nhận được phản hồi. Hãy tìm email xác nhận trước. Bạn vẫn muốn thanh toán lần nữa?',
  pay_again: 'Thanh toán lại',
  payment_awaited:
    'Chúng tôi đang chờ ngân hàng xác nhận. Ngay khi nhận được tiền, chúng tôi sẽ xác nhận đặt chỗ qua email. Vui lòng không thanh toán lại.',
  not_on_new_flight: 'Không mang theo được sang chuyến bay mới:',
  no_payment_methods: 'Không tìm được cách thanh toán cho chuyến đi này. Vui lòng thử lại.',
  check_in_unanswered:
    'Không nhận được phản hồi nên chưa biết ai đã làm thủ tục xong. Vui lòng nhấn “Tiếp tục” lần nữa: không ai bị làm thủ tục hai lần.',
  check_in_incomplete: 'Chưa làm được thủ tục cho {0}. Vui lòng đến quầy tại sân bay hoặc thử lại sau.',
  search_again: 'Tìm lại',
  sign_in_window_blocked: 'Trình duyệt đã chặn cửa sổ đăng nhập. Vui lòng cho phép rồi thử lại.',

  go_back: 'Quay lại',
  of_which: 'trong đó',
  label_menu: 'Menu',
  open_menu: 'Mở menu',
  close_menu: 'Đóng menu',
  log_out: 'Đăng xuất',
  label_clear_text: 'Xóa nội dung',
  label_show_password: 'Hiện nội dung đã nhập',
  label_hide_password: 'Ẩn nội dung đã nhập',
  label_increase: 'Tăng',
  label_decrease: 'Giảm',
  label_loading: 'Đang tải',
  label_previous: 'Trước',
  announcement: 'Thông báo',
  previous_day: 'Ngày trước',
  next_day: 'Ngày sau',
  fare_not_with_way_out: 'với hạng vé chiều đi của bạn',
  earliest_first: 'Sớm nhất trước',
  latest_first: 'Muộn nhất trước',
  label_next: 'Tiếp theo',
  label_swap_airports: 'Đổi hai sân bay',
  label_add_profile: 'Thêm hồ sơ chuyến đi',
  label_more_actions: 'Thao tác khác',
  label_day: 'Ngày',
  label_hour: 'Giờ',
  label_minute: 'Phút',
  label_month: 'Tháng',
  label_year: 'Năm',
  label_nothing_found: 'Không tìm thấy. Hãy thử từ khác.',
  label_check_entry: 'Vui lòng kiểm tra mục này.',
  label_too_long: 'Tối đa {0} ký tự',
  label_nothing_offered: 'Trống',
  label_window_seat: 'cạnh cửa sổ',
  label_aisle_seat: 'cạnh lối đi',
  label_exit_row: 'hàng ghế thoát hiểm',
  label_free_seat: 'còn trống',
  label_exit: 'Lối thoát',
  label_gate_code: 'Mã dùng tại cửa ra máy bay',
  label_pass_note: 'Lưu ý khi lên máy bay',
  add_to_wallet: 'Thêm vào ví',
  aurel_transactions: 'Giao dịch hội viên',
};

/**
 * A function and not a constant, so the locale is asked for when a text is needed and no language
 * was given, not once when the module loads. The answer is a language tag that may carry a region,
 * such as "vi-VN", which is why `ownText` compares only its beginning.
 */
const deviceLanguage = () => Intl.DateTimeFormat().resolvedOptions().locale;

/** In the given language, else the device's, else English. Absent for a key that isn't ours. */
export function ownText(key: string, language: string): string | undefined {
  // `Object.hasOwn` looks at the table's own keys only. With a plain lookup, a key such as
  // "toString" would find the function every object inherits, and the caller would get that
  // instead of `undefined`. Asking the English table is enough for both languages, since the type
  // of the Vietnamese one demands the same keys.
  if (!Object.hasOwn(english, key)) return undefined;
  // `||` lets an empty language fall through to the device's, which `??` would not do. The device
  // is asked only then: '' on a device set to "vi-VN" gives Vietnamese, while 'fr' gives English
  // even on that device. Both 'vi' and 'vi-VN' match, but the comparison heeds case, so the code
  // has to come in lower case.
  const texts = (language || deviceLanguage()).startsWith('vi') ? vietnamese : english;
  // The cast holds because of the check at the top; TypeScript doesn't narrow a string through
  // `Object.hasOwn`. The text goes out as it stands in the table, with its places unfilled:
  // 'label_too_long' in 'en' gives "At most {0} characters", and putting the number in is left to
  // the caller.
  return texts[key as OwnTextKey];
}
