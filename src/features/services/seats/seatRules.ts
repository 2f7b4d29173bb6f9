import { App } from '@/core/airline/app';
import type { SeatCell, SeatMapGrid } from '@/core/records/services';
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
  /** What companions have chosen on this flight. */
  ofOthers?: readonly SeatChoice[];
}

const priceOf = ({ seatCharges }: SeatCell) => amountOf(seatCharges[0], 'baseAmount');

const isBarredTo = ({ passenger, zones }: Traveller, { seatMapCell }: SeatCell) =>
  passenger !== undefined && whatBars(passenger, seatMapCell.rowIdentifier, zones) !== undefined;

/**
 * The price below which no seat can be chosen. Who finds none left for them at what they paid can have a cheaper one on a
 * changed flight.
 */
export function lowestSeatPrice({ seats }: SeatMapGrid, traveller: Traveller): number {
  if (App.featureMMBAllowsDowngrading.enabled) return 0;
  const { heldSeat, isEditingJourney, ofOthers = [] } = traveller;
  const paid = amountOf(heldSeat?.seatCharges, 'baseAmount');
  const isOffered = (seat: SeatCell) =>
    seat.selectionValidity.available &&
    priceOf(seat) >= paid &&
    !isBarredTo(traveller, seat) &&
    !ofOthers.some(({ seatName }) => seatName === seat.seatName);
  return !isEditingJourney || seats.flat().filter(isSeat).some(isOffered) ? paid : 0;
}

/** The keys of the free seats that this traveller can't have all the same. */
export function findBarredSeats(grid: SeatMapGrid, traveller: Traveller): Set<string> {
  const lowest = lowestSeatPrice(grid, traveller);
  // The traveller's own seat may have become cheaper since; it can be kept.
  const isDowngrade = (seat: SeatCell) =>
    priceOf(seat) < lowest && seat.seatName !== traveller.heldSeat?.seatName;

  const barred = grid.seats
    .flat()
    .filter(isSeat)
    .filter((seat) => isBarredTo(traveller, seat) || isDowngrade(seat));
  return new Set(barred.map(({ selectionKey }) => selectionKey));
}
