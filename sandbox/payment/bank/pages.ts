import { amountRecord } from '../../flights/money';
import { currencyOf } from '../../reservations/reservation';
import { inLanguage, type Text } from '../../texts/text';
import { answerForm, providerPage } from '../providers/page';
import { type BankPayment, isPayable } from './bankPayments';
import { qrPicture } from './qrPicture';

const bank = { name: 'Harbour Bank', color: '#24407a' };

const texts = {
  qr_code: ['Pay with your bank’s app', 'Thanh toán bằng ứng dụng ngân hàng'],
  domestic_debit_card: ['Pay with your domestic card', 'Thanh toán bằng thẻ nội địa'],
  shop: ['Shop', 'Cửa hàng'],
  booking: ['Booking code', 'Mã đặt chỗ'],
  amount: ['Amount', 'Số tiền'],
  scan: ['Scan this code with your bank’s app.', 'Quét mã này bằng ứng dụng ngân hàng của bạn.'],
  save: ['Save the QR code', 'Lưu mã QR'],
  hint: [
    'This bank is a rehearsal. Choose what happens in your bank’s app:',
    'Đây là ngân hàng thử nghiệm. Hãy chọn điều xảy ra trong ứng dụng ngân hàng:',
  ],
  card: ['Card number', 'Số thẻ'],
  cardHint: [
    'This bank is a rehearsal: 9700 0000 0000 0001 pays.',
    'Đây là ngân hàng thử nghiệm: thẻ 9700 0000 0000 0001 thanh toán được.',
  ],
  wrongCard: ['This bank has no card with that number.', 'Ngân hàng không có thẻ mang số này.'],
  pay: ['Pay', 'Thanh toán'],
  refuse: ['The bank refuses', 'Ngân hàng từ chối'],
  late: ['Pay, but the bank takes its time', 'Thanh toán, nhưng ngân hàng xử lý lâu'],
  silent: ['Pay, and stay on this page', 'Thanh toán và ở lại trang này'],
  cancel: ['Cancel', 'Hủy'],
  closed: ['Nothing is left to be paid here.', 'Không còn khoản nào cần thanh toán tại đây.'],
  paid: ['Paid. You can close this page.', 'Đã thanh toán. Bạn có thể đóng trang này.'],
  back: ['Back to the shop', 'Quay lại cửa hàng'],
} satisfies Record<string, Text>;

type Answer = 'pay' | 'cancel' | 'refuse' | 'late' | 'silent' | 'back';
const answers = (...names: Answer[]) => names.map((name) => [name, texts[name]] as const);

/** A phone app's web view and a browser's frame both hear what a page posts to its parent. */
const qrBody = (id: string, language: string) => `<p>${inLanguage(texts.scan, language)}</p>
<img src="${qrPicture(`marenne-bank:${id}`)}" alt="QR" style="display: block; width: 200px; margin: auto">
<script>function download(picture) { parent.postMessage(picture, '*') }</script>
<button onclick="download(document.images[0].src)">${inLanguage(texts.save, language)}</button>
<p><small>${inLanguage(texts.hint, language)}</small></p>
${answerForm(answers('pay', 'cancel', 'refuse', 'late', 'silent'), language)}`;

const cardBody = (
  isWrong: boolean,
  language: string,
) => `<label for="card">${inLanguage(texts.card, language)}</label>
<input id="card" name="card" form="answer" inputmode="numeric" autocomplete="off" style="box-sizing: border-box; width: 100%; padding: 10px; font: inherit">
${isWrong ? `<p role="alert" style="color: #b3261e">${inLanguage(texts.wrongCard, language)}</p>` : ''}
<p><small>${inLanguage(texts.cardHint, language)}</small></p>
${answerForm(answers('pay', 'cancel'), language).replace('<form', '<form id="answer"')}`;

/** The page on which a payment is confirmed; `isWrong` after a card that nobody has. */
export function bankPage(payment: BankPayment, language: string, isWrong = false): string {
  const { reservation, units, kind, id } = payment;
  const currency = currencyOf(reservation);
  const { totalAmount } = amountRecord({ base: units }, currency);
  const money = new Intl.NumberFormat('en-US', { style: 'currency', currency, currencyDisplay: 'code' });
  const body = () => (kind === 'qr_code' ? qrBody(id, language) : cardBody(isWrong, language));
  const closed = () => inLanguage(texts.closed, language) + answerForm(answers('back'), language);
  return providerPage({
    provider: bank,
    language,
    title: kind === 'qr_code' ? texts.qr_code : texts.domestic_debit_card,
    facts: [
      [texts.shop, 'Marenne Air'],
      [texts.booking, reservation.locator],
      [texts.amount, money.format(totalAmount)],
    ],
    body: isPayable(payment) ? body() : closed(),
  });
}

/** What the bank says to somebody whom it doesn't send back. */
export const paidPage = (language: string) =>
  providerPage({ provider: bank, language, title: texts.paid, body: '' });
