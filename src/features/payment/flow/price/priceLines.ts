import { sumBy } from 'es-toolkit';
import type { TypeCall } from '@/core/constants/enums';
import { isNewBooking } from '@/core/constants/flows';
import { exact } from '@/core/money';
import { amountOf } from '@/state/booking/prices';
import { isFilled } from '@/state/emptyRecord';
import { FeeQuoteStatus, type PriceObject } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { flightChange, selectAmountDue } from '../paymentRequest';
import { selectVouchers, voucherAmount } from './amounts';

export interface PriceLine {
  /** Key of the line's text. */
  title: string;
  /** Absent while nobody knows it. */
  amount?: number;
  /** Paid already, or taken off. */
  isCredit?: boolean;
}

export interface PaymentPrice {
  /** The lines add up to the total. */
  lines: PriceLine[];
  /** What will be charged; absent while nobody knows what another flight costs on top. */
  total?: number;
  /** What was paid above the new price: it isn't given back. */
  lost: number;
}

const line = (title: string, amount: number): PriceLine[] => (amount > 0 ? [{ title, amount }] : []);

/**
 * What a payment comes to, line by line. `awaitsFee`: the way of paying adds a fee that isn't known yet; its line is
 * there from the start, so that nothing moves.
 */
export function priceOfPayment(state: RootState, typeCall: TypeCall, awaitsFee = false): PaymentPrice {
  const { totalPrice, priceObject, processing_fee, routing_fee, ...payment } = state.payment;
  const isQuoted = payment.statusGetProcessingFee === FeeQuoteStatus.Quoted;
  const total = selectAmountDue(state, typeCall);
  const vouchers = selectVouchers(state);
  const changeFee = sumBy(routing_fee, (fee) => amountOf(fee));
  const insuranceFee = sumBy(payment.travelInsuranceFee ?? [], (fee) => amountOf(fee));
  const fees = processing_fee.filter(({ totalAmount }) => totalAmount !== 0);

  const added: PriceLine[] = [
    ...line('fee_change_flight', changeFee),
    ...fees.map(({ totalAmount: amount }) => ({ title: 'processing_fee', amount })),
    ...(awaitsFee && !fees.length ? [{ title: 'processing_fee', amount: isQuoted ? 0 : undefined }] : []),
    ...vouchers.map((voucher) => ({ title: 'voucher', amount: -voucherAmount(voucher), isCredit: true })),
  ];
  if (isNewBooking(typeCall)) {
    // The airline's own price, should it have changed since the trip was put together.
    const quoted = isQuoted && payment.totalQuotation;
    const amount = quoted ? exact(quoted - sumBy(fees, ({ totalAmount }) => totalAmount)) : totalPrice;
    return { lines: [{ title: 'provisional', amount }, ...added], total, lost: 0 };
  }

  const { newPrice, paid = 0, requirePayment = 0 } = isFilled<PriceObject>(priceObject) ? priceObject : {};
  const before =
    newPrice === undefined
      ? []
      : [
          { title: 'fee_flight_new', amount: newPrice },
          { title: 'paid', amount: paid, isCredit: true },
        ];
  const due = exact(total - sumBy(added, ({ amount = 0 }) => amount));
  // What was paid for a dearer flight pays for an insurance, too.
  const insurance = Math.min(insuranceFee, due);
  const lost = exact(-requirePayment - (insuranceFee - insurance));
  // The fee for changing is quoted together with the insurance.
  const isFeeOpen = flightChange(state, typeCall) !== undefined && payment.travelInsuranceFee === undefined;
  return {
    lines: [
      ...before,
      { title: 'require_payment', amount: exact(due - insurance) },
      ...(insuranceFee > 0 ? [{ title: 'travel_insurance_fee', amount: insurance }] : []),
      ...added,
    ],
    total: isFeeOpen ? undefined : total,
    lost: Math.max(0, lost),
  };
}
