import { createAction } from '@reduxjs/toolkit';
import type { CheckInStep } from '@/core/airline/checkInSteps';
import type { CmsPage } from '@/core/records/content';
import type {
  CabinClassRecord,
  CityPair,
  CityPairRouteTypeIdentifier,
  CountryRecord,
  CurrencyRecord,
  ProvinceRecord,
  RemoteParameter,
} from '@/core/records/reference';
import type { AutoCompleteItem, AvailableDates } from './types';

export const setCalendarLoading = createAction<{ status: boolean; cityPair: string }>('SET_CALENDAR_LOADING');

export const getParams = createAction('GET_PARAMS');
export const get_param_ok = createAction<RemoteParameter[]>('GET_PARAM_OK');
export const get_param_fail = createAction<unknown>('GET_PARAM_FAIL');

export const getPages = createAction('REQUEST_PAGE');
export const get_page_ok = createAction<{ pages: CmsPage[] }>('GET_PAGE_OK');
export const get_page_fail = createAction<string | undefined>('GET_PAGE_FAIL');

export const fetchCurrency = createAction<{ countryCode?: string }>('FETCH_CURRENCY');
export const currency_ok = createAction<{
  data: CurrencyRecord[];
  cityPair?: string;
  isOfCountry?: boolean;
}>('GET_CURRENCY_OK');
export const currency_fail = createAction<unknown>('GET_CURRENCY_FAIL');

export const getCountries = createAction('GET_COUNTRIES');
export const country_ok = createAction<{ data: CountryRecord[] }>('GET_COUNTRY_OK');
export const country_fail = createAction<unknown>('GET_COUNTRY_FAIL');
export const updateCountryIso2Code = createAction<{ countryCode: string; iso2Code: string }>(
  'UPDATE_COUNTRY_ISO_2_CODE',
);

export const getProvince = createAction<{ countryCode: string }>('GET_PROVINCE');
export const get_province_ok = createAction<{ data: ProvinceRecord[]; country: string }>('GET_PROVINCE_OK');
export const get_province_fail = createAction<unknown>('GET_PROVINCE_FAIL');

export const get_ip_address_ok = createAction<string>('GET_IP_ADDRESS_OK');
export const get_ip_address_fail = createAction<unknown>('GET_IP_ADDRESS_FAIL');

export const getCabinClasses = createAction('GET_CABIN_CLASSES');
export const getCabinClassesSuccess = createAction<CabinClassRecord[]>('GET_CABIN_CLASSES_SUCCESS');
export const getCabinClassesFail = createAction<unknown>('GET_CABIN_CLASSES_FAIL');

export const getBookingCompanyKey = createAction<string>('GET_BOOKING_COMPANY_KEY');
export const getBookingCompanyKeySuccess = createAction<string | undefined>(
  'GET_BOOKING_COMPANY_KEY_SUCCESS',
);
export const getBookingCompanyKeyFail = createAction<unknown>('GET_BOOKING_COMPANY_KEY_FAIL');

export const getCityPairs = createAction('GET_CITY_PAIRS');
export const getCityPairsSuccess = createAction<CityPair[]>('GET_CITY_PAIRS_SUCCESS');
export const getCityPairsFail = createAction<unknown>('GET_CITY_PAIRS_FAIL');

export const getCityPairRouteTypeSuccess = createAction<CityPairRouteTypeIdentifier | undefined>(
  'GET_CITY_PAIR_ROUTE_TYPE_SUCCESS',
);
export const getCityPairRouteTypeFail = createAction('GET_CITY_PAIR_ROUTE_TYPE_FAIL');

export const setCalendarAvailableDates = createAction<AvailableDates>('CALENDAR_AVAILABLE_DATES');

export const setCheckinSteps = createAction<CheckInStep[]>('SET_CHECKIN_STEPS');

export const setAutoCompleteData = createAction<AutoCompleteItem[]>('SET_AUTO_COMPLETE_DATA');
export const clearAutoCompleteData = createAction('CLEAR_AUTO_COMPLETE_DATA');

export const setShowOnboardingScreen = createAction<boolean>('SET_SHOW_ONBOARDING_SCREEN');
