import { pageUrl } from './article';

/**
 * The remote parameters, by key. Areas that the app doesn't offer yet are switched off here,
 * so that no button leads nowhere.
 */
export function parameters(origin: string): Record<string, unknown> {
  return {
    ...switches(origin),
    ...searchParameters,
    ...homeParameters(origin),
  };
}

function switches(origin: string): Record<string, unknown> {
  const storePage = pageUrl(origin, 'get-the-app');
  return {
    feature_serverless: { enabled: true, baseUrl: origin },
    feature_codepush: { enabled: false, displaySyncStatus: false },
    mobile_store_links: { android: storePage, ios: storePage },
    feature_side_menu: { enabled: true },
    feature_push_notification: { enabled: false },
    feature_authentication: { enabled: false },
    feature_onboarding: { enabled: false, showOnEveryAppLaunchAndNonLoggedIn: false },
    feature_extra_bottom_tabs: { enabled: false, tabs: {} },
    feature_mmb: { enabled: false },
    feature_oci: { enabled: false },
  };
}

const searchParameters = {
  general_ticket_class_list: [
    ticketClass('Light', ['#0E8AA0', '#38A9BC']),
    ticketClass('Plus', ['#0B5F66', '#0E8AA0']),
    ticketClass('Flex', ['#F9A51A', '#FFBE4D']),
    ticketClass('Business Flex', ['#07434A', '#0B5F66']),
  ],
  feature_multi_city_booking: { enabled: false },
  feature_lowest_fare_finder: { enabled: false },
  default_currency: { VN: 'USD', Other: 'USD' },
  order_currency: ['USD', 'VND', 'EUR'],
  order_country: ['VNM'],
  order_airport_child_group_main: ['DAD', 'HAN', 'SGN'],
  configs_available_cabin_classes: 'Y,C',
  configs_cabinclass_selector: {
    enabled: true,
    combinedWithPassengersSelector: true,
    allCabinClassesOptionEnabled: true,
    defaultCabinClass: 'all',
    hidden: false,
  },
  configs_currency_selector: { enabled: true, showIfHasOnlyOneCurrency: false },
  configs_calendar: { startOfWeekMonday: true, dayOfWeeks: ['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa', 'Su'] },
  configs_calendar_displayed_months_range: 11,
  rule_select_flight: { time_late_departure_return_minutes: 60, max_months_flight_cheap: 6 },
  maxTotalPassengers: 9,
};

function homeParameters(origin: string): Record<string, unknown> {
  return {
    LimitDestination: 10,
    feature_home_slider_autorun: { enabled: true, interval: 6000 },
    // Switched off because it stands in the way at every start; its picture is ready.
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

/** A fare family; title and description are translation keys. */
function ticketClass(key: string, colors: [string, string]) {
  const name = key.toLowerCase().replace(' ', '_');
  return {
    key,
    enabled: true,
    title: `fare_family_${name}`,
    description: `fare_family_${name}_description`,
    color: colors[0],
    colors,
  };
}
