import { clone, mapValues } from 'es-toolkit';
import type { SandboxRequest } from '../http';
import type { ProviderPayment } from '../payment/providers/providerPayments';
import type { Reservation } from '../reservations/reservation';
import type { Memory, SandboxState } from '../state';

/** What could be seen until something else was done. */
export type Past = ReturnType<typeof recordsOf> & { until: number };

/** Whether somebody only looks; all else works on what is true now. The pages of banks and gateways always know it. */
export const isLookingUp = ({ method, path }: SandboxRequest): boolean =>
  method === 'GET'
    ? /^\/(mobile|RESTv1|api|reservations|externalPayments)\//i.test(path)
    : path === '/api/Payments/checkTransactionVNPay';

/** To be called before something is done that shows later. */
export function keepPast(state: SandboxState, now: number): void {
  const { lateMs } = state.manners;
  if (!lateMs) return;
  state.past = [
    ...state.past.filter(({ until }) => until > now - lateMs),
    { ...recordsOf(state), until: now },
  ];
}

/** The state as somebody sees it who looks it up. */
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
    // Who they are is known at once, what they hold isn't.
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

/** Whoever takes its time names the steps on the way, too. */
function stepBetween(before: Step | undefined, after: Step | undefined): Step {
  if (!before) return after ? 'Initializing' : 'New';
  return after === 'Paid' && before !== 'Paid' ? 'Authorized' : before;
}

/** Copies, so that what is done later doesn't reach them. */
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
