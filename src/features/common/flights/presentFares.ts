import type { Store } from '@reduxjs/toolkit';
import { isEqual } from 'es-toolkit';
import { showAlert } from '@/app/core/messages';
import type { FareOption } from '@/app/core/records/flights';
import { translate } from '@/app/core/translation';
import { BookingType } from '@/app/core/trips';
import type { DirectionCalendar } from '@/state/booking/types';
import { isFilled } from '@/state/emptyRecord';
import type { RootState } from '@/state/rootState';
import { outbound, wayBack } from './bookingDirections';
import type { FlightDirection } from './flightDirection';
import { createLegDirection } from './legDirection';

type TripStore = Pick<Store<RootState>, 'getState' | 'dispatch'>;

/** The airline goes on selling: by then a fare may be dearer, or gone, and so may a seat. */
const HOLDS_MS = 15 * 60_000;

export const hasExpired = (readAt: number) => Date.now() - readAt > HOLDS_MS;

/** A trip that an earlier version has kept doesn't say when. */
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

export const chosenPrices = (state: RootState) =>
  directionsOf(state.booking).map((direction) => direction.chosenOf(state)?.fareOption.fareCharges);

/** A chosen fare costs what its list says by now. */
function followPrice({ getState, dispatch }: TripStore, direction: FlightDirection): boolean {
  const chosen = direction.chosenOf(getState());
  const calendar = direction.calendarOf(getState());
  if (!chosen || !isFilled(calendar)) return false;
  const ofChosen = ({ bookingKey }: FareOption) => bookingKey === chosen.key;
  const flight = calendar.data[chosen.flight.departureDate]?.find(({ fareOptions }) =>
    fareOptions.some(ofChosen),
  );
  const fareOption = flight?.fareOptions.find(ofChosen);
  if (!flight || !fareOption || isEqual(fareOption.fareCharges, chosen.fareOption.fareCharges)) return false;
  dispatch(direction.choose({ ...chosen, flight, fareOption }));
  return true;
}

/** Says so when a chosen flight has another price by now, which the total shows from then on. */
export function tellNewPrices(store: TripStore, directions = directionsOf(store.getState().booking)): void {
  const changed = directions.filter((direction) => followPrice(store, direction));
  if (changed.length) showAlert(translate('fare_price_changed'));
}

/** Whether the chosen flights cost what they did; else it is told. */
export function holdsPrices(store: TripStore, before: ReturnType<typeof chosenPrices>): boolean {
  tellNewPrices(store);
  return isEqual(before, chosenPrices(store.getState()));
}
