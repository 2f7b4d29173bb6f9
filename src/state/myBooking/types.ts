import type { TypeCall } from '@/app/core/constants/enums';
import type { AirportRecord } from '@/app/core/records/reference';
import type {
  CodedPlace,
  ContactInformation,
  CurrencyAmount,
  FlightEnd,
  PaxCounts,
  PaymentTransaction,
  SelectedFlight,
  ShownEnds,
  TravelDocument,
  TravelOptionCalendar,
} from '../booking/types';
import type { AncillaryItem, SeatCharge, SeatChoice } from '../service/types';

interface Reference {
  key: string;
}

// --- The reservation as both backends give it once adapted ---

export interface ReservationCharge {
  /** Absent or null: not paid yet. */
  key?: string | null;
  journey?: Reference;
  passenger?: Reference;
  chargeType: { code: string };
  currencyAmounts: CurrencyAmount[];
}

export interface SeatSelection {
  key: string;
  selectionKey: string;
  passenger: Reference;
  segment: Reference;
  journey: Reference;
  seatMapCell: { rowIdentifier: string; seatIdentifier: string };
  seatCharges?: SeatCharge[];
  reservationStatus?: { open: boolean };
}

export interface AncillaryPurchase {
  key: string;
  passenger: Reference;
  journey: Reference;
  ancillaryItem: AncillaryItem;
  ancillaryCharges?: { currencyAmounts: CurrencyAmount[] }[];
}

export interface PassengerJourneyDetail {
  key: string;
  bookingKey: string;
  fareClass?: { code?: string; description: string };
  cabinClass?: { code: string };
  fareType?: { identifier: string; description?: string };
  passenger: Reference;
}

export interface SegmentFlight {
  airlineCode: { code: string };
  flightNumber: string;
  aircraftModel?: { identifier?: string; name?: string };
  isCancelled?: boolean;
}

export interface FlightLeg {
  departure: FlightEnd;
  arrival: FlightEnd;
  flight?: { airlineCode: { code: string } };
  flightLegStatus?: { cancelled: boolean };
}

export interface Segment {
  key: string;
  flight: SegmentFlight;
  departure: FlightEnd;
  arrival: FlightEnd;
  legs: FlightLeg[];
}

export interface Journey {
  key: string;
  reservationStatus: { cancelled: boolean };
  segments: Segment[];
  passengerJourneyDetails: PassengerJourneyDetail[];
  /** Check-in only: without it the journey has to be checked in at the airport. */
  isSupportedOCI?: boolean;
  /** Check-in only: somebody still has to give travel documents. */
  advancePassengerInformationRequired?: boolean;
  /** Whether the fare class allows a change; absent when that couldn't be found out. */
  flightChangeRestriction?: boolean;
  /** One of its flights is cancelled. */
  isJourneyCancelled?: boolean;
}

export interface ReservationProfile {
  title?: string;
  gender?: string;
  firstName: string;
  middleName?: string;
  lastName: string;
  birthDate?: string;
  address?: {
    address1?: string;
    address2?: string;
    city?: string;
    postalCode?: string;
    location?: { country?: CodedPlace; province?: CodedPlace };
  };
  nationCountry?: CodedPlace;
  personalContactInformation?: ContactInformation;
  passport?: { number: string } | null;
  loyaltyProgram?: { number: string } | null;
  reference1?: string;
}

export interface ReservationPassenger {
  key: string;
  index?: number;
  reservationProfile: ReservationProfile;
  passengerTypeCode: { code: string };
  fareApplicability: { adult: boolean; child: boolean; infant?: boolean };
  infants?: ReservationPassenger[];
  reservationOwner?: boolean;
  advancePassengerInformation?:
    | ({ key?: string; documents?: TravelDocument[] } & Record<string, unknown>)
    | null;
}

export interface PassengerLegDetail {
  passenger: Reference;
  journey: Reference;
  travelStatus: { checkedIn: boolean };
}

export interface Reservation {
  key: string;
  locator: string;
  number: string;
  bookingInformation: {
    contactInformation: ContactInformation;
    currency: { code: string; format: string };
    agency?: { iataNumber: string };
    /** Present while the reservation waits for its payment. */
    hold?: { expiryTime?: string } | null;
    /** Present when it is cancelled, or locked. */
    cancellation?: unknown;
    lock?: unknown;
  };
  journeys: Journey[];
  passengers: ReservationPassenger[];
  charges: ReservationCharge[];
  seatSelections: SeatSelection[];
  ancillaryPurchases: AncillaryPurchase[];
  paymentTransactions: PaymentTransaction[];
  passengerLegDetails: PassengerLegDetail[];
  velaMetadata?: { externalPayment?: { paymentId: string } };
  hasRestrictedBookingStatus?: boolean;
  cancellationToken?: string;
  isMmbAllowed: boolean;
  isOciAllowed: boolean;
}

// --- The reservation as the screens show it ---

export interface DisplayedTimes {
  dateTimeDeparture: string;
  dateTimeArrival: string;
  duration: string;
  durationShort: string;
}

export interface SegmentView extends Segment, DisplayedTimes {
  cityPair: string;
  flightCode: string;
  airlineCode: { code: string };
  aircraftModel?: SegmentFlight['aircraftModel'];
}

export interface LegView extends FlightLeg, DisplayedTimes {
  cityPair: string;
  flightCode: string;
  flightNumber: string;
  airlineCode: { code: string };
  aircraftModel?: SegmentFlight['aircraftModel'];
  isCancelled?: boolean;
  stopOverTime?: string;
  layOverTime?: string;
}

export interface JourneyView extends Omit<Journey, 'segments'>, DisplayedTimes, ShownEnds {
  flights: LegView[];
  segments: SegmentView[];
  isDeparture: boolean;
  /** By whomever. */
  isCancelled: boolean;
  /**
   * The one number of a journey, which all that passengers have on it carries, too: its place among those that the
   * traveller hasn't cancelled, from 1. One that they have cancelled has 0.
   */
  index: number;
  wasDeadline: boolean;
  deadline: boolean;
  departure: FlightEnd;
  arrival: FlightEnd;
  /** The real instant of departure, in seconds. */
  fromMinutesLocal: number;
  cityPair: string;
  aircraftModel?: SegmentFlight['aircraftModel'];
  tickedClass?: string;
  flightCode: string;
  numberOfStops: number;
  charges: ReservationCharge[];
  seatSelections: SeatSelection[];
  ancillaryPurchases: AncillaryPurchase[];
  totalPrice: number;
  totalPriceFareAndFee: number;
  totalPriceAncillary: number;
  totalPriceAncillaryNotSeatInsurance: number;
  totalPriceFareSeatInsurance: number;
  totalAmountNoInsurance: number;
  totalPriceFareAndFeeAncillary: number;
  /** At check-in: the trip tab of the seat map. */
  nameType: 'departure' | 'return';
}

interface ByDirection<T> {
  departure: T;
  return: T;
}

/** A service that a passenger already holds. */
export interface HeldAncillary extends Omit<AncillaryPurchase, 'passenger' | 'journey'> {
  ancillaryKey: string;
  ancillaryCharges: { currencyAmounts: CurrencyAmount[] }[];
  ancillaryCharge?: { currencyAmounts: CurrencyAmount[] };
  passenger: Reference & { index: number };
  journey: Reference & { index: number };
}

export interface SegmentWithoutSeat extends Omit<SegmentView, 'legs'> {
  type: 'departure' | 'return';
  legs: { airlineCode: string; flightNumber: string; departureAirport: string; arrivalAirport: string }[];
}

export interface PriceSection {
  title: string;
  type: 'price' | 'fee' | 'service';
  dataChild: { name: string; price?: number }[];
  totalService: number;
}

export interface PassengerPriceBreakdown {
  name: string;
  airlineCode?: { code: string };
  data: { from: string; to: string; data: PriceSection[]; totalTrip: number };
}

export interface ReservationPassengerView {
  /** Key of the passenger type. */
  key: string;
  passengerKey: string;
  advancePassengerInformation: Record<string, unknown> | null;
  title?: string;
  gender?: string;
  surName: string;
  middleName?: string;
  name: string;
  birthday?: string;
  /** Type key of whom they carry. */
  lap?: string;
  email?: string;
  phoneNumber?: string;
  mobileNumber?: string;
  addressLine?: string;
  nationality?: CodedPlace;
  province?: CodedPlace;
  postalCode?: string;
  cityAddress?: string;
  reservationProfile: ReservationProfile;
  infoTrip: {
    passengerKey: string;
    title: string;
    icon: string;
    airlineCode?: { code: string };
    trip: { from: string; come: string; luggage: string; seat: string; dish: string }[];
  };
  selectedAncillary: ByDirection<Record<string, HeldAncillary[]>>;
  seatChoose: ByDirection<SeatChoice[]>;
  segmentNotSeat: ByDirection<SegmentWithoutSeat[]>;
  dataDetail: PassengerPriceBreakdown[];
  /** By journey position. */
  multiCityBookingSelectedAncillaries: Record<string, HeldAncillary[]>[];
  multiCityBookingSelectedSeats: SeatChoice[][];
  isMultiCityBooking: boolean;
}

export interface ReservationView extends Omit<Reservation, 'journeys' | 'passengers'> {
  /** The flow that the view was made for. */
  typeCall?: TypeCall;
  isPayment: boolean;
  journeys: JourneyView[];
  passengers: ReservationPassengerView[];
  insurancePrice: number;
  totalChargeFareAndFee: number;
  totalAmount: number;
  totalPriceAncillary: number;
  /** Still due, never below 0. */
  remainingAmount: number;
  bookingKey?: string;
  bookingKeyReturn?: string;
  amountPassenger: PaxCounts;
  isMultiCityBooking: boolean;
}

// --- Change of flight ---

export interface ChangeFlightSearch {
  cityPair: string;
  departureTime?: string;
  dateStart: number;
  daysBeforeDeparture?: number;
  daysAfterDeparture: number;
  cabinClass: string;
  reservationKey: string;
  journeyKey: string;
  /** Adds days to the held calendar instead of starting a new one. */
  loadMore?: boolean;
  pax: PaxCounts;
}

export interface ChangeFlightRequest {
  journeyKey: string;
  reservationKey: string;
  reservationCode: string;
  passengerJourneyDetails: PassengerJourneyDetail[];
  JourneyIndex: number;
}

// --- Slice ---

export interface ReservationLookup {
  /** The locator. */
  reservation: string;
  lastName: string;
  firstName: string;
  typeCall: TypeCall;
}

/** The traveller's own trips are found without a name. */
export type OwnTripLookup = Pick<ReservationLookup, 'reservation' | 'typeCall'>;

export interface MyBookingState {
  reservation?: ReservationView;
  /** How it was found, and is read again. */
  lookup?: ReservationLookup | OwnTripLookup;
  /** It couldn't be read again: what is shown may be over. */
  isOutdated?: boolean;
  /** The journey being changed. */
  journeyChooseEdit?: JourneyView;
  /** Both ends of the change search; absent until a journey or an airport is chosen. */
  from?: AirportRecord | null;
  to?: AirportRecord | null;
  /** Milliseconds since the epoch. */
  date?: number;
  travelOptions?: TravelOptionCalendar;
  /** The search behind the calendar, for loading more days. */
  cachePayload?: ChangeFlightSearch;
  flightSelected?: SelectedFlight;
}
