import type { Store } from '@reduxjs/toolkit';
import { isEqual } from 'es-toolkit';
import { showAlert } from '@/core/messages';
import { isSamePrice } from '@/core/money';
import { translate } from '@/core/texts/translation';
import { BookingType } from '@/core/trips';
import { renewFare } from '@/state/booking/actions';
import { calcTotalPrice } from '@/state/booking/prices';
import { findPresentFare } from '@/state/booking/sameFare';
import type { DirectionCalendar, SelectedFlight } from '@/state/booking/types';
import { isFilled } from '@/state/emptyRecord';
import type { RootState } from '@/state/rootState';
import { outbound, wayBack } from './bookingDirections';
import type { FlightDirection } from './flightDirection';
import { createLegDirection } from './legDirection';

type TripStore = Pick<Store<RootState>, 'getState' | 'dispatch'>;

/**
 * How long fares and seats that were read count as present. The airline goes on selling: by then a fare may be dearer, or gone,
 * and so may a seat.
 */
const HOLDS_MS = 15 * 60_000;

export const hasExpired = (readAt: number) => Date.now() - readAt > HOLDS_MS;

/** Whether the flights of a day were read too long ago. A trip that an earlier version has kept doesn't say when. */
export const isOld = (calendar: DirectionCalendar | null | undefined, day: string): boolean =>
  isFilled(calendar) && hasExpired(calendar.loadedAt?.[day] ?? Date.now());

const directionsOf = ({ type, multiCityBooking: { travelOptions } }: RootState['booking']) =>
  type === BookingType.MultiCity
    ? travelOptions.map((_, index) => createLegDirection(index, travelOptions.length))
    : [outbound, wayBack];

/** The requests for the days of the chosen flights, if these were read too long ago. */
export const askForPresentFares = (state: RootState, isWanted = isOld) =>
  directionsOf(state.booking).flatMap((direction) => {
    const day = direction.chosenOf(state)?.flight.departureDate;
    return (day && isWanted(direction.calendarOf(state), day) && direction.loadDay(state, day)) || [];
  });

interface Price {
  total: number;
  currency?: { code: string };
}

/** What a chosen fare costs all travellers together. */
function priceOf(chosen: SelectedFlight | null | undefined, { booking }: RootState): Price | undefined {
  if (!chosen) return undefined;
  const { fareOption } = chosen;
  const currency = fareOption.fareCharges[0]?.currencyAmounts[0]?.currency;
  return { total: calcTotalPrice(booking.pax, fareOption), currency };
}

const areSame = (one: Price | undefined, other: Price | undefined) =>
  isSamePrice(one?.total ?? 0, other?.total ?? 0, one?.currency);

export const chosenPrices = (state: RootState) =>
  directionsOf(state.booking).map((direction) => priceOf(direction.chosenOf(state), state));

/**
 * Keeps a chosen fare up to date: it has the key that its list gives it by now, and costs what that says. Says whether the
 * price is another.
 */
function followFare({ getState, dispatch }: TripStore, direction: FlightDirection): boolean {
  const state = getState();
  const chosen = direction.chosenOf(state);
  const { flight, fareOption } = (chosen && findPresentFare(chosen, direction.calendarOf(state))) ?? {};
  if (!chosen || !flight || !fareOption || fareOption === chosen.fareOption) return false;
  const now = { ...chosen, key: fareOption.bookingKey, flight, fareOption };
  const isSame = areSame(priceOf(chosen, state), priceOf(now, state));
  // Where the price is the same, the charges stay as they were: nobody's total moves by a cent.
  const { fareCharges } = chosen.fareOption;
  const renewed = isSame ? { ...now, fareOption: { ...fareOption, fareCharges } } : now;
  if (!isEqual(renewed, chosen)) dispatch(renewFare({ before: chosen.key, now: renewed }));
  return !isSame;
}

/** Says so when a chosen flight has another price by now, which the total shows from then on; `moved` is of a booked trip. */
export function tellNewPrices(store: TripStore, ...moved: FlightDirection[]): void {
  const directions = [...moved, ...directionsOf(store.getState().booking)];
  const changed = directions.filter((direction) => followFare(store, direction));
  if (changed.length) showAlert(translate('fare_price_changed'));
}

/** Whether the chosen flights cost what they did; else it is told. */
export function ensureSamePrices(store: TripStore, before: ReturnType<typeof chosenPrices>): boolean {
  tellNewPrices(store);
  return chosenPrices(store.getState()).every((price, index) => areSame(price, before[index]));
}
