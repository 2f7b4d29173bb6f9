import { randomUUID } from 'node:crypto';
import { sendCode } from '../../accounts/codes';
import type { SandboxRequest } from '../../http';
import type { RequestedPayment } from '../../reservations/bookingRequest';
import { balanceOf, currencyOf, type Reservation, receive } from '../../reservations/reservation';
import type { SandboxState } from '../../state';
import { isPaidOutside, unitsOf } from '../payments';

/** What the shop hears when its customer comes back from the bank. */
export type Outcome = 'success' | 'fail' | 'cancel' | 'pending';

/** A payment that the traveller confirms at the bank, after the booking was made. */
export interface BankPayment {
  id: string;
  /** What the shop calls this way to pay. */
  kind: string;
  method: NonNullable<RequestedPayment['paymentMethod']>;
  reservation: Reservation;
  /** In smallest units. */
  units: number;
  /** Where the code for the loyalty club's wallet goes. */
  email: string;
  /** Where the bank sends its customer back to. */
  returnTo: Record<Outcome, string>;
  /** The bank has given its word, and nothing more happens to this payment. */
  isClosed: boolean;
}

interface PayingRequest {
  typePayment?: string;
  paymentTransactions?: RequestedPayment[] | null;
  SuccessURL?: string;
  FailURL?: string;
  CancelURL?: string;
  PendingURL?: string;
}

const kinds = ['qr_code', 'domestic_debit_card', 'aurel'];

/** The part of the answer that says where and under which number the reservation is paid. */
export function openBankPayment(
  reservation: Reservation,
  { body, origin, language }: SandboxRequest,
  state: SandboxState,
): { transactionID: string; redirect_url?: string } | undefined {
  const request = (body ?? {}) as PayingRequest;
  const { typePayment: kind = '', paymentTransactions } = request;
  const transaction = paymentTransactions?.find(isPaidOutside);
  if (!kinds.includes(kind) || !transaction || balanceOf(reservation) <= 0) return undefined;

  // A shop that names no addresses has told the bank once and for all.
  const back = (status: Outcome) => `${origin}/?status_payment=${status}`;
  const payment: BankPayment = {
    id: randomUUID(),
    kind,
    method: transaction.paymentMethod ?? {},
    reservation,
    units: unitsOf(transaction, currencyOf(reservation)),
    email: reservation.owner ?? reservation.contact.email ?? '',
    returnTo: {
      success: request.SuccessURL ?? back('success'),
      fail: request.FailURL ?? back('fail'),
      cancel: request.CancelURL ?? back('cancel'),
      pending: request.PendingURL ?? back('pending'),
    },
    isClosed: false,
  };
  state.bankPayments.push(payment);
  if (kind === 'aurel') {
    sendCode(state.mails, payment.email, 'walletPayment', Date.now());
    return { transactionID: payment.id };
  }
  const page = `${origin}/bank/payments/${payment.id}?${new URLSearchParams({ language })}`;
  return { transactionID: payment.id, redirect_url: page };
}

export function findBankPayment({ bankPayments }: SandboxState, id: unknown): BankPayment | undefined {
  return bankPayments.find((payment) => payment.id === id);
}

/** Nobody pays twice, or for a booking that has ended. */
export const isPayable = ({ isClosed, reservation, units }: BankPayment) =>
  !isClosed && !reservation.cancellation && balanceOf(reservation) >= units;

/** The money reaches the airline. */
export function takeMoney(payment: BankPayment): void {
  const { reservation, method, units } = payment;
  if (!isPayable(payment)) return;
  payment.isClosed = true;
  receive(reservation, [{ method, units }]);
}

export const hasArrived = ({ reservation }: BankPayment) =>
  !reservation.cancellation && balanceOf(reservation) <= 0;
