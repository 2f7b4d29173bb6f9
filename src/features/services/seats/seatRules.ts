import { App } from '@/app/core/constants/app';
import { getNamedParam, getParam } from '@/app/core/facade';
import { anyText, listOf, number, record, type Shaped, text } from '@/app/core/shapes';
import type { ServicePassenger } from '@/features/common/services/serviceRow';
import { amountOf } from '@/state/booking/prices';
import type { PassengerFormData } from '@/state/booking/types';
import { isSeat, type MapCell } from '@/state/service/seatGrid';
import type { SeatCell, SeatChoice, SeatMapGrid } from '@/state/service/types';

/** What the rules look at: the type, `lap` for whom somebody carries, or any other field that the airline names. */
export type SeatPassenger = Pick<ServicePassenger, 'key'> & Partial<Pick<PassengerFormData, 'keyFollow'>>;

type Companion = Pick<PassengerFormData, 'key' | 'followAdult'>;

const seatZoneRule = record(
  { rows: listOf(number) },
  { passengerAccessCriteria: listOf(record({ key: text, criteria: listOf(anyText) })) },
);
export type SeatZoneRule = Shaped<typeof seatZoneRule>;

/** The rules for who may sit in which rows; none where the airline has no such zones. */
export function readSeatZones(): SeatZoneRule[] {
  const feature = getParam('feature_seat_zone_availability');
  return (feature?.enabled && getNamedParam(feature.lookUpParameter, listOf(seatZoneRule))) || [];
}

function isRowBarred(row: readonly MapCell[], zones: readonly SeatZoneRule[], passenger: SeatPassenger) {
  const rowNumber = Number.parseInt(row.find(isSeat)?.seatMapCell.rowIdentifier ?? '', 10);
  const zone = zones.find(({ rows }) => rows.includes(rowNumber));
  return zone?.passengerAccessCriteria?.some(({ key, criteria }) => {
    const value: unknown = Reflect.get(passenger, key);
    return Boolean(value) && !criteria.includes(String(value));
  });
}

const withLap = (passenger: SeatPassenger, companions: readonly Companion[]) => ({
  ...passenger,
  lap: companions.find(({ key, followAdult }) => key === 'infant' && followAdult === passenger.keyFollow)
    ?.key,
});

interface Traveller {
  passenger?: SeatPassenger;
  /** Everybody of a new booking, with the infants. */
  companions?: readonly Companion[];
  zones: readonly SeatZoneRule[];
  /** The seat of a managed reservation that the passenger has paid for. */
  heldSeat?: SeatChoice;
  isEditingJourney?: boolean;
}

/** Keys of the free seats that this traveller can't have all the same. */
export function findBarredSeats(
  { seats }: SeatMapGrid,
  { passenger, companions = [], zones, heldSeat, isEditingJourney }: Traveller,
): Set<string> {
  const paid = App.featureMMBAllowsDowngrading.enabled ? 0 : amountOf(heldSeat?.seatCharges, 'baseAmount');
  const isDowngrade = (seat: SeatCell) =>
    amountOf(seat.seatCharges[0], 'baseAmount') < paid &&
    // On a changed flight the same seat may have become cheaper; it can be kept.
    !(isEditingJourney && seat.seatName === heldSeat?.seatName);

  const traveller = passenger && withLap(passenger, companions);
  const barred = seats.flatMap((row) => {
    const isBarred = traveller && isRowBarred(row, zones, traveller);
    return row.filter(isSeat).filter((seat) => isBarred || isDowngrade(seat));
  });
  return new Set(barred.map(({ selectionKey }) => selectionKey));
}
