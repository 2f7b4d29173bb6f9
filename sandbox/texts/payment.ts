import type { TextTable } from './text';

export const payment: TextTable = {
  payment_external_3rd_party: ['Payment', 'Thanh toán'],
  payment_method_description: ['How would you like to pay?', 'Bạn muốn thanh toán bằng cách nào?'],
  payment_processing_warning: [
    'We are waiting for your payment. Please keep this page open.',
    'Đang chờ thanh toán của bạn. Vui lòng không đóng trang này.',
  ],
  international_debit_card: ['Credit or debit card', 'Thẻ tín dụng hoặc ghi nợ'],

  // Card form
  card_not_detect: ['We don’t accept this kind of card.', 'Loại thẻ này chưa được hỗ trợ.'],
  card_holder_empty: ['Whose card is it?', 'Vui lòng nhập tên chủ thẻ.'],
  card_holder_fullname_prompt: [
    'Please enter the full name as it is printed on the card.',
    'Vui lòng nhập đầy đủ họ tên như in trên thẻ.',
  ],
  format_card_expiry: [
    'Please enter the expiry date as MM/YY.',
    'Vui lòng nhập ngày hết hạn theo dạng MM/YY.',
  ],
  card_expiry: ['This card has expired.', 'Thẻ đã hết hạn.'],
  card_number_empty: ['Please enter the card number.', 'Vui lòng nhập số thẻ.'],
  card_number_invalid: ['Please check the card number.', 'Vui lòng kiểm tra số thẻ.'],
  ccv_empty: ['Please enter the security code.', 'Vui lòng nhập mã bảo mật.'],
  address_empty: ['Please enter the address.', 'Vui lòng nhập địa chỉ.'],
  city_empty: ['Please enter the city.', 'Vui lòng nhập thành phố.'],
  nationality_empty: ['Please choose the country.', 'Vui lòng chọn quốc gia.'],
  province_empty: ['Please choose the province.', 'Vui lòng chọn tỉnh thành.'],
  postal_code_empty: ['Please enter the postal code.', 'Vui lòng nhập mã bưu chính.'],
  check_phoneNumber: ['Please check the phone number.', 'Vui lòng kiểm tra số điện thoại.'],
  check_mobileNumber: ['Please check the mobile number.', 'Vui lòng kiểm tra số di động.'],

  // What a payment can end in
  payment_invalid: [
    'We couldn’t find this payment. You haven’t been charged.',
    'Không tìm thấy giao dịch này. Bạn chưa bị trừ tiền.',
  ],
  payment_not_success: [
    'The payment didn’t go through. Please try again or choose another way.',
    'Thanh toán chưa thành công. Vui lòng thử lại hoặc chọn cách khác.',
  ],
  timeout_transaction: [
    'The payment took too long. Please check your account before you try again.',
    'Giao dịch quá thời gian chờ. Vui lòng kiểm tra tài khoản trước khi thử lại.',
  ],
  wrong_transaction_date: ['The date of the payment is wrong.', 'Ngày giao dịch không đúng.'],
  amount_invalid: ['The amount is not right.', 'Số tiền không hợp lệ.'],
  excessive_amount_a_transaction: [
    'This is more than you can pay at once.',
    'Số tiền vượt quá hạn mức mỗi giao dịch.',
  ],
  excessive_amount_a_day: [
    'This is more than you can pay in one day.',
    'Số tiền vượt quá hạn mức trong ngày.',
  ],
  account_has_insufficient_balance: [
    'There isn’t enough money in this account.',
    'Số dư tài khoản không đủ.',
  ],
  cardnumber_blocked: ['This card is blocked.', 'Thẻ này đã bị khóa.'],
  no_active_token_contact_switchboard: [
    'One-time codes are not switched on for you yet. Please call us.',
    'Bạn chưa bật mã xác thực một lần. Vui lòng gọi cho chúng tôi.',
  ],
  OTP_incorrect: ['This code is not right. Please check it.', 'Mã chưa đúng. Vui lòng kiểm tra lại.'],
  exceeded_number_of_confirmations_OTP: [
    'That was one wrong code too many. Please ask for a new one.',
    'Bạn đã nhập sai quá nhiều lần. Vui lòng yêu cầu mã mới.',
  ],
  user_blocked: [
    'This account is blocked. Please call us.',
    'Tài khoản đã bị khóa. Vui lòng gọi cho chúng tôi.',
  ],
  user_blocked_forRequest_OTP_More10Time: [
    'You have asked for a code more than ten times. Please call us.',
    'Bạn đã yêu cầu mã quá mười lần. Vui lòng gọi cho chúng tôi.',
  ],
  email_invalid_aurel: [
    'This e-mail address doesn’t belong to an Aurel member.',
    'Địa chỉ email này không thuộc về hội viên Aurel.',
  ],
  phone_invalid_aurel: [
    'This phone number doesn’t belong to an Aurel member.',
    'Số điện thoại này không thuộc về hội viên Aurel.',
  ],
};
