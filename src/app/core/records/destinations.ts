import type { TRIP_TYPES } from '@/app/core/constants/enums';
import type { ArticleLanguage } from './content';

export type TripType = (typeof TRIP_TYPES)[keyof typeof TRIP_TYPES];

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
