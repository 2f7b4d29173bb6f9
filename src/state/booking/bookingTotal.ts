import type { Store } from '@reduxjs/toolkit';
import { roundMoney } from '@/app/core/money';
import { BookingType } from '@/app/core/trips';
import { updateTotal } from '../payment/actions';
import type { RootState } from '../store';
import { calcSeatPrice, calcTotalPrice } from './prices';

/** What a traveller chooses and pays for. */
const choicesOf = ({ booking, service }: RootState): unknown[] => [
  booking.departureFlight?.key,
  booking.arrivalFlight?.key,
  booking.type,
  booking.multiCityBooking.selectedFlights,
  service.chooseAncillary,
  service.seatsChoose,
  service.CardInsurance,
  service.multiCityBooking.chosenAncillaries,
  service.multiCityBooking.chosenSeats,
];

/** The chosen fares for all travellers, with their services, seats and insurance. */
function getBookingTotal({ booking, service }: RootState): number {
  const { pax, departureFlight, arrivalFlight, type, multiCityBooking } = booking;
  const { chooseAncillary, seatsChoose, CardInsurance } = service;
  let total = 0;
  if (departureFlight) {
    const services = { data: chooseAncillary, type: 1 };
    total = calcTotalPrice(pax, departureFlight.fareOption, services, seatsChoose.departure, total);
  }
  if (arrivalFlight) {
    const services = { data: chooseAncillary, type: 2 };
    total = calcTotalPrice(pax, arrivalFlight.fareOption, services, seatsChoose.return, total);
  }
  if (type === BookingType.MultiCity && multiCityBooking.selectedFlights.length) {
    const { chosenAncillaries, chosenSeats } = service.multiCityBooking;
    multiCityBooking.selectedFlights.forEach(({ fareOption }, leg) => {
      total = calcTotalPrice(pax, fareOption, { data: chosenAncillaries, type: leg + 1 }, [], total);
    });
    total = calcSeatPrice(chosenSeats, total);
  }
  return roundMoney(total + (CardInsurance.chargeAmount?.totalAmount ?? 0));
}

/**
 * Keeps the amount to pay equal to what is chosen, until the returned function is called. It answers changed
 * choices only: a balance due on a reservation is an amount to pay, too, and isn't ours to replace.
 */
export function keepBookingTotal({
  getState,
  dispatch,
  subscribe,
}: Pick<Store<RootState>, 'getState' | 'dispatch' | 'subscribe'>): () => void {
  let known = choicesOf(getState());
  return subscribe(() => {
    const state = getState();
    const choices = choicesOf(state);
    if (choices.every((choice, position) => choice === known[position])) return;
    known = choices;
    const total = getBookingTotal(state);
    if (total !== state.payment.totalPrice) dispatch(updateTotal({ total }));
  });
}
