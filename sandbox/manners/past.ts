import { clone, mapValues } from 'es-toolkit';
import type { SandboxRequest } from '../http';
import type { ProviderPayment } from '../payment/providers/providerPayments';
import type { Reservation } from '../reservations/reservation';
import type { Memory, SandboxState } from '../state';

/** The records as they could be seen until the next change. */
export type Past = ReturnType<typeof recordsOf> & { until: number };

/** Whether a request only looks something up, and so may see the past. Changes, and pages of banks, always see the present. */
export const isLookingUp = ({ method, path }: SandboxRequest): boolean =>
  method === 'GET'
    ? /^\/(mobile|RESTv1|api|reservations|externalPayments)\//i.test(path)
    : path === '/api/Payments/checkTransactionVNPay';

/** Keeps the present records. To be called before a change, which is to show only later. */
export function keepPast(state: SandboxState, now: number): void {
  const { lateMs } = state.manners;
  if (!lateMs) return;
  state.past = [
    ...state.past.filter(({ until }) => until > now - lateMs),
    { ...recordsOf(state), until: now },
  ];
}

/** The state as a request sees it that looks something up. */
export function asSeen(state: SandboxState, now: number): SandboxState {
  const { lateMs, endedAreGone } = state.manners;
  const ago = (ms: number) => state.past.find(({ until }) => until > now - ms) ?? state;
  const { reservations, bankPayments, accounts, preferenceProfiles, favoriteDestinations } = ago(lateMs);
  return {
    ...state,
    reservations: reservations.filter(({ cancellation }) => !(endedAreGone && cancellation)),
    bankPayments,
    providerPayments: state.providerPayments.map((payment) => ({
      ...payment,
      step: stepBetween(stepIn(ago(lateMs), payment), stepIn(ago(lateMs / 2), payment)),
    })),
    // Accounts themselves are known at once; changes to their profile and contacts show later.
    accounts: state.accounts.map((account) => {
      const { profile, contacts } = accounts.find(({ email }) => email === account.email) ?? account;
      return { ...account, profile, contacts };
    }),
    preferenceProfiles,
    favoriteDestinations,
  };
}

type Step = ProviderPayment['step'];

const stepIn = ({ providerPayments }: Pick<Past, 'providerPayments'>, { id }: ProviderPayment) =>
  providerPayments.find((payment) => payment.id === id)?.step;

/** The step that a payment shows while its last change is still to show: a gateway that takes its time has steps in between. */
function stepBetween(before: Step | undefined, after: Step | undefined): Step {
  if (!before) return after ? 'Initializing' : 'New';
  return after === 'Paid' && before !== 'Paid' ? 'Authorized' : before;
}

/** Copies of all that shows late, so that later changes don't reach them. */
function recordsOf(state: Memory) {
  const copies = new Map(state.reservations.map((one) => [one, copyOf(one)]));
  const withCopy = <Payment extends { reservation: Reservation }>(payment: Payment): Payment => ({
    ...payment,
    reservation: copies.get(payment.reservation) ?? payment.reservation,
  });
  return {
    reservations: [...copies.values()],
    bankPayments: state.bankPayments.map(withCopy),
    providerPayments: state.providerPayments.map(withCopy),
    accounts: state.accounts.map(copyOf),
    preferenceProfiles: new Map(state.preferenceProfiles),
    favoriteDestinations: new Map(
      [...state.favoriteDestinations].map(([email, ids]) => [email, new Set(ids)]),
    ),
  };
}

const copyOf = <Record extends object>(record: Record): Record => mapValues(record, clone) as Record;
