/*
 * Holds the outermost stack: the start-up screen, the onboarding, the main area `DashBoard` and
 * the pages that open above it. `SplashLoad` from `AppContext` steers the start, as `Splash`
 * belongs to the stack only while it is false. The same flag goes to `useDeepLinks`, which keeps a
 * link waiting until it turns true. When the navigation state changes, `reportScreen` tells
 * analytics which route is now in front.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { useContext, useRef } from 'react';
import { Platform } from 'react-native';
import { AnalyticsService } from '@/app/core/analytics';
import { getParam } from '@/app/core/facade';
import { NavigationService, navigationRef } from '@/app/core/navigation';
import { SETTING } from '@/app/core/settings';
import { startNewVersionUnasked } from '@/state/newVersion';
import { opensAgain } from '@/state/resume';
import { AppContext } from '../AppContext';
import { CallbackHeader } from '../pages/CallbackHeader';
import { Splash } from '../splash/Splash';
import { DashBoard } from './DashBoard';
import { useDeepLinks } from './deepLinks';
import { LazyScreen } from './LazyScreen';
import { RootPage } from './RootPage';
import { slideUp, slideUpFixed } from './transitions';
import { useBackButton } from './useBackButton';

declare module '@/app/core/routes' {
  interface Routes {
    DashBoard: object | undefined;
  }
}

const Stack = createStackNavigator();

const defaults: StackNavigationOptions = {
  presentation: 'modal',
  headerShown: false,
  gestureEnabled: true,
  animation: 'none',
};

/** What takes the cursor is scrolled into view, and the closed side menu beside the page must not come along. */
const neverScrolled: StackNavigationOptions = {
  cardStyle: Platform.OS === 'web' && ({ overflow: 'clip' } as object),
};

/**
 * These win over `defaults`, which would hide the header. No animation is named here, so `none`
 * still holds for such a page.
 */
const titled = (title: string): StackNavigationOptions => ({
  headerShown: true,
  header: (props) => <CallbackHeader {...props} />,
  title,
});

const picker = Platform.OS === 'ios' ? slideUp : slideUpFixed;

/** Routes above the main area, in the order in which the stack knows them. */
function modalRoutes(dismissable: boolean): [name: string, options?: StackNavigationOptions][] {
  // An entry without options, such as `Webview`, takes `defaults` alone. In `LoginModal` the order
  // counts: `gestureEnabled` stands after `slideUp`, so it has the last word. Each name also
  // serves as the key of its screen and must occur once.
  return [
    ['NewsDetail', titled('news_detail')],
    ['LoginModal', { ...slideUp, gestureEnabled: dismissable }],
    ['Register', titled('register')],
    ['RegistrationOtpVerification', slideUp],
    ['EmailOwnershipVerification', slideUp],
    ['CreatePass', titled('create_pass')],
    ['ChangePassword', titled('change_password')],
    ['LoggedInUserChangePassword', titled('change_password')],
    ['ForgotPasswordNative', titled('forgot_password')],
    ['ForgotPasswordOtpVerification', slideUp],
    ['Webview'],
    ['Modal', slideUp],
    ['ModalAurelOTP', slideUp],
    ['LoginRegister', titled('link_account_aurel')],
    ['ForgotPassword', titled('forgot_password')],
    ['SocialSignupModal', slideUp],
    ['FromDepartureArrival', picker],
    ['FormDepartureArrivalBooking', picker],
    ['FormDepartureArrivalMyBooking', picker],
    ['ScreenService', slideUp],
    ['MultiCityBookingAncillaryBaseScreen', slideUp],
    ['CargoTracking', titled('cargo_tracking')],
    ['FullScreenModal', slideUp],
    ['BoardingPassViewer', slideUp],
    ...(SETTING.storybookEnabled ? ([['StoryBook']] as [string][]) : []),
    ['CreateEditAccountPreferencesScreen', picker],
    ['AccountPreferencesScreen', picker],
  ];
}

export function RootNavigator() {
  const { SplashLoad } = useContext(AppContext);
  const shownRoute = useRef<string | undefined>(undefined);
  // Dismissing is forbidden only by an explicit `enabled: false`; a missing parameter allows it.
  // The value switches the gesture and, by way of `canBeDismissed`, what `RootPage` passes to
  // `useEscape`.
  const dismissable = getParam('configs_allow_dismiss_login_modal')?.enabled !== false;
  useBackButton(SplashLoad);
  useDeepLinks(SplashLoad);

  // The state also changes when a page merely gets new parameters, so the name is compared with
  // the last one reported: from `Home` to `Home` nothing is sent. The name is kept in a ref
  // because nothing drawn depends on it.
  function reportScreen() {
    const name = NavigationService.getCurrentRoute()?.name;
    if (!name || name === shownRoute.current) return;
    shownRoute.current = name;
    AnalyticsService.logScreenViewByRouteName(name);
    if (opensAgain()) void startNewVersionUnasked();
  }

  // No initial route is named, so the stack starts at the first screen declared, `Splash` while
  // `SplashLoad` is false. Once it is true, that route drops out; if it was the only one, the
  // stack goes on with `Onboarding`, the next in order.
  return (
    <NavigationContainer
      ref={navigationRef}
      navigationInChildEnabled
      onStateChange={reportScreen}
      documentTitle={{ enabled: false }}
    >
      <Stack.Navigator
        screenOptions={defaults}
        screenLayout={({ children, options, route }) => (
          <RootPage name={route.name} canBeDismissed={options.gestureEnabled !== false}>
            {children}
          </RootPage>
        )}
      >
        {!SplashLoad && <Stack.Screen name="Splash" component={Splash} />}
        <Stack.Screen
          name="Onboarding"
          component={LazyScreen}
          options={{ ...slideUp, gestureEnabled: dismissable }}
        />
        <Stack.Screen name="DashBoard" component={DashBoard} options={neverScrolled} />
        {modalRoutes(dismissable).map(([name, options]) => (
          <Stack.Screen key={name} name={name} component={LazyScreen} options={options} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
