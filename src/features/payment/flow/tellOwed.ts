/*
 * Puts one alert together from the booking, the payment in play and an optional reason. A changed
 * flight that is still in the booking gets its own text; otherwise the text speaks of extras.
 * Without an open reservation nothing is shown.
 */
import { compact } from 'es-toolkit';
import { showAlert } from '@/core/messages';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import type { JourneyView } from '@/state/myBooking/types';
import { mayBePaid, paymentInPlay } from '@/state/payment/records';
import type { RootState } from '@/state/rootState';
import { flightText } from './describePayment';

/** Says what stands in the booking now and isn't paid, after the reason, where that is known. */
export function tellOwed(state: RootState, changed: JourneyView | undefined, why?: string): void {
  const { myBooking, main } = state;
  const { reservation } = myBooking;
  if (!reservation) return;
  const due = main.formatMoney?.func(reservation.remainingAmount) ?? '';
  // Looked up by index in the present reservation, so the text describes the flight as it stands
  // now and not as it was handed in.
  const flight = changed && reservation.journeys.find(({ index }) => index === changed.index);
  const payment = paymentInPlay(state);
  const text = flight
    ? format(translate('flight_moved_unpaid'), flightText(flight), due)
    : format(translate('extras_unpaid'), due);
  showAlert(
    compact([
      why,
      text,
      payment && mayBePaid(payment) && translate('money_may_come'),
      flight && payment?.wishes && translate('extras_can_leave'),
    ]).join(' '),
  );
}
