import { uniq } from 'es-toolkit';
import type { AncillaryOption, OwnFlight } from '@/core/records/services';
import { reduceFlightToSegments } from '../booking/segments';
import type { RootState } from '../rootState';
import { openReservation } from '../trip/openReservation';

/** `ownFlight` says where an extra is sold: one that has none is for the whole way, or for an airport. */
export type Placed = Pick<AncillaryOption, 'requirementLocation' | 'ownFlight' | 'ownAirport'>;

/** Something at an airport or for the whole way counts as the only one. */
export const placeOnWay = ({ ownFlight }: Placed): Pick<OwnFlight, 'index' | 'of'> =>
  ownFlight ?? { index: 1, of: 1 };

export function flightCodeOf({ requirementLocation }: Placed): string | undefined {
  const { flight } = requirementLocation ?? {};
  return flight && flight.airlineCode.code + flight.flightNumber;
}

export const airportOf = ({ requirementLocation }: Placed) => requirementLocation?.airport?.code;

type Item = Placed & { ancillaryItem: { key: string } };

/** `way` lists the codes of its flights. On a way with one flight nothing needs to name it. */
export function withOwnFlights<Sold extends Item>(items: readonly Sold[], way: readonly string[]): Sold[] {
  const flights = uniq(way);
  const isAtSeveral = ({ ancillaryItem: { key } }: Sold) =>
    uniq(items.filter((other) => other.ancillaryItem.key === key).map(airportOf)).length > 1;
  return items.map((item) => {
    const flightCode = flightCodeOf(item);
    if (!flightCode) {
      // What is for the whole way may name where that begins.
      const ownAirport = item.requirementLocation?.cityPair ? undefined : airportOf(item);
      return ownAirport && (flights.length > 1 || isAtSeveral(item)) ? { ...item, ownAirport } : item;
    }
    if (flights.length < 2) return item;
    return {
      ...item,
      ownFlight: { flightCode, index: flights.indexOf(flightCode) + 1, of: flights.length },
    };
  });
}

/** The flights of the way that a fare is for, whether it is being chosen or booked already. */
export function flightsOfFare(state: RootState, bookingKey: string): string[] {
  const { departureFlight, arrivalFlight, multiCityBooking } = state.booking;
  const chosen = [
    departureFlight,
    arrivalFlight,
    ...multiCityBooking.selectedFlights,
    state.myBooking.flightSelected,
  ].find((flight) => flight?.fareOption.bookingKey === bookingKey);
  const booked = openReservation(state)?.journeys.find(({ passengerJourneyDetails }) =>
    passengerJourneyDetails.some((detail) => detail.bookingKey === bookingKey),
  );
  const flights = chosen ? reduceFlightToSegments(chosen.flight) : (booked?.segments ?? []);
  return flights.map(({ flightCode }) => flightCode);
}
