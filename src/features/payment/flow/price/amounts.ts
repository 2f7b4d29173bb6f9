import { createSelector } from '@reduxjs/toolkit';
import { sumBy } from 'es-toolkit';
import { exact, isSamePrice } from '@/core/money';
import type { PaymentTransaction } from '@/core/records/payments';
import { amountOf } from '@/state/booking/prices';
import type { VoucherQuote } from '@/state/booking/types';
import { isFilled } from '@/state/emptyRecord';
import { FeeQuoteStatus, type PaymentState, type PriceObject } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';

export const voucherAmount = ({ currencyAmounts }: PaymentTransaction) =>
  currencyAmounts[0]?.totalAmount ?? 0;

const withAmount = (voucher: PaymentTransaction, totalAmount: number): PaymentTransaction => ({
  ...voucher,
  currencyAmounts: voucher.currencyAmounts.slice(0, 1).map((amount) => ({ ...amount, totalAmount })),
});

/** What another flight costs, in parts. Below 0 the `flight` itself leaves something over, which pays for an insurance. */
function partsOf({ totalPrice, priceObject, routing_fee, travelInsuranceFee = [] }: PaymentState) {
  const { requirePayment = 0 } = isFilled<PriceObject>(priceObject) ? priceObject : {};
  return {
    flight: requirePayment < 0 ? requirePayment : totalPrice,
    changeFee: sumBy(routing_fee, (fee) => amountOf(fee)),
    insurance: sumBy(travelInsuranceFee, (fee) => amountOf(fee)),
  };
}

/** The price before the fees of the payment method. */
function priceOf(payment: PaymentState): number {
  const { flight, changeFee, insurance } = partsOf(payment);
  return exact(Math.max(payment.totalPrice, flight + insurance) + changeFee);
}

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
 * Whether a quoted total for another flight lacks the change fee, the insurance or the fee for paying: some airlines name these
 * beside it, and some only repeat the sum that they were asked about.
 */
function isIncomplete(quoted: number, payment: PaymentState, fees: number): boolean {
  const { flight, changeFee, insurance } = partsOf(payment);
  // An insurance is quoted only with another flight.
  const isChange = payment.travelInsuranceFee !== undefined;
  if (isChange && isSamePrice(priceOf(payment), quoted, payment.currency)) return true;
  return [0, changeFee, insurance]
    .filter((named) => named < changeFee + insurance)
    .flatMap((named) => [flight + named, Math.max(0, flight) + named])
    .flatMap((price) => [price, price + fees])
    .some((price) => isSamePrice(price, quoted, payment.currency));
}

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
  const own = priceOf(payment) + fees;
  const quoted =
    isTotalQuoted && statusGetProcessingFee === FeeQuoteStatus.Quoted ? totalQuotation : undefined;
  const isWhole =
    quoted && (isSamePrice(quoted, own, payment.currency) || !isIncomplete(quoted, payment, fees));
  const total = isWhole ? quoted : own;
  const paid = sumBy(vouchers, voucherAmount);
  // Where nothing is left for a card to pay, its fee isn't due either.
  if (paid >= exact(total - fees)) return 0;
  return Math.max(0, total - paid);
}
