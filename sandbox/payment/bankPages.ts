import { inLanguage, type Text } from '../texts/text';
import type { Authentication } from './authentications';

const texts = {
  title: ['Confirm your payment', 'Xác nhận thanh toán'],
  shop: ['Shop', 'Cửa hàng'],
  amount: ['Amount', 'Số tiền'],
  card: ['Card', 'Thẻ'],
  code: ['Code from our text message', 'Mã trong tin nhắn của chúng tôi'],
  hint: ['This bank is a rehearsal: the code is 123456.', 'Đây là ngân hàng thử nghiệm: mã là 123456.'],
  wrong: ['This code is not right. Please check it.', 'Mã chưa đúng. Vui lòng kiểm tra lại.'],
  confirm: ['Confirm', 'Xác nhận'],
  cancel: ['Cancel', 'Hủy'],
  refused: [
    'Harbour Bank: this card can’t be used online. Please call us.',
    'Harbour Bank: thẻ này không dùng để thanh toán trực tuyến được. Vui lòng gọi cho chúng tôi.',
  ],
} satisfies Record<string, Text>;

/** Why the bank lets nobody pay with this card, for its holder to read. */
export const refusalMessage = ({ language }: Authentication) => inLanguage(texts.refused, language);

/** The page of the card's bank that asks the holder for a code. */
export function challengePage({ token, amount, lastDigits, language, wrongCodes }: Authentication): string {
  const say = (key: keyof typeof texts) => inLanguage(texts[key], language);
  const row = (label: string, value: string) => `<dt>${label}</dt><dd>${value}</dd>`;
  const warning = wrongCodes > 0 ? `<p class="wrong" role="alert">${say('wrong')}</p>` : '';
  return `<!doctype html>
<html lang="${language.startsWith('vi') ? 'vi' : 'en'}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${say('title')}</title>
<style>
body { margin: 0; font: 16px/1.5 system-ui, sans-serif; color: #1d2a44; background: #fff; }
header { padding: 14px 20px; background: #24407a; color: #fff; font-weight: 600; }
main { padding: 16px 20px 24px; max-width: 420px; }
h1 { margin: 0 0 12px; font-size: 20px; }
dl { display: grid; grid-template-columns: auto 1fr; gap: 4px 16px; margin: 0 0 16px; }
dt { color: #5b6780; }
dd { margin: 0; font-weight: 600; }
label, small { display: block; }
small { margin: 4px 0 16px; color: #5b6780; }
input { box-sizing: border-box; width: 100%; padding: 10px; font: inherit; letter-spacing: 4px; border: 1px solid #8793ab; border-radius: 6px; }
button { min-height: 44px; margin-right: 8px; padding: 0 20px; font: inherit; border: 1px solid #24407a; border-radius: 6px; background: #fff; color: #24407a; }
button.main { background: #24407a; color: #fff; }
.wrong { margin: 0 0 8px; color: #b3261e; }
</style>
</head>
<body>
<header>Harbour Bank</header>
<main>
<h1>${say('title')}</h1>
<dl>${row(say('shop'), 'Marenne Air')}${row(say('amount'), amount)}${row(say('card'), `•••• ${lastDigits}`)}</dl>
<form method="post" action="/bank/answer">
<input type="hidden" name="JWT" value="${token}">
${warning}<label for="code">${say('code')}</label>
<input id="code" name="code" inputmode="numeric" autocomplete="one-time-code" maxlength="6" autofocus>
<small>${say('hint')}</small>
<button class="main" name="answer" value="confirm">${say('confirm')}</button>
<button name="answer" value="cancel">${say('cancel')}</button>
</form>
</main>
</body>
</html>`;
}

/**
 * A page without a face that tells the page around it something. That one may be a page which the app made
 * by itself and which has no address, so the message can't be meant for one address only.
 */
export function tellingPage(message: string): string {
  return `<!doctype html><meta charset="utf-8"><title>…</title><script>parent.postMessage(${message}, '*')</script>`;
}
