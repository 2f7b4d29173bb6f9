import { toDay } from '@/app/core/dates';
import { NavigationService } from '@/app/core/navigation';
import { BookingType } from '@/app/core/trips';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { FlightListFrame } from '@/features/common/flights/FlightListFrame';
import { usePaymentMethods } from '@/features/common/usePaymentMethods';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { outbound } from './bookingDirections';

/** The flights of the way out. */
export function DepartureListFLight({ navigation }: ModuleProps) {
  const { getState } = useAppStore();
  const isOneWay = useAppSelector(({ booking }) => booking.type === BookingType.OneWay);
  const dateStart = useAppSelector(({ booking }) => booking.dateStart);
  const dateReturn = useAppSelector(({ booking }) => booking.dateReturn);
  const askForPaymentMethods = usePaymentMethods();

  function goOn() {
    const { departureFlight } = getState().booking;
    if (!departureFlight) return;
    if (isOneWay) {
      void askForPaymentMethods({ bookingKeyDeparture: departureFlight.key }, () =>
        NavigationService.navigate('PassengerInfo', undefined, navigation),
      );
    } else NavigationService.navigate('FlightArrival', undefined, navigation);
  }
  return (
    <FlightListFrame
      direction={outbound}
      firstDay={toDay(dateStart)}
      maxDate={isOneWay || !dateReturn ? undefined : toDay(dateReturn)}
      onNext={goOn}
    />
  );
}
