/*
 * Takes a round trip through the test backend until it is ready to pay, then has its fares read
 * again and checks that the trip carries on with the new keys at the same prices. The steps build
 * on each other: parameters, search, draft, flights, extras, payment and passengers.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test } from 'vitest';
import { addDays, today } from '@/core/dates';
import type { AirportRecord } from '@/core/records/reference';
import { BookingType } from '@/core/trips';
import { setArrivalFly, setDepartureFly, setPassengersChecked } from '@/state/booking/actions';
import type { FlightSearchCriteria, TravelOptionCalendar } from '@/state/booking/types';
import { answerTo } from '@/state/effects';
import { getParams } from '@/state/main/actions';
import { fetchPayment } from '@/state/payment/actions';
import { getAncillary } from '@/state/service/actions';
import { chooseFlight } from '@/state/sharedActions';
import { connectTestBackend } from '@/state/testBackend';
import { openDraft, storeOf } from '@/state/trip/openTrips';
import { otherManners } from '../../../../sandbox/manners/manners';
import { fareKeysOf, isReadyToPay } from '../bookingSteps/steps';
import { askForPresentFares, chosenPrices, ensureSamePrices } from './presentFares';

const backend = await connectTestBackend();
/**
 * Looks the trip's store up at each call, so it can be used only once the draft is open.
 */
const trip = () => storeOf(backend.store, 'Booking');
/**
 * Sends an action to the trip's store and gives a promise of its answer, so each step can finish
 * before the next.
 */
const ask = (action: UnknownAction) => answerTo(trip().dispatch(action));

const inDays = (days: number) => addDays(today(), days);
const [from, to] = [{ airportID: 'DAD' }, { airportID: 'SGN' }] as AirportRecord[];

test('a trip whose fares are read again, under other keys, goes on with the newer ones', async () => {
  backend.sandbox.setManners({ ...otherManners, lateMs: 0 });
  await answerTo(backend.store.dispatch(getParams()));
  const criteria = {
    ...{ from, to, pax: { adult: 1 }, type: BookingType.RoundTrip, cabinClass: 'Y' },
    ...{ dateStart: inDays(30), dateReturn: inDays(34) },
    currency: { code: 'USD', format: '$#,##0.00' },
  } as FlightSearchCriteria;
  await answerTo(backend.store.dispatch(chooseFlight(criteria)));
  backend.store.dispatch(openDraft('Booking'));

  const { travelOptionDeparture, travelOptionReturn } = trip().getState().booking;
  // Picks the first flight of the day and its first fare that isn't sold out. It throws when there
  // is none, so a day without offers fails here with a clear message instead of further down.
  const firstFare = (calendar: unknown, days: number) => {
    const [flight] = (calendar as TravelOptionCalendar).data[inDays(days)] ?? [];
    const fareOption = flight?.fareOptions.find(({ fareValidity }) => !fareValidity.soldOut);
    if (!flight || !fareOption) throw new Error('There is nothing to choose');
    return { key: fareOption.bookingKey, flight, fareOption };
  };
  const out = firstFare(travelOptionDeparture, 30);
  const back = firstFare(travelOptionReturn, 34);
  await ask(setDepartureFly(out));
  await ask(setArrivalFly(back));
  // Extras and payment are fetched under the old keys, so the trip holds data tied to them when
  // the fares change.
  await ask(getAncillary({ key: out.key, keyTrip: 'departureFlight' }));
  await ask(getAncillary({ key: back.key, keyTrip: 'arrivalFlight' }));
  await ask(fetchPayment({ bookingKeyDeparture: out.key, bookingKeyArrival: back.key }));
  await ask(setPassengersChecked(true));
  expect(isReadyToPay(trip().getState())).toBe(true);

  // Has to be read before the fares are asked for again, as it is what the newer prices are
  // compared with.
  const prices = chosenPrices(trip().getState());
  await Promise.all(askForPresentFares(trip().getState(), () => true).map(ask));
  // Checked both before and after the prices are compared, since neither step may throw the trip
  // back to an earlier one.
  expect(isReadyToPay(trip().getState())).toBe(true);
  expect(ensureSamePrices(trip(), prices)).toBe(true);
  expect(isReadyToPay(trip().getState())).toBe(true);
  const keys = fareKeysOf(trip().getState());
  expect(keys).toHaveLength(2);
  // Without this the test would also pass if the old fares had simply stayed in place; one new key
  // is expected for each direction.
  for (const key of [out.key, back.key]) expect(keys).not.toContain(key);
});
