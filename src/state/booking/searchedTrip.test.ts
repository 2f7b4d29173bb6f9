/*
 * Checks when `selectOvertakenTrip` reports the trip behind the found flights, by changing the
 * form's fields before and after a result is stored.
 */
import { expect, test } from 'vitest';
import type { AirportRecord } from '@/app/core/records/reference';
import { BookingType } from '@/app/core/trips';
import { chooseFlight } from '../sharedActions';
import { createAppStore } from '../store';
import { booking_ok, setBookingDate, setBookingType, updatePax } from './actions';
import { selectOvertakenTrip } from './searchedTrip';
import { createSearchRequest } from './searchRequest';
import type { FlightSearchCriteria } from './types';

const airport = (airportID: string) => ({ airportID }) as AirportRecord;
const search: FlightSearchCriteria = {
  ...{ from: airport('DAD'), to: airport('SGN'), currency: { code: 'USD', format: '$#,##0.00' } },
  ...{ type: BookingType.OneWay, pax: { adult: 2 }, dateStart: 7 },
};

test('the trip of the flights at hand is known while a form shows another one', () => {
  // Without effects `chooseFlight` starts no search, so the result can be put in by hand below.
  const { dispatch, getState } = createAppStore({ effects: [] });
  const overtaken = () => selectOvertakenTrip(getState());
  dispatch(chooseFlight(search));
  dispatch(setBookingType({ type: BookingType.RoundTrip }));
  // The form already differs from the search, but there are no flights yet whose trip could be
  // overtaken.
  expect(overtaken()).toBeUndefined();

  const cache = createSearchRequest(search);
  dispatch(
    booking_ok({ p: [], cache, travelOptionDeparture: {}, travelOptionReturn: {}, isOneClick: false }),
  );
  dispatch(updatePax({ adult: 1 }));
  // A one-way request has no return day, which the selector reads as 0.
  const trip = { type: BookingType.OneWay, pax: { adult: 2 }, dateStart: 7, dateReturn: 0 };
  expect(overtaken()).toEqual(trip);

  // The trip is no longer overtaken once type, travellers and dates all match again.
  dispatch(setBookingType(trip));
  dispatch(updatePax(trip.pax));
  dispatch(setBookingDate(trip));
  expect(overtaken()).toBeUndefined();
});
