import type { TextStyle, ViewStyle } from 'react-native';
import { readForms } from '@/core/records/form';
import { preferenceForm } from '@/core/records/preferenceForm';
import { madeFrom } from '@/core/records/reading';
import type { CityPairRouteTypeIdentifier } from '@/core/records/reference';
import {
  anyRecord,
  evenAbsent,
  filledListOf,
  anyFlag as flag,
  givenText,
  isSo,
  listOf,
  mapOf,
  measure as number,
  oneOf,
  or,
  partial,
  type Read,
  record,
  type Shape,
  type Shaped,
  anyText as text,
  texts,
  words,
} from '@/core/shapes';

// Editors write switches and numbers as texts, and texts that are numbers as numbers.

/** A feature with a switch; without the switch it is off. */
const feature = <Members extends Record<string, Shape<unknown>> = Record<never, never>>(members?: Members) =>
  record({ enabled: isSo }, members);

const onOrOff = feature();

const isUnlessNot = or(flag, true);
/** A switch that is on as long as the airline doesn't switch it off. */
const onUnlessOff = record({ enabled: isUnlessNot });

const byPlatform = <Value>(value: Shape<Value>) => partial({ android: value, ios: value });

/** A link, beside which languages may have one of their own, under their code. */
const link = mapOf(text) as Shape<Record<string, string | undefined>>;

const articleLink = record({ articleId: text });

const category = oneOf('adult', 'child', 'infant');

const passengerTypeCode = madeFrom(
  record(
    {
      key: text,
      /** The reservation system's code. */
      code: text,
      /** Glyph of the app's icon font. */
      iconName: or(text, 'adults'),
      initialAmount: or(number, 0),
    },
    { category, label: text, description: text },
  ),
  (type) => ({
    ...type,
    label: type.label ?? type.key,
    category: type.category ?? category(type.key) ?? 'adult',
  }),
);
export type PassengerTypeCode = Read<typeof passengerTypeCode>;

/** An entry of a picker: `label` is a translation key, `value` is what the backends get, which may be nothing. */
const choice = madeFrom(
  record({ value: words }, { label: text, key: text, gender: oneOf('MALE', 'FEMALE') }),
  ({ label, ...said }) => (label || said.value ? { ...said, label: label ?? said.value } : undefined),
);

/** An entry of the picker for travel documents, of which the backends get the key, too. */
const documentType = record({ label: text, value: words, key: text });

/** A fare family as the flight lists show it. */
const ticketClass = record(
  {
    /** The fare type's identifier. */
    key: text,
    enabled: flag,
  },
  {
    /** The fare family's name; without one the key is its name. */
    title: text,
    description: text,
    image: text,
    color: text,
    colors: texts,
    background_left_expand: text,
    background_left_collapse: text,
    param_key_link_detail: text,
  },
);
export type TicketClass = Read<typeof ticketClass>;

const mmbTimeLimit = record({
  mode: or(oneOf('reservation', 'journey'), 'journey'),
  allowedTimePriorToDepartureTimeInMinutes: or(number, 120),
});

const agencyList = feature({ agencies: listOf(record({ iataNumber: text })) });
const agencyRule = feature({ whitelist: agencyList, blacklist: agencyList });

const margins = partial({ top: number, right: number, bottom: number, left: number });

const sortOrder = partial({
  letterStartItemSortOrder: text,
  numberStartItemSortOrder: text,
  showNumberStartItemOnTop: flag,
  priorityItems: texts,
});
export type AncillarySortOrder = Read<typeof sortOrder>;

const IN_ALPHABET = { letterStartItemSortOrder: 'ASC', numberStartItemSortOrder: 'ASC' };

type SortOrders = { enabled: boolean; default: AncillarySortOrder } & {
  [category: string]: AncillarySortOrder | boolean;
};

function readSortOrders(received: unknown): SortOrders | undefined {
  const orders = mapOf<AncillarySortOrder | boolean>((order) => flag(order) ?? sortOrder(order))(received);
  if (!orders) return undefined;
  const { enabled, default: usual } = orders;
  return {
    ...orders,
    enabled: enabled === true,
    default: typeof usual === 'object' ? usual : IN_ALPHABET,
  } as SortOrders;
}

const ancillaryServiceDefinition = record(
  { key: text },
  {
    /** What travel profiles call the service. */
    name: text,
    title: text,
    uri: text,
    logo: text,
    /** Whether the service has a second line. */
    subTitle: flag,
    /** "meal", or another text. */
    displayType: text,
    maskedIfNotAvailable: flag,
    enabledInBooking: flag,
    enabledInMMB: flag,
    enabledInOCI: flag,
    customAncillaryItemIcon: mapOf(text),
    customBannerKey: text,
  },
);
export type AncillaryServiceDefinition = Read<typeof ancillaryServiceDefinition>;

const paymentMethod = record(
  {
    key: text,
    enabled: flag,
    /** Identifiers of the reservation system's payment methods that this entry stands for. */
    lookupIdentifiers: texts,
  },
  {
    title: text,
    description: text,
    longTitle: text,
    longDescription: text,
    icon: text,
    bigIcon: text,
    /** Pages that offer the method; all of them when absent. */
    applicability: partial({ booking: flag, mmb: flag, oci: flag }),
  },
);
export type PaymentMethodConfig = Read<typeof paymentMethod>;

const seatDefinition = record(
  // Only what stands in a legend needs a name.
  { key: text, colors: texts, legendName: words },
  { displayedInSeatLegends: flag, displayedInOciSeatLegends: flag },
);

const aisleConfiguration = record({
  seatMapKey: text,
  aisleConfigs: listOf(
    record(
      {
        from_row: or(number, 0),
        to_row: or(number, Number.MAX_SAFE_INTEGER),
        aisle_columns: or(listOf(record({ seatIdentifier: text })), []),
      },
      { showSeatRowNumber: flag },
    ),
  ),
});
type AisleConfiguration = Read<typeof aisleConfiguration>;

const healthQuestion = record(
  { id: text, content: text },
  {
    /** The answers to choose from; a plain statement has none. */
    options: listOf(record({ id: text, content: text })),
    /** The option that counts as right; where it isn't named, none does. */
    answerId: text,
    required: flag,
    /** "single-choice", or another text. */
    type: text,
  },
);
export type HealthQuestion = Read<typeof healthQuestion>;

const tierText = partial({
  marginBottom: number,
  marginLeft: number,
  /** The colours of the text, from left to right. */
  colors: texts,
});

export const seatZones = listOf(record({ key: text, keyLanguage: text }, { rows: listOf(number) }));

/** How the card of a frequent flyer looks. */
const loyaltyTier = record(
  { loyaltyTier: record({ description: text }) },
  {
    style: partial({
      card: partial({ backgroundImageUrl: text, backgroundColor: text }),
      /** Look of the name. */
      text: tierText,
      /** Look of the member number below it. */
      subtext: tierText,
    }),
  },
);
export type LoyaltyTier = Read<typeof loyaltyTier>;

/** What is shown of each way to pay. Where the airline doesn't say, that is all that there is room for. */
const methodsDisplaying = record({
  displayType: or(oneOf('grid', 'list'), 'grid'),
  configs: evenAbsent(
    record({
      grid: evenAbsent(
        record(
          {
            displayingInfo: or(partial({ title: flag, description: flag, icon: flag }), {
              title: true,
              icon: true,
            }),
          },
          { numberOfItemsPerRow: number },
        ),
      ),
      list: evenAbsent(
        record({
          displayingInfo: or(partial({ longTitle: flag, longDescription: flag, icon: flag, bigIcon: flag }), {
            longTitle: true,
            longDescription: true,
            icon: true,
            bigIcon: true,
          }),
        }),
      ),
    }),
  ),
});

const WEEKDAYS = ['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa'];

/** How a week is written. Where one member is missing the other tells it, or the names would stand above the wrong days. */
const week = madeFrom(
  partial({ startOfWeekMonday: flag, dayOfWeeks: texts }),
  ({ dayOfWeeks, startOfWeekMonday = /^m/i.test(dayOfWeeks?.[0] ?? '') }) => ({
    startOfWeekMonday,
    dayOfWeeks: dayOfWeeks ?? (startOfWeekMonday ? [...WEEKDAYS, 'Su'] : ['Su', ...WEEKDAYS]),
  }),
);

/**
 * What the airline configures at its backend: one entry a parameter, from its key to the shape of its value.
 * Any of them may be missing; one that doesn't fit counts as missing.
 */
export const known = {
  // Start-up and frame
  feature_serverless: record(
    { enabled: isUnlessNot },
    { baseUrl: (received: unknown) => text(received)?.replace(/\/+$/, '') },
  ),
  feature_codepush: feature({ displaySyncStatus: flag }),
  force_update: byPlatform(record({ appVersion: text, buildNumber: text, force: or(text, '') })),
  mobile_store_links: byPlatform(text),
  feature_onboarding: feature({ showOnEveryAppLaunchAndNonLoggedIn: flag }),
  feature_side_menu: onUnlessOff,
  /** The order of the tabs is the order of the keys. */
  feature_extra_bottom_tabs: feature({ tabs: mapOf(flag) }),
  feature_oci: onOrOff,
  feature_zendesk: feature({ android: record({ channelKey: text }), ios: record({ channelKey: text }) }),
  feature_push_notification: onUnlessOff,
  configs_debugger: partial({ networkLogger: feature({ customizedOptions: onOrOff }) }),
  configs_booking_company_identifier: text,
  feature_homescreen_launch_popup: feature({
    image: text,
    imageResolution: record({ width: number, height: number }),
    resizeMode: oneOf('cover', 'contain', 'stretch', 'repeat', 'center', 'none'),
    link: text,
  }),

  // Account
  feature_authentication: feature({
    signUpEnabled: flag,
    forgotPasswordEnabled: flag,
    changePasswordEnabled: flag,
    authenticationMode: oneOf('email', 'ffid'),
    configs: partial({
      email: partial({ regex: text }),
      ffid: partial({ regex: text, emailTemplate: text }),
    }),
  }),
  feature_authentication_socials: feature({ providers: mapOf(onOrOff) }),
  feature_authentication_biometrics: onOrOff,
  configs_allow_dismiss_login_modal: onUnlessOff,
  /** Older switches are texts: only "true" counts as on. */
  configs_access_flight_history_from_my_booking: text,
  feature_user_preference_profiles: feature({ formInputsDefinition: preferenceForm }),
  configs_seat_zones: seatZones,
  configs_history_trips_lookup_months_limit: number,
  TermOfUse: link,
  /** Relation to translation key. */
  relation_data: mapOf(text),
  LimitTransaction: number,
  /** Title key of a transaction to the address of its icon. */
  TransactionHistory: mapOf(text),
  loyalty_tiers: listOf(loyaltyTier),

  // Search and flight lists
  general_ticket_class_list: listOf(ticketClass),
  configs_passenger_type_codes: filledListOf(passengerTypeCode),
  maxTotalPassengers: number,
  infantsContributeToMaxPassengers: text,
  feature_unaccompanied_minors: feature({ solitaryPassengerTypeCodes: texts }),
  feature_multi_city_booking: feature({ minNumberOfCityPairs: number, maxNumberOfCityPairs: number }),
  feature_different_cabin_class_for_each_journey: feature({ roundTrip: flag, multiCity: flag }),
  configs_available_cabin_classes: texts,
  configs_cabinclass_selector: feature({
    combinedWithPassengersSelector: flag,
    allCabinClassesOptionEnabled: flag,
    defaultCabinClass: text,
    hidden: flag,
  }),
  configs_currency_selector: feature({ showIfHasOnlyOneCurrency: flag }),
  /** Alpha-2 country code, or "Other", to a currency code; a "1" behind it locks the choice. */
  default_currency: mapOf(texts),
  order_country: texts,
  order_currency: texts,
  order_airport_child_group_main: texts,
  feature_promotion: onUnlessOff,
  feature_lowest_fare_finder: onOrOff,
  rule_select_flight: partial({
    time_late_departure_return_minutes: number,
    max_months_flight_cheap: number,
  }),
  feature_calendar_base_fare: feature({
    highlightCheapestFare: flag,
    defaultInternationalFareNumberFormat: text,
    formattedFareDecimalPlaces: number,
  }),
  configs_calendar: week,
  configs_calendar_displayed_months_range: number,
  feature_destination_suggestion: partial({
    defaultSearchDepartureAirport: text,
    maxDaysAfterDeparture: number,
  }),
  has_non_combinable_fare: text,
  travel_options_displaying_fare_amount: partial({ all: text, fare_tax: text }),
  configs_travel_options_displayed_tabs: record(
    { numberOfTabs: or(number, 3) },
    {
      displayMinimalInfoOnly: flag,
      minimumFractionDigits: number,
      maximumFractionDigits: number,
      displayPriceTheSameStyle: flag,
      formatCurrencySeparator: givenText,
    },
  ),
  configs_travel_options_order: record(
    { enabled: isUnlessNot },
    {
      orderModes: listOf(
        record({
          modeName: oneOf('numberOfStops', 'departureLocalScheduledTime', 'originalCityPair'),
          enabled: isUnlessNot,
          orderType: or(oneOf('asc', 'desc'), 'asc'),
        }),
      ),
    },
  ),
  feature_show_flight_details_default: onOrOff,
  feature_show_fare_rule_default: onOrOff,
  feature_map_passenger_information_default: onOrOff,
  feature_show_first_fare_families_default: onOrOff,
  home_passengers_icons_visible: text,
  /** Holds `enable` and `colors` beside the links. */
  BuyServiceLink: link,
  FastShippingLink: link,
  RequestSpecialHelp: articleLink,

  // Passenger forms
  form_input_definition: readForms,
  adult_titles: filledListOf(choice),
  child_titles: filledListOf(choice),
  genders: filledListOf(choice),
  configs_apis_travel_document_types: filledListOf(documentType),
  feature_travel_document_amount: mapOf(number),
  feature_booking_advance_passenger_information: feature({
    routeTypeIdentifiers: texts as Shape<CityPairRouteTypeIdentifier[]>,
  }),
  feature_passenger_gender_auto_generated: onOrOff,
  /** "relative" counts ages back from the departure instead of today. */
  config_dob_compare_mode: text,
  show_note_passenger_info: text,
  show_checkbox_passenger_info: text,

  // Services and seats
  ancillary_services_definition: listOf(ancillaryServiceDefinition),
  configs_seat_and_ancillary_services_step: onUnlessOff,
  configs_seat_definitions: listOf(seatDefinition),
  /** Keys of the parameters that hold a kind of seat each. */
  seats_selection_definition: texts,
  seats_checkin_selection_definition: texts,
  configs_seat_cell_text_color: mapOf(text),
  configs_seatmap_layout: partial({
    seatMapMarginPercentage: margins,
    seatLegendsMarginPercentage: margins,
    showSeatIdentifierHeader: flag,
    showSeatRowNumber: flag,
    showSeatCellInfo: flag,
    numberOfSeatLegendItemsPerRow: number,
  }),
  feature_seat_zone_availability: feature({ lookUpParameter: text }),
  feature_infant_on_seat_map: feature({ showInfantsSeats: flag }),
  feature_view_only_seat_map: feature({ icon: text }),
  configs_same_choice_suggestion_popup: onUnlessOff,
  /** Sort order by category of items; "default" serves the others. */
  configs_ancillary_items_sort_order: readSortOrders,
  /** Fare type to the key of its free baggage item. */
  default_baggage_fareclasses: mapOf(text),
  /** Whether a fare family includes priority check-in. */
  fare_support_priority: mapOf(text),
  /** The service's picture in the confirm bar of its card. */
  should_show_ancillary_selection_icon: text,
  should_show_package_item_note: text,
  feature_insurance_opt_in: onOrOff,
  icon_luggage: partial({ basicLuggage: text, overLuggage: text }),
  base_ancillary_item_images: partial({
    basicItem: text,
    premiumItem: text,
    petInCabin_banner: text,
    petAsCheck_banner: text,
    sportEquipment_banner: text,
  }),
  /** Language code to the address of the picture. */
  canopo_image: mapOf(text),

  // Payment
  configs_payment_methods: listOf(paymentMethod),
  payment_method_identifiers: partial({ PayOnHold: text, Voucher: text }),
  configs_payment_method_identifiers_card_brands_mapping: listOf(
    record({ paymentMethodIdentifier: text, cardBrands: texts }),
  ),
  configs_payment_methods_displaying: methodsDisplaying,
  configs_payment_method_description: feature({ description: text }),
  feature_3ds_cybersource: feature({ stepUpChallengeCallbackUrl: text }),
  configs_3ds_administrative_area_required_countries: texts,
  configs_reservation_friendly_message_mapper: listOf(
    record({ lookupMessageSnippet: text, friendlyMessage: text }),
  ),
  configs_email_itinerary_customer_emails: record({ resOwnerOnly: isUnlessNot }),

  // Manage booking and check-in
  feature_mmb: feature({
    editSeatsAndAncillaries: flag,
    editJourneys: flag,
    timeControl: partial({ seatAndAncillaries: mmbTimeLimit, journeys: mmbTimeLimit }),
    editJourneysCapability: partial({ originAirport: flag, destinationAirport: flag, departureDate: flag }),
  }),
  feature_mmb_upgrade_downgrade: onOrOff,
  feature_mmb_blacklist_fares: feature({
    blacklistedFareFamilies: texts,
    blacklistedFareOptions: texts,
  }),
  feature_controlled_agencies: feature({ mmb: agencyRule, oci: agencyRule }),
  feature_restricted_booking_statuses: feature({ mmbEnabled: flag, ociEnabled: flag, payment: flag }),
  feature_oci_buy_ancillaries: onOrOff,
  feature_oci_advance_passenger_information: onOrOff,
  feature_health_check_questionnaire: feature({ questions: listOf(healthQuestion) }),
  /** Hours before departure. */
  ConditionTimeCheckIn: feature({ time_min: number, time_max: number }),
  /** Address of a web check-in page with the places {0} to {3}. */
  oci_iport_url: text,
  feature_add_pass_to_wallet: onOrOff,
  check_in_note: articleLink,

  // Home and content
  layout_config: partial({
    header_logo: text,
    boardingPassLogo: text,
    image_flight_status_result_detail: text,
  }),
  feature_header_airline_logo: feature({
    articleId: text,
    widthPercentage: number,
    /** "center", or another text. */
    position: text,
  }),
  /** Points, or a percentage. */
  layout_header_logo_width: text,
  layout_home_authen_icon: partial({ position: oneOf('right', 'center'), labelEnabled: flag, label: text }),
  feature_home_slider_autorun: record({ enabled: isUnlessNot }, { interval: number }),
  /** `enabled` switches `resizeMode` alone. */
  configs_home_banner: partial({
    enabled: flag,
    resizeMode: oneOf('cover', 'contain', 'stretch', 'repeat', 'center', 'none'),
    bannerStyles: partial({ container: anyRecord<ViewStyle>, text: anyRecord<TextStyle> }),
    showArrow: flag,
  }),
  address_module_info: partial({
    title: text,
    subTitle: text,
    contactInfo: partial({ faqUrl: text, phone: text, email: text }),
    copyrightInfo: partial({ imageUrl: text, copyrightYear: text, copyrightBy: text }),
    privacyPolicyInfo: partial({ privacyUrl: text, legalUrl: text }),
  }),
  LimitDestination: number,
  current_date_adjacent_range: partial({ days_before: number, days_after: number }),
  airline_flight_number_input_prefix: text,
  default_awb_prefix: text,
};

/** Kinds of parameters of which there are several, told apart by a part of their key. */
const families = [
  { names: /_seat_define$/, shape: mapOf(text) },
  { names: /^configs_.*_aisle$/, shape: listOf(aisleConfiguration) },
];

type Known = { [Key in keyof typeof known]: Shaped<(typeof known)[Key]> };

export interface RemoteParameters extends Known {
  /** Seat name, e.g. "12A", to the seat's qualifier. The key begins with the aircraft model. */
  [seatDefine: `${string}_seat_define`]: Record<string, string>;
  [aisle: `configs_${string}_aisle`]: AisleConfiguration[];
}

/**
 * The value as the app may use it. A parameter whose name only another setting gives has no shape here: the code that looks it up
 * says what it should look like.
 */
export function readParameter(key: string, received: unknown): unknown {
  const shape: Shape<unknown> | undefined = Object.hasOwn(known, key)
    ? known[key as keyof Known]
    : families.find(({ names }) => names.test(key))?.shape;
  return shape ? shape(received) : received;
}

export type BaseAncillaryImage = keyof RemoteParameters['base_ancillary_item_images'];
