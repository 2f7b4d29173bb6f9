import { EXTRA_CHARGE, SEAT_CHARGE } from '@/core/constants/charges';
import { exact } from '@/core/money';
import type { ReservationCharge } from '@/core/records/reservation';
import { amountOf } from '../booking/prices';
import type { JourneyView, ReservationView } from './types';

type TotalField = 'totalPrice' | 'totalPriceAncillaryNotSeatInsurance' | 'totalAmountNoInsurance';

// Codes of charges that are neither a fare nor a fee, or not always one
const INSURANCE: readonly string[] = ['IN', 'IT'];
const PAYMENT_FEE = 'PM';
/** Codes of the charges for changing and for paying: fees as long as nothing has been paid. */
const AFTERWARDS: readonly string[] = ['MD', PAYMENT_FEE];
const NAME_CHANGE = 'NR';

export const isInsurance = ({ chargeType }: ReservationCharge) => INSURANCE.includes(chargeType.code);

/** Whether the flights are paid, and extras aren't: a charge without a key is still to be paid, as far as an airline tells. */
export function owesExtrasAlone({ charges, isPayment }: Pick<ReservationView, 'charges' | 'isPayment'>) {
  const unpaid = charges.filter(({ key }) => !key).map(({ chargeType }) => chargeType.code);
  const others = unpaid.filter((code) => code !== SEAT_CHARGE && code !== EXTRA_CHARGE);
  return isPayment && unpaid.length > others.length && others.every((code) => code === PAYMENT_FEE);
}

/** The totals that a charge counts in, beside that of the whole journey. */
function totalsOf(charge: ReservationCharge, isPayment: boolean): TotalField[] {
  const { code } = charge.chargeType;
  if (code === SEAT_CHARGE) return ['totalAmountNoInsurance'];
  if (code === EXTRA_CHARGE) return ['totalPriceAncillaryNotSeatInsurance'];
  const isBeside =
    charge.isForAll ||
    code === NAME_CHANGE ||
    isInsurance(charge) ||
    (isPayment && AFTERWARDS.includes(code));
  return isBeside ? [] : ['totalAmountNoInsurance'];
}

export function getJourneyTotals(charges: readonly ReservationCharge[], isPayment: boolean) {
  const totals: Pick<JourneyView, TotalField> = {
    totalPrice: 0,
    totalPriceAncillaryNotSeatInsurance: 0,
    totalAmountNoInsurance: 0,
  };
  for (const charge of charges) {
    for (const field of ['totalPrice' as const, ...totalsOf(charge, isPayment)]) {
      totals[field] = exact(totals[field] + amountOf(charge));
    }
  }
  return totals;
}
