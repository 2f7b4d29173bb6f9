import { TYPE_CALL } from '@/app/core/constants/enums';
import { answerTo } from '@/state/effects';
import { getParams } from '@/state/main/actions';
import { get_reservation } from '@/state/myBooking/actions';
import type { ReservationView } from '@/state/myBooking/types';
import { getAncillaryMMB, setAncillary } from '@/state/service/actions';
import { createFreeAncillaryForAllPass } from '@/state/service/choices';
import type { TestBackend } from '@/state/testBackend';
import { openDraft, storeOf, type TripStack } from '@/state/trip/openTrips';
import type { BookingWish } from '../../../../sandbox/reservations/bookForTest';

type Store = ReturnType<typeof storeOf>;

/** As the pages that manage a booking open it. */
export async function findBooking(
  backend: TestBackend,
  reservation: string,
  stack: TripStack,
): Promise<{ store: Store; held: ReservationView }> {
  const store = storeOf(backend.store, stack);
  const lookup = { reservation, lastName: 'Tran', firstName: 'Lan', typeCall: TYPE_CALL.MY_BOOKING };
  await answerTo(store.dispatch(get_reservation(lookup)));
  backend.store.dispatch(openDraft(stack));
  const held = store.getState().myBooking.reservation;
  if (!held) throw new Error('The booking wasn’t found');
  return { store, held };
}

export async function openBooking(backend: TestBackend, wanted: BookingWish) {
  await answerTo(backend.store.dispatch(getParams()));
  return findBooking(backend, backend.sandbox.book(wanted).locator, 'MyFlight');
}

/** Wishes for one unit of an extra for the first traveller on the way out. */
export async function wish({ getState, dispatch }: Store, held: ReservationView, key: string) {
  const [journey] = held.journeys;
  if (!journey) throw new Error('There is no flight');
  const question = { bookingKey: held.bookingKey ?? '', reservationKey: held.key, journeyIndex: 1 };
  if (!getState().service.ancillary.departureFlight) {
    await answerTo(dispatch(getAncillaryMMB({ ...question, keyTrip: 'departureFlight' })));
  }
  const { ancillary, chooseAncillary } = getState().service;
  const [name, items = []] =
    Object.entries(ancillary.departureFlight?.categories ?? {}).find(([, offered]) =>
      offered.some(({ ancillaryItem }) => ancillaryItem.key === key),
    ) ?? [];
  const wanted = items.filter(({ ancillaryItem }) => ancillaryItem.key === key);
  const units = createFreeAncillaryForAllPass(wanted, journey, held.passengers.slice(0, 1));
  if (!name || !units.length) throw new Error(`Nobody sells ${key}`);
  dispatch(
    setAncillary({
      chooseAncillary: { ...chooseAncillary, [name]: [...(chooseAncillary[name] ?? []), ...units] },
    }),
  );
}
