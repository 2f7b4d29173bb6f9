import { TRIP_TYPES } from '../constants/enums';
import { anyNumber, anyText, day, givenId, listOf, partial, type Read, type Shape } from '../shapes';
import { readArticle, readArticleLanguage } from './content';
import { madeFrom } from './reading';

export type TripType = (typeof TRIP_TYPES)[keyof typeof TRIP_TYPES];

/** The older API writes a list as JSON text. */
const codes: Shape<string[]> = (received) =>
  listOf(anyText)(typeof received === 'string' ? received.match(/\w+/g) : received);

/** The type of a trip, which backends give by its name or by the app's own number. */
const tripType: Shape<TripType> = (received) => {
  const said = anyText(received)?.toLowerCase();
  return Object.entries(TRIP_TYPES).find(([name, type]) => said === name || said === String(type))?.[1];
};

const fare = partial({ baseAmount: anyNumber, departureDate: day });

/**
 * A suggested destination; one without an article leads nowhere and is left out. The older API sends the first text and the prices
 * without the records around them.
 */
export const readSuggestion = madeFrom(
  partial({
    id: givenId,
    currencyCode: anyText,
    departureAirports: codes,
    arrivalAirports: codes,
    tripType,
    article: readArticle,
    articleLanguage: readArticleLanguage,
    departureLowestPrice: anyNumber,
    departureLowestFareDate: day,
    returnLowestPrice: anyNumber,
    returnLowestFareDate: day,
    departureLowestFareOption: fare,
    returnLowestFareOption: fare,
  }),
  ({
    article,
    articleLanguage = article?.articleLanguages[0],
    departureLowestFareOption: outbound,
    returnLowestFareOption: back,
    ...place
  }) =>
    articleLanguage && {
      id: articleLanguage.articleLanguageTitle,
      articleLanguage,
      departureLowestPrice: outbound?.baseAmount,
      departureLowestFareDate: outbound?.departureDate,
      returnLowestPrice: back?.baseAmount,
      returnLowestFareDate: back?.departureDate,
      ...place,
    },
);

export interface DestinationSuggestion extends Read<typeof readSuggestion> {
  /** The airport that was asked for, to which the prices belong. */
  pricedFrom?: string;
}
