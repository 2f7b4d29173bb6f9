import { answers } from '@/app/core/messages';
import { translate } from '@/app/core/translation';
import { SearchStatus } from '@/state/booking/types';
import { paymentInPlay } from '@/state/payment/records';
import type { RootState } from '@/state/rootState';

/** What the account has filled in comes back by itself. */
const hasEntries = ({ booking: { arePassengersChecked, passengers } }: RootState) =>
  arePassengersChecked || passengers.some(({ name, surName, mapInfo }) => !mapInfo && (name || surName));

/**
 * Whether something is lost when the booking closes. A trip that is booked, paid for or not, is the airline's by now, and
 * home names what it waits for. One whose payment was never answered may not be booked.
 */
export const wouldLoseEntries = (state: RootState): boolean =>
  state.booking.booking === SearchStatus.HasResults &&
  !state.booking.final &&
  hasEntries(state) &&
  !state.payment.payment &&
  !paymentInPlay(state)?.booking;

export const leaveQuestion = (leave: () => void) => ({
  content: translate('confirm_out_booking'),
  ...answers.leaving(),
  actionRight: leave,
});
