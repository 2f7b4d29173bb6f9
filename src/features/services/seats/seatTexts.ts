/*
 * Puts a seat into words for a screen reader: place and status arrive already worked out, are
 * turned into text keys here, and are joined with the label and price.
 */
import type { SeatCell } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { amountOf, getDisplayingChargeAmountPropertyName } from '@/state/booking/prices';
import { type SeatPlace, seatLabel } from './seatCells';
import type { SeatStatus } from './seatLook';

const placeNames: Record<SeatPlace, string | undefined> = {
  window: 'label_window_seat',
  aisle: 'label_aisle_seat',
  middle: undefined,
};

const statusNames: Record<SeatStatus, string> = {
  free: 'label_free_seat',
  taken: 'there_were_people',
  closed: 'seat_unavailable',
  chosen: 'seat_selected',
};

/**
 * The amount shown may be another property than the baseAmount by which seatRules compares seats.
 */
export const seatPrice = ({ seatCharges }: SeatCell): number =>
  amountOf(seatCharges[0], getDisplayingChargeAmountPropertyName());

export interface SeenSeat {
  place: SeatPlace;
  status: SeatStatus;
  companion?: string;
  format: (amount: number) => string;
}

/** What a screen reader says: "12A, window, exit row, $18.00, free". */
export function describeSeat(seat: SeatCell, { place, status, companion, format }: SeenSeat): string {
  const { bulkheadFront, emergencyExit, limitedRecline } = seat.seatMapCell.seatQualifiers;
  const isOffered = status === 'free' || status === 'chosen';
  // The order here is the spoken order. Conditions that don't hold leave false, which the filter
  // drops; a free seat at price 0 still has its price read. A companion's name replaces the
  // status.
  return [
    seatLabel(seat),
    translate(placeNames[place]),
    emergencyExit && translate('label_exit_row'),
    bulkheadFront && translate('seat_high_class'),
    limitedRecline && translate('front_row_seats'),
    isOffered && format(seatPrice(seat)),
    companion ?? translate(statusNames[status]),
  ]
    .filter(Boolean)
    .join(', ');
}
