/*
 * Builds the HTML of the pages where a customer decides how a payment turns out. Each page goes
 * through `providerPage`, and each button carries the value that comes back as the answer. Nothing
 * here changes a payment or an order: a page only reads its state, so it shows how things stood
 * when it was built.
 */
import type { Text } from '../../texts/text';
import {
  amountFact,
  answerForm,
  billFacts,
  note,
  type Provider,
  pageTexts,
  providerPage,
  shopFact,
  warning,
} from '../page';
import type { PaypalOrder } from './paypal';
import { isOpen, type ProviderPayment } from './providerPayments';

const paypal: Provider = { name: 'PayPal', color: '#143c78' };

const texts = {
  ...pageTexts,
  again: ['Refuse this card, and ask for another', 'Từ chối thẻ này và yêu cầu thẻ khác'],
  refused: ['This card was refused. Please try another one.', 'Thẻ này bị từ chối. Vui lòng thử thẻ khác.'],
  expire: ['Take too long', 'Quá thời gian'],
  approve: ['Pay with PayPal', 'Thanh toán bằng PayPal'],
  refuseLater: ['Agree, but PayPal refuses', 'Đồng ý, nhưng PayPal từ chối'],
  silent: ['Agree, but the answer gets lost', 'Đồng ý, nhưng câu trả lời bị mất'],
  title: ['What happens here?', 'Điều gì xảy ra ở đây?'],
  rehearsal: ['This page is a rehearsal: no money moves.', 'Trang này chỉ để thử: không có giao dịch thật.'],
  notPaid: ['Nothing was paid. You can close this page.', 'Chưa thanh toán. Bạn có thể đóng trang này.'],
} satisfies Record<string, Text>;

const providerOf = ({ method }: ProviderPayment): Provider => ({
  name: method.description ?? 'Pay',
  color: '#1f5f5b',
});

/** The page of a gateway or a bank, with a button for each thing that can happen there. */
export function paymentPage(payment: ProviderPayment, language: string, isRefused = false): string {
  const { backTo } = payment;
  // The last two buttons depend on where the provider can send its customer back to. A gateway
  // that gives only `success` and `failed` gets five buttons, one that also gives `expired` and
  // `cancelled` gets seven.
  const answers = [
    ['pay', texts.pay],
    ['late', texts.late],
    ['stay', texts.stay],
    ['refuse', texts.refuse],
    ['again', texts.again],
    ...(backTo.expired ? ([['expire', texts.expire]] as const) : []),
    ...(backTo.cancelled ? ([['cancel', texts.cancel]] as const) : []),
  ] as const;
  // A payment that is paid, in processing or no longer due gets the closing note without a form,
  // even when `isRefused` is set.
  return providerPage({
    provider: providerOf(payment),
    language,
    title: texts.title,
    facts: billFacts(payment),
    body: isOpen(payment)
      ? (isRefused ? warning(texts.refused, language) : '') +
        answerForm(answers, language, { takesTab: payment.inFrame === 'leaves' }) +
        note(texts.rehearsal, language)
      : note(texts.closed, language),
  });
}

/** The last page of a provider that doesn't send its customer back. */
export const endPage = (payment: ProviderPayment, isPaid: boolean, language: string) =>
  providerPage({
    provider: providerOf(payment),
    language,
    title: isPaid ? texts.paid : texts.notPaid,
  });

/**
 * The first three values are those that `approval` of an order can have, so they must keep the
 * same spelling. With 'refuse' the customer still agrees here, and only `captureOrder` throws;
 * 'cancel' is no approval.
 */
export const paypalPage = ({ units, currency }: PaypalOrder, language: string) =>
  providerPage({
    provider: paypal,
    language,
    title: texts.title,
    facts: [shopFact, amountFact(units, currency)],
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
