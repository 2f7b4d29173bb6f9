import '@expo/metro-runtime';
import { registerRootComponent } from 'expo';
import { Platform } from 'react-native';
import { App } from '@/core/airline/app';
import { bindSession } from '@/core/backends/session';
import { silenceConsole } from '@/core/console';
import { NavigationService } from '@/core/navigation/navigation';
import { SETTING } from '@/core/settings';
import { bindLanguage } from '@/core/texts/languageInUse';
import { devtoolsFeature } from '@/devtools/feature';
import { accountFeature } from '@/features/account/feature';
import { flightListsFeature } from '@/features/booking/flights/feature';
import { bookingFeature } from '@/features/booking/flow/feature';
import { onePressFeature } from '@/features/booking/onePress/feature';
import { passengersFeature } from '@/features/booking/passengers/feature';
import { checkInFeature } from '@/features/check-in/feature';
import { boardingPassesFeature } from '@/features/check-in/passes/feature';
import { contentFeature } from '@/features/content/feature';
import { homeFeature } from '@/features/content/home/feature';
import { newsFeature } from '@/features/content/news/feature';
import { manageBookingFeature } from '@/features/manage-booking/flow/feature';
import { bankPaymentFeature } from '@/features/payment/bank/feature';
import { cardPaymentFeature } from '@/features/payment/card/feature';
import { paymentFeature } from '@/features/payment/flow/feature';
import { providerPaymentFeature } from '@/features/payment/providers/feature';
import { airportsFeature } from '@/features/search/airports/feature';
import { searchFormFeature } from '@/features/search/form/feature';
import { servicesFeature } from '@/features/services/frame/feature';
import { itemsFeature } from '@/features/services/items/feature';
import { seatsFeature } from '@/features/services/seats/feature';
import { webFeature } from '@/features/web/feature';
import { tripForms } from '@/forms/definitions/tripForms';
import { MobileApp } from '@/frame/MobileApp';
import { menuFeature } from '@/frame/menu/feature';
import { kitFeature } from '@/frame/pages/kitFeature';
import { registerFeatures } from '@/frame/registry';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { fonts } from '@/platform/fonts/fonts';
import { appWindow } from '@/platform/window/window';
import { checkSession } from '@/state/auth/session';
import { store } from '@/state/store';

const isApp = !appWindow.isInsideApp();
// A browser fetches the fonts while the modules run, which takes a slow phone a second.
if (isApp && Platform.OS === 'web') fonts.load().catch(() => undefined);
appWindow.shareWithOthers();
crashReporting.start({
  dsn: SETTING.sentryDSN ?? '',
  environment: SETTING.environment,
  openPage: () => NavigationService.getCurrentRoute()?.name,
});
silenceConsole();

bindSession(
  () => store.getState().auth,
  () => checkSession(store),
);
bindLanguage(() => store.getState().system.language);

App.formInputDefinition = tripForms;
const features = [
  kitFeature,
  menuFeature,
  homeFeature,
  searchFormFeature,
  airportsFeature,
  newsFeature,
  contentFeature,
  webFeature,
  accountFeature,
  bookingFeature,
  flightListsFeature,
  passengersFeature,
  onePressFeature,
  itemsFeature,
  servicesFeature,
  seatsFeature,
  bankPaymentFeature,
  cardPaymentFeature,
  paymentFeature,
  providerPaymentFeature,
  manageBookingFeature,
  checkInFeature,
  boardingPassesFeature,
  devtoolsFeature,
] as const;

declare module '@/frame/pages/moduleProps' {
  interface Modules extends ModulesOf<(typeof features)[number]> {}
}

registerFeatures(features);
if (isApp) registerRootComponent(MobileApp);
