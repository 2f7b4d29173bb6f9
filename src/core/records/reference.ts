import { anyNumber, anyText, coded, oneOf, or, partial, type Read, record, words } from '../shapes';
import { inUseFirst } from '../texts/languageInUse';
import { madeFrom, recordsOf, renamed } from './reading';

/** One remote parameter; `core/airline/parameters.ts` types the values by key. */
export interface RemoteParameter<Value = unknown> {
  parameterKey: string;
  parameterValue: Value;
}

const airportLanguage = renamed(
  {
    languageName: 'airportLanguageName',
    languageDescription: 'airportLanguageDescription',
    checkInLink: 'airportCheckInLink',
  },
  record({ languageCode: words, airportLanguageName: anyText }, { airportLanguageDescription: anyText }),
);
export type AirportLanguage = Read<typeof airportLanguage>;

export const readAirport = renamed(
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
        /** The airport code, e.g. "DAD". */
        airportID: anyText,
        /** The entry in the language in use comes first. */
        airportLanguages: madeFrom(recordsOf(airportLanguage), inUseFirst),
        /** NaN where nobody knows where the airport lies: then it is near nobody. */
        airportLatitude: or(anyNumber, Number.NaN),
        airportLongitude: or(anyNumber, Number.NaN),
      },
      {
        airportName: anyText,
        /** Alpha-3 code. */
        countryID: anyText,
      },
    ),
    (airport) => ({ ...airport, airportName: airport.airportName || airport.airportID }),
  ),
);

export interface AirportRecord extends Read<typeof readAirport> {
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

export const readCurrency = record(
  {
    code: anyText,
    /** e.g. "#,##0.00 $" */
    format: words,
  },
  { description: anyText },
);

export interface CurrencyRecord extends Read<typeof readCurrency> {
  formatWithoutSymbol?: string;
  formatWithoutDecimal?: string;
  /** Lower-case text that the currency search matches. */
  filter?: string;
}

/** A country, by its alpha-3 code, or a province. One without a name is known by its code. */
export const readPlace = madeFrom(record({ code: anyText }, { name: anyText }), (place) => ({
  ...place,
  name: place.name || place.code,
}));
export type ProvinceRecord = Read<typeof readPlace>;

export interface CountryRecord extends ProvinceRecord {
  /** Known once a screen has asked for it. */
  iso2CountryCode?: string;
}

export const readLanguage = renamed(
  {
    code: 'languageCode',
    name: 'languageName',
    fallbackLanguageCode: 'languageSub',
    flagIconUrl: 'languageEnsign',
  },
  record(
    { languageCode: anyText, languageName: words },
    {
      /** Fallback language code. */
      languageSub: anyText,
      /** Address of the flag image. */
      languageEnsign: anyText,
    },
  ),
);

/** A language as the pickers offer it. */
export interface LanguageOption {
  title: string;
  key: string;
  fallbackLanguageCode?: string;
}

/** The code "all" stands for every cabin class together. */
export const readCabinClass = record({ code: anyText }, { description: anyText });
export type CabinClassRecord = Read<typeof readCabinClass>;

/** International or domestic. */
export type CityPairRouteTypeIdentifier = 'INT' | 'DOM';

const end = partial({ airport: coded });

/** A route's name is its airports' codes, joined: a missing name is made of them, and missing airports are read from the name. */
export const readCityPair = madeFrom(
  partial({
    /** Both airport codes joined by "-". */
    identifier: anyText,
    routeType: partial({ identifier: oneOf<CityPairRouteTypeIdentifier>('INT', 'DOM') }),
    departure: end,
    arrival: end,
  }),
  (pair) => {
    const [from = '', to = ''] = pair.identifier?.split('-') ?? [];
    const departure = pair.departure?.airport ?? { code: from };
    const arrival = pair.arrival?.airport ?? { code: to };
    const { identifier = `${departure.code}-${arrival.code}` } = pair;
    if (identifier === '-') return undefined;
    return { ...pair, identifier, departure: { airport: departure }, arrival: { airport: arrival } };
  },
);

type Pair = Read<typeof readCityPair>;
export type CityPair = Pick<Pair, 'identifier'> & Partial<Pair>;
