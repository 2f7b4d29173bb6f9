import { createSelector } from '@reduxjs/toolkit';
import { mapValues } from 'es-toolkit';
import { BookingType } from '@/core/trips';
import type { SelectedFlight } from '../booking/types';
import type { RootState } from '../rootState';
import type { AncillaryGroups, ChosenAncillaries, SeatChoice, Services } from '../service/types';
import { isNothing, nothing, wishesOf } from './wishes';

type TripState = Pick<RootState, 'booking' | 'service'>;

const isMultiCity = ({ booking }: TripState) => booking.type === BookingType.MultiCity;

const isTour = (state: TripState) => state.service.heldFrom?.isTour ?? isMultiCity(state);

export const servicesIn = (
  {
    multiCityBooking,
    chooseAncillary: extras,
    seatsChoose,
  }: Pick<RootState['service'], 'multiCityBooking' | 'chooseAncillary' | 'seatsChoose'>,
  isTour: boolean,
): Services =>
  isTour
    ? { extras: multiCityBooking.chosenAncillaries, seats: multiCityBooking.chosenSeats }
    : { extras, seats: [...seatsChoose.departure, ...seatsChoose.return] };

/** What travellers are to have on their trip: what a reservation holds for them, with their wishes. */
export const servicesOf = (state: TripState) => servicesIn(state.service, isTour(state));

/** What travellers want to have changed of what their reservation holds. */
export const wishesIn = (state: TripState) => wishesOf(state.service.heldFrom ?? nothing, servicesOf(state));

export const hasWishes = (state: TripState) => {
  const { added, givenUp } = wishesIn(state);
  return !isNothing(added) || !isNothing(givenUp);
};

/** What is chosen for one journey: `index` counts from 1, as seats and extras do. */
export const ofJourney = ({ extras, seats }: Services, index: number): Services => ({
  extras: mapValues(extras, (choices) => choices.filter(({ journey }) => journey.index === index)),
  seats: seats.filter(({ journey }) => journey.index === index),
});

/** One flight of the trip that is being booked, with all that was chosen for it. */
export interface ChosenJourney {
  /** The journey's place in the trip, from 1. */
  index: number;
  flight: SelectedFlight;
  /** What can be bought for the flight; absent until the answer is there. */
  offers?: AncillaryGroups;
  extras: ChosenAncillaries;
  seats: readonly SeatChoice[];
}

/** The chosen flights in their order: there and back, or one after the other. */
const selectFlights = createSelector(
  [
    isMultiCity,
    ({ booking }: TripState) => booking.departureFlight,
    ({ booking }: TripState) => booking.arrivalFlight,
    ({ booking }: TripState) => booking.multiCityBooking.selectedFlights,
  ],
  (hasLegs, departure, arrival, legs) => (hasLegs ? legs : [departure, arrival]),
);

const offersOf = ({ ancillary, multiCityBooking }: RootState['service'], hasLegs: boolean) =>
  hasLegs
    ? multiCityBooking.ancillaries.map(({ ancillaries }) => ancillaries)
    : [ancillary.departureFlight, ancillary.arrivalFlight];

/** Whether the offers at hand are those of a chosen fare, from an earlier visit to the extras. */
export const areOffersOf = (
  { fareOption }: Pick<SelectedFlight, 'fareOption'>,
  offers: AncillaryGroups | undefined,
): boolean => offers?.bookingKey?.includes(fareOption.bookingKey) === true;

/**
 * The journeys of the trip that is being booked, in their order. Until it is known what another flight sells, the extras of the one
 * before count at their old price: most come along. Its seats don't, and another kind of fare may include what was chosen.
 */
export const journeysOf = createSelector(
  [isMultiCity, selectFlights, ({ service }: TripState) => service],
  (hasLegs, flights, service): ChosenJourney[] => {
    const services = servicesIn(service, hasLegs);
    const offers = offersOf(service, hasLegs);
    return flights.flatMap((flight, position) => {
      const index = position + 1;
      if (!flight) return [];
      const { extras, seats } = ofJourney(services, index);
      const known = offers[position];
      const isKnown = areOffersOf(flight, known);
      const isSameKind = !known?.fareClass || known.fareClass === flight.fareOption.fareType.identifier;
      return [
        {
          index,
          flight,
          offers: known,
          extras: isKnown || isSameKind ? extras : {},
          seats: isKnown ? seats : [],
        },
      ];
    });
  },
);
