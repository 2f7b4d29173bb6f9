/*
 * Joins the slice reducers into one, wraps it and builds the store whose middleware runs the
 * effects. Importing this module already creates the app's store and then hands it to `persist`,
 * so both happen once, in that order. `createAppStore` can build further, independent stores with
 * a state and effects of their own.
 */
import { combineReducers, configureStore, type Reducer, Tuple } from '@reduxjs/toolkit';
import { authEffects } from './auth/effects';
import { withNextOwner } from './auth/nextOwner';
import { userReducer } from './auth/reducer';
import { airportEffects } from './booking/airports';
import { bookingReducer } from './booking/reducer';
import { searchFlights, searchMultiCityFlights } from './booking/search';
import { checkInReducer } from './checkIn/reducer';
import { destinationReducer } from './destination/reducer';
import { createEffectMiddleware, type Effect } from './effects';
import { flightStatusReducer } from './flightStatus/reducer';
import { mainEffects } from './main/effects';
import { mainReducer } from './main/reducer';
import { modalReducer } from './modal/reducer';
import { myBookingReducer } from './myBooking/reducer';
import { paymentRecordsReducer } from './payment/records';
import { paymentReducer } from './payment/reducer';
import { persist, withRestore } from './persistence';
import type { RootState } from './rootState';
import { serviceReducer } from './service/reducer';
import { loadServiceRequests } from './service/serviceRequests';
import { systemEffects } from './system/effects';
import { systemReducer } from './system/reducer';
import { openTripsReducer, withOpenTrips } from './trip/openTrips';

const rootReducer: Reducer<RootState> = combineReducers({
  main: mainReducer,
  booking: bookingReducer,
  service: serviceReducer,
  auth: userReducer,
  checkIn: checkInReducer,
  system: systemReducer,
  modal: modalReducer,
  myBooking: myBookingReducer,
  flightStatus: flightStatusReducer,
  payment: paymentReducer,
  paymentRecords: paymentRecordsReducer,
  destination: destinationReducer,
  openTrips: openTripsReducer,
});

/** The effects that the start and the search need. An area's own effects come with its script, which adds them. */
export const startEffects: Effect[] = [
  ...mainEffects,
  ...systemEffects,
  ...airportEffects,
  searchFlights,
  searchMultiCityFlights,
  ...authEffects,
  loadServiceRequests,
];

interface StoreOptions {
  preloaded?: Partial<RootState>;
  /**
   * Given effects replace `startEffects` altogether, they aren't added to them.
   */
  effects?: readonly Effect[];
}

/**
 * The wrappers work from the outside in: `withRestore` gets an action first, then `withNextOwner`,
 * then `withOpenTrips`, and the combined slices last. Slices that `preloaded` lacks start with
 * their reducer's initial state.
 */
export function createAppStore({ preloaded, effects = startEffects }: StoreOptions = {}) {
  return configureStore({
    reducer: withRestore(withNextOwner(withOpenTrips(rootReducer))),
    preloadedState: preloaded as RootState | undefined,
    // This tuple takes the place of the toolkit's default middleware, so there are no thunks: a
    // dispatched function would not be run.
    middleware: () => new Tuple(createEffectMiddleware(effects)),
    // Card data passes through the actions: no browser extension may record them.
    devTools: __DEV__,
  });
}

export const store = createAppStore();

export const persistor = persist(store);
