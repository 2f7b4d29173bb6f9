/*
 * Holds the wording shown around paying for a booking, as one constant that maps a text key to a
 * pair: English first, Vietnamese second. The keys follow the customer's path, from choosing a way
 * to pay, through instalments, costs, vouchers and the card form, to the outcomes, the bank's
 * confirmation and the finished booking. Nothing is computed here and no state changes, so a
 * reader picks a key and then a position in its pair. The import brings in a type only and is
 * erased when the code is compiled, so the table needs no other module at run time.
 */
import type { TextTable } from './text';

/**
 * Position alone tells the languages apart, so swapping a pair shows the wrong language. Keep {0}
 * in both wordings: with "2 hours" put in, success_pay_later reads "We keep your seats for another
 * 2 hours. Please pay by:". Some texts depend on others: loan_regulation runs on into here, and
 * content_check_condition_payment quotes booking_accept_impermissible word for word, so change
 * them together. Only some failures say that nothing was charged; timeout_transaction asks the
 * customer to check the account instead, because the outcome is open there. The keys 'phone_number
 * 1' and 'phone_number 2' need their quotes because they contain a space.
 */
export const payment: TextTable = {
  payment_external_3rd_party: ['Payment', 'Thanh toán'],
  payment_method_description: [
    'How would you like to pay? Only international cards cost a fee.',
    'Bạn muốn thanh toán bằng cách nào? Chỉ thẻ quốc tế có phí.',
  ],
  payment_processing_warning: [
    'We are waiting for your payment. Please keep this page open.',
    'Đang chờ thanh toán của bạn. Vui lòng không đóng trang này.',
  ],

  // Ways of paying
  payment_methods: ['Payment', 'Thanh toán'],
  international_debit_card: ['Credit or debit card', 'Thẻ tín dụng hoặc ghi nợ'],
  qr_code: ['QR code', 'Mã QR'],
  payment_qrcode: ['Pay by QR code', 'Thanh toán bằng mã QR'],
  domestic_debit_card: ['Domestic bank card', 'Thẻ ATM nội địa'],
  choose_payment_ATM: ['Pay by domestic card', 'Thanh toán bằng thẻ nội địa'],
  choose_payment_aurel: ['Pay from your Aurel wallet', 'Thanh toán từ ví Aurel'],
  verification: ['One-time password', 'Mật khẩu một lần'],
  verification_OTP: [
    'We have sent six digits to your e-mail address. They confirm this payment.',
    'Chúng tôi đã gửi sáu chữ số đến email của bạn để xác nhận thanh toán này.',
  ],
  not_receive_code: ['Nothing there?', 'Chưa nhận được mã?'],
  resend: ['Send a new one', 'Gửi lại mã'],
  UserAurelIsNull: [
    'Your account has no Aurel card yet. Add yours, then pay with it.',
    'Tài khoản của bạn chưa có thẻ Aurel. Hãy thêm thẻ rồi thanh toán.',
  ],
  AnErrorOccuredWithAccountAurel: [
    'Aurel doesn’t know you any more. Please log in there again.',
    'Phiên đăng nhập Aurel đã kết thúc. Vui lòng đăng nhập lại.',
  ],
  login_payment: ['Log in to pay', 'Đăng nhập để thanh toán'],
  email_phoneNumber: ['E-mail address or phone number', 'Email hoặc số điện thoại'],
  forgotPass: ['Forgot your password?', 'Quên mật khẩu?'],

  // By instalments
  installment: ['Pay by instalments', 'Trả góp'],
  installment_KOVAFIN: ['Pay in instalments with KOVAFIN', 'Trả góp cùng KOVAFIN'],
  conditions_participation: ['Who can take part', 'Điều kiện tham gia'],
  loan_info: ['Your loan', 'Khoản vay'],
  total_fares: ['Price of the trip', 'Giá chuyến đi'],
  borrowed_time: ['Paid back within', 'Thời hạn vay'],
  month: ['Months', 'Số tháng'],
  paid_monthly: ['Each month', 'Trả hàng tháng'],
  info_passenger_loan: ['Who takes the loan', 'Người vay'],
  customer_full_name: ['Full name', 'Họ và tên'],
  your_full_name: ['As in your ID card', 'Như trên CCCD'],
  number_cmnd: ['ID card number', 'Số CCCD'],
  your_cmnd: ['Nine or twelve digits', '9 hoặc 12 chữ số'],
  'phone_number 1': ['Phone number', 'Số điện thoại'],
  'phone_number 2': ['Second phone number', 'Số điện thoại khác'],
  your_email: ['name@example.com', 'ten@example.com'],
  address_loan_agreement: ['Where the contract is sent', 'Địa chỉ nhận hợp đồng'],
  city_province: ['Province or city', 'Tỉnh, thành phố'],
  place: ['Street and number', 'Số nhà, tên đường'],
  loan_regulation: ['You find all rules of the loan', 'Xem quy định về khoản vay'],
  here: ['here.', 'tại đây.'],
  read_loan: ['and agree to the rules of the loan.', 'và đồng ý với quy định về khoản vay.'],
  can_not_payment: [
    'The payment wasn’t completed. You can try again or pay another way.',
    'Thanh toán chưa hoàn tất. Bạn có thể thử lại hoặc chọn cách thanh toán khác.',
  ],
  download_qrcode_success: ['The QR code is among your photos.', 'Đã lưu mã QR vào thư viện ảnh.'],
  download_qrcode_fail: [
    'We couldn’t save the QR code. You can scan it here.',
    'Chưa lưu được mã QR. Bạn có thể quét mã ngay tại đây.',
  ],
  payment_method_paypal_title: ['Pay with PayPal', 'Thanh toán bằng PayPal'],
  paypal_payment_error: [
    'PayPal can’t be reached right now. You haven’t been charged. Please try again.',
    'Hiện chưa kết nối được với PayPal. Bạn chưa bị trừ tiền. Vui lòng thử lại.',
  ],
  payment_method_bcel_title: ['Pay at your bank', 'Thanh toán tại ngân hàng'],
  declined_transaction: [
    'The payment was refused. You haven’t been charged.',
    'Giao dịch đã bị từ chối. Bạn chưa bị trừ tiền.',
  ],
  cancel_transaction_warning: [
    'Leave this page? We then look whether you have paid.',
    'Rời trang này? Chúng tôi sẽ kiểm tra xem bạn đã thanh toán chưa.',
  ],
  alert_external_3rd_party_payment_issue: [
    'We haven’t received your payment for booking {0} yet. If you have paid, please don’t pay again: the confirmation comes by e-mail. Otherwise please call us.',
    'Chúng tôi chưa nhận được thanh toán cho đặt chỗ {0}. Nếu bạn đã thanh toán, vui lòng không thanh toán lần nữa: xác nhận sẽ được gửi qua email. Nếu chưa, vui lòng gọi cho chúng tôi.',
  ],
  ok: ['OK', 'OK'],
  tooltip_screenshot: ['Save this page as a picture', 'Lưu trang này thành ảnh'],
  tooltip_back_to_home: ['To the home page', 'Về trang chủ'],
  content_download_success_back_to_home: [
    'Saved to your photos. You can pay with it until your time is up.',
    'Đã lưu vào thư viện ảnh. Bạn có thể dùng ảnh này để thanh toán trước thời hạn.',
  ],
  pay_later: ['Pay later', 'Thanh toán sau'],
  temp_condition: ['Conditions', 'Điều kiện'],
  content_check_condition_payment: [
    'Please tick first: “I don’t carry any of these things.”',
    'Trước tiên, vui lòng đánh dấu: “Tôi không mang theo những vật phẩm này.”',
  ],
  understand: ['Got it', 'Đã hiểu'],
  booking_accept_impermissible: [
    'I don’t carry any of these things.',
    'Tôi không mang theo những vật phẩm này.',
  ],

  // What it costs
  detail_payment: ['What you pay', 'Chi tiết thanh toán'],
  provisional: ['Flights and extras', 'Chuyến bay và dịch vụ'],
  processing_fee: ['Payment fee', 'Phí thanh toán'],
  total_payment: ['Total amount', 'Tổng số tiền'],
  detail_ticket_price: ['Price for each traveller', 'Giá vé từng hành khách'],

  // Vouchers
  voucher: ['Voucher', 'Phiếu quà tặng'],
  abort_voucher: ['Remove voucher', 'Bỏ phiếu quà tặng'],
  enter_card_code: ['Voucher code', 'Mã phiếu'],
  enter_password: ['Password, if it has one', 'Mật khẩu, nếu có'],
  pin_code: ['PIN', 'Mã PIN'],
  enter_pin_code: ['PIN, if it has one', 'Mã PIN, nếu có'],

  // Card form
  payment_credit_card_title: ['Pay by card', 'Thanh toán bằng thẻ'],
  number_card: ['Card number', 'Số thẻ'],
  name_owner_card: ['Name on the card', 'Tên trên thẻ'],
  full_name_card: ['As it is printed on the card', 'Đúng như in trên thẻ'],
  day_expiry: ['Valid until', 'Ngày hết hạn'],
  day_expiry_placeholder: ['MM/YY', 'MM/YY'],
  number_cvv: ['Security code', 'Mã bảo mật'],
  info_payment_owner: ['Billing address', 'Địa chỉ thanh toán'],
  map_info_payment_visa: ['Same as the first traveller', 'Giống hành khách đầu tiên'],
  card_not_detect: [
    'We don’t accept this kind of card. Please use another one.',
    'Loại thẻ này chưa được hỗ trợ. Vui lòng dùng thẻ khác.',
  ],
  card_holder_empty: ['Please enter the name on the card.', 'Vui lòng nhập tên trên thẻ.'],
  card_holder_fullname_prompt: [
    'Please enter the full name as it is printed on the card.',
    'Vui lòng nhập đầy đủ họ tên như in trên thẻ.',
  ],
  format_card_expiry: [
    'Please enter the expiry date as MM/YY.',
    'Vui lòng nhập ngày hết hạn theo dạng MM/YY.',
  ],
  card_expiry: ['This card has expired. Please use another one.', 'Thẻ đã hết hạn. Vui lòng dùng thẻ khác.'],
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
  wrong_transaction_date: [
    'The date isn’t right. Please check it.',
    'Ngày chưa đúng. Vui lòng kiểm tra lại.',
  ],
  amount_invalid: ['The amount isn’t right. Please try again.', 'Số tiền không hợp lệ. Vui lòng thử lại.'],
  excessive_amount_a_transaction: [
    'This is more than you can pay at once. Please pay another way.',
    'Số tiền vượt quá hạn mức mỗi giao dịch. Vui lòng chọn cách thanh toán khác.',
  ],
  excessive_amount_a_day: [
    'This is more than you can pay in one day. Please pay another way.',
    'Số tiền vượt quá hạn mức trong ngày. Vui lòng chọn cách thanh toán khác.',
  ],
  account_has_insufficient_balance: [
    'There isn’t enough money in this account. Please pay another way.',
    'Số dư tài khoản không đủ. Vui lòng chọn cách thanh toán khác.',
  ],
  cardnumber_blocked: [
    'This card is blocked. Please use another one.',
    'Thẻ này đã bị khóa. Vui lòng dùng thẻ khác.',
  ],
  no_active_token_contact_switchboard: [
    'One-time codes are not switched on for you yet. Please call us.',
    'Bạn chưa bật mã xác thực một lần. Vui lòng gọi cho chúng tôi.',
  ],
  OTP_incorrect: ['This code isn’t right. Please check it.', 'Mã chưa đúng. Vui lòng kiểm tra lại.'],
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

  // Proving that the card is yours
  threeDSecure_step_up_screen_title: ['Confirm with your bank', 'Xác nhận với ngân hàng'],
  threeDSecure_setup_failed: [
    'We couldn’t reach your card’s bank. You haven’t been charged. Please try again.',
    'Chưa kết nối được với ngân hàng phát hành thẻ. Bạn chưa bị trừ tiền. Vui lòng thử lại.',
  ],
  threeDSecure_enrollment_check_failed: [
    'Your bank didn’t accept this card. You haven’t been charged. Please try another one.',
    'Ngân hàng không chấp nhận thẻ này. Bạn chưa bị trừ tiền. Vui lòng thử thẻ khác.',
  ],
  threeDSecure_step_up_challenge_failed: [
    'Your bank couldn’t confirm that it’s you. You haven’t been charged. Please try again or use another card.',
    'Ngân hàng chưa xác nhận được bạn là chủ thẻ. Bạn chưa bị trừ tiền. Vui lòng thử lại hoặc dùng thẻ khác.',
  ],
  threeDSecure_step_up_confirm_out: [
    'Leave your bank’s page? Then nothing is paid.',
    'Rời trang của ngân hàng? Giao dịch sẽ không được thực hiện.',
  ],
  ThisReservationIsCancelled: ['This booking is cancelled.', 'Đặt chỗ này đã bị hủy.'],

  // When it is done
  booking_success: ['You’re booked!', 'Đặt chỗ thành công!'],
  add_service_success: ['Your extras are booked.', 'Đã thêm dịch vụ vào đặt chỗ.'],
  success_pay_later: [
    'We keep your seats for another {0}. Please pay by:',
    'Chúng tôi giữ chỗ cho bạn thêm {0}. Vui lòng thanh toán trước:',
  ],
  local_time: ['your time', 'giờ của bạn'],
  info_reservation: ['Your booking', 'Thông tin đặt chỗ'],
  reservation: ['Booking', 'Đặt chỗ'],
  full_name: ['Name', 'Họ và tên'],
  date_booking: ['Booked', 'Ngày đặt'],
  download: ['Save as a picture', 'Lưu thành ảnh'],
  done: ['Done', 'Xong'],
  title_download: ['Save as a picture', 'Lưu thành ảnh'],
  permission_deny: [
    'The app isn’t allowed to save pictures. You can change that in your phone’s settings.',
    'Ứng dụng chưa được phép lưu ảnh. Bạn có thể cấp quyền trong phần cài đặt.',
  ],
  content_download_success: ['Saved on this device.', 'Đã lưu trên thiết bị này.'],
  content_download_fail: [
    'The picture couldn’t be saved. Please try again.',
    'Chưa lưu được ảnh. Vui lòng thử lại.',
  ],
};
