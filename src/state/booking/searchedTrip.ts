import { createSelector } from '@reduxjs/toolkit';
import { isEqual, pick } from 'es-toolkit';
import { BookingType } from '@/app/core/trips';
import type { RootState } from '../rootState';
import { type BookingSearchRequest, SearchedDirections, SearchStatus } from './types';

type State = Pick<RootState, 'booking'>;

/** The search that found the flights at hand. */
export function searchOf({ booking }: State): BookingSearchRequest | undefined {
  if (booking.booking !== SearchStatus.HasResults) return undefined;
  return booking.multiCityBooking.travelOptions[0]?.cachedBookingRequest ?? booking.cache_booking;
}

function typeOf({ typeData }: BookingSearchRequest): BookingType {
  if (typeData === SearchedDirections.MultiCityLeg) return BookingType.MultiCity;
  return typeData === SearchedDirections.Both ? BookingType.RoundTrip : BookingType.OneWay;
}

/** The trip that those flights were found for, where the search forms have put another one into the store. */
export const selectOvertakenTrip = createSelector(
  [searchOf, ({ booking }: State) => booking],
  (search, booking) => {
    if (!search) return undefined;
    const { pax, dateStart, dateReturn = 0 } = search;
    const trip = { type: typeOf(search), pax, dateStart, dateReturn };
    return isEqual(trip, pick(booking, ['type', 'pax', 'dateStart', 'dateReturn'])) ? undefined : trip;
  },
);
