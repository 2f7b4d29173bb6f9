import { roundMoney } from '@/app/core/money';
import type { ReservationCharge } from '@/app/core/records/reservation';
import { amountOf } from '../booking/prices';
import type { JourneyView } from './types';

type TotalField =
  | 'totalPrice'
  | 'totalPriceFareAndFee'
  | 'totalPriceAncillary'
  | 'totalPriceAncillaryNotSeatInsurance'
  | 'totalPriceFareSeatInsurance'
  | 'totalAmountNoInsurance';

export type JourneyTotals = Pick<JourneyView, TotalField | 'totalPriceFareAndFeeAncillary'>;

// Codes of charges that are no fare or fee, or not always one
const SEAT = 'SA';
const SERVICE = 'SR';
const INSURANCE: readonly string[] = ['IN', 'IT'];
/** Charges for changing and for paying: fees as long as nothing has been paid. */
const AFTERWARDS: readonly string[] = ['MD', 'PM'];
const NAME_CHANGE = 'NR';

export const isInsurance = ({ chargeType }: ReservationCharge) => INSURANCE.includes(chargeType.code);

/** The totals that a charge counts in, beside that of the whole journey. */
function totalsOf(charge: ReservationCharge, isPayment: boolean): TotalField[] {
  const { code } = charge.chargeType;
  if (code === SEAT) {
    return ['totalPriceAncillary', 'totalPriceFareSeatInsurance', 'totalAmountNoInsurance'];
  }
  if (code === SERVICE) return ['totalPriceAncillary', 'totalPriceAncillaryNotSeatInsurance'];
  if (code === NAME_CHANGE || (isPayment && AFTERWARDS.includes(code))) return [];
  const fareOrFee: TotalField[] = ['totalPriceFareAndFee', 'totalPriceFareSeatInsurance'];
  return isInsurance(charge) ? fareOrFee : [...fareOrFee, 'totalAmountNoInsurance'];
}

export function getJourneyTotals(charges: readonly ReservationCharge[], isPayment: boolean): JourneyTotals {
  const totals: Record<TotalField, number> = {
    totalPrice: 0,
    totalPriceFareAndFee: 0,
    totalPriceAncillary: 0,
    totalPriceAncillaryNotSeatInsurance: 0,
    totalPriceFareSeatInsurance: 0,
    totalAmountNoInsurance: 0,
  };
  for (const charge of charges) {
    for (const field of ['totalPrice' as const, ...totalsOf(charge, isPayment)]) {
      totals[field] = roundMoney(totals[field] + roundMoney(amountOf(charge)));
    }
  }
  const { totalPriceFareAndFee, totalPriceAncillary } = totals;
  return { ...totals, totalPriceFareAndFeeAncillary: roundMoney(totalPriceFareAndFee + totalPriceAncillary) };
}
