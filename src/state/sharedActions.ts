import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import type { CurrencyRecord } from '@/core/records/reference';
import type { LoginResult } from './auth/types';
import type { FlightSearchCriteria } from './booking/types';

/** Actions that several slices answer, so they belong to none of them. */

/** Starts the reference-data loads of the start-up. */
export const requestAppBoot = createAction('V_APP_BOOT');

export const setLang = createAction<{ language: string }>('SET_LANG');

export const setCurrency = createAction<{
  currency: CurrencyRecord;
  currencySelectedByUser?: boolean;
  /** Whether the traveller has just chosen this currency, or confirmed the one that the app had chosen. */
  isPicked?: boolean;
}>('SET_CURRENCY');

/** Starts a flight search. */
export const chooseFlight = createAction<FlightSearchCriteria>('CHOOSE_FLIGHT_BOOKING');

export const setMoreFlightsLoadingState = createAction<boolean>('SET_MORE_FLIGHTS_LOADING_STATE');

export const loginSocialSuccess = createAction<LoginResult>('LOGIN_SOCIAL_SUCCESS');

interface SessionEnd {
  /** Whether the session ended in another tab of the browser, which has signed out of the sign-in services, too. */
  isElsewhere?: true;
  /** Whether the traveller hasn't logged out, and so has to be told. */
  isUnasked?: boolean;
}

/** The end of every session, whatever has ended it. */
export const clear_token = createAction<SessionEnd | undefined>('CLEAR_TOKEN');

/** Whether a session ended without the traveller's wish, who then goes on with what they had typed and chosen. */
export const isUnaskedEnd = (action: UnknownAction) =>
  clear_token.match(action) && action.payload?.isUnasked === true;

export const clearMessage = createAction('CLEAR_MESSAGE');

export const sendMailComplete = createAction('SEND_MAIL_COMPLETE');
