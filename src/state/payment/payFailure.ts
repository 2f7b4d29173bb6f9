import { TYPE_CALL } from '@/app/core/constants/enums';
import { getParam } from '@/app/core/facade';
import { ToastError } from '@/app/core/messages';
import { NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { refusalOf } from '../http';

const SEAT_TAKEN = 'SelectedSeatIsAlreadyAssigned';
/** What a gateway in between says when the backend itself gave no answer in time. */
const GATEWAY_TIMEOUT = 504;

/** Editors can replace what the reservation system says by what travellers understand. */
export function toFriendlyReservationMessage(message: string | undefined): string | undefined {
  const mapper = getParam('configs_reservation_friendly_message_mapper');
  if (!message || !Array.isArray(mapper)) return message;
  const said = message.toLowerCase();
  const match = mapper.find(({ lookupMessageSnippet }) => said.includes(lookupMessageSnippet.toLowerCase()));
  return match?.friendlyMessage ?? message;
}

const seatSelectionOf: Record<string, object | undefined> = {
  [TYPE_CALL.BOOKING]: { key: 'CardSeat' },
  [TYPE_CALL.MULTI_CITY_BOOKING]: {
    pageName: 'MultiCityBookingAncillaries',
    initialAncillaryItem: 'CardSeat',
  },
};

function showSeatTakenMessage(flow: string): void {
  const seatSelection = seatSelectionOf[flow];
  ToastError(
    { message: SEAT_TAKEN },
    {
      isShowBtnLeft: false,
      isShowBtnRight: true,
      titleBtnRight: translate('to_seat_selection'),
      actionRight: () => {
        if (seatSelection) NavigationService.navigate('ServiceBooking', seatSelection);
      },
    },
  );
}

/**
 * The money may have been taken all the same: whoever just tries again may pay twice. An answer that broke off
 * counts as none, whatever its beginning said.
 */
export function isUnanswered(error: unknown): boolean {
  const { status = 0 } = refusalOf(error) ?? {};
  return status < 400 || status === GATEWAY_TIMEOUT;
}

/** Why a payment failed. `flow` is given for new bookings, whose seats can be chosen anew. */
export function showPaymentFailure(error: unknown, flow?: string): void {
  if (isUnanswered(error)) {
    ToastError(undefined, { content: translate('payment_without_answer') });
    return;
  }
  const body = refusalOf(error)?.data;
  const message = toFriendlyReservationMessage(body?.message ?? body?.error?.reason);
  if (flow !== undefined && message === SEAT_TAKEN) showSeatTakenMessage(flow);
  else ToastError({ message });
}
