/*
 * Holds the wording for logging in, joining, passwords, e-mailed codes, linked logins, deleting an
 * account and the personal details kept with it. Each key leads to a pair, English first and
 * Vietnamese second, and the position alone tells the languages apart, so the order must never be
 * swapped. A text that is the same in both languages is still written twice to keep the pair
 * complete. Keys are plain property names in several styles of spelling; renaming one, even only
 * in its capitals, makes it a different key. There is no logic here, only data.
 */
import type { TextTable } from './text';

/**
 * The mark {0} is a gap for a value and has to stay in both languages: with Facebook in it,
 * question_un_link asks “Do you no longer want to log in with Facebook?”. Several texts state
 * rules that have to agree with each other: des_pass and weak_password both speak of 8 characters,
 * so change them together. The word “confirm” is the same in both languages on purpose of the
 * instruction: translating it would tell Vietnamese readers to type something else. Some keys
 * share a wording, such as login and sign_in, yet changing one leaves the other as it was.
 */
export const account: TextTable = {
  login: ['Log in', 'Đăng nhập'],
  register: ['Join', 'Đăng ký'],
  sign_in: ['Log in', 'Đăng nhập'],
  sign_up: ['Join now', 'Đăng ký ngay'],
  dont_have_account: ['New to Marenne', 'Bạn chưa có tài khoản'],
  or_login_with: ['Or continue with', 'Hoặc tiếp tục với'],
  forgot_password: ['Forgot your password?', 'Quên mật khẩu?'],
  create_pass: ['Create a password', 'Tạo mật khẩu'],
  change_password: ['Change password', 'Đổi mật khẩu'],
  email: ['E-mail address', 'Địa chỉ email'],
  password: ['Password', 'Mật khẩu'],
  authentication_email: ['E-mail address', 'Địa chỉ email'],
  authentication_ffid: ['Aurel member number', 'Số hội viên Aurel'],
  aurel: ['Aurel', 'Aurel'],

  auth_method_apple: ['Apple', 'Apple'],
  auth_method_facebook: ['Facebook', 'Facebook'],
  auth_method_google: ['Google', 'Google'],
  auth_method_password: ['e-mail and password', 'email và mật khẩu'],
  signin_with_method_prompt: [
    'This e-mail address already has an account. Please log in with {0}.',
    'Địa chỉ email này đã có tài khoản. Vui lòng đăng nhập bằng {0}.',
  ],

  read_register: ['I agree to the terms of use.', 'Tôi đồng ý với điều khoản sử dụng.'],
  description_read: ['Read the terms of use', 'Xem điều khoản sử dụng'],
  have_account: ['Do you have an account', 'Bạn đã có tài khoản'],
  login_now: ['Log in', 'Đăng nhập'],
  des_pass: [
    'At least 8 characters, with capital and small letters, a digit and a sign such as ! or @.',
    'Ít nhất 8 ký tự, gồm chữ hoa, chữ thường, chữ số và một ký hiệu như ! hoặc @.',
  ],
  old_password: ['Present password', 'Mật khẩu hiện tại'],
  generic_otp_verification_title: ['Enter the code', 'Nhập mã'],
  registration_otp_verification_message: [
    'We have sent you an e-mail with a code. It opens your account.',
    'Chúng tôi đã gửi mã qua email. Nhập mã để mở tài khoản của bạn.',
  ],
  forgot_password_otp_verification_message: [
    'We have sent you an e-mail with a code. With it you can choose a new password.',
    'Chúng tôi đã gửi mã qua email. Nhập mã để đặt mật khẩu mới.',
  ],
  email_ownership_otp_verification_message: [
    'We have sent you an e-mail with a code. It shows that the address is yours.',
    'Chúng tôi đã gửi mã qua email để xác nhận địa chỉ này là của bạn.',
  ],
  SignUpSuccess: ['Your account is ready. Please log in.', 'Tài khoản đã sẵn sàng. Vui lòng đăng nhập.'],
  PasswordResetSuccess: [
    'Your new password is set. Please log in with it.',
    'Mật khẩu mới đã được đặt. Vui lòng đăng nhập lại.',
  ],
  PasswordChangeSuccess: ['Your password has been changed.', 'Mật khẩu đã được đổi.'],
  PasswordResetEmailVerificationNeeded: [
    'We have sent you an e-mail. Please open the link in it to choose a new password.',
    'Chúng tôi đã gửi email cho bạn. Vui lòng mở đường dẫn trong thư để đặt mật khẩu mới.',
  ],
  social_signup: ['Almost there', 'Sắp xong'],
  description_social_signup: ['We still need to know', 'Chúng tôi cần biết thêm'],
  finish: ['Finish', 'Hoàn tất'],
  method_no_support: [
    'This device doesn’t offer this way to log in. Please choose another one.',
    'Thiết bị này không hỗ trợ cách đăng nhập này. Vui lòng chọn cách khác.',
  ],
  biometrics_authentication_prompt: ['Log in with face or finger', 'Đăng nhập bằng khuôn mặt hoặc vân tay'],

  check_email: ['Please check the e-mail address.', 'Vui lòng kiểm tra địa chỉ email.'],
  weak_password: [
    'Please choose a longer password, at least 8 characters.',
    'Vui lòng chọn mật khẩu dài hơn, ít nhất 8 ký tự.',
  ],
  EmailAreadyExist: [
    'There is already an account with this e-mail address. Please log in.',
    'Địa chỉ email này đã có tài khoản. Vui lòng đăng nhập.',
  ],
  UserNotFound: [
    'We found no account with these details. Please check them.',
    'Không tìm thấy tài khoản với thông tin này. Vui lòng kiểm tra lại.',
  ],
  WrongPassword: [
    'This password isn’t right. Please check it, or choose a new one by “Forgot your password?”.',
    'Mật khẩu chưa đúng. Vui lòng kiểm tra lại hoặc đặt mật khẩu mới qua “Quên mật khẩu?”.',
  ],
  TooManyWrongPasswords: [
    'That was one attempt too many. Please choose a new password by “Forgot your password?”.',
    'Bạn đã thử quá nhiều lần. Vui lòng đặt mật khẩu mới qua “Quên mật khẩu?”.',
  ],
  CodeExpired: [
    'This code is no longer valid. Please go back and have a new one sent.',
    'Mã này không còn hiệu lực. Vui lòng quay lại và yêu cầu gửi mã mới.',
  ],
  TooManyWrongCodes: [
    'That was one attempt too many. Please go back and have a new code sent.',
    'Bạn đã thử quá nhiều lần. Vui lòng quay lại và yêu cầu gửi mã mới.',
  ],
  EmailVerificationNeeded: [
    'We have sent you an e-mail. Please open the link in it to finish.',
    'Chúng tôi đã gửi email cho bạn. Vui lòng mở đường dẫn trong thư để hoàn tất.',
  ],
  TooManyEmailOwnershipAttempts: [
    'That was one attempt too many. Please try again in an hour.',
    'Bạn đã thử quá nhiều lần. Vui lòng thử lại sau một giờ.',
  ],
  CreateSuccessAndNotActive: [
    'Your account is ready. Please open the link in our e-mail to switch it on.',
    'Tài khoản đã được tạo. Vui lòng mở đường dẫn trong email để kích hoạt.',
  ],
  UserIsNotActive: [
    'Your account isn’t active yet. Please open the link in our e-mail.',
    'Tài khoản chưa được kích hoạt. Vui lòng mở đường dẫn trong email.',
  ],
  error_credential_already_in_use: [
    'This login already belongs to another account. Please choose another one.',
    'Cách đăng nhập này đã thuộc về một tài khoản khác. Vui lòng chọn cách khác.',
  ],
  error_social_login: [
    'Logging in didn’t work. Please try again or choose another way.',
    'Chưa đăng nhập được. Vui lòng thử lại hoặc chọn cách khác.',
  ],
  token_expired: ['Please log in again.', 'Vui lòng đăng nhập lại.'],

  account: ['Account', 'Tài khoản'],
  accumulated_points: ['Aurel points', 'Điểm Aurel'],
  delete_account: ['Delete account', 'Xóa tài khoản'],
  delete: ['Delete', 'Xóa'],
  prompt_delete_account_confirmation: [
    'Your account, your profile and your points will be gone for good. Your bookings stay valid.',
    'Tài khoản, hồ sơ và điểm của bạn sẽ bị xóa vĩnh viễn. Các đặt chỗ vẫn còn hiệu lực.',
  ],
  prompt_delete_account_input_email_confirmation: [
    'To delete your account, please type “confirm”.',
    'Để xóa tài khoản, vui lòng nhập “confirm”.',
  ],
  social: ['Ways to log in', 'Cách đăng nhập'],
  google: ['Google', 'Google'],
  facebook: ['Facebook', 'Facebook'],
  apple: ['Apple', 'Apple'],
  link: ['Link', 'Liên kết'],
  linked: ['Linked', 'Đã liên kết'],
  unlink: ['Unlink', 'Hủy liên kết'],
  question_un_link: ['Do you no longer want to log in with {0}?', 'Bạn không muốn đăng nhập bằng {0} nữa?'],
  agree: ['Yes', 'Đồng ý'],
  biometrics: ['Log in without a password', 'Đăng nhập không cần mật khẩu'],
  biometrics_authentication_fallback_prompt: ['Use the passcode', 'Dùng mật mã'],
  login_face: ['Face ID', 'Face ID'],
  login_fingerprint: ['Fingerprint', 'Vân tay'],

  relationship: ['Relationship', 'Mối quan hệ'],
  add_contact_emergency: ['Add somebody we can call', 'Thêm người để chúng tôi liên hệ'],
  save: ['Save', 'Lưu'],

  title_mr: ['Mr', 'Ông'],
  title_mrs: ['Mrs', 'Bà'],
  title_ms: ['Ms', 'Cô'],
  title_master: ['Master', 'Bé trai'],
  title_miss: ['Miss', 'Bé gái'],
  gender_female: ['Female', 'Nữ'],
  gender_male: ['Male', 'Nam'],
  relation_father: ['Father', 'Cha'],
  relation_husband: ['Husband', 'Chồng'],
  relation_mommy: ['Mother', 'Mẹ'],
  relation_wife: ['Wife', 'Vợ'],
  travel_document_type_passport: ['Passport', 'Hộ chiếu'],
  travel_document_type_visa: ['Visa', 'Thị thực'],
  code_phoneNumber: ['Country code', 'Mã quốc gia'],
};
