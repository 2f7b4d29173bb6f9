import { amountRecord } from '../../flights/money';
import type { SandboxRequest } from '../../http';
import type { RequestedPayment } from '../../reservations/bookingRequest';
import { balanceOf, currencyOf, type Reservation, receive } from '../../reservations/reservation';
import { paymentRecords as receivedRecords } from '../../reservations/reservationRecord';
import type { SandboxState } from '../../state';
import { asAsked, isPaidOutside, unitsOf } from '../payments';
import type { Gateway } from './gateways';

/** A payment that the traveller makes on a provider's page, after the booking was made. */
export interface ProviderPayment {
  id: string;
  method: NonNullable<RequestedPayment['paymentMethod']>;
  reservation: Reservation;
  /** The amount in smallest units. */
  units: number;
  /** How far the payment has come, as the reservation system names it. */
  step:
    | 'New'
    | 'Initializing'
    | 'Initialized'
    | 'Authorized'
    | 'Processing'
    | 'Paid'
    | 'Declined'
    | 'Cancelled';
  /** Where the provider sends its customers back to, by what has happened. */
  backTo: Record<string, string | undefined>;
  inFrame?: Gateway['inFrame'];
}

/** Registers what a reservation awaits from outside; nothing when it awaits nothing. */
function openProviderPayment(
  reservation: Reservation,
  transactions: readonly RequestedPayment[],
  state: SandboxState,
): ProviderPayment | undefined {
  const { providerPayments } = state;
  const balance = balanceOf(reservation);
  const awaited = transactions.find(isPaidOutside);
  if (!awaited || balance <= 0) return undefined;
  const payment: ProviderPayment = {
    id: `${reservation.key}-outside-${providerPayments.length + 1}`,
    method: awaited.paymentMethod ?? {},
    reservation,
    units: asAsked(unitsOf(awaited, currencyOf(reservation)) || balance, balance, state),
    step: 'Initialized',
    backTo: {},
  };
  providerPayments.push(payment);
  return payment;
}

export const findProviderPayment = ({ providerPayments }: SandboxState, id: unknown) =>
  providerPayments.find((payment) => payment.id === id);

const isDue = ({ reservation, units }: ProviderPayment) =>
  !reservation.cancellation && balanceOf(reservation) >= units;

/** Whether a payment can be made: not twice, nor for a booking that has ended. */
export const isOpen = (payment: ProviderPayment) =>
  payment.step !== 'Paid' && payment.step !== 'Processing' && isDue(payment);

/** Brings the money to the airline. */
export function takeProviderPayment(payment: ProviderPayment): void {
  if (!isDue(payment)) return;
  payment.step = 'Paid';
  receive(payment.reservation, [{ method: payment.method, units: payment.units }]);
}

/** The records of a payment. Money that is still to come stands first in the answer, and has no key yet. */
const paymentRecords = ({ method, units, reservation }: ProviderPayment, criteria: object | null) => [
  {
    key: null,
    paymentMethod: method,
    paymentMethodCriteria: criteria,
    currencyAmounts: [amountRecord({ base: units }, currencyOf(reservation))],
  },
  ...receivedRecords(reservation),
];

/** Registers a payment, and gives the number under which a gateway knows it. */
export function openGatewayPayment(
  reservation: Reservation,
  transactions: readonly RequestedPayment[],
  state: SandboxState,
) {
  const payment = openProviderPayment(reservation, transactions, state);
  return (
    payment && {
      paymentTransactions: paymentRecords(payment, null),
      velaMetadata: { externalPayment: { paymentId: payment.id } },
    }
  );
}

/**
 * Registers a payment, and gives the form by which the traveller gets to a bank that wants its customers brought in this way.
 */
export function openFormPayment(
  reservation: Reservation,
  { body, origin, language }: SandboxRequest,
  state: SandboxState,
) {
  const { typePayment, paymentTransactions } = body as {
    typePayment?: string;
    paymentTransactions?: RequestedPayment[] | null;
  };
  if (typePayment !== 'payment_third_party') return undefined;
  const payment = openProviderPayment(reservation, paymentTransactions ?? [], state);
  if (!payment) return undefined;
  const postParameters = { reference_number: payment.id, language, country: '' };
  return {
    paymentTransactions: paymentRecords(payment, {
      thirdParty: { postURL: `${origin}/formBank`, postParameters },
    }),
  };
}
