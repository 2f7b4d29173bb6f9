/*
 * Drives the store through the steps of managing a booking, so that tests begin from a state that
 * real actions have built. A booking is made and opened first; the store and reservation that come
 * back are then handed to the helpers that add an extra or change the flight. Each step awaits its
 * answer before the next one reads the state, and throws where something is missing, so a test
 * stops at the cause.
 */
import { pick } from 'es-toolkit';
import { TYPE_CALL } from '@/core/constants/enums';
import { addDays } from '@/core/dates';
import { flightDay } from '@/state/booking/flightTimes';
import type { SelectedFlight, TravelOptionCalendar } from '@/state/booking/types';
import { answerTo } from '@/state/effects';
import { getParams } from '@/state/main/actions';
import {
  get_reservation,
  search_flight_edit_success,
  searchFlightEdit,
  selectFlight,
  setEditFlight,
} from '@/state/myBooking/actions';
import type { ReservationView } from '@/state/myBooking/types';
import type { TripStack } from '@/state/rootState';
import { getAncillary, getAncillaryMMB, setAncillary, setNewFlightOffer } from '@/state/service/actions';
import { createFreeAncillaryForAllPass } from '@/state/service/choices';
import type { TestBackend } from '@/state/testBackend';
import { openDraft, storeOf } from '@/state/trip/openTrips';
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
  // The parameters are loaded before the booking is made and looked up.
  await answerTo(backend.store.dispatch(getParams()));
  return findBooking(backend, backend.sandbox.book(wanted).locator, 'MyFlight');
}

/** Wishes for one unit of an extra for the first traveller on the way out. */
export async function wish({ getState, dispatch }: Store, held: ReservationView, key: string) {
  const [journey] = held.journeys;
  if (!journey) throw new Error('There is no flight');
  const question = { bookingKey: held.bookingKey ?? '', reservationKey: held.key, journeyIndex: 1 };
  // Extras that are loaded already are kept. After a change of flight these are the new flight's,
  // and asking here would fetch those of the booked journey instead.
  if (!getState().service.ancillary.departureFlight) {
    await answerTo(dispatch(getAncillaryMMB({ ...question, keyTrip: 'departureFlight' })));
  }
  const { ancillary, chooseAncillary } = getState().service;
  // The caller knows just the item's key, so its category is searched for: bag-20, for one, is
  // found under Baggage. Without a match the name stays undefined and the check below throws.
  const [name, items = []] =
    Object.entries(ancillary.departureFlight?.categories ?? {}).find(([, offered]) =>
      offered.some(({ ancillaryItem }) => ancillaryItem.key === key),
    ) ?? [];
  const wanted = items.filter(({ ancillaryItem }) => ancillaryItem.key === key);
  const units = createFreeAncillaryForAllPass(
    wanted,
    pick(journey, ['index', 'key']),
    held.passengers.slice(0, 1),
  );
  if (!name || !units.length) throw new Error(`Nobody sells ${key}`);
  dispatch(
    setAncillary({
      chooseAncillary: { ...chooseAncillary, [name]: [...(chooseAncillary[name] ?? []), ...units] },
    }),
  );
}

/** As the pages of a change do it: the first flight goes on the next day, with what comes along. */
export async function changeFlight({ getState, dispatch }: Store, held: ReservationView, fare: string) {
  const [journey] = held.journeys;
  if (!journey) throw new Error('There is no flight');
  dispatch(setEditFlight(journey));
  // For a departure on the 10th the search starts on the 11th and reaches one day further, but a
  // flight is taken from the 11th alone.
  const day = addDays(flightDay(journey.departure), 1);
  const search = searchFlightEdit({
    cityPair: journey.cityPair,
    dateStart: day,
    daysBeforeDeparture: 0,
    daysAfterDeparture: 1,
    cabinClass: 'Y,C',
    reservationKey: held.key,
    journeyKey: journey.key,
    loadMore: false,
    pax: held.amountPassenger,
  });
  const found = await answerTo(dispatch(search));
  if (!found || !search_flight_edit_success.match(found)) throw new Error('There are no flights');
  const { data } = found.payload.travelOptionDeparture as TravelOptionCalendar;
  // Takes the first flight of that day that has the wanted fare, in the order of the answer.
  const [chosen] = (data[day] ?? []).flatMap((flight) =>
    flight.fareOptions
      .filter(({ fareType }) => fareType.identifier === fare)
      .map((fareOption): SelectedFlight => ({ key: fareOption.bookingKey, flight, fareOption })),
  );
  if (!chosen) throw new Error(`Nobody sells ${fare}`);
  dispatch(selectFlight(chosen));
  await answerTo(dispatch(getAncillary({ key: chosen.key, keyTrip: 'departureFlight' })));
  const extras = getState().service.ancillary.departureFlight;
  if (!extras) throw new Error('There are no extras');
  // Comes last because the offer needs both the key of the chosen fare and the extras that were
  // loaded for it.
  dispatch(setNewFlightOffer({ bookingKey: chosen.key, extras }));
  return { journey, chosen };
}
