import { TRIP_TYPES } from '@/app/core/constants/enums';
import { anyText, number, record, type Shape, text } from '@/app/core/shapes';
import { call, callForRecords, path, query } from '../http';
import { languageOfArticle, type ServerArticle, toArticle } from '../main/articles';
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

const toSuggestion = ({
  article,
  departureLowestFareOption: outbound,
  returnLowestFareOption: back,
  ...destination
}: ServerDestination) => ({
  ...destination,
  departureAirports: asText(destination.departureAirports),
  arrivalAirports: asText(destination.arrivalAirports),
  tripType: TRIP_TYPES[destination.tripType],
  articleLanguage: article && toArticle(article).articleLanguages[0],
  departureLowestPrice: outbound?.baseAmount,
  departureLowestFareDate: outbound?.departureDate,
  returnLowestPrice: back?.baseAmount,
  returnLowestFareDate: back?.departureDate,
});

const readSuggestion = record(
  { id: anyText, currencyCode: text },
  {
    departureAirports: text,
    arrivalAirports: text,
    articleLanguage: languageOfArticle,
    departureLowestPrice: number,
    departureLowestFareDate: text,
    returnLowestPrice: number,
    returnLowestFareDate: text,
  },
) as unknown as Shape<DestinationSuggestion>;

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
  const places = await callForRecords({
    sls: paths.sls + query(transformServerlessGetDestinationSuggestionsRequest(search)),
    adapt: toSuggestion,
    api: paths.api + query({ ...search }),
    read: readSuggestion,
  });
  return places.map((place) => ({ ...place, pricedFrom: search.departureAirport }));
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
