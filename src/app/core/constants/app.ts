import type { ImageSourcePropType } from 'react-native';
import basicItem from '@/assets/images/common/ic_add_to_cart.png';
import basicLuggage from '@/assets/images/common/ic_basic_luggage.png';
import overLuggage from '@/assets/images/common/ic_over_luggage.png';
import { Images } from '@/assets/images/images';
import { dataCountries } from '@/assets/resourcesPhoneInput/dataCountries';
import type {
  BaseAncillaryImage,
  Choice,
  PassengerTypeCode,
  PersonTitle,
  RemoteParameters,
} from '../parameters';
import type { FormInputDefinition } from '../records/form';
import { SETTING } from '../settings';
import { Colors } from '../theme/colors';
import { Fonts } from '../theme/fonts';

/** The common form after RFC 5322: atoms joined by dots, "@", and a domain of at least two labels. */
const EMAIL =
  /[a-z0-9!#$%&'*+/=?^_`{|}~-]+(?:\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])?/i;

/** Identifiers that the app compares with or sends. */
const identifiers = {
  // Fare families
  Premora: 'Premora',
  Eco: 'Eco',
  Promo: 'Promo',
  Deluxe: 'Deluxe',

  /** Keys of the two journeys in service requests and lists. */
  departureFlight: 'departureFlight',
  arrivalFlight: 'arrivalFlight',
  /** Keys of the two journeys in records by journey. */
  departureKeyTab: 'departure',
  returnKeyTab: 'return',
  /** The carbon-offset contribution. */
  Canopo: 'Canopo',

  // Identifiers of the reservation system's payment methods
  /** Holds the reservation until the payment itself has been made. */
  keyPayOnHold: 'PL30',
  keyVNPAY: 'VNPAY',
  keyAurel: 'ZBPAY',
  keyVoucher: 'VO',

  /** Codes of the payment kinds. The last two are one kind to the backend. */
  paymentType: {
    international_debit_card: 0,
    aurel: 1,
    qr_code: 2,
    domestic_debit_card: 3,
    pay_later: 4,
    payment_third_party: 99,
    payment_third_party_transactional: 100,
    payment_external_3rd_party: 100,
  },

  /** Service cards and the keys of chosen services. */
  keyCardService: {
    CardInsurance: 'CardInsurance',
    Meal: 'Meals',
    Media: 'Media',
    Priority: 'Priority',
    Bus: 'Bus',
    CardSeat: 'CardSeat',
    Baggage: 'Baggage',
    PetInCabin: 'Pet in Cabin',
    PetAsChecked: 'Pet as Checked',
    SportsEquipment: 'Sports Equipment',
  },
  /** The same groups in reservation records. */
  keyNameAncillary: {
    insurance: 'insurance',
    Meal: 'Meals',
    Media: 'Media',
    Priority: 'Priority',
    Bus: 'Bus',
    CardSeat: 'CardSeat',
    Baggage: 'Baggage',
    PetInCabin: 'Pet in Cabin',
    PetAsChecked: 'Pet as Checked',
    SportsEquipment: 'Sports Equipment',
  },

  /** A gateway's identifier follows these prefixes. */
  paymentThirdPartyConfigsPrefix: 'payment_third_party_configs_',
  paymentThirdPartyExtraDataMappingRulePrefix: 'payment_extra_data_mapping_rule_',

  formInputDefinitionScreens: {
    SignUp: 'signUp',
    CreatePassword: 'createPassword',
    ChangePassword: 'changePassword',
    LoggedInUserChangePassword: 'loggedInUserChangePassword',
    ForgotPassword: 'forgotPassword',
    PersonalInformation: 'personalInformation',
    ContactInformation: 'contactInformation',
    MyBooking: 'myBooking',
    CheckIn: 'checkIn',
    BookingPassengerInformation: 'bookingPassengerInformation',
    PaymentCreditCardBillingDetails: 'paymentCreditCardBillingDetails',
    CheckInAdvancePassengerInformation: 'checkInAdvancePassengerInformation',
  } as const,
};

const formatsAndLimits = {
  defaultDateFormat: 'DD/MM/YYYY',
  yearMonthDateFormat: 'YYYY-MM-DD',
  utcDateTimeFormat: 'YYYY-MM-DD HH:mm:ssZ',
  cityPairIdentifierFormat: /[a-z]{3} - [a-z]{3}/gi,
  /** Stands for the country of airports whose country isn't known. */
  unspecifiedCountryAirportCode: 'OTHER',

  defaultNumberDataTransaction: 7,
  defaultNumberDataDestination: 6,
  /** Minutes before departure. */
  defaultConditionTimeMoreAncillary: 120,
  defaultConditionTimeEditJourneys: 120,
  calendarDisplayedMonthsRange: 6,
  maxTotalPassengers: 9,
  /** Points, or a percentage as text. */
  headerLogoWidth: '33%' as number | `${number}%`,
  /** Codes, separated by commas, that a search for all cabin classes asks for. */
  CabinClass: '',
};

const passengers = {
  titles: [
    { label: 'title_mr', value: 'Mr', gender: 'MALE', key: 'mr' },
    { label: 'title_mrs', value: 'Mrs', gender: 'FEMALE', key: 'mrs' },
    { label: 'title_ms', value: 'Ms', gender: 'FEMALE', key: 'ms' },
  ] as PersonTitle[],
  childTitles: [
    { label: 'title_master', value: 'Master', gender: 'MALE', key: 'master' },
    { label: 'title_miss', value: 'Miss', gender: 'FEMALE', key: 'miss' },
  ] as PersonTitle[],
  genders: [
    { label: 'gender_male', value: 'Male', key: 'male' },
    { label: 'gender_female', value: 'Female', key: 'female' },
  ] as Choice[],
  /** Relation of an emergency contact to its translation key. */
  relations: {
    wife: 'relation_wife',
    husband: 'relation_husband',
    father: 'relation_father',
    mommy: 'relation_mommy',
  } as Record<string, string>,
  travelDocumentTypes: [
    { label: 'travel_document_type_passport', value: 'Passport', key: 'P' },
    { label: 'travel_document_type_visa', value: 'Visa', key: 'V' },
  ] as Choice[],
  /** Most travel documents of a passenger, by kind of passenger. */
  travelDocumentAmount: { primary_passenger: 6, adult: 6, child: 6, infant: 6 } as Record<string, number>,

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
  ] as PassengerTypeCode[],
  /** Whether searches count passengers by type code; the reservation system decides. */
  usePassengerTypeCode: true,
  dataCountries,
  /** Filled by the entry, since the forms lie above this module. */
  formInputDefinition: {} as FormInputDefinition,
};

/** Translation keys by fare family, and pictures. */
const texts = {
  descriptionLuggageFare: {
    Premora: 'description_luggage_fare_premora',
    Eco: 'description_luggage_fare_eco',
    Promo: 'description_luggage_fare_promo',
    Deluxe: 'description_luggage_fare_deluxe',
  } as Record<string, string>,
  descriptionShortLuggageFare: {
    Premora: 'description_short_luggage_fare_premora',
    Eco: 'description_short_luggage_fare_eco',
    Promo: 'description_short_luggage_fare_promo',
    Deluxe: 'description_short_luggage_fare_deluxe',
  } as Record<string, string>,
  luggageImages: { basicLuggage, overLuggage } as Record<'basicLuggage' | 'overLuggage', ImageSourcePropType>,
  /** Services without a banner of their own have none. */
  baseAncillaryItemImages: { basicItem, premiumItem: basicItem } as Partial<
    Record<BaseAncillaryImage, ImageSourcePropType>
  >,
  iconFlight: Images.planeIcon,
};

/** Members that a remote parameter replaces as a whole, so that its record's form holds for them. */
interface Features {
  featureOCIBuyAncillaries: RemoteParameters['feature_oci_buy_ancillaries'];
  featureOciAdvancePassengerInformation: RemoteParameters['feature_oci_advance_passenger_information'];
  featureMMBAllowsDowngrading: RemoteParameters['feature_mmb_upgrade_downgrade'];
  featureExtraBottomTabs: RemoteParameters['feature_extra_bottom_tabs'];
  featurePushNotification: RemoteParameters['feature_push_notification'];
  featureMmb: RemoteParameters['feature_mmb'];
  featureAuthentication: RemoteParameters['feature_authentication'];
  configsTravelOptionsDisplayedTabs: RemoteParameters['configs_travel_options_displayed_tabs'];
  configsCabinClassSelector: RemoteParameters['configs_cabinclass_selector'];
  configsDebugger: RemoteParameters['configs_debugger'];
  configsSeatAndAncillaryServicesStep: RemoteParameters['configs_seat_and_ancillary_services_step'];
  featureUnaccompaniedMinors: RemoteParameters['feature_unaccompanied_minors'];
  featureControlledAgencies: RemoteParameters['feature_controlled_agencies'];
  suggestSameChoiceOnOtherSegments: RemoteParameters['configs_same_choice_suggestion_popup'];
  featureOnboarding: RemoteParameters['feature_onboarding'];
  configsSeatMapLayout: RemoteParameters['configs_seatmap_layout'];
  configsCurrencySelector: RemoteParameters['configs_currency_selector'];
  configsAncillaryItemsSortOrder: RemoteParameters['configs_ancillary_items_sort_order'];
  configsPaymentMethodDescription: RemoteParameters['configs_payment_method_description'];
  featureMmbBlacklistFares: RemoteParameters['feature_mmb_blacklist_fares'];
  featureBookingAdvancePassengerInformation: RemoteParameters['feature_booking_advance_passenger_information'];
  configsHomeBanner: RemoteParameters['configs_home_banner'];
  insuranceOptIn: RemoteParameters['feature_insurance_opt_in'];
  configsEmailItineraryCustomerEmails: RemoteParameters['configs_email_itinerary_customer_emails'];
  configsCalendar: RemoteParameters['configs_calendar'];
  configsTravelOptionsOrder: RemoteParameters['configs_travel_options_order'];
  configsPaymentMethodsDisplaying: RemoteParameters['configs_payment_methods_displaying'];
}

const features: Features = {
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
      email: { regex: String(EMAIL) },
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
  configsAncillaryItemsSortOrder: {
    enabled: false,
    default: {
      letterStartItemSortOrder: 'ASC',
      numberStartItemSortOrder: 'ASC',
      showNumberStartItemOnTop: false,
    },
  },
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
  configsCalendar: { startOfWeekMonday: false, dayOfWeeks: ['Su', 'Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa'] },
  configsTravelOptionsOrder: {
    enabled: true,
    orderModes: [
      { modeName: 'numberOfStops', enabled: false, orderType: 'asc' },
      { modeName: 'originalCityPair', enabled: true, orderType: 'asc' },
      { modeName: 'departureLocalScheduledTime', enabled: true, orderType: 'asc' },
    ],
  },
  configsPaymentMethodsDisplaying: {
    displayType: 'grid',
    configs: {
      grid: { displayingInfo: { title: true, description: false, icon: true }, numberOfItemsPerRow: 3 },
      list: { displayingInfo: { longTitle: true, longDescription: true, icon: true, bigIcon: true } },
    },
  },
};

/**
 * The app's constants and the defaults of what the remote parameters configure. Start-up replaces members
 * in place, also while the app runs: read them when you need them, never at load.
 */
export const App = {
  ...identifiers,
  ...formatsAndLimits,
  ...passengers,
  ...texts,
  ...features,

  /** Whether calls go to the serverless API or to the older one. */
  serverlessEnabled: true,
  biometricsAuthEnabled: false,
  homeBannerSlider: { enabled: true, interval: 5000 },
  /** Screens that a link from a CMS page opens only for a signed-in traveller. */
  tokenRequiredScreens: ['BoardingPass', 'HistoryFlight', 'InformationPersonal', 'User'],
  /** Settings of the reservation system, by descriptor. */
  orsinaSettings: {} as Record<string, unknown>,
};
