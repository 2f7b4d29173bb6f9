import { groupBy, mapValues } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { textOr } from '@/core/texts/translation';
import { getActiveJourneys } from '@/state/myBooking/allowance';
import type { ReservationPassengerView, ReservationView } from '@/state/myBooking/types';
import type { RootState } from '@/state/rootState';
import {
  getAdditionalFromList,
  getAncillaryName,
  getSeatNames,
  getXNumber,
  placeNameOf,
} from '@/state/service/choiceTexts';
import type { Services } from '@/state/service/types';
import { hasWishes, ofJourney, servicesOf } from '@/state/trip/journeys';

type InfoTrip = ReservationPassengerView['infoTrip'];

export interface PassengerTrips extends Omit<InfoTrip, 'trip'> {
  /** The ways; `extras` is what was booked beside luggage and seats, a line each. */
  trip: (InfoTrip['trip'][number] & { extras?: string })[];
}

type ServiceTexts = Pick<PassengerTrips['trip'][number], 'luggage' | 'seat' | 'extras'>;

/** The name of something bought. Where editors have given it no title, its text has one. */
function nameOf(bought: Parameters<typeof getAncillaryName>[0]): string {
  const name = getAncillaryName(bought);
  return name === bought.ancillaryItem.name ? textOr(name, name) : name;
}

const listItems = (items: readonly Parameters<typeof nameOf>[0][]): string =>
  Object.entries(groupBy(items, (item) => nameOf(item) + placeNameOf(item)))
    .map(([name, same]) => `• ${name}${getXNumber(same)}`)
    .join('\n');

/** What a passenger has of these services. */
export function describeServices(passengerKey: string, { extras, seats }: Services): ServiceTexts {
  const own = mapValues(extras, (items) => items.filter(({ passenger }) => passenger.key === passengerKey));
  const { [App.keyNameAncillary.Baggage]: bags, ...others } = own;
  return {
    luggage: getAdditionalFromList(bags, App.keyNameAncillary.Baggage),
    seat: getSeatNames(seats.filter((seat) => (seat.passengerKey ?? seat.passenger.key) === passengerKey)),
    extras: listItems(Object.values(others).flat()),
  };
}

/** Tells what a passenger will have on a way once what is being bought is paid; nothing where it stays as it is. */
export function chosenTripServices(
  state: RootState,
  passengerKey: string,
  trip: number,
): ServiceTexts | undefined {
  const { reservation, journeyChooseEdit: changed, flightSelected } = state.myBooking;
  // Cancelled journeys have no trip in the list.
  const journey = reservation && getActiveJourneys(reservation.journeys)[trip];
  if (!journey) return undefined;
  if (changed && flightSelected) {
    return changed.index === journey.index ? describeServices(passengerKey, servicesOf(state)) : undefined;
  }
  const isChoosing = state.service.heldFrom?.choosing.includes(passengerKey);
  if (!isChoosing || !hasWishes(state)) return undefined;
  return describeServices(passengerKey, ofJourney(servicesOf(state), journey.index));
}

/** A passenger's flights, each with the extras that the booking has for it. */
export function withExtras(
  passenger: InfoTrip,
  { journeys }: Pick<ReservationView, 'journeys'>,
): PassengerTrips {
  const shown = getActiveJourneys(journeys);
  const extrasOf = (trip: number) =>
    (shown[trip]?.ancillaryPurchases ?? []).filter(
      ({ passenger: { key }, ancillaryItem }) =>
        key === passenger.passengerKey &&
        ancillaryItem.ancillaryCategory.name !== App.keyNameAncillary.Baggage,
    );
  return {
    ...passenger,
    trip: passenger.trip.map((way, trip) => ({ ...way, extras: listItems(extrasOf(trip)) })),
  };
}
