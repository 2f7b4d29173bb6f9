import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { TYPE_CALL } from '@/core/constants/enums';
import { NavigationService, unasked } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import { BookingType } from '@/core/trips';
import { useWhileSeen } from '@/core/useWhileSeen';
import { checkStep, openStep } from '@/features/common/bookingSteps/openStep';
import { useUnfinished } from '@/features/common/leaving/GuardedPages';
import type { StackRoute } from '@/features/common/reservation/FlowStack';
import { paymentRoutes } from '@/features/common/reservation/paymentRoutes';
import { useGuard } from '@/frame/hooks/useGuard';
import { useQuestionOverPage } from '@/frame/hooks/useQuestionOverPage';
import { isSideMenuEnabled } from '@/frame/menu/isSideMenuEnabled';
import { LazyScreen } from '@/frame/navigation/LazyScreen';
import { CallbackHeader } from '@/frame/pages/CallbackHeader';
import { useEndedSessions } from '@/state/auth/useEndedSessions';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';

const Stack = createNativeStackNavigator();

const withoutBackButton: NativeStackNavigationOptions = { headerLeft: () => null };

/** For a page that is closed where others go back, since it lies over the step from which it was opened. */
const closable: NativeStackNavigationOptions = {
  // Without a side menu the header has no button on the other side.
  headerLeft: () => !isSideMenuEnabled(),
  animation: 'slide_from_bottom',
  headerRight: () => (
    <ButtonIcon
      accessibilityLabel={translate('close')}
      icon={{ name: 'close', size: percentOfWidth(3.5), color: Colors.whiteColor }}
      onPress={() => NavigationService.goBack()}
      style={{ width: 48 }}
    />
  ),
};

/** The title's key by route, in the order of the booking. Each area registers its own screens. */
const routes: readonly StackRoute[] = [
  ['FlightCheapest', 'titleHeader_LowestFareFinder'],
  ['Flights', 'titleHeader_Flights'],
  ['FlightArrival', 'titleHeader_FlightArrival'],
  ['MultiCityBookingFlights', 'titleHeader_Flights'],
  ['ConfirmFlight', 'titleHeader_ConfirmFlight'],
  ['PassengerInfo', 'titleHeader_PassengerInfo'],
  ['ServiceBooking', 'titleHeader_ServiceBooking'],
  ['Payment', 'titleHeader_Payment'],
  ...paymentRoutes,
  ['PaymentLater', 'pay_later'],
  ['CreditInternational', 'payment_credit_card_title'],
  ['ThreeDSecureStepUpIFrame', 'threeDSecure_step_up_screen_title'],
  ['BookingSummaryFlow', 'info_flight', closable],
  ['BookingSuccess', 'titleHeader_BookingSuccess', withoutBackButton],
];

/** Goes home from a booking that is made: the way back would lead into its payment. */
function useEndedBooking(): void {
  // The page of the cheapest days is open before there is a trip.
  const hasEnded = useAppSelector(({ booking }) => booking.final && booking.tripId !== undefined);
  useWhileSeen(() => {
    if (hasEnded) NavigationService.navigate('Home');
  }, [hasEnded]);
}

/** Leads back to the travellers' forms after a logout on the way: they have to say anew who flies. */
function useTravellerLeaving(): void {
  const store = useAppStore();
  const endedSessions = useEndedSessions();
  useEffect(() => {
    // A booking that is made knows who flies, and is paid on.
    const isBooked = Boolean(store.getState().payment.payment);
    if (!endedSessions || isBooked || !NavigationService.isOpen('PassengerInfo')) return;
    unasked(() => void openStep(store, { name: 'PassengerInfo', params: { scrollToIndex: 0 } }));
  }, [endedSessions, store]);
}

/** The pages from the flight lists to the confirmed booking. */
export function BookingStack() {
  useEndedBooking();
  // Whoever steps back from the first page, or goes home, closes the booking with all that was entered and chosen.
  useGuard(useUnfinished('booking'), useQuestionOverPage());
  useTravellerLeaving();
  const store = useAppStore();
  const isMultiCity = useAppSelector(({ booking }) => booking.type === BookingType.MultiCity);
  // The payment screens serve several flows and ask for this one.
  const initialParams = { typeCall: isMultiCity && TYPE_CALL.MULTI_CITY_BOOKING };

  return (
    <Stack.Navigator
      initialRouteName="Flights"
      screenOptions={{ header: (props) => <CallbackHeader {...props} /> }}
      // Links, the menu and messages open a step without asking whether its turn has come.
      screenListeners={({ route }) => ({ focus: () => checkStep(store, route) })}
    >
      {routes.map(([name, title, options]) => (
        <Stack.Screen
          key={name}
          name={name}
          component={LazyScreen}
          initialParams={initialParams}
          options={{ title, ...options }}
        />
      ))}
    </Stack.Navigator>
  );
}
