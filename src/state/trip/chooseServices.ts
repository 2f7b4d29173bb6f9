import type { Store } from '@reduxjs/toolkit';
import { mapValues } from 'es-toolkit';
import { BookingType } from '@/core/trips';
import type { RootState } from '../rootState';
import {
  setAncillary,
  setMultiCityBookingSelectedAncillaries,
  setMultiCityBookingSelectedSeats,
  setSeatsChoose,
} from '../service/actions';
import type { ChosenAncillaries, SeatChoice } from '../service/types';

interface Choice {
  extras?: ChosenAncillaries;
  /** Makes the new seats of the chosen ones. */
  seats?: (chosen: readonly SeatChoice[]) => SeatChoice[];
}

/** Puts other extras and seats in the place of what `servicesOf` gives. Trips with several flights have actions of their own. */
export function chooseServices(
  { getState, dispatch }: Pick<Store<RootState>, 'getState' | 'dispatch'>,
  { extras, seats }: Choice,
): void {
  const { booking, service } = getState();
  const isTour = service.heldFrom?.isTour ?? booking.type === BookingType.MultiCity;
  if (extras) {
    dispatch(
      isTour ? setMultiCityBookingSelectedAncillaries(extras) : setAncillary({ chooseAncillary: extras }),
    );
  }
  if (seats) {
    dispatch(
      isTour
        ? setMultiCityBookingSelectedSeats(seats(service.multiCityBooking.chosenSeats))
        : setSeatsChoose({ seatsChoose: mapValues(service.seatsChoose, seats) }),
    );
  }
}
