import { App } from '@/app/core/constants/app';
import type { SeatCell, SeatMapGrid } from '@/app/core/records/services';
import { type SeatPassenger, type SeatZone, whatBars } from '@/features/common/seatZones';
import { amountOf } from '@/state/booking/prices';
import { isSeat } from '@/state/service/seatGrid';
import type { SeatChoice } from '@/state/service/types';

interface Traveller {
  passenger?: SeatPassenger;
  zones: readonly SeatZone[];
  /** The seat of a managed reservation that the passenger has paid for. */
  heldSeat?: SeatChoice;
  isEditingJourney?: boolean;
}

/** Keys of the free seats that this traveller can't have all the same. */
export function findBarredSeats(
  { seats }: SeatMapGrid,
  { passenger, zones, heldSeat, isEditingJourney }: Traveller,
): Set<string> {
  const paid = App.featureMMBAllowsDowngrading.enabled ? 0 : amountOf(heldSeat?.seatCharges, 'baseAmount');
  const isDowngrade = (seat: SeatCell) =>
    amountOf(seat.seatCharges[0], 'baseAmount') < paid &&
    // On a changed flight the same seat may have become cheaper; it can be kept.
    !(isEditingJourney && seat.seatName === heldSeat?.seatName);

  const isBarred = ({ seatMapCell }: SeatCell) =>
    passenger !== undefined && whatBars(passenger, seatMapCell.rowIdentifier, zones) !== undefined;
  const barred = seats
    .flat()
    .filter(isSeat)
    .filter((seat) => isBarred(seat) || isDowngrade(seat));
  return new Set(barred.map(({ selectionKey }) => selectionKey));
}
