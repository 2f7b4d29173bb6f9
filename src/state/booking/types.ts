import type { PassengerCategory, TypeCall } from '@/core/constants/enums';
import type { Day } from '@/core/dates';
import type { FareOption, NonCombinableFare, TravelOption } from '@/core/records/flights';
import type { PaymentTransaction } from '@/core/records/payments';
import type { AirportGroup, AirportRecord, CurrencyRecord } from '@/core/records/reference';
import type { AdvancePassengerInformation, TravelDocument } from '@/core/records/travelDocuments';
import type {
  CodedPlace,
  ContactInformation,
  DestinationAddress,
  PassengerServiceRequest,
} from '@/core/records/travellers';
import type { BookingType } from '@/core/trips';
import type { EmptyRecord } from '../emptyRecord';

// --- Travellers ---

/** Counts by passenger type key. A search holds only the types with travellers, so any key may be missing. */
export type PaxCounts = Record<string, number>;

/** What the passenger form holds of one traveller. */
export interface PassengerFormData {
  /** Key of the passenger type. */
  key: string;
  nameIcon: string;
  /** Position of the form in the list. */
  indexScroll: number;
  inValids: Record<string, boolean>;
  category: PassengerCategory;
  title: string;
  gender: string;
  name: string;
  middleName?: string;
  surName: string;
  /** "DD/MM/YYYY" */
  birthday: string | null;
  nationality?: CodedPlace;
  country?: CodedPlace;
  /** The province of the address. */
  city?: CodedPlace;
  cityAddress?: string;
  address: string;
  address2: string;
  postalCode?: string;
  email: string;
  phoneNumber: string;
  phoneNumberCode: string;
  mobileNumber: string;
  mobileNumberCode: string;
  /** The passport in an account; the one that the form asks for is in `passportNumber`. */
  passport?: string;
  passportNumber?: string;
  nationalId?: string;
  /** A child's identity card. */
  reference1?: string;
  loyaltyNumber?: string;
  codeMember: string;
  /** What infants point at with `followAdult`; -1 for who can't take an infant along. */
  keyFollow: number;
  followAdult: number;
  /** The form was filled from the signed-in profile. */
  mapInfo: boolean;
  documents: TravelDocument[];
  advancePassengerInformation?: AdvancePassengerInformation;
  knownPassengerNumber?: string;
  redressNumber?: string;
  residentCountry?: CodedPlace;
  destinationAddress?: DestinationAddress;
  weight?: number;
  businessContactInformation?: ContactInformation;
  passengerServiceRequests?: PassengerServiceRequest[];
}

// --- Search ---

export interface FlightSearchCriteria {
  from: AirportRecord;
  to: AirportRecord;
  pax: PaxCounts;
  type: BookingType;
  dateStart: Day;
  dateReturn?: Day;
  currency: CurrencyRecord;
  promoCode?: string | null;
  /** Absent or "all": every cabin class. */
  cabinClass?: string | null;
}

/** Which calendars an answer fills. */
export const SearchedDirections = { Departure: 0, Return: 1, Both: 2, MultiCityLeg: 3 } as const;
export type SearchedDirections = (typeof SearchedDirections)[keyof typeof SearchedDirections];

/** The request of one search as the flight lists reuse it. */
export interface BookingSearchRequest {
  cityPair: string;
  currencyCode: string;
  promoCode?: string | null;
  /** "MM-DD-YYYY" */
  departureTime?: string;
  returnTime?: string | null;
  daysBeforeDeparture?: number;
  daysAfterDeparture: number;
  daysBeforeReturn?: number;
  daysAfterReturn?: number;
  /** One code or several joined by ","; empty asks for every class. */
  cabinClass: string;
  dateStart: Day;
  dateReturn?: Day;
  typeData: SearchedDirections;
  pax: PaxCounts;
  /** Last days of the calendars, so that days loaded later end where the search ended. */
  maxDateDeparture?: Day;
  maxDateReturn?: Day;
  /** The days that a request for more days stands for. */
  dateCheckStart?: Day;
  dateCheckEnd?: Day;
  /** Requests for more days of a multi-city leg. */
  type?: BookingType;
  flightIndex?: number;
}

// --- Flights and fares ---

/** The fares of one direction by day ("YYYY-MM-DD"). */
export interface TravelOptionCalendar {
  /** An empty list: no flights that day; null: not loaded yet. */
  data: Record<string, TravelOption[] | null>;
  keys: Day[];
  /** When each day was read. */
  loadedAt: Record<string, number>;
  key: string;
  maxDate: Day;
  cachedBookingRequest?: BookingSearchRequest;
}

/** Empty: the direction wasn't searched. */
export type DirectionCalendar = TravelOptionCalendar | EmptyRecord;

export type DirectionKey = 'travelOptionDeparture' | 'travelOptionReturn';

export interface BookingSearchResult {
  /** The directions to merge into the held calendars. */
  p: DirectionKey[];
  cache: BookingSearchRequest;
  travelOptionDeparture: DirectionCalendar;
  travelOptionReturn: DirectionCalendar;
}

export interface SelectedFlight {
  /** Booking key of the chosen fare. */
  key: string;
  flight: TravelOption;
  fareOption: FareOption;
  indexTab?: number;
}

// --- Multi-city ---

export interface MultiCityBookingCityPair {
  /** Tells the pairs apart while the traveller edits them. */
  key: string;
  departureAirport?: AirportRecord;
  arrivalAirport?: AirportRecord;
  departureDate?: Day;
  cabinClass: string | null;
}

export interface MultiCityLegCalendar extends TravelOptionCalendar {
  cityPairIndex: number;
}

export interface MultiCitySearch {
  cityPairs: MultiCityBookingCityPair[];
  pax: PaxCounts;
  currency: CurrencyRecord;
  promoCode?: string | null;
  cabinClass?: string | null;
}

export interface MultiCityBooking {
  travelOptions: MultiCityLegCalendar[];
  /** By position in the trip; a flight that was given up leaves its place free. */
  selectedFlights: (SelectedFlight | undefined)[];
}

// --- Reservation requests ---

export interface BookingRequest {
  Flag: boolean;
  PaymentType?: number;
  /** Whether the confirmation goes out by e-mail. */
  SendMail?: boolean;
  typeCall?: TypeCall;
  extraHeadersData?: Record<string, string>;
  Data: { orsinaData: OrsinaData };
}

export interface OrsinaData {
  bookingInformation: { contactInformation: ContactInformation };
  typePayment: string;
  passengers: ReservationPassengerRequest[];
  journeys: { index: number; passengerJourneyDetails: PassengerJourneyDetailRequest[] }[];
  SeatSelections: unknown[];
  AncillaryPurchases: unknown[];
  paymentTransactions: PaymentTransaction[] | null;
  insurancePolicies: { purchaseKey: string }[] | null;
}

export interface PassengerJourneyDetailRequest {
  passenger: { index: number };
  bookingKey: string;
  reservationStatus: Record<string, boolean>;
}

/** What the form asked for, as the reservation system names it. */
export interface ReservationProfileRequest {
  personalContactInformation: { email?: string };
  [field: string]: unknown;
}

export interface ReservationPassengerRequest {
  index: number;
  reservationProfile: ReservationProfileRequest;
  passengerTypeCode: { code: string };
  reservationStatus: Record<string, boolean>;
  fareApplicability: Record<PassengerCategory, boolean>;
  advancePassengerInformation: Record<string, unknown>;
  weight?: { amount: number };
  passengerServiceRequests?: PassengerServiceRequest[];
  infants?: ReservationPassengerRequest[];
}

/** The priced voucher payments, or the body of the answer that refused the voucher. */
export type VoucherQuote = PaymentTransaction[] | { message?: string };

/** Stands in place of a voucher's refusal where the app has begun anew: it keeps no codes. */
export const VOUCHER_LEFT_OUT = 'voucher_left_out';

// --- Slice ---

export const SearchStatus = { Failed: -1, IdleOrRunning: 0, HasResults: 1 } as const;
export type SearchStatus = (typeof SearchStatus)[keyof typeof SearchStatus];

export interface BookingState {
  /** Name of the trip that is being booked; new for each one. */
  tripId?: string;
  /** The currency in which the fares were found; a booking keeps it. */
  currency?: CurrencyRecord;
  /** One group that holds every airport. */
  departures: AirportGroup[];
  /** Reachable from the chosen departure airport. */
  arrivals: AirportGroup[];
  /** The traveller accepts promotional mail. */
  promotion: boolean;
  from: AirportRecord | null;
  to: AirportRecord | null;
  /** `from` is where the traveller probably leaves from, and not a choice. */
  isFromSuggested?: boolean;
  /** "all" asks for every class. */
  cabinClass: string | null;
  /** The traveller has chosen the cabin, not the airline's default. */
  isCabinClassChosen?: boolean;
  pax: PaxCounts;
  type: BookingType;
  passengers: PassengerFormData[];
  dateStart: Day | '';
  dateReturn: Day | '';
  promoCode: string | null;
  travelOptionDeparture?: DirectionCalendar;
  travelOptionReturn?: DirectionCalendar;
  /** The last successful search; requests for more days are derived from it. */
  cache_booking?: BookingSearchRequest;
  departureFlight?: SelectedFlight | null;
  arrivalFlight?: SelectedFlight | null;
  /** How the search for its flights stands, not the booking. */
  booking: SearchStatus;
  /** The arrival airports of a new departure airport are being loaded. */
  findFlightLoading: boolean;
  /** The arrival airports of a multi-city leg are being loaded. */
  isFetchingCityPairs: boolean;
  voucher_loading: boolean;
  voucher_data: VoucherQuote | null;
  /** The booking was completed and the search form cleared for a new one. */
  final: boolean;
  sendReservation: Record<string, boolean>;
  nonCombinableFares: NonCombinableFare[];
  passengersFormEdited: boolean;
  /** The passengers are as their forms were last found in order. */
  arePassengersChecked: boolean;
  mappedUserInfoToPassengersForm: boolean;
  multiCityBooking: MultiCityBooking;
}
