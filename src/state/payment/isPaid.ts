import type { BankForm, PaymentTransaction } from '@/app/core/records/payments';

import type { PaymentRequest, PaymentResult } from './types';

/** Only the reservation system knows; what a bank's page or a gateway says doesn't count. */
export function isPaid({ data: { bookingInformation, remainingAmount } }: PaymentResult): boolean {
  const { hold, cancellation } = bookingInformation;
  // The airline may lock a booking that it has the money for.
  return !hold && !cancellation && remainingAmount <= 0;
}

/** Books now, and nothing is paid yet: a voucher would be. */
export const onlyBooks = ({ Data: { orsinaData } }: PaymentRequest) =>
  orsinaData.typePayment === 'pay_later' && (orsinaData.paymentTransactions?.length ?? 0) <= 1;

const chargingKinds: readonly string[] = ['international_debit_card', 'payment_third_party_transactional'];

/** Whether the request itself charges anything. All other ways have a page, which opens after the answer; a voucher is spent at once. */
export const chargesAtOnce = (kind: string, transactions: readonly PaymentTransaction[] | null | undefined) =>
  chargingKinds.includes(kind) || (transactions?.length ?? 0) > 1;

/** By which form travellers come to the bank, for banks that want one. */
export const bankFormOf = ({ data: { paymentTransactions } }: PaymentResult) =>
  (paymentTransactions[0]?.paymentMethodCriteria as { thirdParty?: BankForm } | null | undefined)?.thirdParty;
