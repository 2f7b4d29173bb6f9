import { shownAmount, toAmount } from '../flights/money';
import { escapeHtml, htmlPage } from '../html';
import { currencyOf, type Reservation } from '../reservations/reservation';
import { inLanguage, type Text } from '../texts/text';

/** A company with pages of its own. These have colours of their own, so that a traveller sees where they are. */
export interface Provider {
  name: string;
  color: string;
}

/** The bank of all travellers. */
export const harbourBank: Provider = { name: 'Harbour Bank', color: '#24407a' };

/** Texts that several companies' pages say. */
export const pageTexts = {
  shop: ['Shop', 'Cửa hàng'],
  booking: ['Booking code', 'Mã đặt chỗ'],
  amount: ['Amount', 'Số tiền'],
  pay: ['Pay', 'Thanh toán'],
  late: ['Pay, but the bank takes its time', 'Thanh toán, nhưng ngân hàng xử lý lâu'],
  stay: ['Pay, and stay on this page', 'Thanh toán và ở lại trang này'],
  refuse: ['The bank refuses', 'Ngân hàng từ chối'],
  cancel: ['Cancel', 'Hủy'],
  closed: ['Nothing is left to be paid here.', 'Không còn khoản nào cần thanh toán tại đây.'],
  paid: ['Paid. You can close this page.', 'Đã thanh toán. Bạn có thể đóng trang này.'],
} satisfies Record<string, Text>;

/** A fact about what is paid: its label and its value. */
type Fact = readonly [Text, string];

export const shopFact: Fact = [pageTexts.shop, 'Marenne Air'];
export const amountFact = (units: number, currency: string): Fact => [
  pageTexts.amount,
  shownAmount(toAmount(units, currency), currency),
];

/** What is paid, and for which booking. */
export const billFacts = ({ reservation, units }: { reservation: Reservation; units: number }): Fact[] => [
  shopFact,
  [pageTexts.booking, reservation.locator],
  amountFact(units, currencyOf(reservation)),
];

interface ProviderPage {
  provider: Provider;
  language: string;
  title: Text;
  facts?: readonly Fact[];
  /** What stands below the facts, in HTML of our own. */
  body?: string;
}

/** The frame of every page on which a bank's or payment provider's customers pay. */
export function providerPage({ provider, language, title, facts = [], body = '' }: ProviderPage): string {
  const { name, color } = provider;
  const rows = facts.map(
    ([label, value]) => `<dt>${inLanguage(label, language)}</dt><dd>${escapeHtml(value)}</dd>`,
  );
  return htmlPage({
    language,
    title: name,
    style: `body { margin: 0; font: 16px/1.5 system-ui, sans-serif; color: #1d2a44; background: #fff; }
header { padding: 14px 20px; background: ${color}; color: #fff; font-weight: 600; }
main { padding: 16px 20px 24px; max-width: 420px; }
h1 { margin: 0 0 12px; font-size: 20px; }
dl { display: grid; grid-template-columns: auto 1fr; gap: 4px 16px; margin: 0 0 16px; }
dt, small { color: #5b6780; }
dd { margin: 0; font-weight: 600; }
input { box-sizing: border-box; width: 100%; padding: 10px; font: inherit; border: 1px solid #8793ab; border-radius: 6px; }
button { display: block; width: 100%; min-height: 44px; margin: 8px 0; font: inherit; border: 1px solid ${color}; border-radius: 6px; background: #fff; color: ${color}; }
button.main { background: ${color}; color: #fff; }
[role=alert] { margin: 0 0 8px; color: #b3261e; }`,
    body: `<header>${escapeHtml(name)}</header>
<main>
<h1>${inLanguage(title, language)}</h1>
<dl>${rows.join('')}</dl>
${body}
</main>`,
  });
}

export const note = (text: Text, language: string) => `<p><small>${inLanguage(text, language)}</small></p>`;
export const warning = (text: Text, language: string) => `<p role="alert">${inLanguage(text, language)}</p>`;

interface Form {
  /** What stands above the buttons, in HTML of our own. */
  fields?: string;
  /** The address that the form is sent to; without it that of its page. */
  action?: string;
  /** Whether the answer takes the whole tab, out of whatever frame the page stands in. */
  takesTab?: boolean;
}

/** A form with one button for each thing that can happen here. */
export function answerForm(
  answers: readonly (readonly [value: string, label: Text])[],
  language: string,
  { fields = '', action, takesTab }: Form = {},
): string {
  const buttons = answers.map(
    ([value, label], position) =>
      `<button${position === 0 ? ' class="main"' : ''} name="answer" value="${value}">${inLanguage(label, language)}</button>`,
  );
  return `<form method="post"${action ? ` action="${action}"` : ''}${takesTab ? ' target="_top"' : ''}>${fields}${buttons.join('\n')}</form>`;
}
