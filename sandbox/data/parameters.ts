import { fareFamilies } from '../flights/fareFamilies';
import { pageUrl } from './article';
import { checkInParameters } from './checkInParameters';
import { clubParameters } from './clubParameters';
import { paymentParameters } from './paymentParameters';
import { preferenceParameters } from './preferenceParameters';
import { searchParameters } from './searchParameters';
import { serviceParameters } from './serviceParameters';
import { travelParameters } from './travelParameters';

/**
 * The remote parameters, by key. Areas that the app doesn't offer yet are switched off here,
 * so that no button leads nowhere.
 */
export function parameters(origin: string, busy = false): Record<string, unknown> {
  return {
    ...switches(origin),
    ...searchParameters(busy),
    ...serviceParameters(origin),
    ...paymentParameters(origin),
    ...homeParameters(origin),
    ...checkInParameters,
    ...clubParameters(origin),
    ...travelParameters(origin),
    ...preferenceParameters,
  };
}

function switches(origin: string): Record<string, unknown> {
  const storePage = pageUrl(origin, 'get-the-app');
  return {
    feature_serverless: { enabled: true, baseUrl: origin },
    feature_codepush: { enabled: false, displaySyncStatus: false },
    mobile_store_links: { android: storePage, ios: storePage },
    feature_side_menu: { enabled: true },
    feature_add_pass_to_wallet: { enabled: true },
    feature_push_notification: { enabled: true },
    feature_authentication: {
      enabled: true,
      signUpEnabled: true,
      forgotPasswordEnabled: true,
      changePasswordEnabled: true,
      authenticationMode: 'email',
    },
    feature_authentication_socials: {
      enabled: true,
      providers: {
        'google.com': { enabled: true },
        'facebook.com': { enabled: true },
        'apple.com': { enabled: true },
      },
    },
    feature_map_passenger_information_default: { enabled: true },
    feature_authentication_biometrics: { enabled: true },
    TermOfUse: { link: pageUrl(origin, 'terms'), link_internal: '1' },
    feature_onboarding: { enabled: true, showOnEveryAppLaunchAndNonLoggedIn: false },
    feature_extra_bottom_tabs: { enabled: true, tabs: { MyBooking: true, CheckIn: true } },
    ...manageBookingParameters,
    // Five taps on the version in the side menu show what the app has asked.
    configs_debugger: { networkLogger: { enabled: true, customizedOptions: { enabled: true } } },
  };
}

function homeParameters(origin: string): Record<string, unknown> {
  return {
    LimitDestination: 10,
    feature_home_slider_autorun: { enabled: true, interval: 6000 },
    // The pop-up on the home page is off because it stands in the way at every start; its picture is ready.
    feature_homescreen_launch_popup: {
      enabled: false,
      image: `${origin}/pictures/popup-welcome.jpg`,
      imageResolution: { width: 800, height: 1000 },
      resizeMode: 'cover',
      link: pageUrl(origin, 'da-nang'),
    },
    address_module_info: {
      title: 'Marenne Air',
      subTitle: '120 Bạch Đằng, Đà Nẵng',
      contactInfo: {
        faqUrl: pageUrl(origin, 'help'),
        phone: '+84 236 555 0120',
        email: 'hello@marenne.example',
      },
      copyrightInfo: { copyrightYear: 2026, copyrightBy: 'Marenne Air' },
      privacyPolicyInfo: {
        privacyUrl: pageUrl(origin, 'privacy'),
        legalUrl: pageUrl(origin, 'conditions'),
      },
    },
  };
}

const before = (hours: number) => ({ mode: 'journey', allowedTimePriorToDepartureTimeInMinutes: hours * 60 });
/** Until when the fare with the latest end of changes can be changed; for each other one the booking says that it is over. */
const lastChange = Math.min(...fareFamilies.map(({ change }) => change.hours));

const manageBookingParameters = {
  feature_mmb: {
    enabled: true,
    editSeatsAndAncillaries: true,
    editJourneys: true,
    timeControl: { seatAndAncillaries: before(2), journeys: before(lastChange) },
    editJourneysCapability: { originAirport: false, destinationAirport: false, departureDate: true },
  },
  // With this, seats are taken along to another flight also where they cost less there.
  feature_mmb_upgrade_downgrade: { enabled: true },
  // The travel agency in this list looks after its customers by itself.
  feature_controlled_agencies: {
    enabled: true,
    mmb: { enabled: true, blacklist: { enabled: true, agencies: [{ iataNumber: '37200011' }] } },
  },
  feature_restricted_booking_statuses: { enabled: true, mmbEnabled: false, ociEnabled: true, payment: false },
  configs_access_flight_history_from_my_booking: 'true',
};
