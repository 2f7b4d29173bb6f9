import type { UnknownAction } from '@reduxjs/toolkit';
import type { Day } from '@/core/dates';
import type { TravelOption } from '@/core/records/flights';
import type { BookingSearchRequest, SelectedFlight, TravelOptionCalendar } from '@/state/booking/types';
import type { EmptyRecord } from '@/state/emptyRecord';
import type { RootState } from '@/state/rootState';

/** What tells one list of flights from another: the way out, the way back, or a booked journey that moves. */
export interface FlightDirection {
  /** Translation key. */
  title: string;
  /** Follows the title where a trip has many flights: "2/3". */
  number?: string;
  /** In place of both, where the trip in the store decides. */
  titleOf?: (state: RootState) => string | undefined;
  /** The side of the trip to which the seats belong that are shown before a fare is chosen. */
  isReturn: boolean;
  calendarOf: (state: RootState) => TravelOptionCalendar | EmptyRecord | null | undefined;
  chosenOf: (state: RootState) => SelectedFlight | null | undefined;
  choose: (flight: SelectedFlight) => UnknownAction;
  /** Fares are shown in the currency in which they were searched. */
  currencyOf: (state: RootState) => string | undefined;
  /** What was asked for, in a new booking. */
  searchOf?: (state: RootState) => BookingSearchRequest | null | undefined;
  /** Asks for a day that the search didn't bring. */
  loadDay: (state: RootState, day: Day) => UnknownAction | undefined;
  /** Why a day has no flights, where that is known. */
  whyNone?: (state: RootState, day: Day) => string | undefined;
  /** The chosen flight ahead, which has to have arrived. */
  previousOf?: (state: RootState) => SelectedFlight | null | undefined;
  /** Why a flight can't follow that one: the key of a text. */
  whyNot?: (option: TravelOption, previous: SelectedFlight | null | undefined) => string | undefined;
  /** Only new bookings are counted. */
  analytics?: {
    list: 'Outbound' | 'Return';
    countsViews: boolean;
  };
  /** Leaves out fare families that are sold out. */
  filterFare?: boolean;
}
