import { sumBy } from 'es-toolkit';
import { exact } from '@/app/core/money';
import { amountOf } from '../booking/prices';
import type { ReservationView } from '../myBooking/types';
import type { PriceObject } from '../payment/types';
import type { AncillaryChoice, SeatChoice } from '../service/types';

interface Services {
  extras: readonly Pick<AncillaryChoice, 'ancillaryCharge'>[];
  seats: readonly Pick<SeatChoice, 'seatCharges'>[];
}

const priceOf = ({ extras, seats }: Services) =>
  sumBy(extras, ({ ancillaryCharge }) => amountOf(ancillaryCharge)) +
  sumBy(seats, ({ seatCharges }) => amountOf(seatCharges));

/**
 * What is chosen now costs so much more than what those who choose hold already, and the rest is still owed. Below 0
 * nothing is paid, and nothing is paid back. The booking's charges don't say what is held: some are for help at the airport,
 * or for a seat that the airline has taken away.
 */
export function amountToPay(
  { paidAmount: paid, remainingAmount }: Pick<ReservationView, 'paidAmount' | 'remainingAmount'>,
  chosen: Services,
  held: Services,
): PriceObject {
  const requirePayment = exact(priceOf(chosen) - priceOf(held) + remainingAmount);
  return { requirePayment, paid, newPrice: exact(paid + requirePayment) };
}
