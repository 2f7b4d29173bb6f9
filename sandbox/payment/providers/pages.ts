import { amountRecord } from '../../flights/money';
import { currencyOf } from '../../reservations/reservation';
import { inLanguage, type Text } from '../../texts/text';
import { answerForm, providerPage } from './page';
import type { PaypalOrder } from './paypal';
import { isOpen, type ProviderPayment } from './providerPayments';

const paypal = { name: 'PayPal', color: '#143c78' };

const texts = {
  pay: ['Pay', 'Thanh toán'],
  late: ['Pay, but the bank takes its time', 'Thanh toán, nhưng ngân hàng xử lý lâu'],
  stay: ['Pay, and stay on this page', 'Thanh toán và ở lại trang này'],
  refuse: ['The bank refuses', 'Ngân hàng từ chối'],
  expire: ['Take too long', 'Quá thời gian'],
  cancel: ['Cancel', 'Hủy'],
  approve: ['Pay with PayPal', 'Thanh toán bằng PayPal'],
  refuseLater: ['Agree, but PayPal refuses', 'Đồng ý, nhưng PayPal từ chối'],
  silent: ['Agree, but the answer gets lost', 'Đồng ý, nhưng câu trả lời bị mất'],
  title: ['What happens here?', 'Điều gì xảy ra ở đây?'],
  shop: ['Shop', 'Cửa hàng'],
  booking: ['Booking code', 'Mã đặt chỗ'],
  amount: ['Amount', 'Số tiền'],
  rehearsal: ['This page is a rehearsal: no money moves.', 'Trang này chỉ để thử: không có giao dịch thật.'],
  closed: ['Nothing is left to be paid here.', 'Không còn khoản nào cần thanh toán tại đây.'],
  paid: ['Paid. You can close this page.', 'Đã thanh toán. Bạn có thể đóng trang này.'],
  notPaid: ['Nothing was paid. You can close this page.', 'Chưa thanh toán. Bạn có thể đóng trang này.'],
} satisfies Record<string, Text>;

function money(units: number, currency: string): string {
  const { totalAmount } = amountRecord({ base: units }, currency);
  return new Intl.NumberFormat('en-US', { style: 'currency', currency, currencyDisplay: 'code' }).format(
    totalAmount,
  );
}

const shop = [texts.shop, 'Marenne Air'] as const;
const note = (text: Text, language: string) => `<p><small>${inLanguage(text, language)}</small></p>`;

const providerOf = ({ method }: ProviderPayment) => ({
  name: method.description ?? 'Pay',
  color: '#1f5f5b',
});

/** The page of a gateway or a bank, with a button for each thing that can happen there. */
export function paymentPage(payment: ProviderPayment, language: string): string {
  const { reservation, units, backTo } = payment;
  const answers = [
    ['pay', texts.pay],
    ['late', texts.late],
    ['stay', texts.stay],
    ['refuse', texts.refuse],
    ...(backTo.expired ? ([['expire', texts.expire]] as const) : []),
    ...(backTo.cancelled ? ([['cancel', texts.cancel]] as const) : []),
  ] as const;
  return providerPage({
    provider: providerOf(payment),
    language,
    title: texts.title,
    facts: [
      shop,
      [texts.booking, reservation.locator],
      [texts.amount, money(units, currencyOf(reservation))],
    ],
    body: isOpen(payment)
      ? answerForm(answers, language) + note(texts.rehearsal, language)
      : note(texts.closed, language),
  });
}

/** What a provider says that doesn't send its customer back. */
export const endPage = (payment: ProviderPayment, isPaid: boolean, language: string) =>
  providerPage({
    provider: providerOf(payment),
    language,
    title: isPaid ? texts.paid : texts.notPaid,
    body: '',
  });

export const paypalPage = ({ units, currency }: PaypalOrder, language: string) =>
  providerPage({
    provider: paypal,
    language,
    title: texts.title,
    facts: [shop, [texts.amount, money(units, currency)]],
    body:
      answerForm(
        [
          ['pay', texts.approve],
          ['refuse', texts.refuseLater],
          ['silent', texts.silent],
          ['cancel', texts.cancel],
        ],
        language,
      ) + note(texts.rehearsal, language),
  });
