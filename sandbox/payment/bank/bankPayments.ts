import { randomUUID } from 'node:crypto';
import type { Account } from '../../accounts/accounts';
import { payByCard } from '../../accounts/club';
import { sendCode } from '../../accounts/codes';
import { accountOf } from '../../accounts/session';
import { toDollars } from '../../flights/money';
import type { SandboxRequest } from '../../http';
import { Refusal } from '../../refusal';
import type { RequestedPayment } from '../../reservations/bookingRequest';
import { balanceOf, currencyOf, type Reservation, receive } from '../../reservations/reservation';
import type { SandboxState } from '../../state';
import { asAsked, isPaidOutside, unitsOf } from '../payments';

/** What the shop hears when its customer comes back from the bank. */
export type Outcome = 'success' | 'fail' | 'cancel' | 'pending';

/** A payment that the traveller confirms at the bank, after the booking was made. */
export interface BankPayment {
  id: string;
  /** What the shop calls this way to pay. */
  kind: string;
  method: NonNullable<RequestedPayment['paymentMethod']>;
  reservation: Reservation;
  /** The amount in smallest units. */
  units: number;
  /** The account whose wallet pays, with the loyalty club. */
  payer?: Account;
  /** Where the bank sends its customer back to. */
  returnTo: Record<Outcome, string>;
  /** Whether the customer has paid, and the airline doesn't have the money yet. */
  isPaid?: boolean;
  /** Whether the bank has given its word, so that nothing more happens to this payment. */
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

/** Refuses the club's wallet to whoever is no member. */
export function checkWallet(request: SandboxRequest, state: SandboxState): void {
  if ((request.body as PayingRequest | undefined)?.typePayment !== 'aurel') return;
  const account = accountOf(request, state);
  if (!account) throw new Refusal(400, 'YouNeedLoginWithAurelAccount');
  if (!account.club) throw new Refusal(400, 'UserAurelIsNull');
}

export const sendWalletCode = ({ payer }: BankPayment, { mails }: SandboxState) =>
  sendCode(mails, payer?.email ?? '', 'walletPayment', Date.now());

/** The part of the answer that says where and under which number the reservation is paid. */
export function openBankPayment(
  reservation: Reservation,
  incoming: SandboxRequest,
  state: SandboxState,
): { transactionID: string; redirect_url?: string } | undefined {
  const { body, origin, language } = incoming;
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
    units: asAsked(unitsOf(transaction, currencyOf(reservation)), balanceOf(reservation), state),
    payer: accountOf(incoming, state),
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
    sendWalletCode(payment, state);
    return { transactionID: payment.id };
  }
  const page = `${origin}/bank/payments/${payment.id}?${new URLSearchParams({ language })}`;
  return { transactionID: payment.id, redirect_url: page };
}

export function findBankPayment({ bankPayments }: SandboxState, id: unknown): BankPayment | undefined {
  return bankPayments.find((payment) => payment.id === id);
}

/** Whether a payment can be made: not twice, nor for a booking that has ended. */
export const isPayable = ({ isClosed, reservation, units }: BankPayment) =>
  !isClosed && !reservation.cancellation && balanceOf(reservation) >= units;

/** Lets the customer pay. Some banks book that only once they are asked for it. */
export function payAtBank(payment: BankPayment, { manners }: SandboxState): void {
  payment.isPaid = isPayable(payment);
  if (!manners.bookedWhenAsked) takeBankPayment(payment);
}

/** Brings the money to the airline. */
export function takeBankPayment(payment: BankPayment): void {
  const { reservation, method, units, kind, payer } = payment;
  if (!isPayable(payment)) return;
  payment.isClosed = true;
  receive(reservation, [{ method, units }]);
  if (kind !== 'aurel' || !payer?.club) return;
  const price = toDollars(units, currencyOf(reservation));
  payer.club = payByCard(payer.club, price, reservation.locator, Date.now());
}

export const hasArrived = ({ reservation }: BankPayment) =>
  !reservation.cancellation && balanceOf(reservation) <= 0;
