import type { UnknownAction } from '@reduxjs/toolkit';
import type { AirportRecord } from '@/core/records/reference';
import { setArrivalMyBooking, setDepartureMyBooking, swapTripMyBooking } from '../myBooking/actions';
import { setArrival, setDeparture, setTrip } from './actions';

type Airport = AirportRecord | null;

interface TripActions {
  setTrip: (trip: { from: Airport; to: Airport }) => UnknownAction;
  setDeparture: (departure: { from: Airport }) => UnknownAction;
  setArrival: (arrival: { to: Airport }) => UnknownAction;
}

/** The actions that exchange both airports of a search form, of which one may still be missing. */
const swapWith =
  (actions: TripActions) =>
  (from: Airport | undefined, to: Airport | undefined): UnknownAction[] => {
    if (from) return [actions.setTrip({ from: to ?? null, to: from })];
    // In this order: a new departure loads the arrivals that can be reached from it.
    return to ? [actions.setArrival({ to: null }), actions.setDeparture({ from: to })] : [];
  };

export const swapPlace = swapWith({ setTrip, setDeparture, setArrival });

export const swapPlaceMyBooking = swapWith({
  setTrip: swapTripMyBooking,
  setDeparture: setDepartureMyBooking,
  setArrival: setArrivalMyBooking,
});
