import { createSelector } from '@reduxjs/toolkit';
import { mapValues } from 'es-toolkit';
import { BookingType } from '@/app/core/trips';
import type { SelectedFlight } from '../booking/types';
import type { RootState } from '../rootState';
import type { AncillaryGroups, ChosenAncillaries, SeatChoice } from '../service/types';

/** What travellers want to have, and what a reservation holds for them already. */
export interface ChosenServices {
  extras: ChosenAncillaries;
  seats: readonly SeatChoice[];
  heldExtras: ChosenAncillaries;
  heldSeats: readonly SeatChoice[];
}

/** The services of a trip, however many journeys it has. */
export function servicesOf({ service }: Pick<RootState, 'service'>, isMultiCity: boolean): ChosenServices {
  if (isMultiCity) {
    const { chosenAncillaries, chosenSeats, chosenAncillariesCache, chosenSeatsCache } =
      service.multiCityBooking;
    return {
      extras: chosenAncillaries,
      seats: chosenSeats,
      heldExtras: chosenAncillariesCache ?? {},
      heldSeats: chosenSeatsCache ?? [],
    };
  }
  const { chooseAncillary, seatsChoose, chooseAncillaryCache, seatsChooseCache } = service;
  return {
    extras: chooseAncillary,
    seats: [...seatsChoose.departure, ...seatsChoose.return],
    heldExtras: chooseAncillaryCache,
    heldSeats: [...(seatsChooseCache.departure ?? []), ...(seatsChooseCache.return ?? [])],
  };
}

/** What is chosen for one journey: `index` counts from 1, as seats and extras do. */
export const ofJourney = ({ extras, seats }: Pick<ChosenServices, 'extras' | 'seats'>, index: number) => ({
  extras: mapValues(extras, (choices) => choices.filter(({ journey }) => journey.index === index)),
  seats: seats.filter(({ journey }) => journey.index === index),
});

/** One flight of the trip that is being booked, with all that was chosen for it. */
export interface ChosenJourney {
  /** From 1. */
  index: number;
  flight: SelectedFlight;
  /** What can be bought for it; absent until the answer is there. */
  offers?: AncillaryGroups;
  extras: ChosenAncillaries;
  seats: readonly SeatChoice[];
}

type TripState = Pick<RootState, 'booking' | 'service'>;

const isMultiCity = ({ booking }: TripState) => booking.type === BookingType.MultiCity;

/** There and back, or one after the other. */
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

/** The journeys of the trip that is being booked, in their order. */
export const journeysOf = createSelector(
  [isMultiCity, selectFlights, ({ service }: TripState) => service],
  (hasLegs, flights, service): ChosenJourney[] => {
    const services = servicesOf({ service }, hasLegs);
    const offers = offersOf(service, hasLegs);
    return flights.flatMap((flight, position) => {
      const index = position + 1;
      return flight ? [{ index, flight, offers: offers[position], ...ofJourney(services, index) }] : [];
    });
  },
);
