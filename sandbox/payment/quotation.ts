import { amountRecord, fromDollars, toUnits } from '../flights/money';
import type { BookingRequest, RequestedPayment } from '../reservations/bookingRequest';
import { chargesFor, sumOf } from '../reservations/charges';
import { chargeRecord } from '../reservations/reservationRecord';
import { readTrip } from '../reservations/trip';
import { processingFee } from './fees';
import { voucherDollars } from './vouchers';

/** What a new booking costs when it is paid this way, or how much of it a voucher pays. */
export function quoteBooking(request: BookingRequest, spentVouchers: ReadonlySet<string>) {
  const trip = readTrip(request);
  const { currency } = trip.fares[0];
  const charges = chargesFor(trip);
  const total = sumOf(charges, currency);
  const [transaction = {}] = request.paymentTransactions;
  const voucher = transaction.paymentMethodCriteria?.voucher;
  const payment = voucher
    ? { units: Math.min(total, fromDollars(voucherDollars(voucher, spentVouchers), currency)), fee: 0 }
    : withFee(transaction, total);
  return {
    paymentTransactions: [paymentRecord(transaction, payment, currency)],
    charges: charges.map((charge) => chargeRecord(charge, 'new')),
  };
}

/** What is added when somebody pays this amount for an existing reservation. */
export function quotePayments(transactions: readonly RequestedPayment[], currency: string) {
  const records = transactions.map((transaction) => {
    const units = toUnits(transaction.currencyAmounts?.[0]?.totalAmount ?? 0, currency);
    return paymentRecord(transaction, withFee(transaction, units), currency);
  });
  return { paymentTransactions: records, charges: [] };
}

function withFee({ paymentMethod }: RequestedPayment, amount: number) {
  const fee = processingFee(paymentMethod?.identifier, amount);
  return { units: amount + fee, fee };
}

function paymentRecord(
  { paymentMethod }: RequestedPayment,
  { units, fee }: { units: number; fee: number },
  currency: string,
) {
  return {
    // Not missing but null: that marks a payment that is still to be made.
    key: null,
    paymentMethod,
    currencyAmounts: [amountRecord({ base: units }, currency)],
    processingCurrencyAmounts: fee > 0 ? [amountRecord({ base: fee }, currency)] : [],
  };
}
