/*
 * Lets one picker work on two places in the store: `booking` for a search and `myBooking` for a
 * booked flight. Both objects have the same shape, so the picker chooses one and needs no further
 * distinction. The setters and `swap` only build actions; nothing changes until the caller
 * dispatches them.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import type { AirportRecord } from '@/core/records/reference';
import { setArrival, setDeparture } from '@/state/booking/actions';
import { swapPlace, swapPlaceMyBooking } from '@/state/booking/swapPlace';
import { setArrivalMyBooking, setDepartureMyBooking } from '@/state/myBooking/actions';
import type { RootState } from '@/state/rootState';

type Airport = AirportRecord | null | undefined;

/** The trip whose airports a picker changes. */
export interface PickedTrip {
  ends: (state: RootState) => { from?: Airport; to?: Airport };
  setOrigin: (from: AirportRecord | null) => UnknownAction;
  setDestination: (to: AirportRecord | null) => UnknownAction;
  /**
   * Gives a list, of which the caller has to dispatch each action, in order.
   */
  swap: (from: AirportRecord | undefined, to: AirportRecord | undefined) => UnknownAction[];
}

export const searchedTrip: PickedTrip = {
  ends: ({ booking }) => booking,
  setOrigin: (from) => setDeparture({ from }),
  setDestination: (to) => setArrival({ to }),
  swap: swapPlace,
};

export const changedTrip: PickedTrip = {
  ends: ({ myBooking }) => myBooking,
  setOrigin: (from) => setDepartureMyBooking({ from }),
  setDestination: (to) => setArrivalMyBooking({ to }),
  swap: swapPlaceMyBooking,
};
