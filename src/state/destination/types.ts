import type { TRIP_TYPES } from '@/app/core/constants/enums';
import type { ArticleLanguage } from '@/app/core/records/content';
import type { EmptyRecord } from '../emptyRecord';

type TripType = (typeof TRIP_TYPES)[keyof typeof TRIP_TYPES];

export interface DestinationQuery {
  departureAirport?: string;
  /** "YYYY-MM-DD" */
  departureDate?: string;
  returnDate?: string;
  currencyCode?: string;
  adultCount?: number;
  childCount?: number;
  infantCount?: number;
  tripType?: TripType;
  /** The traveller's budget. */
  price?: number;
}

export interface DestinationSuggestion {
  id: string;
  currencyCode: string;
  /** Lists of airport codes as JSON text. */
  departureAirports?: string;
  arrivalAirports?: string;
  /** The airport that was asked for, to which the prices belong. */
  pricedFrom?: string;
  tripType?: TripType;
  articleLanguage?: ArticleLanguage;
  departureLowestPrice?: number;
  departureLowestFareDate?: string;
  returnLowestPrice?: number;
  returnLowestFareDate?: string;
}

export interface DestinationState {
  data: DestinationSuggestion[];
  favoriteDestinations: DestinationSuggestion[];
  /** Milliseconds since the epoch, picked on the budget form. */
  departureDate: number | null;
  returnDate: number | null;
  queries: DestinationQuery | EmptyRecord;
}
