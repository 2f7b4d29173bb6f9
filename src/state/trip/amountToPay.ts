import { sumBy } from 'es-toolkit';
import { exact } from '@/app/core/money';
import { amountOf } from '../booking/prices';
import type { ReservationView } from '../myBooking/types';
import type { PriceObject } from '../payment/types';
import type { AncillaryChoice, SeatChoice } from '../service/types';

type Priced = Pick<ReservationView, 'journeys' | 'paidAmount' | 'remainingAmount' | 'totalPriceAncillary'>;

interface Chosen {
  extras: readonly Pick<AncillaryChoice, 'ancillaryCharge'>[];
  seats: readonly Pick<SeatChoice, 'seatCharges'>[];
}

const SERVICES = ['SA', 'SR'];

/** What those paid for services who take no part in the choice: nothing of theirs is given back. */
const paidByOthers = ({ journeys }: Priced, choosing: ReadonlySet<string> | undefined) =>
  choosing
    ? sumBy(
        journeys
          .flatMap(({ charges }) => charges)
          .filter(
            ({ chargeType, passenger }) =>
              SERVICES.includes(chargeType.code) && passenger && !choosing.has(passenger.key),
          ),
        (charge) => amountOf(charge),
      )
    : 0;

const priceOf = ({ extras, seats }: Chosen) =>
  sumBy(extras, ({ ancillaryCharge }) => amountOf(ancillaryCharge)) +
  sumBy(seats, ({ seatCharges }) => amountOf(seatCharges));

/** Not every airline repeats what a booked extra has cost. */
const isPriced = ({ extras, seats }: Chosen) =>
  extras.every(({ ancillaryCharge }) => ancillaryCharge) && seats.every(({ seatCharges }) => seatCharges);

/**
 * What is chosen now costs so much more than what the passengers hold already, and the rest is still owed. Below 0
 * nothing is paid, and nothing is paid back. `choosing` has the keys of those who take part; without it everybody does.
 * What is `held` without a price counts on neither side.
 */
export function amountToPay(
  reservation: Priced,
  chosen: Chosen,
  choosing?: ReadonlySet<string>,
  held?: Chosen,
): PriceObject {
  const { paidAmount: paid, remainingAmount, totalPriceAncillary } = reservation;
  const before =
    held && !isPriced(held) ? priceOf(held) : totalPriceAncillary - paidByOthers(reservation, choosing);
  const requirePayment = exact(priceOf(chosen) - before + remainingAmount);
  return { requirePayment, paid, newPrice: exact(paid + requirePayment) };
}
