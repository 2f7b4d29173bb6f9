/*
 * Describes a search for destinations and the state that keeps it beside the two lists of results.
 */
import type { Day } from '@/core/dates';
import type { DestinationSuggestion, TripType } from '@/core/records/destinations';
import type { EmptyRecord } from '../emptyRecord';

export interface DestinationQuery {
  departureAirport?: string;
  /** "YYYY-MM-DD" */
  departureDate?: Day;
  returnDate?: Day;
  currencyCode?: string;
  adultCount?: number;
  childCount?: number;
  infantCount?: number;
  tripType?: TripType;
  /** The traveller's budget. */
  price?: number;
}

export interface DestinationState {
  data: DestinationSuggestion[];
  favoriteDestinations: DestinationSuggestion[];
  /**
   * Empty until a search is set, so readers must expect each field to be absent.
   */
  queries: DestinationQuery | EmptyRecord;
}
