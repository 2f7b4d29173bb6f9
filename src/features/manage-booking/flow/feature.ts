import type { TypeCall } from '@/core/constants/enums';
import type { StackOf } from '@/core/navigation/routes';
import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';

interface FlowRouteParams {
  /** The flow, which the stack gives; a booking with many journeys brings its own. */
  typeCall?: TypeCall;
}

declare module '@/core/navigation/routes' {
  interface Routes {
    MyFlight: StackOf<Pick<Routes, 'From' | 'InfoTrip'>>;
    FromAncillaryMore: undefined;
    InfoTripHistory: StackOf<Pick<Routes, 'InfoTripHistoryScreen'>>;

    /** `code` is the booking's, where it is known already. */
    From: { code?: string } | undefined;
    /** `isToBePaid` leads on to the ways to pay at once. */
    InfoTrip: (FlowRouteParams & { isToBePaid?: boolean }) | undefined;
    InfoTripHistoryScreen: Routes['InfoTrip'];
    MoreAncillary: (FlowRouteParams & { nonCheckedInPassengers?: readonly object[] }) | undefined;
    EditFlight: FlowRouteParams | undefined;
    ChooseFLightEdit: FlowRouteParams | undefined;
    ChooseServiceFlightEdit: FlowRouteParams | undefined;
    PaymentMyBooking: (FlowRouteParams & { from?: string; isPaymentNow?: boolean }) | undefined;
  }
}

const InfoTrip = fromTripScript('InfoTrip');
const LookupForm = fromTripScript('ModuleForm');

/** What can be done with a booking that exists: it is found again, paid, and changed. */
export const manageBookingFeature = {
  pages: {
    MyFlight: { screen: fromTripScript('MyFlight'), isStack: true, isTab: true },
    FromAncillaryMore: { screen: fromTripScript('FromAncillaryMore'), isStack: true, main: {} },
    InfoTripHistory: {
      screen: fromTripScript('InfoTripHistory'),
      isStack: true,
      main: {},
      link: 'User/HistoryFlight',
    },
    From: { screen: fromTripScript('FormMyBookingScreen'), link: 'MyFlight/From' },
    InfoTrip: { screen: InfoTrip, link: 'MyFlight' },
    InfoTripHistoryScreen: { screen: InfoTrip, link: 'User/HistoryFlight' },
    MoreAncillary: { screen: fromTripScript('MoreAncillaryScreen'), link: 'MyFlight' },
    EditFlight: { screen: fromTripScript('EditFlightScreen'), link: 'MyFlight' },
    ChooseFLightEdit: { screen: fromTripScript('ChooseFlightEditScreen'), link: 'MyFlight' },
    ChooseServiceFlightEdit: { screen: fromTripScript('ChooseServiceFlightEditScreen'), link: 'MyFlight' },
    PaymentMyBooking: { screen: fromTripScript('PaymentMyBookingScreen'), link: 'MyFlight' },
  },
  modules: {
    ModuleForm: LookupForm,
    FormMoreAncillary: LookupForm,
    ModuleService: fromTripScript('ModuleService'),
    ModuleInfoFlightGroup: fromTripScript('ModuleInfoFlightGroup'),
    ModuleHistoryFlight: fromTripScript('ModuleHistoryFlight'),
    InfoFlightEdit: fromTripScript('InfoFlightEdit'),
    ModuleSerchFlightEdit: fromTripScript('ModuleSerchFlightEdit'),
    ModuleChooseFlightEdit: fromTripScript('ModuleChooseFlightEdit'),
    ModuleChooseServiceEditFlight: fromTripScript('ModuleChooseServiceEditFlight'),
  },
} satisfies Feature;
