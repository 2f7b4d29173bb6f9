import type { Fare } from '../flights/bookingKey';
import { type Amount, toUnits } from '../flights/money';
import { chargesOf } from '../flights/pricing';
import { insurancePrice } from '../services/insurance';
import { servicePriceOf } from '../services/servicePrice';
import type { RequestedExtra, RequestedPassenger, RequestedSeat } from './bookingRequest';
import { typeOf } from './passengers';
import type { Trip } from './trip';

interface Line {
  /** FA fare, IF infant's fare, SA seat, SR extra, IN insurance, PM payment fee; airport charges have codes of their own. */
  code: string;
  amount: Amount;
}

/** One line of the bill. Passenger and journey are counted from 1. */
export interface Charge extends Line {
  passenger: number;
  journey: number;
}

/** All that a trip costs, for each passenger on each way. */
export function chargesFor({ fares, passengers, seats, extras, insurance }: Trip): Charge[] {
  const personal = fares.flatMap((fare, way) =>
    passengers.flatMap((passenger, position) => {
      const lines = fareLines(fare, passenger);
      if (insurance) lines.push({ code: 'IN', amount: insurancePrice({ travellers: 1, fares: [fare] }) });
      return lines.map((line) => ({ passenger: position + 1, journey: way + 1, ...line }));
    }),
  );
  return [
    ...personal,
    ...seats.flatMap((seat) => serviceCharge('SA', seat, seat.selectionKey)),
    ...extras.flatMap((extra) => serviceCharge('SR', extra, extra.purchaseKey)),
  ];
}

/** In smallest units, so that it is exact. */
export function sumOf(charges: readonly Charge[], currency: string): number {
  return charges.reduce((sum, { amount }) => sum + toUnits(amount.totalAmount, currency), 0);
}

/** Whoever carries an infant pays for it, under a code of its own. */
function fareLines(fare: Fare, passenger: RequestedPassenger): Line[] {
  const type = typeOf(passenger);
  const charges = chargesOf(fare).filter(({ chargeType }) => chargeType.code !== 'SA');
  const own = charges
    .filter(({ passengerApplicability }) => passengerApplicability[type])
    .map(({ chargeType, currencyAmounts: [amount] }) => ({ code: chargeType.code, amount }));
  const infants = charges
    .filter(({ passengerApplicability }) => passengerApplicability.infant && passenger.infants?.length)
    .map(({ currencyAmounts: [amount] }) => ({ code: 'IF', amount }));
  return [...own, ...infants];
}

function serviceCharge(code: string, place: RequestedSeat | RequestedExtra, serviceKey: string): Charge[] {
  const amount = servicePriceOf(serviceKey);
  return amount ? [{ passenger: place.passenger.index, journey: place.journey.index, code, amount }] : [];
}
