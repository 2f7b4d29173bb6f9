/**
 * Texts that not every airline's dictionary has, and what is said before a dictionary is there. Where the
 * dictionary has the key, it wins.
 */
const english = {
  load_data_fail: 'We could not load the data. Please try again, or check your connection.',
  start_takes_long: 'Your connection is slow. The app is still loading.',
  not_loaded: 'This could not be loaded.',
  new_version_page:
    'There is a new version of the app, and this page comes with it. Your trip and its travellers stay; anything else that you have just typed, such as a card number, has to be typed again.',
  new_version_part: 'This comes with the new version of the app. Start it now',
  start_new_version: 'Start the new version',
  not_up_to_date: 'This may be out of date: it could not be loaded again.',
  try: 'Try again',
  error: 'Something went wrong',
  error_try_again: 'Something went wrong. Please try again.',
  old_password: 'Present password',
  close: 'Close',
  no_destinations: 'We found no flights from here. Please try again or choose another airport.',
  article_not_found: 'This article is no longer here.',
  open_place: 'Open {0}',
  open_page_outside: 'Nothing to see? Open the page in your browser.',
  back_from_paying:
    'You are back from the payment page. Your booking goes on in the tab or window in which you began it. If you have closed that one, please look for an e-mail with your booking code: without it, nothing is booked.',
  bank_left: 'Your bank hasn’t confirmed the payment, so nothing was charged.',
  keep_them: 'Keep them',
  remove_them: 'Remove them',
  stay: 'Stay',
  leave: 'Leave',
  confirm_out_form: 'Leave this page? What you have entered will be lost.',
  confirm_log_out: 'Log out now? What you have entered for your open trip will be lost.',
  log_out_with_code:
    'Log out now? The code with which you still have to pay shows again on the home page once you log in.',
  pass_by_code: 'Under “Check-in” you find any boarding pass by its booking code and family name.',
  pass_at_airport: 'Without an account you get your boarding pass at the check-in counter.',
  passes_of_account: 'Log in to see the boarding passes of your account.',
  sign_in_window_blocked: 'Your browser blocked the login window. Please allow it, then try again.',
  session_over: 'You have been logged out',
  token_expired: 'Please log in again.',
  login: 'Log in',

  go_back: 'Back',
  label_menu: 'Menu',
  open_menu: 'Open menu',
  log_out: 'Log out',
  label_clear_text: 'Clear text',
  label_show_password: 'Show what is typed',
  label_hide_password: 'Hide what is typed',
  label_increase: 'Increase',
  label_decrease: 'Decrease',
  label_loading: 'Loading',
  label_refresh: 'Refresh',
  label_previous: 'Previous',
  announcement: 'Announcement',
  label_next: 'Next',
  label_swap_airports: 'Swap the airports',
  label_day: 'Day',
  label_month: 'Month',
  label_year: 'Year',
  label_found: 'Found: {0}',
  label_nothing_found: 'Nothing found. Try another word.',
  label_check_entry: 'Please check this entry.',
  label_latin_letters: 'Please use the letters A to Z, as in the lowest lines of your passport.',
  label_required: 'required',
  kind_of_trip: 'Kind of trip',
  lowest_of_month: 'lowest fare of the month',
  airports_found: 'Airports found: {0}',
  pictures_rest: 'Stop the moving pictures',
  pictures_go_on: 'Let the pictures move',
  logged_in: 'You are logged in.',
  label_no_choices: 'There is nothing to choose from here.',
  days_of_stay: 'Days',
  awb_prefix: 'Airline prefix',
  unread: 'Unread',
  chosen_for_you: 'Chosen for you:',
};

/**
 * This annotation is where the compiler compares the two languages. Once the tables are in
 * `ownTexts`, their keys are plain strings, and a text missing here would only show when it is
 * read: `ownText` would give undefined for it, as it doesn't turn to English for a single key.
 * Placeholders aren't compared at all, so `open_place`, `label_found` and `airports_found` must
 * keep their `{0}` by hand.
 */
const vietnamese: Record<keyof typeof english, string> = {
  load_data_fail: 'Không tải được dữ liệu. Vui lòng thử lại hoặc kiểm tra kết nối.',
  start_takes_long: 'Kết nối của bạn đang chậm. Ứng dụng vẫn đang tải.',
  not_loaded: 'Chưa tải được nội dung này.',
  new_version_page:
    'Ứng dụng có phiên bản mới, và trang này nằm trong phiên bản đó. Chuyến đi và thông tin hành khách được giữ lại; những gì khác bạn vừa nhập, chẳng hạn số thẻ, cần nhập lại.',
  new_version_part: 'Nội dung này có trong phiên bản mới của ứng dụng. Mở ngay',
  start_new_version: 'Mở phiên bản mới',
  not_up_to_date: 'Nội dung có thể đã cũ: chưa tải lại được.',
  try: 'Thử lại',
  error: 'Đã có lỗi xảy ra',
  error_try_again: 'Đã có lỗi xảy ra. Vui lòng thử lại.',
  old_password: 'Mật khẩu hiện tại',
  close: 'Đóng',
  no_destinations: 'Không tìm thấy chuyến bay từ đây. Hãy thử lại hoặc chọn sân bay khác.',
  article_not_found: 'Bài viết này không còn nữa.',
  open_place: 'Mở {0}',
  open_page_outside: 'Không thấy gì? Mở trang trong trình duyệt.',
  back_from_paying:
    'Bạn vừa trở lại từ trang thanh toán. Việc đặt chỗ tiếp tục ở tab hoặc cửa sổ mà bạn đã bắt đầu. Nếu bạn đã đóng cửa sổ đó, vui lòng tìm email có mã đặt chỗ: nếu không có email, chưa có gì được đặt.',
  bank_left: 'Ngân hàng chưa xác nhận khoản thanh toán nên bạn chưa bị trừ tiền.',
  keep_them: 'Giữ lại',
  remove_them: 'Bỏ đi',
  stay: 'Ở lại',
  leave: 'Rời đi',
  confirm_out_form: 'Rời khỏi trang này? Những gì bạn đã nhập sẽ mất.',
  confirm_log_out: 'Đăng xuất ngay? Những gì bạn đã nhập cho chuyến đi đang mở sẽ mất.',
  log_out_with_code: 'Đăng xuất ngay? Mã để bạn thanh toán sẽ hiện lại ở trang chủ khi bạn đăng nhập.',
  pass_by_code:
    'Bạn có thể tìm mọi thẻ lên máy bay trong mục “Làm thủ tục” bằng mã đặt chỗ và họ của hành khách.',
  pass_at_airport: 'Nếu không có tài khoản, bạn nhận thẻ lên máy bay tại quầy làm thủ tục.',
  passes_of_account: 'Đăng nhập để xem thẻ lên máy bay trong tài khoản của bạn.',
  sign_in_window_blocked: 'Trình duyệt đã chặn cửa sổ đăng nhập. Vui lòng cho phép rồi thử lại.',
  session_over: 'Phiên đăng nhập đã kết thúc',
  token_expired: 'Vui lòng đăng nhập lại.',
  login: 'Đăng nhập',

  go_back: 'Quay lại',
  label_menu: 'Menu',
  open_menu: 'Mở menu',
  log_out: 'Đăng xuất',
  label_clear_text: 'Xóa nội dung',
  label_show_password: 'Hiện nội dung đã nhập',
  label_hide_password: 'Ẩn nội dung đã nhập',
  label_increase: 'Tăng',
  label_decrease: 'Giảm',
  label_loading: 'Đang tải',
  label_refresh: 'Làm mới',
  label_previous: 'Trước',
  announcement: 'Thông báo',
  label_next: 'Tiếp theo',
  label_swap_airports: 'Đổi hai sân bay',
  label_day: 'Ngày',
  label_month: 'Tháng',
  label_year: 'Năm',
  label_found: 'Tìm thấy: {0}',
  label_nothing_found: 'Không tìm thấy. Hãy thử từ khác.',
  label_check_entry: 'Vui lòng kiểm tra mục này.',
  label_latin_letters: 'Vui lòng dùng các chữ cái từ A đến Z, như ở những dòng cuối của hộ chiếu.',
  label_required: 'bắt buộc',
  kind_of_trip: 'Loại hành trình',
  lowest_of_month: 'giá thấp nhất trong tháng',
  airports_found: 'Số sân bay tìm thấy: {0}',
  pictures_rest: 'Dừng hình ảnh chuyển động',
  pictures_go_on: 'Cho hình ảnh chuyển động',
  logged_in: 'Bạn đã đăng nhập.',
  label_no_choices: 'Ở đây chưa có gì để chọn.',
  days_of_stay: 'Số ngày',
  awb_prefix: 'Mã hãng hàng không',
  unread: 'Chưa đọc',
  chosen_for_you: 'Đã chọn cho bạn:',
};

/** By language, whatever the country. A further one needs its texts here and in `accountTexts.ts`, `formTexts.ts` and `tripTexts.ts`, and its dictionary in the backend. */
export type OwnTexts = Record<'en' | 'vi', Record<string, string>>;

/**
 * One shared table that changes while the app runs: `addOwnTexts` writes into it and `ownText`
 * reads from it. The spreads make copies, so texts added later don't end up in the two constants
 * above. By its type, `en` and `vi` are there for certain, while any other code may give undefined
 * and has to be handled by whoever looks it up. The English table is also the list of known keys,
 * so a text added in Vietnamese alone would never be found.
 */
export const ownTexts: OwnTexts & Record<string, Record<string, string> | undefined> = {
  en: { ...english },
  vi: { ...vietnamese },
};

/** For a script that brings texts of its own. */
export function addOwnTexts(more: OwnTexts): void {
  // The inner tables are changed in place, so whoever already holds one sees the new texts too,
  // but nobody is told of them. A key that exists already is overwritten: a script that brought
  // its own `close` would change it for the whole app. Adding the same texts twice does no harm.
  // For a code without a table, `?? {}` catches the texts in an object that is then dropped, so
  // they are lost without an error; a new language needs its entry in `ownTexts` first.
  for (const [code, added] of Object.entries(more)) Object.assign(ownTexts[code] ?? {}, added);
}

/**
 * What is counted: one, and more. Dictionaries have one form of each word, and that one for a heading: in Vietnamese none begins
 * with a capital behind a number.
 */
export const countForms: Record<string, Record<string, readonly [one: string, more: string]> | undefined> = {
  en: {
    passenger: ['Traveller', 'Travellers'],
    adult: ['Adult', 'Adults'],
    children: ['Child', 'Children'],
    infants: ['Infant', 'Infants'],
    city_pairs: ['flight', 'flights'],
    point_stop: ['stop', 'stops'],
    destination: ['destination', 'destinations'],
    favorite_destination: ['favourite', 'favourites'],
  },
  vi: {
    passenger: ['hành khách', 'hành khách'],
    adult: ['người lớn', 'người lớn'],
    children: ['trẻ em', 'trẻ em'],
    infants: ['em bé', 'em bé'],
  },
};

/**
 * The locale that the runtime uses by default, as a whole tag such as "vi-VN"; the caller cuts off
 * the country. It is asked for at each call and not kept, and `ownText` needs it only while no
 * language is given.
 */
const deviceLanguage = () => Intl.DateTimeFormat().resolvedOptions().locale;

/** In the given language, else the device's, else English. Absent for a key that isn't ours. */
export function ownText(key: string, language: string): string | undefined {
  // English decides which keys are ours, whatever language is asked for. `Object.hasOwn` matters
  // because keys can be any string: a plain lookup of "constructor" would find what each object
  // inherits and return a function in place of a text. Undefined lets the caller tell an unknown
  // key from a text.
  if (!Object.hasOwn(ownTexts.en, key)) return undefined;
  // `||` and not `??`, because a language that isn't set yet arrives as an empty string, which
  // `??` would let through. "vi-VN" splits into "vi" and "VN", and the first part is the code; a
  // bare "vi" gives the same. Case counts: "VI" has no table and ends up in English.
  const [code = ''] = (language || deviceLanguage()).split('-');
  // This picks a table, not a single text. "ja-JP" gives "ja", which has no table, so the English
  // one is read. "vi-VN" gives the Vietnamese table, and that one alone is asked. The own-property
  // check keeps an odd code from reaching what objects inherit, and `?.` is there because the type
  // allows undefined for codes other than `en` and `vi`.
  return (Object.hasOwn(ownTexts, code) ? ownTexts[code] : ownTexts.en)?.[key];
}
