import type { CheckInStep } from '@/core/airline/checkInSteps';
import type { Day } from '@/core/dates';
import type { getMoneyByCode } from '@/core/money';
import type { CmsPage } from '@/core/records/content';
import type {
  AirportRecord,
  CabinClassRecord,
  CityPair,
  CityPairRouteTypeIdentifier,
  CountryRecord,
  CurrencyRecord,
  ProvinceRecord,
  RemoteParameter,
} from '@/core/records/reference';

/** An entry of a select field, as the full-screen picker lists it. */
export interface AutoCompleteItem {
  label: string;
  value: string;
  /** Other names by which the entry is found. */
  names?: string;
}

/** Fares by day, "YYYY-MM-DD". */
export type FaresByDate = Record<string, number>;

/** What the calendar knows of a city pair in both directions. A failed load brings no pairs. */
export interface AvailableDates {
  outboundCityPair?: string;
  returnCityPair?: string;
  outboundAvailableDates?: Day[];
  returnAvailableDates?: Day[];
  outboundBaseFares?: FaresByDate;
  returnBaseFares?: FaresByDate;
  /** When the backend worked out the days, in ISO 8601. */
  cacheTimestamp?: string;
  /** Code of the currency in which the fares were asked for. */
  currency?: string;
}

export interface MainState {
  /** The loading overlay. */
  loading: boolean;
  /** What the loading overlay says. */
  loadingText?: string;
  /** Whether available dates are being fetched, by city pair as it was asked for. */
  calendarPairsLoading: Record<string, boolean | undefined>;
  /** The currencies that are offered for the current country or city pair. */
  currencies: CurrencyRecord[];
  /** The city pair to which `currencies` belong, the same for both ways. */
  currencyCityPair?: string;
  /** Whether `currencies` are those of a country or a city pair. What any other list lacks may be sold there all the same. */
  areSoldHere?: boolean;
  /** The traveller's country, as far as it is known. */
  countryCode?: string;
  countries: CountryRecord[];
  provinces: Record<string, ProvinceRecord[] | undefined>;
  /** Codes of the start-up loads that failed or came back empty; see startUpLoads.ts. */
  message: string;
  pages: CmsPage[];
  /** Formatter of the current currency. */
  formatMoney: ReturnType<typeof getMoneyByCode> | null;
  params: RemoteParameter[];
  /** Public address of the device; payment methods ask for it. */
  ipAddress: string;
  /** Airports of the booking search form. */
  bookingFrom: AirportRecord | null;
  bookingTo: AirportRecord | null;
  /** The days with flights by city pair, as the records below. */
  calendarAvailableDates: Record<string, Day[] | undefined>;
  calendarBaseFares: Record<string, FaresByDate | undefined>;
  /** Codes of the currencies that the base fares are in. */
  calendarCurrencies: Record<string, string | undefined>;
  /** Null while a pair's dates are being refreshed. */
  calendarCacheTimestamps: Record<string, string | null | undefined>;
  /** More days are being fetched for a flight list. */
  getMoreFlightsLoading?: boolean;
  checkInSteps: CheckInStep[];
  /** Items of the select field that opened the full-screen picker. */
  autoCompleteData: AutoCompleteItem[];
  cabinClasses?: CabinClassRecord[];
  showOnboardingScreen: boolean;
  /** The reservation system's key of the airline; flight searches send it. */
  bookingCompanyKey?: string;
  /** Route type of the pair chosen in the booking search form. */
  cityPairRouteTypeIdentifier?: CityPairRouteTypeIdentifier;
  cityPairs: CityPair[];
}
