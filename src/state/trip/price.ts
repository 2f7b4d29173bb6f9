import { createSelector } from '@reduxjs/toolkit';
import { payable } from '@/core/money';
import { calcTotalPrice } from '../booking/prices';
import type { PaxCounts } from '../booking/types';
import type { EmptyRecord } from '../emptyRecord';
import type { ReservationView } from '../myBooking/types';
import type { PriceObject } from '../payment/types';
import type { RootState } from '../rootState';
import type { Services } from '../service/types';
import { amountToPay } from './amountToPay';
import { type ChosenJourney, hasWishes, journeysOf, servicesOf } from './journeys';
import { openReservation } from './openReservation';
import { priceOfChange } from './priceOfChange';
import { nothing } from './wishes';

type TripState = Pick<RootState, 'booking' | 'service' | 'myBooking' | 'checkIn'>;

/** What one journey costs: the fare for all travellers, the services and the seats. */
export const priceOfJourney = ({ flight, index, extras, seats }: ChosenJourney, pax: PaxCounts) =>
  calcTotalPrice(pax, flight.fareOption, { data: extras, type: index }, seats);

function priceOfNewBooking(state: TripState): number {
  const { booking, service } = state;
  const journeys = journeysOf(state).reduce((sum, one) => sum + priceOfJourney(one, booking.pax), 0);
  const price = journeys + (service.CardInsurance.chargeAmount?.totalAmount ?? 0);
  return payable(price, booking.currency?.code);
}

const balanceOf = ({ remainingAmount }: Pick<ReservationView, 'remainingAmount'>): PriceObject => ({
  requirePayment: remainingAmount,
});

function priceOfReservation(state: TripState, held: ReservationView): PriceObject {
  const { journeyChooseEdit: journey, flightSelected: flight } = state.myBooking;
  const { extras, seats } = servicesOf(state);
  if (journey && flight) {
    const { pax: amountPassenger = held.amountPassenger } = journey;
    return priceOfChange({ ...held, amountPassenger }, journey, flight, { extras, seats });
  }
  if (!hasWishes(state)) return balanceOf(held);
  const listed = (services: Services) => ({
    extras: Object.values(services.extras).flat(),
    seats: services.seats,
  });
  const { heldFrom } = state.service;
  return amountToPay(held, listed({ extras, seats }), listed(heldFrom ?? nothing), heldFrom?.choosing ?? []);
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
    const held = openReservation(state);
    if (!held) return { total: priceOfNewBooking(state), priceObject: {} };
    const priceObject = priceOfReservation(state, held);
    const due = payable(priceObject.requirePayment, held.bookingInformation.currency.code);
    return { total: Math.max(0, due), priceObject };
  },
);
