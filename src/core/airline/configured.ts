/*
 * Supplies the values that members of `App` have until remote parameters arrive, and the table
 * that tells which parameter takes over which member. The table also drives the types: a
 * parameter's shape in `known` fixes the type of the member, and `configured` has to give a
 * default for it. `App` takes these defaults in by a shallow spread, so nested objects and lists
 * are the same ones in both places. Some defaults come from running a parameter's shape on an
 * empty object while this module loads, which needs `known` to be built by then. The calendar, for
 * example, gets a week that starts on "Su".
 */
import { regexEmail } from '../patterns';
import { SETTING } from '../settings';
import type { Shape } from '../shapes';
import { Colors } from '../theme/colors';
import { Fonts } from '../theme/fonts';
import { known, type RemoteParameters } from './parameters';

/** Remote parameters whose value takes the place of a member of `App` as it stands. */
export const replacements = {
  feature_oci_buy_ancillaries: 'featureOCIBuyAncillaries',
  feature_oci_advance_passenger_information: 'featureOciAdvancePassengerInformation',
  feature_mmb_upgrade_downgrade: 'featureMMBAllowsDowngrading',
  feature_push_notification: 'featurePushNotification',
  feature_extra_bottom_tabs: 'featureExtraBottomTabs',
  adult_titles: 'titles',
  child_titles: 'childTitles',
  genders: 'genders',
  feature_travel_document_amount: 'travelDocumentAmount',
  configs_cabinclass_selector: 'configsCabinClassSelector',
  feature_mmb: 'featureMmb',
  configs_travel_options_displayed_tabs: 'configsTravelOptionsDisplayedTabs',
  configs_debugger: 'configsDebugger',
  configs_seat_and_ancillary_services_step: 'configsSeatAndAncillaryServicesStep',
  configs_passenger_type_codes: 'passengerTypeCodes',
  feature_controlled_agencies: 'featureControlledAgencies',
  configs_same_choice_suggestion_popup: 'suggestSameChoiceOnOtherSegments',
  feature_onboarding: 'featureOnboarding',
  configs_seatmap_layout: 'configsSeatMapLayout',
  configs_currency_selector: 'configsCurrencySelector',
  configs_ancillary_items_sort_order: 'configsAncillaryItemsSortOrder',
  configs_payment_method_description: 'configsPaymentMethodDescription',
  feature_mmb_blacklist_fares: 'featureMmbBlacklistFares',
  feature_booking_advance_passenger_information: 'featureBookingAdvancePassengerInformation',
  configs_apis_travel_document_types: 'travelDocumentTypes',
  configs_home_banner: 'configsHomeBanner',
  feature_insurance_opt_in: 'insuranceOptIn',
  configs_email_itinerary_customer_emails: 'configsEmailItineraryCustomerEmails',
  configs_calendar: 'configsCalendar',
  configs_travel_options_order: 'configsTravelOptionsOrder',
  configs_payment_methods_displaying: 'configsPaymentMethodsDisplaying',
  form_input_definition: 'formInputDefinition',
} as const satisfies Partial<Record<keyof RemoteParameters, string>>;

/**
 * Turns the rows of `replacements` into members: the row's value becomes the name, and the
 * parameter's read type becomes the type. The row from `adult_titles` to `titles` thus gives
 * `titles: RemoteParameters['adult_titles']`. This relies on the `as const` of the table. Without
 * it the values would be plain strings, and the single names would melt into one index signature
 * that checks nothing.
 */
type Replaced = {
  /**
   * The `as` clause renames each key, while `Key` itself still looks up the parameter's type. Two
   * rows with the same member name would merge into one member whose type is the union of both
   * parameters, without an error here, so keep the names in the table distinct.
   */
  [Key in keyof typeof replacements as (typeof replacements)[Key]]: RemoteParameters[Key];
};

/**
 * Since `configured` is declared with this type, a new row in `replacements` doesn't compile until
 * a default of the right type stands beside it, and a default with a misspelt name is refused as
 * well. The type also keeps empty and literal defaults useful: `routeTypeIdentifiers: []` stays a
 * list of route types, and `mode: 'reservation'` stays one of the two allowed modes instead of
 * widening to any text. Members that have no row in the table are declared here by hand.
 */
interface Configured extends Replaced {
  /**
   * Has no row in `replacements`, so that table doesn't swap it as a whole. Its patterns are
   * texts, as in the parameter, not `RegExp` objects: `String(regexEmail)` writes the pattern
   * between slashes with its flags behind, and the default for `ffid` has the same form. Code that
   * tests input must turn such a text back into an expression first.
   */
  featureAuthentication: RemoteParameters['feature_authentication'];
  /**
   * Has no row in the table either. Its list holds the reservation system's codes, not the keys of
   * passenger types: the default "CHD" is the `code` of the entry whose key is "child".
   * `passengerTypeCodes` comes from a parameter of its own and nothing here ties the two together,
   * so a change of codes in one has to be made in the other.
   */
  featureUnaccompaniedMinors: RemoteParameters['feature_unaccompanied_minors'];
}

/** What a parameter reads as that the airline sends without anything in it. */
const usual = <Value>(shape: Shape<Value>) => shape({}) as Value;

/** The members of `App` that remote parameters replace, as they are until then. */
export const configured: Configured = {
  titles: [
    { label: 'title_mr', value: 'Mr', gender: 'MALE', key: 'mr' },
    { label: 'title_mrs', value: 'Mrs', gender: 'FEMALE', key: 'mrs' },
    { label: 'title_ms', value: 'Ms', gender: 'FEMALE', key: 'ms' },
  ],
  childTitles: [
    { label: 'title_master', value: 'Master', gender: 'MALE', key: 'master' },
    { label: 'title_miss', value: 'Miss', gender: 'FEMALE', key: 'miss' },
  ],
  genders: [
    { label: 'gender_male', value: 'Male', key: 'male' },
    { label: 'gender_female', value: 'Female', key: 'female' },
  ],
  travelDocumentTypes: [
    { label: 'travel_document_type_passport', value: 'Passport', key: 'P' },
    { label: 'travel_document_type_visa', value: 'Visa', key: 'V' },
  ],
  /** Most travel documents of a passenger, by kind of passenger. */
  travelDocumentAmount: { primary_passenger: 6, adult: 6, child: 6, infant: 6 },
  passengerTypeCodes: [
    {
      key: 'adult',
      code: 'ADT',
      label: 'adult',
      description: 'description_adult',
      iconName: 'adults',
      initialAmount: 1,
      category: 'adult',
    },
    {
      key: 'child',
      code: 'CHD',
      label: 'children',
      description: 'description_children',
      iconName: 'children',
      initialAmount: 0,
      category: 'child',
    },
    {
      key: 'infant',
      code: 'INF',
      label: 'infants',
      description: 'description_infant',
      iconName: 'baby',
      initialAmount: 0,
      category: 'infant',
    },
  ],

  /** Filled by the entry, since the forms lie above this module. */
  formInputDefinition: {},
  featureOCIBuyAncillaries: { enabled: false },
  featureOciAdvancePassengerInformation: { enabled: false },
  featureMMBAllowsDowngrading: { enabled: false },
  featureExtraBottomTabs: { enabled: false, tabs: {} },
  featurePushNotification: { enabled: true },
  featureMmb: {
    enabled: false,
    editSeatsAndAncillaries: false,
    editJourneys: false,
    timeControl: {
      seatAndAncillaries: { mode: 'reservation', allowedTimePriorToDepartureTimeInMinutes: 120 },
      journeys: { mode: 'journey', allowedTimePriorToDepartureTimeInMinutes: 120 },
    },
    editJourneysCapability: { originAirport: true, destinationAirport: true, departureDate: true },
  },
  featureAuthentication: {
    enabled: false,
    signUpEnabled: true,
    forgotPasswordEnabled: true,
    changePasswordEnabled: false,
    authenticationMode: 'email',
    configs: {
      email: { regex: String(regexEmail) },
      ffid: { regex: '/^.+$/', emailTemplate: `booking+{{ffid}}@${SETTING.mailDomain}` },
    },
  },
  configsTravelOptionsDisplayedTabs: {
    numberOfTabs: 3,
    displayMinimalInfoOnly: false,
    minimumFractionDigits: 2,
    maximumFractionDigits: 2,
    displayPriceTheSameStyle: false,
    formatCurrencySeparator: ' ',
  },
  configsCabinClassSelector: {
    enabled: false,
    combinedWithPassengersSelector: false,
    allCabinClassesOptionEnabled: true,
    hidden: false,
  },
  configsDebugger: { networkLogger: { enabled: false, customizedOptions: { enabled: false } } },
  configsSeatAndAncillaryServicesStep: { enabled: true },
  featureUnaccompaniedMinors: { enabled: false, solitaryPassengerTypeCodes: ['CHD'] },
  featureControlledAgencies: { enabled: false, mmb: { enabled: false }, oci: { enabled: false } },
  suggestSameChoiceOnOtherSegments: { enabled: true },
  featureOnboarding: { enabled: false, showOnEveryAppLaunchAndNonLoggedIn: false },
  configsSeatMapLayout: {
    seatMapMarginPercentage: { top: 0, right: 10, bottom: 0, left: 10 },
    seatLegendsMarginPercentage: { top: 0, right: 10, bottom: 0, left: 10 },
    showSeatIdentifierHeader: false,
    showSeatRowNumber: false,
    showSeatCellInfo: true,
    numberOfSeatLegendItemsPerRow: 3,
  },
  configsCurrencySelector: { enabled: false, showIfHasOnlyOneCurrency: false },
  configsAncillaryItemsSortOrder: usual(known.configs_ancillary_items_sort_order),
  configsPaymentMethodDescription: { enabled: false, description: 'payment_method_description' },
  featureMmbBlacklistFares: { enabled: false, blacklistedFareFamilies: [], blacklistedFareOptions: [] },
  featureBookingAdvancePassengerInformation: { enabled: false, routeTypeIdentifiers: [] },
  configsHomeBanner: {
    enabled: false,
    resizeMode: 'cover',
    bannerStyles: {
      container: { position: 'absolute', left: 17, bottom: 38 },
      text: { fontFamily: Fonts.PromotionText_SemiBold, fontSize: 32, color: Colors.whiteColor },
    },
    showArrow: true,
  },
  insuranceOptIn: { enabled: false },
  configsEmailItineraryCustomerEmails: { resOwnerOnly: true },
  configsCalendar: usual(known.configs_calendar),
  configsTravelOptionsOrder: {
    enabled: true,
    orderModes: [
      { modeName: 'numberOfStops', enabled: false, orderType: 'asc' },
      { modeName: 'originalCityPair', enabled: true, orderType: 'asc' },
      { modeName: 'departureLocalScheduledTime', enabled: true, orderType: 'asc' },
    ],
  },
  configsPaymentMethodsDisplaying: usual(known.configs_payment_methods_displaying),
};
