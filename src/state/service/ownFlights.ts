import { uniq } from 'es-toolkit';
import type { AncillaryOption, OwnFlight } from '@/core/records/services';
import { reduceFlightToSegments } from '../booking/segments';
import type { RootState } from '../rootState';
import { openReservation } from '../trip/openReservation';

/** Where an extra is sold: `ownFlight` for one flight, `ownAirport` at one airport, neither for the whole way. */
export type Placed = Pick<AncillaryOption, 'requirementLocation' | 'ownFlight' | 'ownAirport'>;

/** Which of the way's flights an extra is for. One at an airport or for the whole way counts as the only one. */
export const placeOnWay = ({ ownFlight }: Placed): Pick<OwnFlight, 'index' | 'of'> =>
  ownFlight ?? { index: 1, of: 1 };

export function flightCodeOf({ requirementLocation }: Placed): string | undefined {
  const { flight } = requirementLocation ?? {};
  return flight && flight.airlineCode.code + flight.flightNumber;
}

export const airportOf = ({ requirementLocation }: Placed) => requirementLocation?.airport?.code;

type Item = Placed & { ancillaryItem: { key: string } };

/**
 * The items, each with its own flight or airport. `way` lists the codes of the way's flights; where there is one, nothing needs
 * to name it.
 */
export function withOwnFlights<Sold extends Item>(items: readonly Sold[], way: readonly string[]): Sold[] {
  const flights = uniq(way);
  const isAtSeveral = ({ ancillaryItem: { key } }: Sold) =>
    uniq(items.filter((other) => other.ancillaryItem.key === key).map(airportOf)).length > 1;
  return items.map((item) => {
    const flightCode = flightCodeOf(item);
    if (!flightCode) {
      // An extra for the whole way may name where that begins.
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
