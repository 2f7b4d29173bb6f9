/*
 * Finds who pays and how to reach them: the first passenger of a reservation in play goes before
 * the first one being entered.
 */
import type { TypeCall } from '@/core/constants/enums';
import { selectUser } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { reservationInPlay } from '../flow/paymentRequest';
import { billedPassenger, billingFrom } from './billingSource';

/** The person who is probably paying: the first passenger, completed from the signed-in profile. */
export function usePayer(typeCall: TypeCall) {
  const user = useAppSelector(selectUser);
  const newPassenger = useAppSelector(({ booking }) => booking.passengers[0]);
  const reservation = useAppSelector((state) => reservationInPlay(state, typeCall));
  const [booked] = reservation?.passengers ?? [];
  // person returns the booked record as it is, while the email and the billing details read this
  // converted one.
  const passenger = booked ? billedPassenger(booked) : newPassenger;
  const contact = reservation?.bookingInformation.contactInformation;
  // The sources of the email are joined by ||, so an empty string falls through to the next one
  // too.
  return {
    person: booked ?? newPassenger,
    email: contact?.email || passenger?.email || user.email,
    billingDetails: () => billingFrom(passenger, user),
  };
}
