import { inUseFirst } from '../languageInUse';
import { anyText, number, oneOf, or, record, type Shape } from '../shapes';
import { madeFrom, recordsOf, renamed } from './reading';

/** One remote parameter; `app/core/parameters.ts` types the values by key. */
export interface RemoteParameter<Value = unknown> {
  parameterKey: string;
  parameterValue: Value;
}

export interface AirportLanguage {
  languageCode: string;
  airportLanguageName: string;
  airportLanguageDescription?: string;
  airportCheckInLink?: string;
}

export interface AirportRecord {
  /** The airport code, e.g. "DAD". */
  airportID: string;
  /** Alpha-3 code. */
  countryID?: string;
  airportName: string;
  /** The entry in the language in use comes first. */
  airportLanguages: AirportLanguage[];
  /** NaN where nobody knows where it lies: it is near nobody. */
  airportLatitude: number;
  airportLongitude: number;
  /** Original name and code: what airport searches match. Set once the list is sorted for display. */
  airportF?: string;
  country?: { countryCode: string };
}

/** The airport lists hold one group with every airport in display order. */
export interface AirportGroup {
  title: string;
  list: AirportRecord[];
  key: string;
  /** Arrival groups only: the departure airport they belong to. */
  departureID?: string;
}

export interface CurrencyRecord {
  code: string;
  description?: string;
  /** e.g. "#,##0.00 $" */
  format: string;
  formatWithoutSymbol?: string;
  formatWithoutDecimal?: string;
  /** Lower-case text that the currency search matches. */
  filter?: string;
}

export interface CountryRecord {
  /** Alpha-3 code. */
  code: string;
  name: string;
  /** Known once a screen has asked for it. */
  iso2CountryCode?: string;
}

export interface ProvinceRecord {
  code: string;
  name: string;
}

export interface LanguageRecord {
  languageCode: string;
  /** Fallback language code. */
  languageSub?: string;
  /** Address of the flag image. */
  languageEnsign?: string;
  languageName: string;
}

/** A language as the pickers offer it. */
export interface LanguageOption {
  title: string;
  key: string;
  icon?: { uri?: string };
  fallbackLanguageCode?: string;
}

export interface CabinClassRecord {
  /** "all" stands for every cabin class together. */
  code: string;
  description?: string;
}

/** International or domestic. */
export type CityPairRouteTypeIdentifier = 'INT' | 'DOM';

export interface CityPair {
  /** Both airport codes joined by "-". */
  identifier: string;
  routeType: { identifier: CityPairRouteTypeIdentifier };
  departure?: { airport: { code: string } };
  arrival?: { airport: { code: string } };
}

const readAirportLanguage = renamed(
  {
    languageName: 'airportLanguageName',
    languageDescription: 'airportLanguageDescription',
    checkInLink: 'airportCheckInLink',
  },
  record(
    { languageCode: anyText, airportLanguageName: anyText },
    { airportLanguageDescription: anyText, airportCheckInLink: anyText },
  ),
);

/** Without a name it is known by its code. */
export const readAirport: Shape<AirportRecord> = renamed(
  {
    code: 'airportID',
    countryId: 'countryID',
    name: 'airportName',
    localizedInfo: 'airportLanguages',
    latitude: 'airportLatitude',
    longitude: 'airportLongitude',
  },
  madeFrom(
    record(
      {
        airportID: anyText,
        airportLanguages: madeFrom(recordsOf(readAirportLanguage), inUseFirst),
        airportLatitude: or(number, Number.NaN),
        airportLongitude: or(number, Number.NaN),
      },
      { airportName: anyText, countryID: anyText },
    ),
    (airport) => ({ ...airport, airportName: airport.airportName || airport.airportID }),
  ),
);

export const readCurrency: Shape<CurrencyRecord> = record(
  { code: anyText, format: or(anyText, '') },
  { description: anyText },
);

/** A country or a province. One without a name is known by its code. */
export const readPlace: Shape<ProvinceRecord> = madeFrom(
  record({ code: anyText }, { name: anyText }),
  (place) => ({ ...place, name: place.name || place.code }),
);

export const readLanguage: Shape<LanguageRecord> = renamed(
  {
    code: 'languageCode',
    name: 'languageName',
    fallbackLanguageCode: 'languageSub',
    flagIconUrl: 'languageEnsign',
  },
  record(
    { languageCode: anyText, languageName: or(anyText, '') },
    { languageSub: anyText, languageEnsign: anyText },
  ),
);

export const readCabinClass: Shape<CabinClassRecord> = record({ code: anyText }, { description: anyText });

export const readCityPair: Shape<CityPair> = record({
  identifier: anyText,
  routeType: record({ identifier: oneOf<CityPairRouteTypeIdentifier>('INT', 'DOM') }),
});
