import type { ImageRequireSource, ImageSourcePropType } from 'react-native';
import basicItem from '@/assets/images/common/ic_add_to_cart.png';
import basicLuggage from '@/assets/images/common/ic_basic_luggage.png';
import overLuggage from '@/assets/images/common/ic_over_luggage.png';
import { Images } from '@/assets/images/images';
import { dataCountries } from '@/assets/resourcesPhoneInput/dataCountries';
import { configured } from './configured';
import type { BaseAncillaryImage } from './parameters';

/** Identifiers that the app compares with or sends. */
const identifiers = {
  // Fare families
  Premora: 'Premora',
  Deluxe: 'Deluxe',

  /** Keys of the two journeys in service requests and lists. */
  departureFlight: 'departureFlight',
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
    Priority: 'Priority',
    CardSeat: 'CardSeat',
  },
  /** Kinds of extras in reservation records. */
  keyNameAncillary: { Meal: 'Meals', Priority: 'Priority', Bus: 'Bus', Baggage: 'Baggage' },

  /** A gateway's identifier follows these prefixes. */
  paymentThirdPartyConfigsPrefix: 'payment_third_party_configs_',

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
  /** Relation of an emergency contact to its translation key. */
  relations: {
    wife: 'relation_wife',
    husband: 'relation_husband',
    father: 'relation_father',
    mommy: 'relation_mommy',
  } as Record<string, string>,
  /** Whether searches count passengers by type code; the reservation system decides. */
  usePassengerTypeCode: true,
  dataCountries,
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
    Record<BaseAncillaryImage, ImageRequireSource | { uri: string }>
  >,
  iconFlight: Images.planeIcon,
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
  ...configured,

  /** Whether calls go to the serverless API or to the older one. */
  serverlessEnabled: true,
  biometricsAuthEnabled: false,
  homeBannerSlider: { enabled: true, interval: 5000 },
  /** Screens that a link from a CMS page opens only for a signed-in traveller. The pages of an account say so themselves. */
  tokenRequiredScreens: new Set<string>(),
  /** Settings of the reservation system, by descriptor. */
  orsinaSettings: {} as Record<string, unknown>,
};
