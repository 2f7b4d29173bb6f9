/*
 * Builds the HTML of the mailbox, the sign-in page of a provider and the page of the club's bank
 * as plain strings. Each public function picks its texts by language, puts together a body and
 * hands it to the shared page function, which adds the heading and the styles. Nothing here reads
 * or changes state: mails, hidden fields and the return address come in as arguments. The forms
 * name no target, so the browser posts them back to the address that served the page, and the
 * hidden inputs carry along what the next step needs.
 */
import { escapeHtml, htmlPage } from '../html';
import { inLanguage, type Text } from '../texts/text';
import type { Mail, Purpose } from './codes';

/**
 * Each entry holds the English text and then the Vietnamese one. With satisfies the exact keys
 * stay known to the compiler, so a misspelt key in a call of say doesn't compile.
 */
const texts = {
  mailbox: ['Mailbox', 'Hộp thư'],
  empty: ['No e-mail has been sent yet.', 'Chưa có email nào được gửi.'],
  registration: ['Your code to open the account', 'Mã mở tài khoản'],
  passwordReset: ['Your code for a new password', 'Mã đặt lại mật khẩu'],
  emailOwnership: ['Your code to confirm the address', 'Mã xác nhận địa chỉ email'],
  walletPayment: ['Your code to pay from the Aurel wallet', 'Mã thanh toán từ ví Aurel'],
  signIn: ['Log in with {0}', 'Đăng nhập bằng {0}'],
  hint: [
    'This page stands in for {0}: whoever you say you are, you are. What you leave out, it doesn’t tell.',
    'Trang này thay cho {0}: bạn nói bạn là ai thì bạn là người đó. Những gì bạn bỏ trống sẽ không được cung cấp.',
  ],
  email: ['E-mail address', 'Địa chỉ email'],
  firstName: ['First name', 'Tên'],
  lastName: ['Family name', 'Họ'],
  confirm: ['Continue', 'Tiếp tục'],
  cancel: ['Cancel', 'Hủy'],
} satisfies Record<string, Text>;

/**
 * The first three keys are the names of the bank's pages, because clubBankPage looks up its title
 * by the name of the page.
 */
const bankTexts = {
  authorize: ['Kovabank: your Aurel card', 'Kovabank: thẻ Aurel của bạn'],
  forgotpass: ['Kovabank: a new password', 'Kovabank: mật khẩu mới'],
  changepass: ['Kovabank: change your password', 'Kovabank: đổi mật khẩu'],
  hint: [
    'This page stands in for the club’s bank: it believes every number. To link a card, take one that no other account has, such as AUREL654321.',
    'Trang này thay cho ngân hàng của câu lạc bộ: số nào cũng được. Để liên kết thẻ, hãy nhập số chưa thuộc về tài khoản nào khác, chẳng hạn AUREL654321.',
  ],
  number: ['Member number', 'Số hội viên'],
  password: ['New password', 'Mật khẩu mới'],
} satisfies Record<string, Text>;

export type BankPage = 'authorize' | 'forgotpass' | 'changepass';
/**
 * A missing name becomes an empty string and so gives false. The list repeats the members of
 * BankPage, and the compiler doesn't notice when a new one is left out here.
 */
export const isBankPage = (name = ''): name is BankPage =>
  ['authorize', 'forgotpass', 'changepass'].includes(name);

/**
 * This assignment makes the compiler check that every purpose of a code has a text: a new Purpose
 * without an entry of the same name in texts is a type error.
 */
const subjects: Record<Purpose, Text> = texts;

/**
 * Title and body go in as markup, without escaping, so a caller has to escape values from outside
 * before they get here.
 */
const page = (language: string, title: string, body: string) =>
  htmlPage({
    language,
    title,
    style: `body { margin: 0 auto; max-width: 420px; padding: 16px 20px; font: 16px/1.5 system-ui, sans-serif; color: #16323a; }
h1 { font-size: 22px; }
section { padding: 12px 0; border-top: 1px solid #c8d3d6; }
strong { font-size: 28px; letter-spacing: 4px; }
label { display: block; margin: 12px 0; }
input { box-sizing: border-box; width: 100%; padding: 10px; font: inherit; border: 1px solid #7d9298; border-radius: 6px; }
button { min-height: 44px; margin-right: 8px; padding: 0 20px; font: inherit; border: 1px solid #0b5f66; border-radius: 6px; background: #fff; color: #0b5f66; }
button.main { background: #0b5f66; color: #fff; }`,
    body: `<h1>${title}</h1>${body}`,
  });

/** The mailbox page, with all codes that were sent, the newest first. */
export function mailboxPage(mails: readonly Mail[], language: string): string {
  // The letters keep the order of the list, so it has to arrive with the newest mail first.
  const letters = mails.map(
    ({ to, purpose, code }) =>
      `<section><div>${escapeHtml(to)}</div><div>${inLanguage(subjects[purpose], language)}</div><strong>${code}</strong></section>`,
  );
  // Without mails the joined string is empty and therefore falsy, which brings up the notice
  // instead of a blank page.
  return page(
    language,
    inLanguage(texts.mailbox, language),
    letters.join('') || `<p>${inLanguage(texts.empty, language)}</p>`,
  );
}

/** The page where a provider asks who is there. Facebook also knows people without an e-mail address. */
export function providerLoginPage(
  provider: string,
  hidden: Record<string, string>,
  language: string,
): string {
  // Only the first {0} is replaced, which is enough as no text has more than one. Texts without it
  // come out unchanged.
  const say = (key: keyof typeof texts) => inLanguage(texts[key], language).replace('{0}', provider);
  // The name serves both as the key of the label's text and as the name of the posted field, so
  // renaming one means renaming the other.
  const field = (name: 'email' | 'firstName' | 'lastName', type: string, more = '') =>
    `<label>${say(name)}<input name="${name}" type="${type}" ${more}></label>`;
  // Names and values are escaped because a quotation mark in them would end the attribute early.
  const kept = Object.entries(hidden).map(
    ([name, value]) => `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}">`,
  );
  // Both buttons post the same form, and the value of answer tells them apart. Cancelling skips
  // the browser's validation, as a required but empty e-mail field would otherwise block it.
  return page(
    language,
    say('signIn'),
    `<p>${say('hint')}</p><form method="post">${kept.join('')}
${field('email', 'email', provider === 'Facebook' ? '' : 'required')}${field('firstName', 'text')}${field('lastName', 'text')}
<button class="main" name="answer" value="confirm">${say('confirm')}</button>
<button name="answer" value="cancel" formnovalidate>${say('cancel')}</button></form>`,
  );
}

/** The page where the club's bank asks which member is there, or for a new password. */
export function clubBankPage(name: BankPage, returnTo: string, language: string): string {
  const say = (key: keyof typeof bankTexts) => inLanguage(bankTexts[key], language);
  // Both fields are required, so a page must leave out a field that it doesn't need rather than
  // show it empty.
  const field = (key: 'number' | 'password', type: string) =>
    `<label>${say(key)}<input name="${key}" type="${type}" required></label>`;
  // The authorize page asks for the number only, changepass for the password only, and forgotpass
  // for both.
  return page(
    language,
    say(name),
    `<p>${say('hint')}</p><form method="post">
<input type="hidden" name="returnTo" value="${escapeHtml(returnTo)}">
${name === 'changepass' ? '' : field('number', 'text')}${name === 'authorize' ? '' : field('password', 'password')}
<button class="main">${inLanguage(texts.confirm, language)}</button></form>`,
  );
}
