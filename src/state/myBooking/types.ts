import type { TypeCall } from '@/core/constants/enums';
import type { Day } from '@/core/dates';
import type { CurrencyAmount } from '@/core/records/amounts';
import type { FlightEnd, ShownEnds } from '@/core/records/flights';
import type { AirportRecord } from '@/core/records/reference';
import type {
  AncillaryPurchase,
  FlightLeg,
  Journey,
  PassengerJourneyDetail,
  Reference,
  Reservation,
  ReservationCharge,
  SeatSelection,
  Segment,
  SegmentFlight,
} from '@/core/records/reservation';
import type { CodedPlace, ReservationProfile } from '@/core/records/travellers';
import type { PaxCounts, SelectedFlight, TravelOptionCalendar } from '../booking/types';
import type { SeatChoice } from '../service/types';
import type { Surname } from './eitherSpelling';

// --- The reservation as the screens show it ---

export interface DisplayedTimes {
  dateTimeDeparture: string;
  dateTimeArrival: string;
  duration: string;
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
  /** Whether it is cancelled, by the traveller or by the airline. */
  isCancelled: boolean;
  /**
   * The one number of a journey, which all that passengers have on it carries, too: its place among those that the
   * traveller hasn't cancelled, from 1. One that they have cancelled has 0.
   */
  index: number;
  /** Whether it has left. */
  wasDeadline: boolean;
  /** Whether it has left, and isn't shown in the trip history. */
  deadline: boolean;
  departure: FlightEnd;
  arrival: FlightEnd;
  /** The departure in seconds since the epoch, so it can be compared between time zones. */
  fromMinutesLocal: number;
  cityPair: string;
  aircraftModel?: SegmentFlight['aircraftModel'];
  tickedClass?: string;
  flightCode: string;
  /** Who flies on it: somebody may have given up this way alone. Missing in what earlier versions have kept. */
  pax?: PaxCounts;
  charges: ReservationCharge[];
  seatSelections: SeatSelection[];
  ancillaryPurchases: AncillaryPurchase[];
  totalPrice: number;
  totalPriceAncillaryNotSeatInsurance: number;
  totalAmountNoInsurance: number;
  /** The side, way out or way back, under which check-in keeps the seat maps of this journey. */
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
  data: { from: string; to: string; data: PriceSection[]; totalTrip: number };
}

export interface ReservationPassengerView {
  /** Key of the passenger type. */
  key: string;
  passengerKey: string;
  /** Who gets the e-mails. */
  reservationOwner?: boolean;
  advancePassengerInformation: Record<string, unknown> | null;
  title?: string;
  gender?: string;
  surName: string;
  middleName?: string;
  name: string;
  birthday?: string;
  /** The key of the passenger type of whom they carry. */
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
    trip: { from: string; come: string; luggage: string; seat: string; dish: string }[];
  };
  selectedAncillary: ByDirection<Record<string, HeldAncillary[]>>;
  seatChoose: ByDirection<SeatChoice[]>;
  segmentNotSeat: ByDirection<SegmentWithoutSeat[]>;
  dataDetail: PassengerPriceBreakdown[];
  /** What the passenger holds on each journey, in their order. */
  multiCityBookingSelectedAncillaries: Record<string, HeldAncillary[]>[];
  multiCityBookingSelectedSeats: SeatChoice[][];
}

export interface ReservationView extends Omit<Reservation, 'journeys' | 'passengers'> {
  /** The flow that the view was made for. */
  typeCall?: TypeCall;
  /** Whether anything has been paid. */
  isPayment: boolean;
  journeys: JourneyView[];
  passengers: ReservationPassengerView[];
  insurancePrice: number;
  totalAmount: number;
  /** What has been paid, whatever it was for. */
  paidAmount: number;
  /** What is still due, never below 0. */
  remainingAmount: number;
  bookingKey?: string;
  bookingKeyReturn?: string;
  amountPassenger: PaxCounts;
  isMultiCityBooking: boolean;
  /** Whether it has no flights any more because they have been flown: it isn't cancelled. */
  isFlown?: boolean;
}

// --- Change of flight ---

export interface ChangeFlightSearch {
  cityPair: string;
  dateStart: Day;
  daysBeforeDeparture?: number;
  daysAfterDeparture: number;
  cabinClass: string;
  reservationKey: string;
  journeyKey: string;
  /** Whether to add days to the calendar that is there, rather than begin a new one. */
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

export interface ReservationLookup extends Surname {
  /** The locator. */
  reservation: string;
  firstName: string;
  typeCall: TypeCall;
}

/** What finds one of the traveller's own trips, which needs no name. */
export type OwnTripLookup = Pick<ReservationLookup, 'reservation' | 'typeCall'>;

export interface MyBookingState {
  reservation?: ReservationView;
  /** How the reservation was found, and is read again. */
  lookup?: ReservationLookup | OwnTripLookup;
  /** Whether the reservation couldn't be read again, so that what is shown may be over. */
  isOutdated?: boolean;
  /** The journey that is being changed. */
  journeyChooseEdit?: JourneyView;
  /** Both ends of the change search; absent until a journey or an airport is chosen. */
  from?: AirportRecord | null;
  to?: AirportRecord | null;
  /** The day for which another flight is looked for. */
  date?: Day;
  travelOptions?: TravelOptionCalendar;
  /** The search behind the calendar, for loading more days. */
  cachePayload?: ChangeFlightSearch;
  flightSelected?: SelectedFlight;
}
