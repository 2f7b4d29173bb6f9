/*
 * Walks through a booking twice against a test backend, once with the usual manners and once with
 * others, and expects both walks to tell the same. One function takes the steps and collects what
 * the stores hold; another strips the results of order, empty values and members that may differ.
 * The whole comparison runs with serverless on and off.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { AirportRecord } from '@/core/records/reference';
import { bindLanguage } from '@/core/texts/languageInUse';
import { BookingType } from '@/core/trips';
import { otherManners, usualManners } from '../../../sandbox/manners/manners';
import { answerTo } from '../effects';
import { getParams } from '../main/actions';
import { fetchPayment } from '../payment/actions';
import { getAncillary, getInsurance, getSeat, getServiceRequests } from '../service/actions';
import { chooseFlight, setCurrency } from '../sharedActions';
import { configureServerless } from '../system/configureServerless';
import { connectTestBackend } from '../testBackend';
import { openDraft, storeOf } from '../trip/openTrips';
import { setArrival, setDeparture, setDepartureFly } from './actions';
import { getDataInsurance } from './bookingRequest';
import { getFetchFlightCheap } from './lowestFares';
import type { FlightSearchCriteria, TravelOptionCalendar } from './types';

// Airlines sell the same in other manners, and the app makes the same of it.

const backend = await connectTestBackend();
const { sandbox } = backend;
const send = (action: UnknownAction) => answerTo(backend.store.dispatch(action));
/** The flights that are found begin a trip of their own. */
const trip = () => storeOf(backend.store, 'Booking');
/**
 * The trip's store is looked up at each call, so this works only once a draft has been opened.
 */
const ask = (action: UnknownAction) => answerTo(trip().dispatch(action));

const [from, to] = [{ airportID: 'DAD' }, { airportID: 'SGN' }] as AirportRecord[];
const currency = { code: 'USD', format: '$#,##0.00' };
const criteria = {
  ...{ from, to, currency, pax: { adult: 2, child: 1 }, cabinClass: 'Y' },
  type: BookingType.RoundTrip,
  dateStart: '2032-05-10',
  dateReturn: '2032-05-14',
} as FlightSearchCriteria;

beforeEach(() => {
  bindLanguage(() => 'en-US');
  // Only Date is faked and stands still, ahead of the days searched. Timers stay real, so whatever
  // waits on them still goes on.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2032-05-01T08:00:00Z') });
});
afterEach(() => {
  vi.useRealTimers();
});

/** From the calendar to the ways to pay. */
async function road() {
  // Parameters come first: without the list of ticket classes, building the fare calendar throws.
  await send(getParams());
  await send(setCurrency({ currency }));
  await send(setDeparture({ from: from ?? null }));
  await send(setArrival({ to: to ?? null }));
  const { calendarAvailableDates: days } = backend.store.getState().main;
  // Started here but awaited at the end. The promise resolves even when the request fails, so it
  // can't reject unhandled in between.
  const cheapest = getFetchFlightCheap({ dateTime: '06-2032', dateFetch: '2032-06-01' }, criteria);

  await send(chooseFlight(criteria));
  backend.store.dispatch(openDraft('Booking'));
  // Taken before a fare is chosen, so marks that the choice may put on return fares stay out of
  // the comparison.
  const { travelOptionDeparture, travelOptionReturn } = trip().getState().booking;
  const { data } = travelOptionDeparture as TravelOptionCalendar;
  const flight = data['2032-05-10']?.[0];
  const fareOption = flight?.fareOptions.find(({ fareType }) => fareType.identifier === 'Plus');
  // Stops here when the fare is missing, as each later step needs its key.
  if (!flight || !fareOption) throw new Error('Nobody sells the fare');
  const key = fareOption.bookingKey;
  const chosen = { key, flight, fareOption };
  await ask(setDepartureFly(chosen));
  await ask(getAncillary({ key, keyTrip: 'departureFlight' }));
  await ask(getSeat({ key, keyFlight: 'departure' }));
  // The request is built from the trip's state, so it has to follow the choice of the flight.
  await ask(getInsurance(getDataInsurance(trip().getState())));
  await ask(getServiceRequests());
  await ask(fetchPayment({ bookingKeyDeparture: key }));
  const { seats, ancillary, insurance, serviceRequests } = trip().getState().service;
  return {
    days,
    cheapest: await cheapest.promise,
    flights: { travelOptionDeparture, travelOptionReturn },
    seats,
    ancillary,
    insurance,
    serviceRequests,
    methods: trip().getState().payment.methods,
  };
}

/** For the next request only; and what an airline needn't say. */
const beside =
  /^(key|bookingKey|selectionKey|purchaseKey|givenNumber|description|ancillary(Item)?Name|loadedAt|href)$/;

/** What it tells, in one order. */
function told(value: unknown, name = ''): unknown {
  // A backend may send a discount of 0 or leave it out; both count as nothing told.
  if (beside.test(name) || value === null || value === false || value === 0 || value === '') return undefined;
  if (typeof value !== 'object') return value;
  // Elements become texts and are sorted, so the order of a list doesn't matter, but the number of
  // its elements does.
  if (Array.isArray(value)) return value.map((one) => JSON.stringify(told(one))).sort();
  const members = Object.entries(value).map(([member, one]) => [member, told(one, member)] as const);
  // Sorting by name matters because JSON.stringify keeps the order of members: the same record
  // written in another order would give another text.
  const kept = members
    .filter(([, one]) => one !== undefined)
    .sort(([one], [other]) => (one < other ? -1 : 1));
  // An object with nothing left counts as missing itself, so emptiness carries upwards through
  // nested records.
  return kept.length ? Object.fromEntries(kept) : undefined;
}

test.each([true, false])('a trip is the same up to the ways to pay, serverless: %s', async (enabled) => {
  configureServerless({ enabled, baseUrl: sandbox.url });
  sandbox.setManners(usualManners);
  const usual = await road();
  // Two results that tell nothing would compare as equal, so the usual walk must first yield
  // something under each name.
  for (const [name, found] of Object.entries(usual)) expect(told(found), name).toBeDefined();
  sandbox.setManners({ ...otherManners, lateMs: 0, soldByFlight: false });
  const other = await road();
  for (const name of Object.keys(usual) as (keyof typeof usual)[]) {
    // A soft expectation lets the loop go on, so one run reports each part that differs.
    expect.soft(told(other[name]), name).toEqual(told(usual[name]));
  }
});
