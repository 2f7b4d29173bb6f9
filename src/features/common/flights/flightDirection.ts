import type { UnknownAction } from '@reduxjs/toolkit';
import type { Day } from '@/core/dates';
import type { FareOption, TravelOption } from '@/core/records/flights';
import type { BookingSearchRequest, SelectedFlight, TravelOptionCalendar } from '@/state/booking/types';
import type { EmptyRecord } from '@/state/emptyRecord';
import type { RootState } from '@/state/rootState';

/** The booked flight in whose place another one is chosen. */
export interface BookedFlight {
  isSameFlight: (option: TravelOption) => boolean;
  isSameFare: (fare: FareOption) => boolean;
  /** What a fare costs everybody beyond what is paid; nothing where the booking doesn't tell. */
  dueFor: (fare: FareOption) => number | undefined;
  /** The key of the text that says what the prices are. */
  aboutPrices: string;
}

/** What tells one list of flights from another: the way out, the way back, or a booked journey that moves. */
export interface FlightDirection {
  /** The translation key of the list's title. */
  title: string;
  /** The flight's number, which follows the title where a trip has many: "2/3". */
  number?: string;
  /** The title in place of both, where the trip in the store decides. */
  titleOf?: (state: RootState) => string | undefined;
  /** The side of the trip to which the seats belong that are shown before a fare is chosen. */
  isReturn: boolean;
  calendarOf: (state: RootState) => TravelOptionCalendar | EmptyRecord | null | undefined;
  chosenOf: (state: RootState) => SelectedFlight | null | undefined;
  choose: (flight: SelectedFlight) => UnknownAction;
  /** The currency in which the fares were searched, and are shown. */
  currencyOf: (state: RootState) => string | undefined;
  /** The search behind the list, in a new booking. */
  searchOf?: (state: RootState) => BookingSearchRequest | null | undefined;
  /** Asks for a day that the search didn't bring. */
  loadDay: (state: RootState, day: Day) => UnknownAction | undefined;
  /** Why a day has no flights, where that is known. */
  whyNone?: (state: RootState, day: Day) => string | undefined;
  /** The chosen flight ahead, which has to have arrived. */
  previousOf?: (state: RootState) => SelectedFlight | null | undefined;
  /** Why a flight can't follow the chosen one ahead: the key of a text. */
  whyNot?: (option: TravelOption, previous: SelectedFlight | null | undefined) => string | undefined;
  bookedOf?: (state: RootState) => BookedFlight | undefined;
  /** What is counted, which only new bookings are. */
  analytics?: {
    list: 'Outbound' | 'Return';
    countsViews: boolean;
  };
  /** Whether to leave out fare families that are sold out. */
  filterFare?: boolean;
}
