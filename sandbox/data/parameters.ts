/**
 * The remote parameters, by key. Areas that the app doesn't offer yet are switched off here,
 * so that no button leads nowhere.
 */
export function parameters(origin: string): Record<string, unknown> {
  return {
    feature_serverless: { enabled: true, baseUrl: origin },
    feature_side_menu: { enabled: true },
    feature_push_notification: { enabled: false },
    feature_authentication: { enabled: false },
    feature_onboarding: { enabled: false, showOnEveryAppLaunchAndNonLoggedIn: false },
    feature_extra_bottom_tabs: { enabled: false, tabs: {} },
    feature_mmb: { enabled: false },
    feature_oci: { enabled: false },
    feature_multi_city_booking: { enabled: false },
    feature_lowest_fare_finder: { enabled: false },
    general_ticket_class_list: ticketClasses,
    default_currency: { VN: 'USD', Other: 'USD' },
    rule_select_flight: { time_late_departure_return_minutes: 60, max_months_flight_cheap: 6 },
  };
}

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

const ticketClasses = [
  ticketClass('Light', ['#0E8AA0', '#38A9BC']),
  ticketClass('Plus', ['#0B5F66', '#0E8AA0']),
  ticketClass('Flex', ['#F9A51A', '#FFBE4D']),
  ticketClass('Business Flex', ['#07434A', '#0B5F66']),
];
