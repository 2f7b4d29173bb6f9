/** One remote parameter as the backend keeps it; `app/core/parameters.ts` types the values by key. */
export interface RemoteParameter<Value = unknown> {
  parameterKey: string;
  parameterName: string;
  parameterValue: Value;
  /** 1 marks a text value. */
  parameterType: number;
  createdAt: string;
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
  /** The current language's entry comes first. */
  airportLanguages: AirportLanguage[];
  airportLatitude: number;
  airportLongitude: number;
  airportCreatedAt?: string;
  airportDeleted?: boolean;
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
  languageCurrency?: string;
  languageOrder?: number;
  languageActivated?: boolean;
  createdAt?: string;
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
