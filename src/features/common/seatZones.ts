import { getNamedParam, getParam } from '@/core/facade';
import type { SeatMapGrid } from '@/core/records/services';
import { anyNumber, anyText, listOf, record, type Shaped } from '@/core/shapes';
import type { PassengerFormData } from '@/state/booking/types';
import { isInfant } from '@/state/isInfant';
import { hasFreeSeat } from '@/state/service/seatGrid';
import type { SeatChoice } from '@/state/service/types';
import type { ServicePassenger } from './services/serviceRow';

const seatZone = record(
  { rows: listOf(anyNumber) },
  { passengerAccessCriteria: listOf(record({ key: anyText, criteria: listOf(anyText) })) },
);
export type SeatZone = Shaped<typeof seatZone>;

/**
 * What the rules look at of a passenger: the type, `lap` for whom somebody carries, or any other field that the airline names.
 */
export type SeatPassenger = Pick<ServicePassenger, 'key' | 'lap'> &
  Partial<Pick<PassengerFormData, 'keyFollow'>>;

/** The rules for who may sit in which rows; none where the airline has no such zones. */
export function readSeatZones(): SeatZone[] {
  const feature = getParam('feature_seat_zone_availability');
  return (feature?.enabled && getNamedParam(feature.lookUpParameter, listOf(seatZone))) || [];
}

/**
 * A passenger with whom they carry. Among the forms of a new booking an infant says whose lap it sits on; a reservation knows
 * it of the adult.
 */
export const withLap = <Passenger extends SeatPassenger>(
  passenger: Passenger,
  companions: readonly Pick<PassengerFormData, 'key' | 'followAdult'>[],
): Passenger => ({
  ...passenger,
  lap:
    passenger.lap ?? companions.find((one) => isInfant(one) && one.followAdult === passenger.keyFollow)?.key,
});

/** The field for which a passenger may not sit in the row, "12". */
export function whatBars(passenger: SeatPassenger, row: string, zones: readonly SeatZone[]) {
  const zone = zones.find(({ rows }) => rows.includes(Number.parseInt(row, 10)));
  return zone?.passengerAccessCriteria?.find(({ key, criteria }) => {
    const value: unknown = Reflect.get(passenger, key);
    return Boolean(value) && !criteria.includes(String(value));
  })?.key;
}

/** Whether this passenger can still choose a seat on the flight, beside those that companions have. */
export function hasSeatFor(
  passenger: SeatPassenger,
  grid: SeatMapGrid,
  ofCompanions: readonly SeatChoice[],
): boolean {
  const zones = readSeatZones();
  return hasFreeSeat(
    grid,
    ofCompanions,
    ({ seatMapCell }) => whatBars(passenger, seatMapCell.rowIdentifier, zones) !== undefined,
  );
}
