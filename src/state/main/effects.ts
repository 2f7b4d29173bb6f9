/*
 * Turns requests for cabin classes, the company key, city pairs and the IP address into calls, and
 * their answers into the success or failure actions that the store takes up. Cabin classes and the
 * IP address are asked for when the app boots, the others by their own actions. The route type
 * needs no call: it is looked up in the city pairs already in the state, again whenever the route
 * or the pairs change. The exported list joins these effects with those of the neighbouring
 * modules.
 */
import axios from 'axios';
import { App } from '@/core/airline/app';
import { type CabinClassRecord, readCabinClass, readCityPair } from '@/core/records/reference';
import { SETTING } from '@/core/settings';
import { anyText, record, words } from '@/core/shapes';
import { setArrival, setTrip } from '../booking/actions';
import { on, onRequest } from '../effects';
import { callForRecords, fetching, getPatiently } from '../http';
import { requestAppBoot } from '../sharedActions';
import {
  get_ip_address_fail,
  get_ip_address_ok,
  getBookingCompanyKey,
  getBookingCompanyKeyFail,
  getBookingCompanyKeySuccess,
  getCabinClasses,
  getCabinClassesFail,
  getCabinClassesSuccess,
  getCityPairRouteTypeFail,
  getCityPairRouteTypeSuccess,
  getCityPairs,
  getCityPairsFail,
  getCityPairsSuccess,
} from './actions';
import { findAvailableDates } from './availableDates';
import { loadCountries, loadProvinces } from './countries';
import { loadCurrencies, loadRouteCurrencies, loadTourCurrencies } from './currencies';
import { loadPages } from './pages';
import { loadParameters } from './parameters';

/** The classes that the airline offers, with "all" in front where travellers may search them together. */
function offeredCabinClasses(received: CabinClassRecord[]): CabinClassRecord[] {
  // With CabinClass written as "Y,C" this is a substring test: of the received Y, C and W it keeps
  // Y and C, in the backend's order.
  const wanted = received.filter(({ code }) => App.CabinClass.includes(code));
  // A slip in the airline's list would leave no class to fly in.
  const offered = wanted.length ? wanted : received;
  // "all" needs both switches and at least two classes; beside a single class it would offer the
  // same search twice.
  const { enabled, allCabinClassesOptionEnabled } = App.configsCabinClassSelector;
  return enabled && allCabinClassesOptionEnabled && offered.length > 1
    ? [{ code: 'all' }, ...offered]
    : offered;
}

const loadCabinClasses = onRequest(
  [requestAppBoot, getCabinClasses],
  async () => {
    const received = await callForRecords({ velaApi: '/RESTv1/cabinClasses', read: readCabinClass });
    return getCabinClassesSuccess(offeredCabinClasses(received));
  },
  getCabinClassesFail,
);

const loadBookingCompanyKey = onRequest(
  getBookingCompanyKey,
  async ({ payload: identifier }) => {
    const [company] = await callForRecords({
      velaApi: getPatiently('/RESTv1/companies', { identifier, includeInactive: false }),
      read: record({ key: anyText }),
    });
    // An empty answer leaves company undefined, so success is reported with an undefined key
    // rather than as a failure.
    return getBookingCompanyKeySuccess(company?.key);
  },
  getBookingCompanyKeyFail,
);

const loadCityPairs = onRequest(
  getCityPairs,
  async () => getCityPairsSuccess(await callForRecords({ velaApi: '/RESTv1/cityPairs', read: readCityPair })),
  getCityPairsFail,
);

/** Finds out whether a route leads abroad, where the passenger forms ask for more. The pairs may arrive after the choice. */
const findRouteType = on([setArrival, setTrip, getCityPairsSuccess], (_, { getState, dispatch }) => {
  // The route is read from the state, not from the action, because three different actions lead
  // here and getCityPairsSuccess carries no route.
  const { bookingFrom, bookingTo, cityPairs } = getState().main;
  if (!bookingFrom || !bookingTo) return;
  // Without pairs the type can't be told yet. The failure isn't final, since getCityPairsSuccess
  // runs this effect again.
  if (!cityPairs.length) {
    dispatch(getCityPairRouteTypeFail());
    return;
  }
  // The direction counts: from DAD to SGN only "DAD-SGN" matches, not "SGN-DAD". A route that
  // isn't listed gives success with an undefined type.
  const wanted = `${bookingFrom.airportID}-${bookingTo.airportID}`;
  const cityPair = cityPairs.find(({ identifier }) => identifier === wanted);
  dispatch(getCityPairRouteTypeSuccess(cityPair?.routeType?.identifier));
});

const findIpAddress = onRequest(
  requestAppBoot,
  async () => {
    // The service is a foreign one, which must not get the headers of the backends' clients.
    const { data } = await fetching(`${SETTING.ipEchoUrl}/ip`)(axios);
    return get_ip_address_ok(words(data));
  },
  get_ip_address_fail,
);

export const mainEffects = [
  loadParameters,
  loadPages,
  loadCurrencies,
  loadRouteCurrencies,
  loadTourCurrencies,
  loadCountries,
  loadProvinces,
  loadCabinClasses,
  loadBookingCompanyKey,
  loadCityPairs,
  findRouteType,
  findAvailableDates,
  findIpAddress,
];
