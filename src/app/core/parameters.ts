import type { ImageResizeMode, TextStyle, ViewStyle } from 'react-native';
import type {
  AuthenticationMode,
  MmbTimeControlMode,
  PassengerCategory,
  PaymentMethodDisplayingMode,
  TravelOptionsOrderMode,
} from './constants/enums';
import type { FormInputDefinition } from './records/form';
import type { PreferenceFormInputsDefinition } from './records/preferenceForm';
import type { CityPairRouteTypeIdentifier } from './records/reference';

/** A feature that is only on or off. Records with more members may come with `enabled: false` alone. */
export interface Switch {
  enabled: boolean;
}

/** Numbers may arrive as text. */
type NumberOrText = number | string;

/** Older switches are texts: only the exact text counts as on. */
type TrueText = 'true' | (string & {});

/** Languages may have a link of their own, under their code. */
export type LinkParameter = Record<string, string | undefined> & { link?: string; link_internal?: string };

export type PlatformRecord<Value> = Partial<Record<'android' | 'ios', Value>>;

export interface PassengerTypeCode {
  key: string;
  /** The reservation system's code. */
  code: string;
  label: string;
  description: string;
  /** Glyph of the app's icon font. */
  iconName: string;
  initialAmount: number;
  category: PassengerCategory;
}

/** An entry of a picker: `label` is a translation key, `value` is what the backends get. */
export interface Choice {
  label: string;
  value: string;
  key: string;
}

export interface PersonTitle extends Choice {
  gender: 'MALE' | 'FEMALE';
}

/** A fare family as the flight lists show it. */
export interface TicketClass {
  /** The fare type's identifier. */
  key: string;
  enabled: boolean;
  title: string;
  description?: string;
  image?: string;
  color?: string;
  colors?: string[];
  background_left_expand?: string;
  background_left_collapse?: string;
  param_key_link_detail?: string;
}

interface MmbTimeLimit {
  mode: MmbTimeControlMode;
  allowedTimePriorToDepartureTimeInMinutes: number;
}

interface AgencyList extends Switch {
  agencies?: { iataNumber: string }[];
}

interface AgencyRule extends Switch {
  whitelist?: AgencyList;
  blacklist?: AgencyList;
}

type SortDirection = 'ASC' | 'DESC';

export interface AncillarySortOrder {
  letterStartItemSortOrder: SortDirection;
  numberStartItemSortOrder: SortDirection;
  showNumberStartItemOnTop: boolean;
  priorityItems?: string[];
}

interface Margins {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

export interface AncillaryServiceDefinition {
  key: string;
  name: string;
  title?: string;
  uri?: string;
  logo?: string;
  /** Whether the service has a second line. */
  subTitle?: boolean;
  displayType?: 'meal' | (string & {});
  maskedIfNotAvailable?: boolean;
  enabledInBooking?: boolean;
  enabledInMMB?: boolean;
  enabledInOCI?: boolean;
  customAncillaryItemIcon?: Record<string, string>;
  customBannerKey?: string;
}

export interface PaymentMethodConfig {
  key: string;
  enabled: boolean;
  title: string;
  description?: string;
  longTitle?: string;
  longDescription?: string;
  icon?: string;
  bigIcon?: string;
  /** Identifiers of the reservation system's payment methods that this entry stands for. */
  lookupIdentifiers: string[];
  /** Pages that offer the method; all of them when absent. */
  applicability?: { booking?: boolean; mmb?: boolean; oci?: boolean };
}

export interface SeatDefinition {
  key: string;
  colors: string[];
  legendName: string;
  displayedInSeatLegends: boolean;
  displayedInOciSeatLegends: boolean;
}

/** The older form of a seat definition: a parameter of its own, named by one of the selection lists. */
export interface SeatKindParameter {
  /** Separated by commas. */
  color: string;
  legendName: string;
}

/** An entry of the list that `lookUpParameter` of "feature_seat_zone_availability" names. */
export interface SeatZoneRule {
  rows: number[];
  passengerAccessCriteria: { key: string; criteria: string[] }[];
}

export interface AisleConfiguration {
  seatMapKey: string;
  aisleConfigs: {
    from_row: number;
    to_row: number;
    aisle_columns: { seatIdentifier: string; aisleWidth: number }[];
    showSeatRowNumber?: boolean;
  }[];
}

export interface HealthQuestion {
  id: number | string;
  content: string;
  required: boolean;
  type: 'single-choice' | (string & {});
  options: { id: number | string; content: string }[];
  /** The option that counts as right. */
  answerId: number | string;
}

interface TierText {
  marginBottom?: number;
  marginLeft?: number;
  /** From left to right. */
  colors?: string[];
}

/** How the card of a frequent flyer looks. */
export interface LoyaltyTier {
  loyaltyTier: { description: string };
  style?: {
    card?: { backgroundImageUrl?: string; backgroundColor?: string };
    /** The name … */
    text?: TierText;
    /** … and the member number below it. */
    subtext?: TierText;
  };
}

interface PaymentActionStyle {
  showIcon?: boolean;
  showTitle?: boolean;
  showTooltip?: boolean;
  contentColor?: string;
  backgroundColor?: string;
}

interface PaymentActionLayout {
  direction?: 'row' | 'column';
  marginPercentage?: Partial<Margins>;
}

/** Buttons over a gateway's page. */
export interface PaymentActionButtons {
  /** Key of the parameter that holds the `PaymentActions` to choose from. */
  lookUpParameter?: string;
  actions?: { typeName: string }[];
  actionButtonConfigs?: PaymentActionStyle;
  layoutConfigs?: PaymentActionLayout;
}

export interface PaymentActions {
  actions: { typeName: string; title: string }[];
  defaultActionButtonConfigs?: PaymentActionStyle;
  defaultLayoutConfigs?: PaymentActionLayout;
}

export interface ThirdPartyPaymentConfig {
  actionButtons?: PaymentActionButtons;
  paymentMethodTypes?: string[];
  /** A pattern text, e.g. "/^SUMMER/i". */
  promotionCodePattern?: string;
  successCallbackUrl?: string;
  failureCallbackUrl?: string;
}

export interface ExtraDataMappingRule {
  commonFields?: Record<string, string>;
  specialFields?: Record<string, { src: string; dest: string; destFormat?: string }>;
}

/**
 * What the airline configures at its backend: one entry a parameter, from its key to the form of its value.
 * Any of them may be missing.
 */
export interface RemoteParameters {
  // Start-up and frame
  feature_serverless: Switch & { baseUrl?: string };
  feature_codepush: Switch & { displaySyncStatus?: boolean };
  force_update: PlatformRecord<{ appVersion: string; buildNumber: NumberOrText; force: boolean | TrueText }>;
  mobile_store_links: PlatformRecord<string>;
  feature_onboarding: Switch & { showOnEveryAppLaunchAndNonLoggedIn?: boolean };
  /** On when missing. */
  feature_side_menu: Switch;
  /** The order of the tabs is the order of the keys. */
  feature_extra_bottom_tabs: Switch & {
    tabs?: Partial<Record<'FlightStatus' | 'MyBooking' | 'CheckIn' | 'More', boolean>>;
  };
  feature_oci: Switch;
  feature_zendesk: Switch & PlatformRecord<{ channelKey: string }>;
  feature_push_notification: Switch;
  configs_debugger: { networkLogger?: Switch & { customizedOptions?: Switch & Record<string, unknown> } };
  configs_booking_company_identifier: string;
  feature_homescreen_launch_popup: Switch & {
    image?: string;
    imageResolution?: { width: number; height: number };
    resizeMode?: ImageResizeMode;
    link?: string;
  };

  // Account
  feature_authentication: Switch & {
    signUpEnabled?: boolean;
    forgotPasswordEnabled?: boolean;
    changePasswordEnabled?: boolean;
    authenticationMode?: AuthenticationMode;
    configs?: { email?: { regex: string }; ffid?: { regex: string; emailTemplate: string } };
  };
  feature_authentication_socials: Switch & { providers?: Record<string, Switch> };
  feature_authentication_biometrics: Switch;
  /** On when missing. */
  configs_allow_dismiss_login_modal: Switch;
  configs_access_flight_history_from_my_booking: TrueText;
  feature_user_preference_profiles: Switch & { formInputsDefinition?: PreferenceFormInputsDefinition };
  configs_seat_zones: { key: string; keyLanguage: string; rows: number[] }[];
  configs_history_trips_lookup_months_limit: number;
  TermOfUse: LinkParameter;
  /** Relation to translation key. */
  relation_data: Record<string, string>;
  LimitTransaction: NumberOrText;
  /** Title key of a transaction to the address of its icon. */
  TransactionHistory: Record<string, string>;
  loyalty_tiers: LoyaltyTier[];

  // Search and flight lists
  general_ticket_class_list: TicketClass[];
  configs_passenger_type_codes: PassengerTypeCode[];
  maxTotalPassengers: NumberOrText;
  infantsContributeToMaxPassengers: TrueText;
  feature_unaccompanied_minors: Switch & { solitaryPassengerTypeCodes?: string[] };
  feature_multi_city_booking: Switch & { minNumberOfCityPairs?: number; maxNumberOfCityPairs?: number };
  feature_different_cabin_class_for_each_journey: Switch & { roundTrip?: boolean; multiCity?: boolean };
  /** Separated by commas. */
  configs_available_cabin_classes: string;
  configs_cabinclass_selector: Switch & {
    combinedWithPassengersSelector?: boolean;
    allCabinClassesOptionEnabled?: boolean;
    defaultCabinClass?: string | null;
    hidden?: boolean;
  };
  configs_currency_selector: Switch & { showIfHasOnlyOneCurrency?: boolean };
  /** Alpha-2 country code, or "Other", to a currency code; ",1" behind it locks the choice. */
  default_currency: Record<string, string>;
  order_country: string[];
  order_currency: string[];
  order_airport_child_group_main: string[];
  /** On when missing. */
  feature_promotion: Switch;
  feature_lowest_fare_finder: Switch;
  rule_select_flight: { time_late_departure_return_minutes?: number; max_months_flight_cheap?: number };
  feature_calendar_base_fare: Switch & {
    highlightCheapestFare?: boolean;
    defaultInternationalFareNumberFormat?: string;
    formattedFareDecimalPlaces?: number;
  };
  configs_calendar: { startOfWeekMonday: boolean; dayOfWeeks: string[] };
  configs_calendar_displayed_months_range: NumberOrText;
  feature_destination_suggestion: { defaultSearchDepartureAirport?: string; maxDaysAfterDeparture?: number };
  has_non_combinable_fare: boolean | TrueText;
  travel_options_displaying_fare_amount: { all?: boolean | TrueText; fare_tax?: boolean | TrueText };
  configs_travel_options_displayed_tabs: {
    numberOfTabs: number;
    displayMinimalInfoOnly: boolean;
    minimumFractionDigits: number;
    maximumFractionDigits: number;
    displayPriceTheSameStyle: boolean;
    formatCurrencySeparator: string;
  };
  configs_travel_options_order: Switch & {
    orderModes?: { modeName: TravelOptionsOrderMode; enabled: boolean; orderType: 'asc' | 'desc' }[];
  };
  feature_show_flight_details_default: Switch;
  feature_show_fare_rule_default: Switch;
  feature_map_passenger_information_default: Switch;
  feature_show_first_fare_families_default: Switch;
  home_passengers_icons_visible: TrueText;
  BuyServiceLink: LinkParameter & { enable?: string; colors?: string };
  FastShippingLink: LinkParameter & { enable?: string; colors?: string };
  RequestSpecialHelp: { articleId: NumberOrText };

  // Passenger forms
  form_input_definition: FormInputDefinition;
  adult_titles: PersonTitle[];
  child_titles: PersonTitle[];
  genders: Choice[];
  configs_apis_travel_document_types: Choice[];
  feature_travel_document_amount: Record<string, number>;
  feature_booking_advance_passenger_information: Switch & {
    routeTypeIdentifiers?: CityPairRouteTypeIdentifier[];
  };
  feature_passenger_gender_auto_generated: Switch;
  /** "relative" counts ages back from the departure instead of today. */
  config_dob_compare_mode: 'relative' | (string & {});
  show_note_passenger_info: TrueText;
  show_checkbox_passenger_info: TrueText;

  // Services and seats
  ancillary_services_definition: AncillaryServiceDefinition[];
  configs_seat_and_ancillary_services_step: Switch;
  configs_seat_definitions: SeatDefinition[];
  /** Keys of the parameters that hold a `SeatKindParameter` each. */
  seats_selection_definition: string[];
  seats_checkin_selection_definition: string[];
  configs_seat_cell_text_color: Record<string, string>;
  configs_seatmap_layout: {
    seatMapMarginPercentage: Margins;
    seatLegendsMarginPercentage: Margins;
    showSeatIdentifierHeader: boolean;
    showSeatRowNumber: boolean;
    showSeatCellInfo: boolean;
    numberOfSeatLegendItemsPerRow: number;
  };
  feature_seat_zone_availability: Switch & { lookUpParameter?: string };
  feature_infant_on_seat_map: Switch & { showInfantsSeats?: boolean };
  feature_view_only_seat_map: Switch & { icon?: string };
  configs_same_choice_suggestion_popup: Switch;
  /** Sort order by category of items; "default" serves the others. */
  configs_ancillary_items_sort_order: { enabled: boolean; default: AncillarySortOrder } & {
    [category: string]: AncillarySortOrder | boolean;
  };
  /** Fare type to the key of its free baggage item. */
  default_baggage_fareclasses: Record<string, string>;
  /** Whether a fare family includes priority check-in. */
  fare_support_priority: Record<string, TrueText>;
  /** The service's picture in the confirm bar of its card. */
  should_show_ancillary_selection_icon: TrueText;
  should_show_package_item_note: TrueText;
  feature_insurance_opt_in: Switch;
  icon_luggage: { basicLuggage?: string; overLuggage?: string };
  base_ancillary_item_images: Partial<Record<BaseAncillaryImage, string>>;
  /** Language code to the address of the picture. */
  canopo_image: Record<string, string>;
  /** Seat name, e.g. "12A", to the seat's qualifier. The key begins with the aircraft model. */
  [seatDefine: `${string}_seat_define`]: Record<string, string>;
  [aisle: `configs_${string}_aisle`]: AisleConfiguration[];

  // Payment
  configs_payment_methods: PaymentMethodConfig[];
  payment_method_identifiers: { PayOnHold?: string; Voucher?: string };
  configs_payment_method_identifiers_card_brands_mapping: {
    paymentMethodIdentifier: string;
    cardBrands: string[];
  }[];
  configs_payment_methods_displaying: {
    displayType: PaymentMethodDisplayingMode;
    configs: {
      grid?: {
        displayingInfo: { title?: boolean; description?: boolean; icon?: boolean };
        numberOfItemsPerRow?: number;
      };
      list?: {
        displayingInfo: {
          longTitle?: boolean;
          longDescription?: boolean;
          icon?: boolean;
          bigIcon?: boolean;
        };
      };
    };
  };
  configs_payment_method_description: Switch & { description?: string };
  feature_3ds_cybersource: Switch & { stepUpChallengeCallbackUrl?: string };
  configs_3ds_administrative_area_required_countries: string[];
  configs_reservation_friendly_message_mapper: { lookupMessageSnippet: string; friendlyMessage: string }[];
  configs_email_itinerary_customer_emails: { resOwnerOnly: boolean };
  [gateway: `payment_third_party_configs_${string}`]: ThirdPartyPaymentConfig;
  [mapping: `payment_extra_data_mapping_rule_${string}`]: ExtraDataMappingRule;

  // Manage booking and check-in
  feature_mmb: Switch & {
    editSeatsAndAncillaries?: boolean;
    editJourneys?: boolean;
    timeControl?: { seatAndAncillaries?: MmbTimeLimit; journeys?: MmbTimeLimit };
    editJourneysCapability?: {
      originAirport?: boolean;
      destinationAirport?: boolean;
      departureDate?: boolean;
    };
  };
  feature_mmb_upgrade_downgrade: Switch;
  feature_mmb_blacklist_fares: Switch & {
    blacklistedFareFamilies?: string[];
    blacklistedFareOptions?: string[];
  };
  feature_controlled_agencies: Switch & { mmb?: AgencyRule; oci?: AgencyRule };
  feature_restricted_booking_statuses: Switch & {
    mmbEnabled?: boolean;
    ociEnabled?: boolean;
    payment?: boolean;
  };
  feature_oci_buy_ancillaries: Switch;
  feature_oci_advance_passenger_information: Switch;
  feature_health_check_questionnaire: Switch & { questions?: HealthQuestion[] };
  /** Hours before departure. */
  ConditionTimeCheckIn: Switch & { time_min?: number; time_max?: number };
  /** Address of a web check-in page with the places {0} to {3}. */
  oci_iport_url: string;
  feature_add_pass_to_wallet: Switch;
  check_in_note: { articleId: NumberOrText };

  // Home and content
  layout_config: {
    header_logo?: string;
    boardingPassLogo?: string;
    image_flight_status_result_detail?: string;
  };
  feature_header_airline_logo: Switch & {
    articleId?: NumberOrText;
    widthPercentage?: number;
    position?: 'center' | (string & {});
  };
  layout_header_logo_width: NumberOrText;
  layout_home_authen_icon: { position?: 'right' | 'center'; labelEnabled?: boolean; label?: string };
  feature_home_slider_autorun: Switch & { interval?: NumberOrText };
  configs_home_banner: Switch & {
    resizeMode?: ImageResizeMode;
    bannerStyles?: { container?: ViewStyle; text?: TextStyle };
    showArrow?: boolean;
  };
  address_module_info: {
    title?: string;
    subTitle?: string;
    contactInfo?: { faqUrl?: string; phone?: string; email?: string };
    copyrightInfo?: { imageUrl?: string; copyrightYear?: NumberOrText; copyrightBy?: string };
    privacyPolicyInfo?: { privacyUrl?: string; legalUrl?: string };
  };
  LimitDestination: NumberOrText;
  current_date_adjacent_range: { days_before: number; days_after: number };
  airline_flight_number_input_prefix: string;
  default_awb_prefix: string;
}

export type BaseAncillaryImage =
  'basicItem' | 'premiumItem' | 'petInCabin_banner' | 'petAsCheck_banner' | 'sportEquipment_banner';
