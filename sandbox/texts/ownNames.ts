import { hold } from '../flights/deadlines';
import { fareCards } from './fareTerms';
import type { TextTable } from './text';

/**
 * What only this airline has: its parameters and fares name these texts. The app never asks for one of them
 * by itself.
 */
export const ownNames: TextTable = {
  ...fareCards,

  // Health questions
  health_question_fever: [
    'Does this traveller have a fever today, or an illness that others could catch?',
    'Hôm nay hành khách này có sốt hoặc mắc bệnh có thể lây cho người khác không?',
  ],
  health_answer_yes: ['Yes', 'Có'],
  health_answer_no: ['No', 'Không'],

  // Ways to pay
  international_debit_card_description: [
    'Visa, Mastercard, JCB, Amex. Fee: 1.5% of what you buy.',
    'Visa, Mastercard, JCB, Amex. Phí: 1,5% giá trị giao dịch.',
  ],
  qr_code_description: ['Scan a code with your bank’s app.', 'Quét mã bằng ứng dụng ngân hàng.'],
  domestic_debit_card_description: ['Cards of Vietnamese banks.', 'Thẻ của các ngân hàng Việt Nam.'],
  aurel_description: ['Pay from your club wallet.', 'Thanh toán từ ví hội viên.'],
  installment_description: ['With a loan from KOVAFIN.', 'Với khoản vay từ KOVAFIN.'],
  paypal: ['PayPal', 'PayPal'],
  paypal_description: ['With your PayPal account.', 'Bằng tài khoản PayPal.'],
  payment_2c2p: ['2C2P', '2C2P'],
  payment_2c2p_description: ['Banks and wallets of Southeast Asia.', 'Ngân hàng và ví điện tử Đông Nam Á.'],
  payment_2c2potc: ['Cash at a counter', 'Tiền mặt tại quầy'],
  payment_2c2potc_description: ['Take a code along to a shop nearby.', 'Trả tiền bằng mã tại cửa hàng.'],
  payment_tingg: ['Tingg', 'Tingg'],
  payment_tingg_description: ['Mobile money in Africa.', 'Ví di động tại châu Phi.'],
  payment_waafipay: ['WaafiPay', 'WaafiPay'],
  payment_waafipay_description: [
    'Mobile money in Somalia and Djibouti.',
    'Ví di động tại Somalia và Djibouti.',
  ],
  payment_netseasy: ['Nets Easy', 'Nets Easy'],
  payment_netseasy_description: ['Cards and wallets of the Nordic countries.', 'Thẻ và ví điện tử Bắc Âu.'],
  payment_paymongo: ['PayMongo', 'PayMongo'],
  payment_paymongo_description: ['Philippine cards and banks.', 'Thẻ và ngân hàng Philippines.'],
  payment_paymaya: ['Maya', 'Maya'],
  payment_paymaya_description: ['Your Maya wallet.', 'Ví Maya của bạn.'],
  bcel: ['BCEL', 'BCEL'],
  bcel_description: ['With your bank in Laos.', 'Bằng ngân hàng tại Lào.'],
  pay_later_description: [
    `We keep your seats for ${hold.hours} hours, but no longer than ${hold.endsBefore} hours before departure. Free of charge.`,
    `Giữ chỗ miễn phí trong ${hold.hours} tiếng, nhưng chỉ đến ${hold.endsBefore} tiếng trước giờ khởi hành.`,
  ],

  // Travel profiles
  preference_trip: ['Usual trip', 'Chuyến đi thường dùng'],
  preference_earliest: ['Leave after (both ways)', 'Khởi hành sau (cả hai chiều)'],
  preference_latest: ['Leave before (both ways)', 'Khởi hành trước (cả hai chiều)'],
  preference_extras: ['Bags and other extras', 'Hành lý và dịch vụ khác'],
  preference_assistance: ['Help at the airport', 'Hỗ trợ tại sân bay'],
  seat_zone_premium: ['Premium rows 3 to 6', 'Hàng cao cấp 3 đến 6'],
  seat_zone_front: ['In front, rows 7 to 10', 'Phía trước, hàng 7 đến 10'],
  seat_zone_exit: ['Exit rows with more room', 'Hàng thoát hiểm rộng chân'],
  seat_zone_middle: ['In the middle, rows 16 to 20', 'Ở giữa, hàng 16 đến 20'],
  seat_zone_rear: ['At the back, rows 30 to 33', 'Phía sau, hàng 30 đến 33'],

  // The shuttle's ways into town
  DAD_to_City: ['Da Nang airport to the beach hotels', 'Sân bay Đà Nẵng đến khách sạn ven biển'],
  HAN_to_City: ['Noi Bai airport to the Old Quarter', 'Sân bay Nội Bài đến phố cổ'],
  SGN_to_City: ['Tan Son Nhat airport to Ben Thanh', 'Sân bay Tân Sơn Nhất đến Bến Thành'],

  // Ways to pay in the developers’ stories
  payment_method_paypal_description: ['With your PayPal account.', 'Bằng tài khoản PayPal.'],
  payment_method_paymongo_title: ['PayMongo', 'PayMongo'],
  payment_method_paymongo_description: ['Philippine cards and banks.', 'Thẻ và ngân hàng Philippines.'],
  payment_method_paymaya_title: ['Maya', 'Maya'],
  payment_method_paymaya_description: ['Your Maya wallet.', 'Ví Maya của bạn.'],
  payment_method_2c2p_title: ['2C2P', '2C2P'],
  payment_method_2c2p_description: ['Banks and wallets.', 'Ngân hàng và ví điện tử.'],
  payment_method_2c2p_long_description: [
    'Banks and wallets of Southeast Asia.',
    'Ngân hàng và ví điện tử Đông Nam Á.',
  ],
  payment_method_2c2potc_title: ['Cash', 'Tiền mặt'],
  payment_method_2c2potc_long_title: ['Cash at a counter', 'Tiền mặt tại quầy'],
};
