import { App } from '@/core/airline/app';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { PageScreen } from '@/frame/pages/PageScreen';
import { clear_reservation } from '@/state/checkIn/actions';
import { useAppStore } from '@/state/hooks';
import { reservationAtCheckIn } from '@/state/trip/openReservation';
import { NotFound } from '@/ui/NotFound';

/** The page where the check-in begins. A traveller who comes back to it is done with the booking that was open. */
export function CheckInScreen({ navigation, route }: ScreenProps) {
  const { getState, dispatch } = useAppStore();
  useWhileSeen(() => {
    if (reservationAtCheckIn(getState())) dispatch(clear_reservation());
    // A check-in that began at a booking has no look-up below its pages.
    if (navigation.getState().routes.length > 1) NavigationService.keepOnly(['CheckInScreen'], navigation);
  });
  const { enabled, tabs } = App.featureExtraBottomTabs;
  if (!enabled || !tabs?.CheckIn) return <NotFound />;
  return <PageScreen navigation={navigation} route={route} />;
}
