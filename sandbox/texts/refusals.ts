import type { TextTable } from './text';

/** Why this airline refuses something, by the reason that its answer gives. */
export const refusals: TextTable = {
  CodeExpired: [
    'This code is no longer valid. Please go back and have a new one sent.',
    'Mã này không còn hiệu lực. Vui lòng quay lại và yêu cầu gửi mã mới.',
  ],
  TooManyWrongCodes: [
    'That was one attempt too many. Please go back and have a new code sent.',
    'Bạn đã thử quá nhiều lần. Vui lòng quay lại và yêu cầu gửi mã mới.',
  ],
  Voucher_NotFound: [
    'We don’t know this voucher. Please check the code.',
    'Không tìm thấy phiếu này. Vui lòng kiểm tra mã.',
  ],
  Voucher_WrongPin: [
    'The voucher’s PIN is missing or wrong. Please check it.',
    'Mã PIN của phiếu còn thiếu hoặc chưa đúng. Vui lòng kiểm tra lại.',
  ],
  Voucher_Expired: ['This voucher has expired.', 'Phiếu này đã hết hạn.'],
  Voucher_AlreadyUsed: ['This voucher has been used already.', 'Phiếu này đã được sử dụng.'],
  Voucher_OtherOwner: [
    'This voucher belongs to somebody else. Only its owner can use it, as the first traveller.',
    'Phiếu này thuộc về người khác. Chủ phiếu phải là hành khách đầu tiên.',
  ],
  payment_card_refused: [
    'Your bank refused the payment. Please try another card.',
    'Ngân hàng đã từ chối thanh toán. Vui lòng thử thẻ khác.',
  ],
  payment_code_refused: [
    'The security code isn’t right. Please check it.',
    'Mã bảo mật chưa đúng. Vui lòng kiểm tra lại.',
  ],
  payment_proof_missing: [
    'Your bank wants you to confirm this payment. Please try again.',
    'Ngân hàng yêu cầu bạn xác nhận giao dịch này. Vui lòng thử lại.',
  ],
  booking_sold_out: [
    'Somebody else was faster: this fare is sold out. Please choose another flight.',
    'Rất tiếc, giá vé này vừa bán hết. Vui lòng chọn chuyến bay khác.',
  ],
  booking_wrong_age: [
    'A date of birth doesn’t match the ticket. Please check the travellers’ details.',
    'Ngày sinh không phù hợp với loại vé. Vui lòng kiểm tra thông tin hành khách.',
  ],
  booking_too_late_to_hold: [
    'This flight leaves too soon to pay later. Please choose another way to pay.',
    'Chuyến bay sắp khởi hành nên không thể thanh toán sau. Vui lòng chọn cách thanh toán khác.',
  ],
  booking_check_in_closed: [
    'Check-in for this flight has closed meanwhile, so nothing was booked or charged. Please choose another flight.',
    'Chuyến bay này vừa đóng làm thủ tục. Chúng tôi chưa đặt chỗ và bạn chưa bị trừ tiền. Vui lòng chọn chuyến khác.',
  ],
  booking_checked_in: [
    'Somebody is checked in for this flight already, so it can’t be changed here. Please call us.',
    'Đã có hành khách làm thủ tục cho chuyến bay này nên không thể thay đổi tại đây. Vui lòng gọi cho chúng tôi.',
  ],
  reservation_not_found: [
    'We can’t find this booking. Please check the code and the family name.',
    'Không tìm thấy đặt chỗ này. Vui lòng kiểm tra mã và họ.',
  ],
  ProfileNotFound: ['This profile was deleted in the meantime.', 'Hồ sơ này đã bị xóa trong lúc đó.'],
  shipment_not_found: [
    'We know of no shipment with this number. Please compare it with the air waybill.',
    'Không tìm thấy lô hàng có số này. Vui lòng đối chiếu với vận đơn.',
  ],
};
