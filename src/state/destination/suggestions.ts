import { TRIP_TYPES } from '@/app/core/constants/enums';
import { call, path, query } from '../http';
import { type ServerArticle, toArticle } from '../main/articles';
import type { DestinationQuery, DestinationSuggestion } from './types';

interface LowestFare {
  baseAmount: number;
  departureDate: string;
}

interface ServerDestination {
  id: string;
  currencyCode: string;
  departureAirports?: string[];
  arrivalAirports?: string[];
  tripType: keyof typeof TRIP_TYPES;
  article?: ServerArticle;
  departureLowestFareOption?: LowestFare;
  returnLowestFareOption?: LowestFare;
}

const asText = (codes: string[] | undefined) => codes && JSON.stringify(codes);

const transformServerlessDestinationsData = (
  destinations: readonly ServerDestination[] = [],
): DestinationSuggestion[] =>
  destinations.map(
    ({ article, departureLowestFareOption: outbound, returnLowestFareOption: back, ...destination }) => ({
      ...destination,
      departureAirports: asText(destination.departureAirports),
      arrivalAirports: asText(destination.arrivalAirports),
      tripType: TRIP_TYPES[destination.tripType],
      articleLanguage: article && toArticle(article).articleLanguages[0],
      departureLowestPrice: outbound?.baseAmount,
      departureLowestFareDate: outbound?.departureDate,
      returnLowestPrice: back?.baseAmount,
      returnLowestFareDate: back?.departureDate,
    }),
  );

export const transformServerlessGetDestinationSuggestionsRequest = ({
  tripType,
  ...search
}: DestinationQuery) => ({
  ...search,
  tripType:
    tripType === undefined ? undefined : tripType === TRIP_TYPES.round_trip ? 'round_trip' : 'one_way',
});

/** Both lists of destinations are asked for in the same way. */
const fetchList = (paths: { sls: string; api: string }) => async (search: DestinationQuery) => {
  const places = await call<ServerDestination[], DestinationSuggestion[] | undefined>({
    sls: (client) =>
      client.get(paths.sls + query(transformServerlessGetDestinationSuggestionsRequest(search))),
    adapt: transformServerlessDestinationsData,
    api: (client) => client.get(paths.api + query({ ...search })),
  });
  return places?.map((place) => ({ ...place, pricedFrom: search.departureAirport }));
};

export const fetchSuggestions = fetchList({ sls: '/mobile/destinations', api: '/api/destination' });

export const fetchFavorites = fetchList({
  sls: '/mobile/users/favoriteDestinations',
  api: '/api/destination/favorites/',
});

/** The older API takes a favourite off by the same request. */
export const addFavorite = (id: string) =>
  call({
    sls: (client) => client.post('/mobile/users/favoriteDestinations', { id }),
    api: (client) => client.post(path`/api/destination/favorite/${id}`),
  });
