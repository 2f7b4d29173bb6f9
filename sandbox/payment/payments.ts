import { partition } from 'es-toolkit';
import { fromDollars, toUnits } from '../flights/money';
import { Refusal } from '../refusal';
import type { RequestedPayment } from '../reservations/bookingRequest';
import type { SandboxState } from '../state';
import { isAuthenticated } from './authentications';
import { readCard } from './cards';
import { processingFee } from './fees';
import { captureOrder } from './providers/paypal';
import { serialOf, voucherDollars } from './vouchers';

export interface Payment {
  method: NonNullable<RequestedPayment['paymentMethod']>;
  /** The amount in smallest units; the processing fee is part of it. */
  units: number;
  /** The serial number of the voucher that has paid. */
  voucher?: string;
  /** What the airline or its bank looks at first: until then nothing has come in. */
  review?: Review;
  /** The amount that a refused payment was to bring. */
  asked?: number;
  /** When the money came in. What was paid before this sandbox began is long settled. */
  receivedAt?: number;
}

export interface Review {
  until: number;
  isRefused: boolean;
  /** The fee for the processing, in smallest units. */
  fee: number;
}

interface Bill {
  total: number;
  currency: string;
  /** Whether the bill may stay open: somebody who pays later pays nothing now, or a part by voucher. */
  mayStayOpen?: boolean;
}

interface Settlement {
  payments: Payment[];
  fee: number;
  /** Whether the money is taken, but nobody will hear of it. */
  silent: boolean;
}

/** The identifier of the method that stands for paying later. */
const payLater = 'PL';

/** Whether the traveller pays on a page of the bank or with a code, after the booking is made. */
export const isPaidOutside = ({ paymentMethodCriteria }: RequestedPayment) =>
  Boolean(paymentMethodCriteria?.ThirdParty && !paymentMethodCriteria.ThirdParty.reference);

export const unitsOf = ({ currencyAmounts }: RequestedPayment, currency: string) =>
  toUnits(currencyAmounts?.[0]?.totalAmount ?? 0, currency);

/**
 * The amount that a payment counts as: an airline whose own sums are some cents off takes what is as near as that to what it
 * asks for.
 */
export const asAsked = (units: number, asked: number, { manners }: SandboxState) =>
  manners.centsOff && Math.abs(units - asked) <= 2 ? asked : units;

/**
 * Takes the money for a bill: exactly what was quoted, or a refusal and nothing at all. A bank's part comes later. Some
 * airlines go on without the money of a card that is refused, or that they look at first.
 */
export function settle(
  transactions: readonly RequestedPayment[],
  { total, currency, mayStayOpen = false }: Bill,
  state: SandboxState,
  now: number,
): Settlement {
  const paying = transactions.filter(({ paymentMethod }) => paymentMethod?.identifier !== payLater);
  const spent = new Set(state.spentVouchers);
  let fee = 0;
  let silent = false;
  let isRefused = false;
  const { reviewMs, heldRefusals, keepsRefused } = state.manners;
  const [awaited, arriving] = partition(paying, isPaidOutside);
  const payments = arriving.map((payment): Payment => {
    const { paymentMethod = {}, paymentMethodCriteria } = payment;
    const units = unitsOf(payment, currency);
    const { creditCard, voucher, ThirdParty } = paymentMethodCriteria ?? {};
    if (voucher) {
      if (units > fromDollars(voucherDollars(voucher, spent), currency))
        throw new Refusal(400, 'AmountInvalid');
      spent.add(serialOf(voucher));
    } else if (creditCard) {
      const proven = (proof: string | undefined) => isAuthenticated(proof, state.authentications);
      const card = readCard(creditCard, paymentMethod.identifier, proven, now);
      if (!reviewMs) {
        if (card.refusal && !heldRefusals) throw new Refusal(402, card.refusal);
        isRefused = card.refusal !== undefined;
        if (isRefused) return { method: paymentMethod, units: 0, asked: units };
      }
      silent = card.silent ?? false;
      fee += processingFee(paymentMethod.identifier, total);
      const review = { until: now + reviewMs, isRefused: card.refusal !== undefined, fee };
      return { method: paymentMethod, units, ...(reviewMs && { review }) };
    } else if (ThirdParty?.reference) {
      ({ silent } = captureOrder(ThirdParty.reference, units, state.paypalOrders));
    } else {
      throw new Refusal(400, 'PaymentNotSuccess');
    }
    return { method: paymentMethod, units, ...(voucher && { voucher: serialOf(voucher) }) };
  });

  if (isRefused) {
    state.spentVouchers = spent;
    const kept = payments.filter(({ units }) => units || keepsRefused);
    return { payments: kept, fee, silent };
  }
  const paid = payments.reduce((sum, { units }) => sum + units, 0);
  const promised = awaited.reduce((sum, payment) => sum + unitsOf(payment, currency), paid);
  const counted = asAsked(promised, total + fee, state);
  if (counted !== total + fee && !(mayStayOpen && paid < total)) throw new Refusal(400, 'AmountInvalid');
  const last = payments.at(-1);
  if (last && !awaited.length) last.units += counted - promised;
  state.spentVouchers = spent;
  const isReviewed = payments.some(({ review }) => review);
  return { payments, fee: isReviewed ? 0 : fee, silent };
}
