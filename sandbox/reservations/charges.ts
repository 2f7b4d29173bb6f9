import { bookingKeyOf, type Fare } from '../flights/bookingKey';
import { type Amount, amountRecord, toUnits } from '../flights/money';
import { chargesOf } from '../flights/pricing';
import { insurancePrice } from '../services/insurance';
import { servicePriceOf } from '../services/servicePrice';
import type { RequestedPassenger } from './bookingRequest';
import { typeOf } from './passengers';
import type { Trip } from './trip';

/** One line of the bill. Passenger and journey are counted from 1. */
export interface Charge {
  passenger: number;
  journey: number;
  /**
   * What it is for: FA fare, IF infant's fare, SA seat, SR extra (a contribution to the climate, too), IN insurance, PM payment
   * fee, MD fee for a change, NR given up and not paid back; airport charges have codes of their own.
   */
  code: string;
  amount: Amount;
  /** The key with which the seat, the extra or the policy was bought. */
  service?: string;
}

/** A seat or an extra, for whom and on which way. */
export interface Choice {
  passenger: number;
  journey: number;
  service: string;
}

/** All that a trip costs, for each passenger on each way. */
export function chargesFor({ fares, passengers, seats, extras, insurance }: Trip): Charge[] {
  return [
    ...fares.flatMap((fare, way) => fareCharges(fare, way + 1, passengers)),
    ...(insurance ? insuranceCharges(insurance, fares, passengers) : []),
    ...seats.map((seat) => serviceCharge('SA', seat)),
    ...extras.map((extra) => serviceCharge('SR', extra)),
  ];
}

/** What everybody pays for flying one journey. Whoever carries an infant pays for it, under a code of its own. */
export function fareCharges(
  fare: Fare,
  journey: number,
  passengers: readonly RequestedPassenger[],
): Charge[] {
  const charges = chargesOf(fare).filter(({ chargeType }) => chargeType.code !== 'SA');
  return passengers.flatMap((passenger, position) => {
    const type = typeOf(passenger);
    const own = charges
      .filter(({ passengerApplicability }) => passengerApplicability[type])
      .map(({ chargeType, currencyAmounts: [amount] }) => ({ code: chargeType.code, amount }));
    const infants = charges
      .filter(({ passengerApplicability }) => passengerApplicability.infant && passenger.infants?.length)
      .map(({ currencyAmounts: [amount] }) => ({ code: 'IF', amount }));
    return [...own, ...infants].map((line) => ({ passenger: position + 1, journey, ...line }));
  });
}

export function serviceCharge(code: 'SA' | 'SR', choice: Choice): Charge {
  const amount = servicePriceOf(choice.service);
  // A choice has been checked before it comes here.
  if (!amount) throw new Error(`Nobody sells ${choice.service}.`);
  const { passenger, journey, service } = choice;
  return { passenger, journey, code, amount, service };
}

/** The charges for an insurance. The key of a policy ends with the fares that it covers. */
export function insuranceCharges(
  policy: string,
  fares: readonly Fare[],
  passengers: readonly RequestedPassenger[],
): Charge[] {
  const covered = policy.split(':');
  return fares.flatMap((fare, way) =>
    covered.includes(bookingKeyOf(fare))
      ? passengers.map((_, position) => ({
          passenger: position + 1,
          journey: way + 1,
          code: 'IN',
          amount: insurancePrice({ travellers: 1, fares: [fare] }),
          service: policy,
        }))
      : [],
  );
}

/** A fee as a charge. A sum that belongs to nobody alone stands with the first passenger. */
export function feeCharge(
  code: 'PM' | 'MD' | 'NR',
  units: number,
  currency: string,
  { passenger = 1, journey = 1 } = {},
): Charge[] {
  return units > 0 ? [{ passenger, journey, code, amount: amountRecord({ base: units }, currency) }] : [];
}

/** The sum of charges in smallest units, so that it is exact. */
export function sumOf(charges: readonly Charge[], currency: string): number {
  return charges.reduce((sum, { amount }) => sum + toUnits(amount.totalAmount, currency), 0);
}
