import { showAlert } from '@/core/messages';
import { translate } from '@/core/texts/translation';
import { isTripUnfinished } from '@/frame/navigation/openTrip';
import { stackInView } from '@/frame/navigation/stackInView';
import { mayBePaid } from '@/state/payment/records';
import { opensAgain } from '@/state/resume';
import { store } from '@/state/store';

/** Whether the page on which a booking is paid is in view: it closes with the session, as the booking does. */
const isPayingForBooking = () => ![undefined, 'Booking'].includes(stackInView()) && !opensAgain();

/**
 * Called before a logout in another tab takes what was entered for the trips that are open here. Gives back what tells so
 * afterwards, if anything goes.
 */
export function logOutElsewhere(): (() => void) | undefined {
  if (!isTripUnfinished() && !isPayingForBooking()) return undefined;
  const { paymentRecords } = store.getState();
  const mayHavePaid = paymentRecords.some((payment) => payment.stage === 'sent' || mayBePaid(payment));
  const texts = ['logged_out_elsewhere', ...(mayHavePaid ? [] : ['nothing_paid_here'])];
  return () => showAlert(texts.map(translate).join(' '));
}
