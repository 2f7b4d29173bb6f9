import { expect } from 'vitest';
import { check_in, searchBoardingPasses } from '@/state/checkIn/actions';
import { mapDataCheckIn } from '@/state/checkIn/checkInRequest';
import { latestPasses } from '@/state/checkIn/latestPasses';
import { answerTo } from '@/state/effects';
import { getParams } from '@/state/main/actions';
import type { TestBackend } from '@/state/testBackend';
import { beginCheckIn, books, chooseTrip, expectAgreement, pass, pay } from './testPurchases';

/** Everybody gets their passes, one for each flight. */
export async function checkIn(backend: TestBackend, locator: string): Promise<void> {
  const { store, held, journey, passengers } = await beginCheckIn(backend, locator);
  await answerTo(store.dispatch(check_in(mapDataCheckIn(passengers, journey, held))));
  // Some airlines make them a moment later.
  pass();
  const names = { reservationLocator: locator, passengerLastName: 'Tran', passengerFirstName: 'Lan' };
  await answerTo(store.dispatch(searchBoardingPasses(names)));
  const { tickets, searchedBoardingPasses } = store.getState().checkIn;
  const codes = latestPasses(tickets, searchedBoardingPasses).map(({ BCBP }) => BCBP.length > 0);
  expect(codes, 'boarding passes').toEqual(journey.segments.map(() => true));
}

/** From the search to the boarding pass. */
export async function fly(backend: TestBackend): Promise<void> {
  const place = await chooseTrip(backend, 1);
  expect(await pay(backend, place, 'a good card')).toBe('paid');
  await expectAgreement(backend);
  await checkIn(backend, books(backend)[0]?.locator ?? '');
}

export async function changePlanes(backend: TestBackend): Promise<void> {
  await answerTo(backend.store.dispatch(getParams()));
  const wanted = { route: 'SIN-HAN', connecting: true, documents: true, seats: true, days: [1] };
  const { locator } = backend.sandbox.book(wanted);
  await expectAgreement(backend);
  await checkIn(backend, locator);
  await expectAgreement(backend);
}
