import { combineReducers, configureStore, type Dispatch, type Reducer, Tuple } from '@reduxjs/toolkit';
import { authEffects } from './auth/effects';
import { userReducer } from './auth/reducer';
import type { AuthState } from './auth/types';
import { bookingEffects } from './booking/effects';
import { bookingReducer } from './booking/reducer';
import type { BookingState } from './booking/types';
import { checkInReducer } from './checkIn/reducer';
import type { CheckInState } from './checkIn/types';
import { destinationReducer } from './destination/reducer';
import type { DestinationState } from './destination/types';
import { createEffectMiddleware, type Effect } from './effects';
import { flightStatusReducer } from './flightStatus/reducer';
import type { FlightStatusState } from './flightStatus/types';
import { mainEffects } from './main/effects';
import { mainReducer } from './main/reducer';
import type { MainState } from './main/types';
import { modalReducer } from './modal/reducer';
import type { ModalState } from './modal/types';
import { myBookingReducer } from './myBooking/reducer';
import type { MyBookingState } from './myBooking/types';
import { paymentReducer } from './payment/reducer';
import type { PaymentState } from './payment/types';
import { persist, withRestore } from './persistence';
import { serviceReducer } from './service/reducer';
import { loadServiceRequests } from './service/serviceRequests';
import type { ServiceState } from './service/types';
import { systemEffects } from './system/effects';
import { systemReducer } from './system/reducer';
import type { SystemState } from './system/types';

export interface RootState {
  main: MainState;
  booking: BookingState;
  service: ServiceState;
  auth: AuthState;
  checkIn: CheckInState;
  system: SystemState;
  modal: ModalState;
  myBooking: MyBookingState;
  flightStatus: FlightStatusState;
  payment: PaymentState;
  destination: DestinationState;
}

export type AppDispatch = Dispatch;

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
  destination: destinationReducer,
});

/** What the start and the search need. An area's own effects come with its script, which adds them. */
export const startEffects: Effect[] = [
  ...mainEffects,
  ...systemEffects,
  ...bookingEffects,
  ...authEffects,
  loadServiceRequests,
];

interface StoreOptions {
  preloaded?: Partial<RootState>;
  effects?: readonly Effect[];
}

export function createAppStore({ preloaded, effects = startEffects }: StoreOptions = {}) {
  return configureStore({
    reducer: withRestore(rootReducer),
    preloadedState: preloaded as RootState | undefined,
    middleware: () => new Tuple(createEffectMiddleware(effects)),
    // Card data passes through the actions: no browser extension may record them.
    devTools: __DEV__,
  });
}

export const store = createAppStore();

export const persistor = persist(store);
