/*
 * Builds the pages on which a journey is paid for, or held to be paid later. Page codes are put
 * together from a way of paying and a flow, and pages that work alike share one guide text. The
 * guides are made once, as the module loads, so the hours of the hold are fixed in their texts
 * from then on.
 */
import { hold } from '../../flights/deadlines';
import { type Page, page, textSlot } from '../page';

/**
 * Texts come in pairs, English first, then Vietnamese. The fourth argument, where the prohibited
 * items pass their title, is undefined only to reach the fifth: a second pair with the same
 * message and a phone number added. Change both pairs together.
 */
const guide = textSlot(
  'PaymentGuide',
  'payment-guide',
  [
    '<p>For whatever is left to pay, you leave the app for a moment and come back automatically. Your booking is kept meanwhile.</p>',
    '<p>Bạn sẽ rời ứng dụng trong giây lát để trả số tiền còn lại, rồi tự động quay lại. Đặt chỗ của bạn vẫn được giữ trong lúc đó.</p>',
  ],
  undefined,
  [
    '<p>For whatever is left to pay, you leave the app for a moment and come back automatically. Your booking is kept meanwhile.</p><p>If the payment doesn’t go through there, you can pay for the booking by phone: +84 236 555 0120.</p>',
    '<p>Bạn sẽ rời ứng dụng trong giây lát để trả số tiền còn lại, rồi tự động quay lại. Đặt chỗ của bạn vẫn được giữ trong lúc đó.</p><p>Nếu chưa thanh toán được, vui lòng gọi +84 236 555 0120 để trả tiền cho đặt chỗ.</p>',
  ],
);

/** PayPal's customers agree to pay before anything is booked. */
const paypalGuide = textSlot('PaymentGuide', 'paypal-guide', [
  '<p>For whatever is left to pay, you leave the app for a moment and come back automatically. Then we book your journey.</p>',
  '<p>Bạn sẽ rời ứng dụng trong giây lát để trả số tiền còn lại, rồi tự động quay lại. Sau đó chúng tôi đặt chỗ cho bạn.</p>',
]);

/**
 * Shared by the Aurel page of a new booking and those of the three later flows.
 */
const clubGuide = textSlot('PaymentGuide', 'club-guide', [
  '<p>We send you a one-time password by e-mail. With it you pay.</p>',
  '<p>Chúng tôi gửi mật khẩu một lần đến email của bạn để thanh toán.</p>',
]);

/**
 * Both hours come from the deadlines of the flights, so the promise follows when those change. The
 * second pair of texts leaves out paying under “My booking” and names the phone as the only way;
 * the rest has to stay the same in both.
 */
const holdGuide = textSlot(
  'PaymentGuide',
  'hold-guide',
  [
    `<p>We keep your seats for ${hold.hours} hours, but no longer than ${hold.endsBefore} hours before departure. Pay before then under “My booking”, with your booking code and family name, or call us. Otherwise the booking ends by itself.</p><p>A voucher counts only before the seats are held: if you have one, use it now.</p>`,
    `<p>Chúng tôi giữ chỗ của bạn trong ${hold.hours} tiếng, nhưng chỉ đến ${hold.endsBefore} tiếng trước giờ khởi hành. Hãy thanh toán trước thời hạn trong mục “Đặt chỗ của tôi” bằng mã đặt chỗ và họ của bạn, hoặc gọi cho chúng tôi; nếu không, đặt chỗ sẽ tự hủy.</p><p>Phiếu quà tặng chỉ dùng được trước khi giữ chỗ: nếu có, bạn hãy dùng ngay bây giờ.</p>`,
  ],
  undefined,
  [
    `<p>We keep your seats for ${hold.hours} hours, but no longer than ${hold.endsBefore} hours before departure. Please pay before then by phone: +84 236 555 0120. Otherwise the booking ends by itself.</p><p>A voucher counts only before the seats are held: if you have one, use it now.</p>`,
    `<p>Chúng tôi giữ chỗ của bạn trong ${hold.hours} tiếng, nhưng chỉ đến ${hold.endsBefore} tiếng trước giờ khởi hành. Hãy gọi +84 236 555 0120 để thanh toán trước thời hạn; nếu không, đặt chỗ sẽ tự hủy.</p><p>Phiếu quà tặng chỉ dùng được trước khi giữ chỗ: nếu có, bạn hãy dùng ngay bây giờ.</p>`,
  ],
);

/** The flows that pay for an existing booking, as pages name them. */
const flows = ['MyBooking', 'MoreAncillary', 'HistoryFlight'];
/**
 * The page used while booking has a name outside the pattern, so it is passed in whole. For
 * example, pagesOf('PaymentQR', 'PaymentQRVNPay') gives PaymentQRVNPay, PaymentQRMyBooking,
 * PaymentQRMoreAncillary and PaymentQRHistoryFlight.
 */
const pagesOf = (way: string, whileBooking: string) => [whileBooking, ...flows.map((flow) => way + flow)];

/**
 * These pages all get the same guide, which says that the booking is kept. PaymentPayPal itself is
 * left out because nothing is booked yet at that point; its three later flows pay for an existing
 * booking and belong here. The iframe pages are written out since the first of them carries no
 * flow in its name.
 */
const externalPages = [
  ...flows.map((flow) => `PaymentPayPal${flow}`),
  ...pagesOf('PaymentQR', 'PaymentQRVNPay'),
  ...pagesOf('PaymentDomestic', 'DomesticDebitCard'),
  ...pagesOf('PaymentThirdParty', 'PaymentThirdParty'),
  'PaymentExternalWithIframe',
  'PaymentExternalWithIframeMoreAncillary',
  'PaymentExternalWithIframeHistoryFlight',
];

/**
 * A card payment in a later flow shows PaymentDetailPriceMyBooking where a new booking shows
 * PaymentDetail. Paylater has no variants by flow, as only a new booking can be held.
 */
export const paymentPages: readonly Page[] = [
  ...externalPages.map((code) => page(code, ['PaymentDetail', guide])),
  page('PaymentPayPal', ['PaymentDetail', paypalGuide]),
  ...pagesOf('PaymentAurel', 'CorvidaAurelPage').map((code) => page(code, ['AurelPayDetail', clubGuide])),
  page('InternationalDebit', ['PaymentDetail', 'CreditCard']),
  ...flows.map((flow) => page(`PaymentInternational${flow}`, ['PaymentDetailPriceMyBooking', 'CreditCard'])),
  page('Paylater', ['PaymentDetail', holdGuide]),
];
