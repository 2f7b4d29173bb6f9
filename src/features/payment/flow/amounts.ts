import { sumBy } from 'es-toolkit';
import { roundMoney } from '@/app/core/money';
import { amountOf } from '@/state/booking/prices';
import type { PaymentTransaction, VoucherQuote } from '@/state/booking/types';
import { FeeQuoteStatus, type PaymentState } from '@/state/payment/types';

/** A refused voucher leaves the reason where the accepted ones stand. */
export const acceptedVouchers = (quote: VoucherQuote | null): readonly PaymentTransaction[] =>
  Array.isArray(quote) ? quote : [];

export const voucherAmount = ({ currencyAmounts }: PaymentTransaction) =>
  currencyAmounts[0]?.totalAmount ?? 0;

type Priced = Pick<PaymentState, 'totalPrice' | 'processing_fee' | 'routing_fee'> &
  Partial<Pick<PaymentState, 'totalQuotation' | 'statusGetProcessingFee'>>;

/**
 * What is left to pay once the vouchers are taken off. The reservation system's own total of a new booking
 * holds before our sum, but only with the fee that it came with: another method's is none of this payment.
 */
export function amountDue(payment: Priced, vouchers: VoucherQuote | null): number {
  const { totalPrice, processing_fee, routing_fee, totalQuotation, statusGetProcessingFee } = payment;
  const fees =
    sumBy(processing_fee, ({ totalAmount }) => totalAmount) + sumBy(routing_fee, (fee) => amountOf(fee));
  const quoted = statusGetProcessingFee === FeeQuoteStatus.Quoted ? totalQuotation : undefined;
  const total = quoted || totalPrice + fees;
  return Math.max(0, roundMoney(total - sumBy(acceptedVouchers(vouchers), voucherAmount)));
}
