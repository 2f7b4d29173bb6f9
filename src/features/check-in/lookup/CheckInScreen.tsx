import { App } from '@/app/core/constants/app';
import type { PageRoute } from '@/app/core/constants/pages';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { PageScreen } from '@/app/pages/PageScreen';
import { clear_reservation } from '@/state/checkIn/actions';
import { isFilled } from '@/state/emptyRecord';
import { useAppStore } from '@/state/hooks';
import { NotFound } from '@/ui/NotFound';

/** Where the check-in begins. Who comes back here is done with the booking that was open. */
export function CheckInScreen({ navigation, route }: { navigation: AnyNavigation; route: PageRoute }) {
  const { getState, dispatch } = useAppStore();
  useWhileSeen(() => {
    // Clearing also takes away what was chosen for a new booking, which a look at this page mustn't do.
    if (isFilled(getState().checkIn.reservation)) dispatch(clear_reservation());
    // A check-in that began at a booking has no look-up below its pages.
    if (navigation.getState().routes.length > 1) NavigationService.keepOnly(['CheckInScreen'], navigation);
  });
  const { enabled, tabs } = App.featureExtraBottomTabs;
  if (!enabled || !tabs?.CheckIn) return <NotFound />;
  return <PageScreen navigation={navigation} route={route} />;
}
