/** Values of a table, for tables that list the members of a type. */
type ValueOf<Table> = Table[keyof Table];

/** The flow that a payment, service or reservation screen serves. */
export const TYPE_CALL = {
  BOOKING: 'Booking',
  MULTI_CITY_BOOKING: 'MultiCityBooking',
  MY_BOOKING: 'MyBooking',
  MULTI_CITY_MY_BOOKING: 'MultiCityMyBooking',
  /** Buying services for a reservation. */
  MORE_ANCILLARY: 'MoreAncillary',
  HISTORY_FLIGHT: 'HistoryFlight',
  CHECKIN_MORE_ANCILLARY: 'CheckInMoreAncillary',
} as const;
export type TypeCall = ValueOf<typeof TYPE_CALL>;

export const PassengerCategory = { Adult: 'adult', Child: 'child', Infant: 'infant' } as const;
export type PassengerCategory = ValueOf<typeof PassengerCategory>;

/** What a time limit of manage booking counts back from: the first departure, or the journey's own. */
export const MmbTimeControlMode = { Reservation: 'reservation', Journey: 'journey' } as const;
export type MmbTimeControlMode = ValueOf<typeof MmbTimeControlMode>;

/** Sign-in by e-mail address or by frequent-flyer number. */
export const AuthenticationMode = { Email: 'email', FFID: 'ffid' } as const;
export type AuthenticationMode = ValueOf<typeof AuthenticationMode>;

/** What a sign-in answer can ask of the traveller before it lets them in. */
export const AuthAction = {
  MandatoryInfoRequired: 'mandatory_info_required',
  VerifyEmailOwnership: 'verify_email_ownership',
} as const;
export type AuthAction = ValueOf<typeof AuthAction>;

/**
 * Route type of an article with a fare offer.
 * @public
 */
export const ROUTE_TYPE = { ONEWAY: 'oneway', ROUNDTRIP: 'round_trip' } as const;

/** The leg that a flight list chooses. */
export const FLIGHT_TYPE = { departure: 0, arrival: 1, multiCity: 2 } as const;
export type ChosenLeg = ValueOf<typeof FLIGHT_TYPE>;

/** Trip type of a suggested destination; the names are translation keys. */
export const TRIP_TYPES = { round_trip: 0, one_way: 1, both: 2 } as const;

export const PaymentMethodDisplayingMode = { Grid: 'grid', List: 'list' } as const;
export type PaymentMethodDisplayingMode = ValueOf<typeof PaymentMethodDisplayingMode>;

export const TravelOptionsOrderMode = {
  NumberOfStops: 'numberOfStops',
  DepartureLocalScheduledTime: 'departureLocalScheduledTime',
  OriginalCityPair: 'originalCityPair',
} as const;
export type TravelOptionsOrderMode = ValueOf<typeof TravelOptionsOrderMode>;

/** States of a payment through an outside gateway. */
export const External3rdPartyPaymentStep = {
  New: 'New',
  Initializing: 'Initializing',
  Initialized: 'Initialized',
  Cancelled: 'Cancelled',
  Processing: 'Processing',
  Paid: 'Paid',
  Declined: 'Declined',
  Halted: 'Halted',
} as const;
export type External3rdPartyPaymentStep = ValueOf<typeof External3rdPartyPaymentStep>;

/** When the reservation system mails the itinerary. */
export const EmailItineraryBehavior = {
  NeverSend: 'NeverSend',
  SendIfCreditCardPaymentCompletes: 'SendIfCreditCardPaymentCompletes',
  AlwaysSend: 'AlwaysSend',
} as const;

/** Rules of a form field that depend on the booked flight. */
export const AdvancedFormValidationProcessor = {
  AircraftModel: 'aircraft_model',
  RouteType: 'route_type',
} as const;
export type AdvancedFormValidationProcessor = ValueOf<typeof AdvancedFormValidationProcessor>;

/** Settings of the reservation system that the app asks for, by their descriptor. */
export const BusinessRuleDescriptors = {
  BR474_Sold_Out_Flights: 'ReservationsTravelOptionsIncludeSoldOutFlights',
  BR477_SCI_Hrs_Before_Dep: 'ReservationsSelfCheckInPreDepartureThreshold',
  BR499_CHK_Hrs_B_ETD_Stop: 'ReservationsSelfCheckinCloseThreshold',
  BR531_CHECKIN_APIS_ENABLED: 'ReservationsApisCheckInEnabled',
  BR697_PASSENGER_TYPE_CODES_ENABLED: 'ReservationsPassengerTypeCodesEnabled',
} as const;
