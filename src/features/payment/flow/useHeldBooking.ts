import { TYPE_CALL } from '@/app/core/constants/enums';
import { showModal } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import { get_reservation, get_reservation_success } from '@/state/myBooking/actions';
import { paymentMayBeMade } from '@/state/payment/actions';
import type { PaymentResult } from '@/state/payment/types';
import { inTrip } from '@/state/trip/openTrips';
import { useAsk } from '@/state/useAsk';

const STACK = 'InfoTripHistory';

/** A trip that is booked and waits for its money is paid in another way where bookings are managed, not booked anew. */
export function useHeldBooking(navigation: AnyNavigation | undefined) {
  const ask = useAsk();

  async function open({ locator, passengers: [owner] }: PaymentResult['data']): Promise<void> {
    const [answer] = await ask(
      inTrip(
        STACK,
        get_reservation({
          reservation: locator,
          lastName: owner?.surName ?? '',
          firstName: owner?.name ?? '',
          typeCall: TYPE_CALL.HISTORY_FLIGHT,
        }),
      ),
      inTrip(STACK, paymentMayBeMade(true)),
    );
    if (!answer || !get_reservation_success.match(answer)) return;
    const { typeCall } = answer.payload;
    NavigationService.navigate(STACK, { screen: 'InfoTripHistoryScreen', params: { typeCall } }, navigation);
  }

  return (booking: PaymentResult['data']) =>
    showModal({
      status: true,
      title: translate('title_alert'),
      content: format(translate('payment_open'), booking.locator),
      titleBtnRight: translate('to_booking'),
      actionRight: () => void open(booking),
    });
}
