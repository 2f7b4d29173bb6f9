import { compact } from 'es-toolkit';
import { isKnown, isRefusedFor, isUnanswered, refusalOf } from '@/core/backends/failures';
import type { TypeCall } from '@/core/constants/enums';
import { flows } from '@/core/constants/flows';
import { getParam } from '@/core/facade';
import { ToastError, whyFailed } from '@/core/messages';
import { NavigationService, unasked } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import type { RequestSubject } from './earlier';
import { saysSoldOut } from './soldOut';

/** What a backend itself says, if it says anything. */
export function wordsIn(answer: unknown): string | undefined {
  const message = friendlyMessageFor(answer);
  const words = whyFailed(message ? { message } : answer);
  return words === translate('error_try_again') ? undefined : words;
}

const SEAT_TAKEN = 'SelectedSeatIsAlreadyAssigned';

/** Editors can replace what the reservation system says by what travellers understand. */
function friendlyMessageFor(error: unknown): string | undefined {
  const mapper = getParam('configs_reservation_friendly_message_mapper');
  const said = refusalOf(error)?.reasons.join('\n').toLowerCase() ?? '';
  return mapper?.find(({ lookupMessageSnippet }) => said.includes(lookupMessageSnippet.toLowerCase()))
    ?.friendlyMessage;
}

function showSeatTakenMessage(flow: TypeCall): void {
  const { seatSelection } = flows[flow];
  ToastError(
    { message: SEAT_TAKEN },
    {
      isShowBtnLeft: false,
      isShowBtnRight: true,
      titleBtnRight: translate('to_seat_selection'),
      actionRight: () => {
        if (!seatSelection) return;
        NavigationService.navigate('ServiceBooking', { ...seatSelection, returnTo: { name: 'Payment' } });
      },
    },
  );
}

/** Leads from a fare that is sold out back to the flights, or to the search form where none were listed: trying again can't help. */
function showSoldOut(error: unknown): void {
  ToastError(error, {
    isShowBtnRight: true,
    titleBtnRight: translate('search_again'),
    actionRight: () => {
      const list = (['Flights', 'MultiCityBookingFlights'] as const).find(NavigationService.isOpen);
      if (list) return unasked(() => NavigationService.navigate(list));
      NavigationService.closeAll(new Set(['Booking']));
      NavigationService.navigate('Home');
    },
  });
}

/** For what travellers may have taken themselves, by a payment without an answer: nobody is led to another seat or flight. */
export const showTakenByOwnTry = () =>
  ToastError(undefined, { content: translate('taken_by_own_try'), comesFirst: true });

interface Failed {
  /** The flow of a new booking, whose seats can be chosen anew. */
  flow?: TypeCall;
  subject?: RequestSubject;
  /** Whether nobody knows what the request has done. */
  isUnclear?: boolean;
  /** Whether the voucher that was to pay a part of it pays nothing any more. */
  isVoucherLost?: boolean;
  /** Whether still nobody knows: the message closes once somebody does. */
  holds?: () => boolean;
}

/** Tells the traveller why a payment failed. */
export function showPaymentFailure(
  error: unknown,
  { flow, subject = 'payment', isUnclear = isUnanswered(error), isVoucherLost, holds }: Failed = {},
): void {
  if (isKnown(error)) return;
  if (isUnclear) {
    // A booking that is there tells later what has become of its payment; for a new one there is only the e-mail.
    const isFollowed = flow === undefined && subject === 'payment';
    const text = isFollowed ? 'payment_unheard' : `${subject}_without_answer`;
    const words = isUnanswered(error) ? undefined : wordsIn(error);
    // Words that refuse somebody also say whether to try again.
    const last = isFollowed && !words && translate('pay_no_more');
    const content = compact([words ?? translate('no_answer'), translate(text), last]).join(' ');
    ToastError(undefined, { content, comesFirst: true, holds });
    return;
  }
  const message = friendlyMessageFor(error);
  const why = message ? { message } : error;
  const isSeatTaken = message ? message === SEAT_TAKEN : isRefusedFor(error, SEAT_TAKEN);
  if (flow !== undefined && isSeatTaken) showSeatTakenMessage(flow);
  else if (flow !== undefined && saysSoldOut(error)) showSoldOut(why);
  else if (isVoucherLost) {
    const content = `${whyFailed(why)} ${translate('price_without_voucher')}`;
    ToastError(undefined, { content, comesFirst: true });
  }
  // What has become of the booking is told after this message.
  else ToastError(why, { comesFirst: true });
}
