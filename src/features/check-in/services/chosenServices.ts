import { isEqual, sortBy } from 'es-toolkit';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { filterFlattenAndEmptyData } from '@/app/core/values';
import type { CheckInReservation } from '@/state/checkIn/types';
import type { ReservationPassengerView } from '@/state/myBooking/types';
import type { ReservationChangeRequest } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { setCheckInCachedChosenAncillaries } from '@/state/service/actions';
import { getSeatAncillaryChooseFromPassengers } from '@/state/service/choices';
import { servicesOf } from '@/state/trip/journeys';

const among = (passengers: readonly { passengerKey: string }[]) => {
  const keys = new Set(passengers.map(({ passengerKey }) => passengerKey));
  return ({ passenger }: { passenger: { key?: string } }) => keys.has(passenger.key ?? '');
};

/** Puts the choice back to what those who check in have already. */
export function startFromHeldServices(
  { passengers }: Pick<CheckInReservation, 'passengers'>,
  checkingIn: readonly ReservationPassengerView[],
) {
  const held = getSeatAncillaryChooseFromPassengers(passengers);
  return setCheckInCachedChosenAncillaries({
    chooseAncillary: getSeatAncillaryChooseFromPassengers(checkingIn).chooseAncillary,
    chooseAncillaryCache: held.chooseAncillary,
    seatsChoose: held.seatsChoose,
  });
}

/** What everybody has afterwards, and had before. Who isn't checking in now keeps what they have. */
function changeOf(state: RootState) {
  const { extras, heldExtras, seats, heldSeats } = servicesOf(state, false);
  const held = filterFlattenAndEmptyData(heldExtras, true);
  const isCheckingIn = among(state.checkIn.passengers);
  const wanted = [...filterFlattenAndEmptyData(extras, true), ...held.filter((item) => !isCheckingIn(item))];
  return { wanted, held, seats, heldSeats };
}

/** Whether there is something to buy, or to give up, before the check-in. */
export function hasChangedServices(state: RootState): boolean {
  // Whoever wasn't asked about services has changed none.
  if (!Object.keys(state.service.chooseAncillary).length) return false;
  const { wanted, held } = changeOf(state);
  const inOrder = (items: typeof held) =>
    sortBy(
      items.map(({ passenger, journey, ancillaryItem }) => [
        passenger.key ?? '',
        ancillaryItem,
        journey.index,
      ]),
      [([passenger]) => passenger, ([, item]) => item, ([, , journey]) => journey],
    );
  return !isEqual(inOrder(wanted), inOrder(held));
}

/** Changes the services where that costs nothing. */
export function freePurchase(state: RootState, reservation: CheckInReservation): ReservationChangeRequest {
  const { wanted, held, seats, heldSeats } = changeOf(state);
  const isCheckingIn = among(state.checkIn.passengers);
  return {
    reservationCode: reservation.locator,
    reservationKey: reservation.key,
    passengers: reservation.passengers.filter(({ passengerKey: key }) =>
      isCheckingIn({ passenger: { key } }),
    ),
    handlingAncillary: wanted,
    handlingSeat: seats,
    oldAncillary: held,
    oldSeat: heldSeats,
    paymentTransactions: null,
    typePayment: '',
    typeCall: TYPE_CALL.CHECKIN_MORE_ANCILLARY,
  };
}
