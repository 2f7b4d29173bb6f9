import { compact } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { TYPE_CALL } from '@/core/constants/enums';
import { showModal } from '@/core/facade';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { covered } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import { openTrip } from '@/frame/navigation/openTrip';
import { useAppStore } from '@/state/hooks';
import { get_reservation, get_reservation_success } from '@/state/myBooking/actions';
import { isStillWaiting } from '@/state/payment/earlier';
import { codeOf } from '@/state/payment/records';
import { untilKnown } from '@/state/payment/requests';
import type { PaymentRecord } from '@/state/payment/types';
import { inTrip } from '@/state/trip/openTrips';
import { askUntilLeft } from '@/state/useAsk';
import { describePayment, isProbablyPaid } from './describePayment';

const STACK = 'InfoTripHistory';
const JUST_NOW_MS = 60_000;

/** Opens a booking by what its payment knows of it, where bookings are managed. */
export function useOpenBooking(navigation: AnyNavigation | undefined) {
  const store = useAppStore();

  return async function open({ booking, begun }: PaymentRecord, isToBePaid = false) {
    if (!booking) return;
    const { locator, lastName, firstName } = booking;
    if (Date.now() - begun < JUST_NOW_MS) await covered(() => untilKnown(booking));
    const lookUp = { reservation: locator, lastName, firstName, typeCall: TYPE_CALL.HISTORY_FLIGHT };
    // The answer may end the notice from which somebody goes to the booking, so the question belongs to the page around it.
    const question = inTrip(STACK, get_reservation(lookUp));
    const [answer] = await askUntilLeft(NavigationService.onceLeft, store.dispatch, [question]);
    if (!answer || !get_reservation_success.match(answer)) return;
    const { typeCall } = answer.payload;
    const page = { screen: 'InfoTripHistoryScreen', params: { typeCall, isToBePaid } } as const;
    openTrip(STACK, store, () => NavigationService.navigate(STACK, page, navigation));
  };
}

/** A trip that is booked and waits for its money is paid in another way there, not booked anew. */
export function useHeldBooking(navigation: AnyNavigation | undefined) {
  const open = useOpenBooking(navigation);
  const { getState } = useAppStore();

  return (payment: PaymentRecord, why?: string) => {
    // The booking's page has the code with which somebody pays at a counter.
    const isToBePaid = !isProbablyPaid(payment) && !codeOf(payment) && App.serverlessEnabled;
    showModal({
      title: translate('title_alert'),
      content: compact([why, describePayment(payment)]).join(' '),
      // The money may come while this is being read.
      holds: isStillWaiting(getState, payment),
      titleBtnRight: translate(isToBePaid ? 'pay_another_way' : 'to_booking'),
      actionRight: () => void open(payment, isToBePaid),
    });
  };
}
