import { createSelector } from '@reduxjs/toolkit';
import { mapValues } from 'es-toolkit';
import { roundMoney } from '@/app/core/money';
import { calcTotalPrice } from '../booking/prices';
import type { PaxCounts } from '../booking/types';
import type { CheckInReservation } from '../checkIn/types';
import { type EmptyRecord, isFilled } from '../emptyRecord';
import { isCheckedInPassenger } from '../myBooking/allowance';
import type { ReservationView } from '../myBooking/types';
import type { PriceObject } from '../payment/types';
import type { RootState } from '../rootState';
import { amountToPay } from './amountToPay';
import { isSameChoice } from './isSameChoice';
import { type ChosenJourney, type ChosenServices, journeysOf, servicesOf } from './journeys';
import { priceOfChange } from './priceOfChange';

type TripState = Pick<RootState, 'booking' | 'service' | 'myBooking' | 'checkIn'>;

/** The fare for all travellers, with the services and seats. */
export const priceOfJourney = ({ flight, index, extras, seats }: ChosenJourney, pax: PaxCounts) =>
  calcTotalPrice(pax, flight.fareOption, { data: extras, type: index }, seats);

function newBooking(state: TripState): number {
  const { booking, service } = state;
  const journeys = journeysOf(state).reduce((sum, one) => sum + priceOfJourney(one, booking.pax), 0);
  return roundMoney(journeys + (service.CardInsurance.chargeAmount?.totalAmount ?? 0));
}

const keysOf = (passengers: readonly { passengerKey: string }[]) =>
  new Set(passengers.map(({ passengerKey }) => passengerKey));

/** What those who check in now have, and want to have. Seats have had their turn. */
export function servicesAtCheckIn({ service, checkIn }: TripState): ChosenServices {
  const { extras, heldExtras } = servicesOf({ service }, false);
  const checkingIn = keysOf(checkIn.passengers);
  const own = mapValues(heldExtras, (items) =>
    items.filter(({ passenger }) => checkingIn.has(passenger.key ?? '')),
  );
  // Whoever wasn't asked about services has changed none.
  const isAsked = Object.keys(extras).length > 0;
  return { extras: isAsked ? extras : own, heldExtras: own, seats: [], heldSeats: [] };
}

export const changesServicesAtCheckIn = (state: TripState) => !isSameChoice(servicesAtCheckIn(state));

const balanceOf = ({ remainingAmount }: Pick<ReservationView, 'remainingAmount'>): PriceObject => ({
  requirePayment: remainingAmount,
});

function checkIn(state: TripState, reservation: CheckInReservation): PriceObject {
  if (!changesServicesAtCheckIn(state)) return balanceOf(reservation);
  const { extras, heldSeats } = servicesOf(state, false);
  const checkingIn = keysOf(state.checkIn.passengers);
  const seats = heldSeats.filter(({ passenger }) => checkingIn.has(passenger.key ?? ''));
  return amountToPay(reservation, { extras: Object.values(extras).flat(), seats }, checkingIn);
}

function reservation(state: TripState, held: ReservationView): PriceObject {
  const { journeyChooseEdit: journey, flightSelected: flight } = state.myBooking;
  if (journey && flight) return priceOfChange(held, journey, flight, servicesOf(state, false));
  const services = servicesOf(state, held.isMultiCityBooking);
  if (isSameChoice(services)) return balanceOf(held);
  const { journeys, passengerLegDetails } = held;
  // Nothing is sold any more to those who are checked in.
  const choosing = held.passengers.filter(
    (passenger) => !isCheckedInPassenger(passenger, journeys, passengerLegDetails),
  );
  const { extras, seats } = services;
  return amountToPay(held, { extras: Object.values(extras).flat(), seats }, keysOf(choosing));
}

/** `priceObject` has the lines for a reservation that exists already. */
export interface TripPrice {
  total: number;
  priceObject: PriceObject | EmptyRecord;
}

/**
 * What a trip costs as it stands, before the fees for paying: the new booking, the change of an old one, or what is
 * still owed. Pages show it and requests send it, so that both are always the same.
 */
export const priceOfTrip = createSelector(
  [
    ({ booking }: TripState) => booking,
    ({ service }: TripState) => service,
    ({ myBooking }: TripState) => myBooking,
    ({ checkIn }: TripState) => checkIn,
  ],
  (booking, service, myBooking, checkingIn): TripPrice => {
    const state = { booking, service, myBooking, checkIn: checkingIn };
    const atCheckIn = checkingIn.reservation;
    if (!myBooking.reservation && !isFilled<CheckInReservation>(atCheckIn ?? {})) {
      return { total: newBooking(state), priceObject: {} };
    }
    const priceObject = myBooking.reservation
      ? reservation(state, myBooking.reservation)
      : checkIn(state, atCheckIn as CheckInReservation);
    return { total: Math.max(0, priceObject.requirePayment), priceObject };
  },
);
