import { App } from '@/core/airline/app';
import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import { flows } from '@/core/constants/flows';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { BookingLookup } from '@/features/common/reservation/BookingLookup';
import { openTrip } from '@/frame/navigation/openTrip';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { useAppStore } from '@/state/hooks';
import { get_reservation, get_reservation_success } from '@/state/myBooking/actions';
import { inTrip } from '@/state/trip/openTrips';
import { useAsk } from '@/state/useAsk';
import { AppText } from '@/ui/text/AppText';

/** Finds a booking by its code and a traveller's name. */
export function ModuleForm({ navigation, route }: ModuleProps) {
  const typeCall: TypeCall = route?.params?.typeCall ?? TYPE_CALL.MY_BOOKING;
  const { isForServices } = flows[typeCall];
  const store = useAppStore();
  const ask = useAsk();

  return (
    <BookingLookup
      title={translate(isForServices ? 'description_more_ancillary' : 'title_myflight')}
      note={isForServices && <AppText>{translate('tutorial_more_ancillary')}</AppText>}
      code={route?.params?.code}
      definition={App.formInputDefinition[App.formInputDefinitionScreens.MyBooking]}
      action={isForServices ? undefined : translate('search')}
      onSubmit={async (names) => {
        // Editors also place the form on pages that no booking follows, such as home.
        const stack = navigation?.getState().routeNames.includes('InfoTrip') ? undefined : 'InfoTripHistory';
        const flow = stack ? TYPE_CALL.HISTORY_FLIGHT : typeCall;
        const [answer] = await ask(inTrip(stack, get_reservation({ ...names, typeCall: flow })));
        if (!answer || !get_reservation_success.match(answer)) return;
        const params = { typeCall: answer.payload.typeCall };
        openTrip(stack, store, () => {
          if (stack)
            NavigationService.navigate(stack, { screen: 'InfoTripHistoryScreen', params }, navigation);
          else NavigationService.navigate('InfoTrip', params, navigation);
        });
      }}
    />
  );
}
