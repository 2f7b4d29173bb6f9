/*
 * Gathers the effects for airports, searches, further flights and non-combinable fares into one
 * list.
 */
import { airportEffects } from './airports';
import { loadMoreFlights } from './moreFlights';
import { findNonCombinableFares } from './nonCombinableFares';
import { searchFlights, searchMultiCityFlights } from './search';

export const bookingEffects = [
  ...airportEffects,
  searchFlights,
  searchMultiCityFlights,
  loadMoreFlights,
  findNonCombinableFares,
];
