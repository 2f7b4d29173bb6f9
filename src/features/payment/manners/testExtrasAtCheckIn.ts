/*
 * Takes a booking from its locator into check-in, first up to who may take a seat, then up to a
 * chosen bag. The lookup and the later steps run on the store for 'CheckIn', while the draft is
 * opened on the backend's own store. The second function starts from what the first hands over.
 * Both throw when they find nothing to go on with, so a test stops at its set-up.
 */
import { pick } from 'es-toolkit';
import { TYPE_CALL } from '@/core/constants/enums';
import { check_in_reservation, set_checkin_confirmation_data } from '@/state/checkIn/actions';
import { checkSeatJourney } from '@/state/checkIn/reservation';
import { answerTo } from '@/state/effects';
import { getAncillaryMMB, setAncillary } from '@/state/service/actions';
import { createFreeAncillaryForAllPass } from '@/state/service/choices';
import type { TestBackend } from '@/state/testBackend';
import { reservationAtCheckIn } from '@/state/trip/openReservation';
import { openDraft, storeOf } from '@/state/trip/openTrips';

/** Up to the choice of who checks in for one of the flights. */
export async function beginCheckIn(backend: TestBackend, locator: string, flight = 0) {
  const typeCall = TYPE_CALL.CHECKIN_MORE_ANCILLARY;
  const store = storeOf(backend.store, 'CheckIn');
  const names = { lastName: 'Tran', firstName: 'Lan', departureAirport: '' };
  await answerTo(store.dispatch(check_in_reservation({ reservation: locator, ...names, typeCall })));
  backend.store.dispatch(openDraft('CheckIn'));
  const held = reservationAtCheckIn(store.getState());
  const journey = held?.journeys[flight];
  if (!held || !journey) throw new Error('Nothing to check in for');
  const passengers = checkSeatJourney(held.passengers, journey, held.passengerLegDetails);
  return { store, typeCall, held, journey, passengers };
}

/** Somebody who wants a bag on their way through check-in. */
export async function wishAtCheckIn(backend: TestBackend, locator: string) {
  const { store, typeCall, held, journey, passengers } = await beginCheckIn(backend, locator);
  const { dispatch, getState } = store;
  dispatch(set_checkin_confirmation_data({ passengers, journey, seatsChoose: [] }));
  const question = { bookingKey: held.bookingKey ?? '', reservationKey: held.key, journeyIndex: 1 };
  await answerTo(dispatch(getAncillaryMMB({ ...question, keyTrip: 'departureFlight' })));
  // The state is read anew after the answer, because the categories are looked up in it. The bags
  // of all categories are put into one list before 'bag-20' is picked.
  const { ancillary, chooseAncillary } = getState().service;
  const bags = Object.values(ancillary.departureFlight?.categories ?? {})
    .flat()
    .filter(({ ancillaryItem }) => ancillaryItem.key === 'bag-20');
  const Baggage = createFreeAncillaryForAllPass(bags, pick(journey, ['index', 'key']), passengers);
  if (!Baggage.length) throw new Error('Nobody sells a bag');
  // Spreading the earlier choice keeps the other categories; only Baggage is replaced.
  dispatch(setAncillary({ chooseAncillary: { ...chooseAncillary, Baggage } }));
  return { store, typeCall };
}
