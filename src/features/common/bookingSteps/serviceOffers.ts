import { App } from '@/core/airline/app';
import { BookingType } from '@/core/trips';
import type { RootState } from '@/state/rootState';
import { fetchMultiCityBookingAncillaries, getAncillary } from '@/state/service/actions';
import { areOffersOf, journeysOf } from '@/state/trip/journeys';

type TripState = Pick<RootState, 'booking' | 'service'>;

/** Whether nothing has to be asked for before the extras can show; `orMissing`: or before the trip can be paid without. */
export const holdsOffersOfFares = (state: TripState, orMissing = false) =>
  journeysOf(state).every(
    ({ flight, offers }) => areOffersOf(flight, offers) && (orMissing || !offers?.isMissing),
  );

/** The requests for what can be bought for the chosen fares, as far as it isn't known yet. */
export function askForOffers(state: TripState, { isQuiet = false } = {}) {
  const journeys = journeysOf(state);
  const fares = journeys.map(({ flight: { fareOption } }) => ({
    bookingKey: fareOption.bookingKey,
    fareClass: fareOption.fareType.identifier,
    defaultBaggage: true,
  }));
  if (state.booking.type === BookingType.MultiCity) {
    return [
      fetchMultiCityBookingAncillaries(fares.map((fare) => ({ ...fare, keyTrip: App.departureFlight }))),
    ];
  }
  return fares.flatMap(({ bookingKey: key, ...fare }, position) => {
    const { offers } = journeys[position] ?? {};
    if (offers?.bookingKey?.includes(key) && !offers.isMissing) return [];
    return [getAncillary({ ...fare, key, isQuiet, keyTrip: position ? 'arrivalFlight' : 'departureFlight' })];
  });
}
