import { amountRecord, fromDollars } from '../flights/money';
import type { BookingRequest, RequestedPayment } from '../reservations/bookingRequest';
import { priceChange, type Wanted } from '../reservations/change';
import { chargesFor, sumOf } from '../reservations/charges';
import { currencyOf, type Reservation } from '../reservations/reservation';
import { chargeRecord } from '../reservations/reservationRecord';
import { readTrip } from '../reservations/trip';
import { processingFee } from './fees';
import { voucherDollars } from './vouchers';

/** What a new booking costs when it is paid this way, or how much of it a voucher pays. */
export function quoteBooking(request: BookingRequest, spentVouchers: ReadonlySet<string>) {
  const trip = readTrip(request);
  const { currency } = trip.fares[0];
  const charges = chargesFor(trip);
  const bill = { total: sumOf(charges, currency), currency };
  return {
    paymentTransactions: [quotePayment(request.paymentTransactions[0], bill, spentVouchers)],
    charges: charges.map((charge) => chargeRecord(charge, 'new')),
  };
}

/** What a change of an existing reservation costs, with whatever was still open. */
export function quoteChange(
  reservation: Reservation,
  wanted: Wanted,
  transactions: readonly RequestedPayment[],
  spentVouchers: ReadonlySet<string>,
  now: number,
) {
  const { lines, due } = priceChange(reservation, wanted, now);
  const bill = { total: due, currency: currencyOf(reservation) };
  // The app adds up by itself what it has chosen; these lines it can't know.
  const fees = lines.filter((line) => !('key' in line) && ['MD', 'IN'].includes(line.code));
  return {
    paymentTransactions: [quotePayment(transactions[0], bill, spentVouchers)],
    charges: fees.map((fee) => chargeRecord(fee, reservation.key)),
  };
}

function quotePayment(
  { paymentMethod, paymentMethodCriteria }: RequestedPayment = {},
  { total, currency }: { total: number; currency: string },
  spentVouchers: ReadonlySet<string>,
) {
  const voucher = paymentMethodCriteria?.voucher;
  const fee = voucher ? 0 : processingFee(paymentMethod?.identifier, total);
  const units = voucher
    ? Math.min(total, fromDollars(voucherDollars(voucher, spentVouchers), currency))
    : total + fee;
  return {
    // A key that is null, not missing, marks a payment that is still to be made.
    key: null,
    paymentMethod,
    currencyAmounts: [amountRecord({ base: units }, currency)],
    processingCurrencyAmounts: fee > 0 ? [amountRecord({ base: fee }, currency)] : [],
  };
}
