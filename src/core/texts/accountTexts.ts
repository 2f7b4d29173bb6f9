/*
 * Holds the sentences for logging in and for the account pages in English and Vietnamese, as two
 * tables with the same keys. The English table sets the keys, the Vietnamese one is typed by them,
 * and both leave in one object under `en` and `vi`. That is the shape which `addOwnTexts` takes to
 * copy them into the shared `ownTexts`. Until that has been done, `ownText` gives undefined for
 * these keys. Keys are compared letter by letter, so `WrongPassword` and `wrong_old_password` have
 * to be asked for exactly as they are spelt here.
 */
import type { OwnTexts } from './ownTexts';

/** Texts of our own that only the login and the pages of an account need. They come with its script. */
const english = {
  account_blocked: 'This account has been blocked. Please contact us.',
  provider_window: 'Please log in in the window that has opened. It may lie behind this one.',
  show_window: 'Show window',
  password_perhaps_set:
    'No answer came back, so we don’t know whether your new password is set. Please log in with it. If it isn’t taken, ask for another code by “Forgot your password?”.',
  account_perhaps_open:
    'We don’t know whether your account is open by now. Please log in: if it isn’t, you are asked for the code from our e-mail.',
  account_never_opened:
    'Your account isn’t open yet. Please enter the code from the e-mail that you got when you joined. If it has run out, join once more, and you get another one.',
  code_sent_again: 'We have sent you another e-mail. Please enter the code from the newest one.',
  contact_changed_elsewhere:
    'This contact has been changed elsewhere meanwhile. Here it is as it stands now: please check it, and save it again.',
  WrongPassword:
    'This password isn’t right. Please check it, or choose a new one by “Forgot your password?”.',
  wrong_old_password:
    'This password isn’t right. If you have forgotten it, please log out: the login has “Forgot your password?”.',
  TooManyWrongPasswords:
    'That was one attempt too many. Please choose a new password by “Forgot your password?”.',
  change_not_shown:
    'This change doesn’t show in your account yet. Please look again in a moment before you try once more.',
  account_deleted: 'Your account has been deleted.',
  label_saved: 'Saved.',
  label_add_profile: 'Add a travel profile',
  travel_profiles_use: 'Choose your route and days on the home page, then “{0}”. All that is left is to pay.',
  label_more_actions: 'More',
  aurel_transactions: 'Club transactions',
  transactions_hidden: 'The filters above hide all transactions of these days.',
};

/**
 * The type demands exactly the English keys: a text added above doesn't compile until it has its
 * counterpart here, and neither does one left over after its English text is gone. What stands
 * inside a text isn't checked. `travel_profiles_use` needs its `{0}` in both languages, since
 * `format` would drop the value without a word if the placeholder were missing.
 */
const vietnamese: Record<keyof typeof english, string> = {
  account_blocked: 'Tài khoản này đã bị khóa. Vui lòng liên hệ với chúng tôi.',
  provider_window: 'Vui lòng đăng nhập trong cửa sổ vừa mở. Cửa sổ có thể nằm phía sau.',
  show_window: 'Hiện cửa sổ',
  password_perhaps_set:
    'Chưa có phản hồi nên không rõ mật khẩu mới đã được đặt chưa. Vui lòng đăng nhập bằng mật khẩu đó. Nếu không được, hãy yêu cầu mã khác ở “Quên mật khẩu?”.',
  account_perhaps_open:
    'Hiện chưa rõ tài khoản đã được kích hoạt chưa. Vui lòng đăng nhập: nếu chưa, bạn sẽ được yêu cầu nhập mã trong email của chúng tôi.',
  account_never_opened:
    'Tài khoản của bạn chưa được kích hoạt. Vui lòng nhập mã trong email bạn nhận được khi đăng ký. Nếu mã đã hết hạn, hãy đăng ký lại để nhận mã khác.',
  code_sent_again: 'Chúng tôi đã gửi email khác. Vui lòng nhập mã trong email mới nhất.',
  contact_changed_elsewhere:
    'Người liên hệ này vừa được thay đổi ở nơi khác. Đây là thông tin hiện tại: vui lòng kiểm tra rồi lưu lại.',
  WrongPassword: 'Mật khẩu chưa đúng. Vui lòng kiểm tra lại hoặc đặt mật khẩu mới qua “Quên mật khẩu?”.',
  wrong_old_password:
    'Mật khẩu chưa đúng. Nếu bạn không nhớ, vui lòng đăng xuất: trang đăng nhập có “Quên mật khẩu?”.',
  TooManyWrongPasswords: 'Bạn đã thử quá nhiều lần. Vui lòng đặt mật khẩu mới qua “Quên mật khẩu?”.',
  change_not_shown:
    'Tài khoản của bạn chưa hiển thị thay đổi này. Vui lòng đợi một lát rồi xem lại trước khi thử lần nữa.',
  account_deleted: 'Tài khoản của bạn đã được xóa.',
  label_saved: 'Đã lưu.',
  label_add_profile: 'Thêm hồ sơ chuyến đi',
  travel_profiles_use:
    'Chọn hành trình và ngày bay ở trang chủ, rồi nhấn “{0}”. Sau đó bạn chỉ cần thanh toán.',
  label_more_actions: 'Thao tác khác',
  aurel_transactions: 'Giao dịch hội viên',
  transactions_hidden: 'Bộ lọc ở trên đang ẩn mọi giao dịch trong những ngày này.',
};

/**
 * `satisfies` checks that both languages are there, yet keeps the exact keys in the exported type;
 * an annotation with `OwnTexts` would widen them to any string. A third language is refused here
 * until `OwnTexts` names it.
 */
export const accountTexts = { en: english, vi: vietnamese } satisfies OwnTexts;
