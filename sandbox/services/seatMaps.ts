import type { Aircraft } from '../flights/aircraft';
import type { Fare } from '../flights/bookingKey';
import { chance } from '../flights/chance';
import { amountRecord } from '../flights/money';
import { airline } from '../flights/timetable';
import { type SeatSelection, seatPrice, selectionKeyOf } from './seatSelections';
import { type Seat, seatsOf } from './seats';
import { type AssignedSeats, takenSeats } from './takenSeats';

/**
 * The seat maps of a fare, one for each of its flights. Only the seats of the fare's own cabin can be chosen; who checks in
 * pays nothing for what is left.
 */
export function seatMaps(fare: Fare, assigned: AssignedSeats, isCheckIn = false) {
  return fare.itinerary.map((flight) => {
    const { aircraft, key, number } = flight;
    const seats = seatsOf(aircraft);
    const taken = takenSeats(flight, assigned);
    const leg = {
      departure: { airport: { code: flight.from.code } },
      arrival: { airport: { code: flight.to.code } },
    };
    return {
      key,
      flightSegment: { key, flight: { airlineCode: { code: airline }, flightNumber: number }, legs: [leg] },
      seatMap: {
        key: seatMapKeyOf(aircraft),
        aircraftModel: { identifier: aircraft.identifier, name: aircraft.name },
      },
      seatOptions: seats.map((seat) => seatOption({ fare, flight, seat }, taken.has(seat.name), isCheckIn)),
    };
  });
}

/**
 * The key of an aircraft's seat map. Aircraft of one model may be furnished differently, so the number of seats is part of the
 * name.
 */
export function seatMapKeyOf({ identifier, seats }: Aircraft): string {
  return `${identifier}-${seats.Y + seats.W + seats.C}`;
}

function seatOption(selection: SeatSelection, reserved: boolean, isFree: boolean) {
  const { fare, flight, seat } = selection;
  const price = isFree ? amountRecord({ base: 0 }, fare.currency) : seatPrice(selection);
  return {
    selectionKey: selectionKeyOf(selection),
    seatCharges: [{ chargeType: { code: 'SA' }, currencyAmounts: [price] }],
    seatMapCell: {
      key: `${flight.aircraft.identifier}-${seat.name}`,
      rowIdentifier: String(seat.row),
      seatIdentifier: seat.letter,
      seatQualifiers: flight.aircraft.plainSeatMap ? {} : seatQualifiers(seat),
    },
    selectionValidity: {
      available: !reserved && seat.cabin === fare.family.cabin,
      reserved,
      reservedWithInfant: reserved && chance(flight.key, seat.name, 'infant') < 0.05,
    },
  };
}

function seatQualifiers({ aisle, kind }: Seat) {
  return {
    aisle,
    bulkheadFront: kind === 'front',
    emergencyExit: kind === 'exit',
    limitedRecline: kind === 'upright',
  };
}
