import type { CurrencyAmount } from './amounts';
import type { FlightEnd } from './flights';
import type { KnownKeys } from './ownKeys';
import type { PaymentTransaction } from './payments';
import type { AncillaryCharge, AncillaryItem, RequirementLocation, SeatCharge } from './services';
import type { ContactInformation, ReservationProfile, TravelDocument } from './travellers';

export interface Reference {
  key: string;
}

export interface ReservationCharge {
  /** Only once it is paid. */
  key?: string;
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
  seatCharges: SeatCharge[];
  /** Open until it is completed. */
  reservationStatus?: { open: boolean };
}

export interface AncillaryPurchase {
  key: string;
  passenger: Reference;
  journey: Reference;
  ancillaryItem: AncillaryItem;
  ancillaryCharges: AncillaryCharge[];
  /** Backends needn't repeat it. */
  requirementLocation?: RequirementLocation;
}

export interface PassengerJourneyDetail {
  key: string;
  bookingKey: string;
  fareClass?: { code?: string; description?: string };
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

/** On the lap of another passenger. */
export type Infant = Partial<Pick<ReservationPassenger, 'key' | 'reservationProfile'>> &
  Pick<ReservationPassenger, 'passengerTypeCode'>;

export interface ReservationPassenger {
  key: string;
  index?: number;
  reservationProfile: ReservationProfile;
  passengerTypeCode: { code: string };
  fareApplicability: { adult: boolean; child: boolean; infant?: boolean };
  infants: Infant[];
  reservationOwner?: boolean;
  advancePassengerInformation?: { key?: string; documents: TravelDocument[] } & Record<string, unknown>;
}

export interface PassengerLegDetail {
  passenger: Reference;
  journey: Reference;
  travelStatus: { checkedIn: boolean };
}

export interface Reservation {
  /** Its own and all others in it are the app's; `keys` leads to the backend's. */
  key: string;
  keys: KnownKeys;
  locator: string;
  number: string;
  bookingInformation: {
    contactInformation: ContactInformation;
    currency: { code: string; format: string };
    agency?: { iataNumber: string };
    /** While the reservation waits for its payment; its end is in ISO 8601. */
    hold?: { expiryTime?: string };
    /** When it is cancelled, or locked. */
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
  /** Where a bank has a page for the payment, or sends a code: its address, and what it knows the payment by. */
  redirect_url?: string;
  transactionID?: string;
  hasRestrictedBookingStatus?: boolean;
  cancellationToken?: string;
  isMmbAllowed?: boolean;
  isOciAllowed?: boolean;
}
