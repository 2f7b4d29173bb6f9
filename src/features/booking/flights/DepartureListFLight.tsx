import { useStore } from 'react-redux';
import { dayjs } from '@/app/core/dates';
import { NavigationService } from '@/app/core/navigation';
import { BookingType } from '@/app/core/trips';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { useAppSelector } from '@/state/hooks';
import type { RootState } from '@/state/store';
import { FlightListFrame } from './FlightListFrame';
import { outbound } from './flightDirection';
import { usePaymentMethods } from './usePaymentMethods';

export const dayOf = (time: number | undefined) => (time ? dayjs(time).format('YYYY-MM-DD') : undefined);

/** The flights of the way out. */
export function DepartureListFLight({ navigation }: ModuleProps) {
  const { getState } = useStore<RootState>();
  const isOneWay = useAppSelector(({ booking }) => booking.type === BookingType.OneWay);
  const dateStart = useAppSelector(({ booking }) => booking.dateStart);
  const dateReturn = useAppSelector(({ booking }) => booking.dateReturn);
  const askForPaymentMethods = usePaymentMethods(navigation);

  function goOn() {
    const { departureFlight } = getState().booking;
    if (!departureFlight) return;
    if (isOneWay) askForPaymentMethods({ bookingKeyDeparture: departureFlight.key });
    else NavigationService.navigate('FlightArrival', undefined, navigation);
  }
  return (
    <FlightListFrame
      direction={outbound}
      firstDay={dayOf(dateStart)}
      maxDate={isOneWay ? undefined : dayOf(dateReturn)}
      onNext={goOn}
    />
  );
}
