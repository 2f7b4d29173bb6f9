import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { earlierPayments } from '@/state/payment/earlier';
import { waitingPayments } from '@/state/payment/records';
import type { PaymentRecord } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { openReservation } from '@/state/trip/openReservation';
import { selectVouchers } from '../price/amounts';

/** A voucher that stands in another booking, for as long as that is neither paid nor given up. */
export interface HeldVoucher {
  code: string;
  locator: string;
}

const heldBy = ({ booking, vouchers }: PaymentRecord, code = vouchers?.at(-1)): HeldVoucher | undefined =>
  booking && code && vouchers?.includes(code) ? { code, locator: booking.locator } : undefined;

/** Who holds the voucher with this code. */
export const findHeldVoucher = (state: RootState, code: string): HeldVoucher | undefined =>
  waitingPayments(state).reduce<HeldVoucher | undefined>(
    (found, payment) => found ?? heldBy(payment, code),
    undefined,
  );

/** The voucher with which the new trip at hand was to be paid, and that its first try still holds. */
export function selectMissedVoucher(state: RootState): HeldVoucher | undefined {
  if (openReservation(state) || selectVouchers(state).length) return undefined;
  return earlierPayments(state)
    .map((payment) => heldBy(payment))
    .findLast(Boolean);
}

export const describeHeldVoucher = ({ code, locator }: HeldVoucher) =>
  format(translate('voucher_waits'), locator, code);
