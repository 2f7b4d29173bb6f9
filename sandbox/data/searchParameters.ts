/** The parameters of the flight search, the flight lists and the passenger forms. */
export function searchParameters(busy: boolean): Record<string, unknown> {
  // The flag busy changes two entries that belong together: it adds W to the cabin classes and
  // enables the Premium family. Otherwise Premium stays in the list, but disabled. The caller
  // spreads this object into one flat set with the other areas, where a later area wins if a key
  // occurs twice, so keys here must not be reused there.
  return {
    // Search form
    default_currency: { VN: 'USD', Other: 'USD' },
    order_currency: ['USD', 'VND', 'EUR'],
    order_country: ['VNM'],
    order_airport_child_group_main: ['DAD', 'HAN', 'SGN'],
    configs_currency_selector: { enabled: true, showIfHasOnlyOneCurrency: false },
    configs_available_cabin_classes: busy ? 'Y,W,C' : 'Y,C',
    configs_cabinclass_selector: {
      enabled: true,
      combinedWithPassengersSelector: true,
      allCabinClassesOptionEnabled: true,
      defaultCabinClass: 'all',
      hidden: false,
    },
    maxTotalPassengers: 9,
    home_passengers_icons_visible: 'true',
    RequestSpecialHelp: { articleId: 'special-assistance' },
    feature_promotion: { enabled: true },
    feature_multi_city_booking: { enabled: true, minNumberOfCityPairs: 2, maxNumberOfCityPairs: 4 },
    feature_lowest_fare_finder: { enabled: true },

    // Calendar
    configs_calendar: { startOfWeekMonday: true, dayOfWeeks: ['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa', 'Su'] },
    configs_calendar_displayed_months_range: 11,
    feature_calendar_base_fare: { enabled: true, highlightCheapestFare: true },

    // Flight lists
    general_ticket_class_list: [
      ticketClass('Light', '#437B8A'),
      ticketClass('Plus', '#0B5F66'),
      ticketClass('Flex', '#B4530A'),
      ticketClass('Premium', '#B23A1E', busy),
      ticketClass('Business', '#16323A'),
      ticketClass('Business Flex', '#07434A'),
    ],
    // With `all`, a price in a list includes taxes and fees.
    travel_options_displaying_fare_amount: { all: true },
    configs_travel_options_displayed_tabs: {
      numberOfTabs: 3,
      displayMinimalInfoOnly: true,
      minimumFractionDigits: 2,
      maximumFractionDigits: 2,
      displayPriceTheSameStyle: false,
      formatCurrencySeparator: ' ',
    },
    rule_select_flight: { time_late_departure_return_minutes: 60, max_months_flight_cheap: 6 },
    has_non_combinable_fare: 'true',

    // Passenger forms: ages count on the day of departure
    config_dob_compare_mode: 'relative',
    feature_booking_advance_passenger_information: { enabled: true, routeTypeIdentifiers: ['INT'] },
    show_note_passenger_info: 'true',
  };
}

/** A fare family; title and description are translation keys. */
function ticketClass(key: string, color: string, enabled = true) {
  // Only the first space is replaced, which is enough for keys of up to two words: 'Business Flex'
  // becomes 'business_flex'.
  const name = key.toLowerCase().replace(' ', '_');
  // The key keeps its capitals and space, while the texts use the converted name: 'Light' leads to
  // fare_family_light and fare_family_light_description. A new family needs translations under
  // both. The one colour fills both places of the pair in colors.
  return {
    key,
    enabled,
    title: `fare_family_${name}`,
    description: `fare_family_${name}_description`,
    color,
    colors: [color, color],
  };
}
