import { inLanguage, type Text } from '../texts/text';
import type { Authentication } from './authentications';
import { answerForm, harbourBank, note, pageTexts, providerPage, shopFact, warning } from './page';

const texts = {
  title: ['Confirm your payment', 'Xác nhận thanh toán'],
  card: ['Card', 'Thẻ'],
  code: ['Code from our text message', 'Mã trong tin nhắn của chúng tôi'],
  hint: ['This bank is a rehearsal: the code is 123456.', 'Đây là ngân hàng thử nghiệm: mã là 123456.'],
  wrong: ['This code is not right. Please check it.', 'Mã chưa đúng. Vui lòng kiểm tra lại.'],
  confirm: ['Confirm', 'Xác nhận'],
  refused: [
    'Harbour Bank: this card can’t be used online. Please call us.',
    'Harbour Bank: thẻ này không dùng để thanh toán trực tuyến được. Vui lòng gọi cho chúng tôi.',
  ],
} satisfies Record<string, Text>;

/** Why the bank lets nobody pay with this card, for its holder to read. */
export const refusalMessage = ({ language }: Authentication) => inLanguage(texts.refused, language);

/** The page of the card's bank that asks the holder for a code. */
export function challengePage({ token, amount, lastDigits, language, wrongCodes }: Authentication): string {
  const fields = `<input type="hidden" name="JWT" value="${token}">
${wrongCodes > 0 ? warning(texts.wrong, language) : ''}<label for="code">${inLanguage(texts.code, language)}</label>
<input id="code" name="code" inputmode="numeric" autocomplete="one-time-code" maxlength="6" autofocus>
${note(texts.hint, language)}`;
  return providerPage({
    provider: harbourBank,
    language,
    title: texts.title,
    facts: [shopFact, [pageTexts.amount, amount], [texts.card, `•••• ${lastDigits}`]],
    body: answerForm(
      [
        ['confirm', texts.confirm],
        ['cancel', pageTexts.cancel],
      ],
      language,
      { fields, action: '/bank/answer' },
    ),
  });
}

/**
 * A page without a face that tells the page around it something. The page around may be one that the app made by itself and
 * that has no address, so the message can't be meant for one address only.
 */
export function tellingPage(message: string): string {
  return `<!doctype html><meta charset="utf-8"><title>…</title><script>parent.postMessage(${message}, '*')</script>`;
}
