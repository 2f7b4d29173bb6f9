/*
 * Builds the bank's pages for a payment that was opened earlier. bankPage picks the QR or the card
 * form by the payment's kind, and replaces either with a closing note once the payment can't be
 * made any more. The forms name no action, so the browser posts the chosen answer back to the
 * page's own address, query included.
 */
import { inLanguage, type Text } from '../../texts/text';
import { answerForm, billFacts, harbourBank, note, pageTexts, providerPage, warning } from '../page';
import { type BankPayment, isPayable } from './bankPayments';
import { qrPicture } from './qrPicture';

/**
 * The keys qr_code and domestic_debit_card match payment kinds, and the keys of the buttons match
 * the answers they send.
 */
const texts = {
  ...pageTexts,
  qr_code: ['Pay with your bank’s app', 'Thanh toán bằng ứng dụng ngân hàng'],
  domestic_debit_card: ['Pay with your domestic card', 'Thanh toán bằng thẻ nội địa'],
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
  back: ['Back to the shop', 'Quay lại cửa hàng'],
} satisfies Record<string, Text>;

/**
 * Each name is both the value a button posts and the key of its label, so a new answer needs a
 * text of the same name.
 */
type Answer = 'pay' | 'cancel' | 'refuse' | 'late' | 'stay' | 'back';
/**
 * Order matters: answerForm highlights the first button, here the one that pays or goes back.
 */
const answers = (...names: Answer[]) => names.map((name) => [name, texts[name]] as const);

/** A phone app's web view and a browser's frame both hear what a page posts to its parent. */
const qrBody = (id: string, language: string) => `<p>${inLanguage(texts.scan, language)}</p>
<img src="${qrPicture(`marenne-bank:${id}`)}" alt="QR" style="display: block; width: 200px; margin: auto">
<script>function download(picture) { parent.postMessage(picture, '*') }</script>
<button onclick="download(document.images[0].src)">${inLanguage(texts.save, language)}</button>
${note(texts.hint, language)}
${answerForm(answers('pay', 'cancel', 'refuse', 'late', 'stay'), language)}`;

/**
 * The warning stands below the input and shows only after a wrong card; the QR page has no such
 * state.
 */
const cardBody = (isWrong: boolean, language: string) =>
  answerForm(answers('pay', 'cancel'), language, {
    fields: `<label for="card">${inLanguage(texts.card, language)}</label>
<input id="card" name="card" inputmode="numeric" autocomplete="off">
${isWrong ? warning(texts.wrongCard, language) : ''}${note(texts.cardHint, language)}`,
  });

/** The page on which a payment is confirmed; `isWrong` after a card that nobody has. */
export function bankPage(payment: BankPayment, language: string, isWrong = false): string {
  const { kind, id } = payment;
  // Both bodies are functions, so the QR picture is drawn only when it will be shown.
  const body = () => (kind === 'qr_code' ? qrBody(id, language) : cardBody(isWrong, language));
  // Reached when the payment is closed, the reservation is cancelled, or less is owed than this
  // payment would bring.
  const closed = () => inLanguage(texts.closed, language) + answerForm(answers('back'), language);
  return providerPage({
    provider: harbourBank,
    language,
    title: kind === 'qr_code' ? texts.qr_code : texts.domestic_debit_card,
    facts: billFacts(payment),
    body: isPayable(payment) ? body() : closed(),
  });
}

/** What the bank says to somebody whom it doesn't send back. */
export const paidPage = (language: string) =>
  providerPage({ provider: harbourBank, language, title: texts.paid });
