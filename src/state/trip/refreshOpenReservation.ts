import { ToastError } from '@/core/messages';
import { translate } from '@/core/texts/translation';
import { refreshCheckInReservation } from '../checkIn/actions';
import { answerTo, type EffectApi, isFailure } from '../effects';
import { refreshReservation } from '../myBooking/actions';

/**
 * Reads the open reservation anew, right before a request that says all that it is to hold: something may have been
 * bought elsewhere, or paid a moment ago. Without an answer nothing may be sent, and the traveller knows why.
 */
export async function refreshOpenReservation({ getState, dispatch }: EffectApi): Promise<boolean> {
  const question = getState().myBooking.reservation ? refreshReservation() : refreshCheckInReservation();
  const answer = await answerTo(dispatch(question));
  const isRead = answer !== undefined && !isFailure(answer);
  if (!isRead) ToastError(undefined, { content: translate('load_data_fail') });
  return isRead;
}
