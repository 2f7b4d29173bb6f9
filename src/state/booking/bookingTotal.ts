import type { Store } from '@reduxjs/toolkit';
import { roundMoney } from '@/app/core/money';
import { updateTotal } from '../payment/actions';
import type { RootState } from '../rootState';
import { type ChosenJourney, journeysOf } from '../trip/journeys';
import { calcTotalPrice } from './prices';
import type { PaxCounts } from './types';

/** The fare for all travellers, with the services and seats. */
export const priceOfJourney = ({ flight, index, extras, seats }: ChosenJourney, pax: PaxCounts) =>
  calcTotalPrice(pax, flight.fareOption, { data: extras, type: index }, seats);

function getBookingTotal(state: RootState): number {
  const { booking, service } = state;
  const journeys = journeysOf(state).reduce((sum, one) => sum + priceOfJourney(one, booking.pax), 0);
  return roundMoney(journeys + (service.CardInsurance.chargeAmount?.totalAmount ?? 0));
}

/**
 * Keeps the amount to pay equal to what is chosen, until the returned function is called. Without a trip in the
 * making it changes nothing: the balance due on a reservation is an amount to pay, too, and isn't ours to replace.
 */
export function keepBookingTotal({
  getState,
  dispatch,
  subscribe,
}: Pick<Store<RootState>, 'getState' | 'dispatch' | 'subscribe'>): () => void {
  const choicesOf = (state: RootState) => ({
    journeys: journeysOf(state),
    insurance: state.service.CardInsurance,
  });
  let known = choicesOf(getState());
  return subscribe(() => {
    const state = getState();
    const before = known;
    known = choicesOf(state);
    if (known.journeys === before.journeys && known.insurance === before.insurance) return;
    if (!known.journeys.length && !before.journeys.length) return;
    const total = getBookingTotal(state);
    if (total !== state.payment.totalPrice) dispatch(updateTotal({ total }));
  });
}
