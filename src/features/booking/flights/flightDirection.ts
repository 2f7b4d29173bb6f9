/*
 * Holds two constant descriptions of a flight list, so that the same components serve both ways. A
 * component reads the calendar and the choice through the selectors and stores a new choice by
 * dispatching what choose returns.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { setArrivalFly, setDepartureFly } from '@/state/booking/actions';
import { FlightListType } from '@/state/booking/searchRequest';
import type { SelectedFlight } from '@/state/booking/types';
import type { RootState } from '@/state/rootState';

/** What tells the list of the way out from that of the way back. */
export interface FlightDirection {
  type: FlightListType;
  /** Translation key. */
  title: string;
  analyticsList: 'Outbound' | 'Return';
  calendarOf: (state: RootState) => RootState['booking']['travelOptionDeparture'];
  /**
   * Handed to useAppSelector as it is, so it should return what the state holds rather than build
   * a new object on each call.
   */
  chosenOf: (state: RootState) => SelectedFlight | null | undefined;
  choose: (flight: SelectedFlight) => UnknownAction;
}

export const outbound: FlightDirection = {
  type: FlightListType.Outbound,
  title: 'trip',
  analyticsList: 'Outbound',
  calendarOf: ({ booking }) => booking.travelOptionDeparture,
  chosenOf: ({ booking }) => booking.departureFlight,
  choose: setDepartureFly,
};

export const wayBack: FlightDirection = {
  type: FlightListType.Return,
  title: 'return_trip',
  analyticsList: 'Return',
  calendarOf: ({ booking }) => booking.travelOptionReturn,
  // In the booking state "arrival" stands for the whole flight back, not for a landing.
  chosenOf: ({ booking }) => booking.arrivalFlight,
  choose: setArrivalFly,
};
