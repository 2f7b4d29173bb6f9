import { sumBy } from 'es-toolkit';
import { roundMoney } from '@/app/core/money';
import { amountOf } from '../booking/prices';
import type { ReservationView } from '../myBooking/types';
import type { PriceObject } from '../payment/types';
import type { AncillaryChoice, SeatChoice } from '../service/types';

type Priced = Pick<
  ReservationView,
  'journeys' | 'isPayment' | 'remainingAmount' | 'totalPriceAncillary' | 'totalChargeFareAndFee'
>;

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
        (charge) => roundMoney(amountOf(charge)),
      )
    : 0;

const priceOf = ({ extras, seats }: Chosen) =>
  sumBy(extras, ({ ancillaryCharge }) => amountOf(ancillaryCharge)) +
  sumBy(seats, ({ seatCharges }) => amountOf(seatCharges));

/** Not every airline repeats what a booked extra has cost. */
const isPriced = ({ extras, seats }: Chosen) =>
  extras.every(({ ancillaryCharge }) => ancillaryCharge) && seats.every(({ seatCharges }) => seatCharges);

/**
 * The difference between what is chosen now and what the passengers hold already. `choosing` has their keys; without
 * it everybody takes part. What is `held` without a price counts on neither side.
 */
export function amountToPay(
  reservation: Priced,
  chosen: Chosen,
  choosing?: ReadonlySet<string>,
  held?: Chosen,
): PriceObject {
  const { isPayment, remainingAmount, totalPriceAncillary, totalChargeFareAndFee } = reservation;
  const before =
    held && !isPriced(held) ? priceOf(held) : totalPriceAncillary - paidByOthers(reservation, choosing);
  const difference = priceOf(chosen) - before;
  const due = roundMoney(difference + remainingAmount);
  return {
    requirePayment: Math.max(0, due),
    paid: isPayment ? totalChargeFareAndFee : 0,
    newPrice: isPayment ? roundMoney(difference + totalChargeFareAndFee) : due,
  };
}
