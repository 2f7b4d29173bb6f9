import { createSelector } from '@reduxjs/toolkit';
import { sumBy } from 'es-toolkit';
import { exact } from '@/app/core/money';
import type { PaymentTransaction } from '@/app/core/records/payments';
import { amountOf } from '@/state/booking/prices';
import type { VoucherQuote } from '@/state/booking/types';
import { FeeQuoteStatus, type PaymentState } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';

export const voucherAmount = ({ currencyAmounts }: PaymentTransaction) =>
  currencyAmounts[0]?.totalAmount ?? 0;

const withAmount = (voucher: PaymentTransaction, totalAmount: number): PaymentTransaction => ({
  ...voucher,
  currencyAmounts: voucher.currencyAmounts.slice(0, 1).map((amount) => ({ ...amount, totalAmount })),
});

/** The price before the fees of the payment method. */
const priceOf = ({ totalPrice, routing_fee }: PaymentState) =>
  exact(totalPrice + sumBy(routing_fee, (fee) => amountOf(fee)));

/**
 * The vouchers with what each of them pays. They were priced for the trip as it was then; what has been taken
 * out of it since, no voucher pays for. A refused voucher leaves the reason where the accepted ones stand.
 */
function spend(quote: VoucherQuote | null, price: number): readonly PaymentTransaction[] {
  let left = price;
  return (Array.isArray(quote) ? quote : []).map((voucher) => {
    const amount = voucherAmount(voucher);
    const paid = Math.min(amount, left);
    left = exact(left - paid);
    return paid === amount ? voucher : withAmount(voucher, paid);
  });
}

export const selectVouchers = createSelector(
  [({ booking }: RootState) => booking.voucher_data, ({ payment }: RootState) => priceOf(payment)],
  spend,
);

/**
 * What is left to pay once the vouchers are taken off. The reservation system's own total of a new booking
 * holds before our sum, but only with the fee that it came with: another method's is none of this payment.
 */
export function amountDue(
  payment: PaymentState,
  vouchers: readonly PaymentTransaction[],
  isTotalQuoted: boolean,
) {
  const { processing_fee, totalQuotation, statusGetProcessingFee } = payment;
  const fees = sumBy(processing_fee, ({ totalAmount }) => totalAmount);
  const quoted =
    isTotalQuoted && statusGetProcessingFee === FeeQuoteStatus.Quoted ? totalQuotation : undefined;
  const total = quoted || priceOf(payment) + fees;
  const paid = sumBy(vouchers, voucherAmount);
  // Where nothing is left for a card to pay, its fee isn't due either.
  if (paid >= exact(total - fees)) return 0;
  return Math.max(0, total - paid);
}
