/*
 * Keeps the locator and last name of the booking made last; paying for one that exists already
 * (`isBooking` is false) changes nothing.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { clear_token } from '../sharedActions';
import { pay_ok } from './actions';
import { paymentMoved } from './records';
import type { LastBooking } from './types';

/** After the page was loaded anew. */
export const lastBookingRestored = createAction<LastBooking>('LAST_BOOKING_RESTORED');

/**
 * Giving back clears it only if the locators match, so ending an older booking doesn't wipe a
 * newer one.
 */
export const lastBookingReducer = createReducer<LastBooking | null>(null, (builder) => {
  builder
    .addCase(lastBookingRestored, (_, { payload }) => payload)
    .addCase(pay_ok, (known, { payload: { isBooking, data } }) =>
      isBooking ? { locator: data.locator, lastName: data.passengers[0]?.surName ?? '' } : known,
    )
    .addCase(paymentMoved, (known, { payload: { stage, booking } }) =>
      stage === 'givenBack' && booking?.locator === known?.locator ? null : known,
    )
    .addCase(clear_token, () => null);
});
