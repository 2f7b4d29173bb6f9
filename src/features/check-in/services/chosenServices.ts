/*
 * Builds the two values that check-in needs for services: an action that sets the cached choice,
 * and a change request that carries new and held extras and seats side by side. Both functions
 * only make and return a value, so dispatching or sending it is left to the caller. In the request
 * one set of keys sorts both passengers and held extras, so the two can't disagree about who is
 * checking in.
 */
import { TYPE_CALL } from '@/app/core/constants/enums';
import { filterFlattenAndEmptyData } from '@/app/core/values';
import type { CheckInReservation } from '@/state/checkIn/types';
import type { ReservationPassengerView } from '@/state/myBooking/types';
import type { ReservationChangeRequest } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { setCheckInCachedChosenAncillaries } from '@/state/service/actions';
import { getSeatAncillaryChooseFromPassengers } from '@/state/service/choices';
import { servicesOf } from '@/state/trip/journeys';

/**
 * Collects the keys once, so that a filter doesn't search the passengers again for each item. The
 * test expects an item with a nested `passenger`, so a bare key has to be wrapped first.
 */
const among = (passengers: readonly { passengerKey: string }[]) => {
  const keys = new Set(passengers.map(({ passengerKey }) => passengerKey));
  return ({ passenger }: { passenger: { key?: string } }) => keys.has(passenger.key ?? '');
};

/** Puts the choice back to what those who check in have already. */
export function startFromHeldServices(
  { passengers }: Pick<CheckInReservation, 'passengers'>,
  checkingIn: readonly ReservationPassengerView[],
) {
  // The cache and the seats cover everybody in the reservation; `chooseAncillary` is limited to
  // `checkingIn`.
  const held = getSeatAncillaryChooseFromPassengers(passengers);
  return setCheckInCachedChosenAncillaries({
    chooseAncillary: getSeatAncillaryChooseFromPassengers(checkingIn).chooseAncillary,
    chooseAncillaryCache: held.chooseAncillary,
    seatsChoose: held.seatsChoose,
  });
}

/** Changes the services where that costs nothing. */
export function freePurchase(state: RootState, reservation: CheckInReservation): ReservationChangeRequest {
  const { extras, heldExtras, seats, heldSeats } = servicesOf(state, false);
  // Goes into the request twice. If A checks in and B doesn't, B's held bag stands in both lists,
  // while A's is in `oldAncillary` and reaches `handlingAncillary` only through `extras`.
  const held = filterFlattenAndEmptyData(heldExtras, true);
  const isCheckingIn = among(state.checkIn.passengers);
  return {
    reservationCode: reservation.locator,
    reservationKey: reservation.key,
    passengers: reservation.passengers.filter(({ passengerKey: key }) =>
      isCheckingIn({ passenger: { key } }),
    ),
    // Who isn't checking in now keeps what they have.
    handlingAncillary: [
      ...filterFlattenAndEmptyData(extras, true),
      ...held.filter((item) => !isCheckingIn(item)),
    ],
    handlingSeat: [...seats],
    oldAncillary: held,
    oldSeat: [...heldSeats],
    paymentTransactions: null,
    typePayment: '',
    typeCall: TYPE_CALL.CHECKIN_MORE_ANCILLARY,
  };
}
