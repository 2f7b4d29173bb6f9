import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { createFullName } from '@/app/core/values';
import type { CheckInReservation } from './types';

/** What stands for a pass that the airline hasn't made yet: it can be seen, but neither sent nor kept. */
export const isComing = ({ departureKey }: Pick<BoardingPassTicket, 'departureKey'>) => !departureKey;

const unknown = {
  gate: '-',
  seat: '-',
  SEQ: '-',
  BCBP: '',
  checked: false,
  passengerKey: '',
  passengerJourneyDetailKey: '',
  departureKey: '',
};

/** For somebody who is checked in, one for each flight of the journey. */
export function comingPasses(
  { locator, passengers, journeys }: CheckInReservation,
  journeyKey: string,
  passengerKey: string,
): BoardingPassTicket[] {
  const passenger = passengers.find((one) => one.passengerKey === passengerKey);
  const { segments = [] } = journeys.find(({ key }) => key === journeyKey) ?? {};
  return segments.map(({ flightCode, departure, arrival }) => ({
    ...unknown,
    flightCode,
    dateTime: departure.localScheduledTime,
    from: departure.airport.code,
    to: arrival.airport.code,
    key: passengerKey,
    name: createFullName(passenger?.name, passenger?.middleName, passenger?.surName),
    reservationLocator: locator,
    journeyKey,
  }));
}
