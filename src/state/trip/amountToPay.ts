import { sumBy } from 'es-toolkit';
import { SEAT_CHARGE } from '@/core/constants/charges';
import { exact } from '@/core/money';
import { amountOf } from '../booking/prices';
import type { ReservationView } from '../myBooking/types';
import type { PriceObject } from '../payment/types';
import type { AncillaryChoice, SeatChoice } from '../service/types';

type Priced = Pick<ReservationView, 'journeys' | 'paidAmount' | 'remainingAmount'>;

interface Services {
  extras: readonly Pick<AncillaryChoice, 'ancillaryCharge'>[];
  seats: readonly Pick<SeatChoice, 'seatCharges'>[];
}

const priceOfSeats = ({ seats }: Services) => sumBy(seats, ({ seatCharges }) => amountOf(seatCharges));

const priceOf = (services: Services) =>
  sumBy(services.extras, ({ ancillaryCharge }) => amountOf(ancillaryCharge)) + priceOfSeats(services);

/** What those who choose have paid for seats that the airline has taken away since. */
function paidForLostSeats({ journeys }: Priced, held: Services, choosing: ReadonlySet<string>): number {
  // Not every airline repeats what a booked seat has cost.
  if (held.seats.some(({ seatCharges }) => !seatCharges)) return 0;
  const charges = journeys
    .flatMap(({ charges }) => charges)
    .filter(
      ({ chargeType, passenger }) => chargeType.code === SEAT_CHARGE && choosing.has(passenger?.key ?? ''),
    );
  return Math.max(0, sumBy(charges, (charge) => amountOf(charge)) - priceOfSeats(held));
}

/**
 * What is to be paid for a booking that exists: what the present choice costs more than what those who choose hold already, and
 * the rest that is still owed. Below 0 nothing is paid, and nothing is paid back. The booking's charges for services don't say
 * what is held: some are for help at the airport. A seat that is lost pays for other seats, and for nothing else.
 */
export function amountToPay(
  reservation: Priced,
  chosen: Services,
  held: Services,
  choosing: readonly string[],
): PriceObject {
  const { paidAmount: paid, remainingAmount } = reservation;
  const dearerSeats = Math.max(0, priceOfSeats(chosen) - priceOfSeats(held));
  const paidBefore = Math.min(dearerSeats, paidForLostSeats(reservation, held, new Set(choosing)));
  const requirePayment = exact(priceOf(chosen) - priceOf(held) - paidBefore + remainingAmount);
  return { requirePayment, paid, newPrice: exact(paid + requirePayment) };
}
