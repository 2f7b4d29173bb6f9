import type { CurrencyAmount } from '../booking/types';
import type { EmptyRecord } from '../emptyRecord';
import type { Holdings } from '../trip/held';
import type { Services } from '../trip/wishes';

// --- Seats ---

export interface SeatCharge {
  chargeType?: { code: string };
  currencyAmounts: CurrencyAmount[];
}

export interface SeatCell {
  selectionKey: string;
  seatCharges: SeatCharge[];
  seatMapCell: {
    key: string;
    rowIdentifier: string;
    seatIdentifier: string;
    /** Such as `aisle`, `bulkheadFront`, `emergencyExit`, `limitedRecline`. */
    seatQualifiers: Record<string, boolean>;
  };
  selectionValidity: { available: boolean; reserved: boolean } & Record<string, boolean>;
  /** Row and seat, e.g. "12-A". */
  seatName: string;
}

/** A seat-sized gap. */
export interface SeatFiller {
  empty: true;
  seatMapCell?: { seatIdentifier: string; rowIdentifier: string };
}

/** One flight segment's seats in rows from front to back; a text cell is a row number or an aisle. */
export interface SeatMapGrid {
  key: string;
  flightSegment: {
    key?: string;
    flight: { airlineCode: { code: string }; flightNumber: string };
    legs: Record<'departure' | 'arrival', { airport: { code: string } }>[];
  };
  seatMap: { key: string; aircraftModel: { identifier: string; name?: string } };
  flightCode: string;
  /** Column labels, left to right; an empty one is a gap. */
  listLabelHeader: string[];
  seats: (SeatCell | SeatFiller | string)[][];
}

export type SeatMapsByFlight = Record<string, SeatMapGrid[]>;

export interface ChosenSeatSegment {
  key?: string;
  index?: number;
  flightCode?: string;
  cityPair?: string;
  legs?: { airlineCode: string; flightNumber: string; departureAirport: string; arrivalAirport: string }[];
}

/** One chosen seat of one passenger on one segment. */
export interface SeatChoice {
  /** The seat map on which the card's traveller last pressed a seat. */
  key?: string;
  seatName: string;
  selectionKey: string;
  passengerKey?: string;
  seatKey?: string;
  segment?: ChosenSeatSegment;
  segmentInfo?: ChosenSeatSegment;
  passenger: { index: number; key?: string };
  journey: { index: number; key?: string };
  /** Kind of seat, in the traveller's words. */
  nameCategory?: string;
  /** The seat's first charge. */
  seatCharges?: SeatCharge;
}

export interface SeatsByTrip {
  departure: SeatChoice[];
  return: SeatChoice[];
}

// --- Other services ---

export interface AncillaryPostDetail {
  ancillaryPostDetailTitle?: string;
  ancillaryPostDetailImage?: string;
  ancillaryPostDetailTotalAmount?: number;
  ancillaryPostDetailDiscountAmount?: number;
  ancillaryPostDetailCurrencyCode?: string;
  ancillaryPostDetailContent?: string;
  languageCode?: string;
  ancillaryPostDetailCreatedAt?: string;
}

export interface AncillaryItem {
  key: string;
  name: string;
  description?: string;
  slug?: string;
  ancillaryCategory: {
    name: string;
    slug?: string;
    purchaseConditions?: { allowMultipleItems?: boolean; maximumPerPassengerCount?: number };
  };
  purchaseConditions?: { allowMultipleItems?: boolean; maximumPerPassengerCount?: number };
  /** What the item is bought for: something at an airport, a whole way, or one flight. */
  ancillaryOptionType?: { airportOption?: boolean; cityPairOption?: boolean; flightOption?: boolean };
  ancillaryPost?: {
    ancillaryKey?: string;
    ancillaryName?: string;
    ancillaryCreated?: string;
    ancillaryPostDetail?: AncillaryPostDetail[];
  };
  serviceRequest?: { code: string };
}

export interface AncillaryCharge {
  chargeType?: { code: string };
  currencyAmounts: CurrencyAmount[];
}

/** What an item is bought for: the whole way, one flight, or something at an airport. */
export interface RequirementLocation {
  airport?: { code: string; name: string };
  cityPair?: { identifier: string };
  flight?: { flightNumber: string; airlineCode: { code: string } };
}

/** One offered item. */
export interface AncillaryOption {
  key: string;
  purchaseKey: string;
  ancillaryItem: AncillaryItem;
  ancillaryCharges: AncillaryCharge[];
  requirementLocation?: RequirementLocation;
  purchaseApplicability?: { available: boolean; package: boolean };
}

/** One chosen unit of an item; several units are repeated entries. */
export interface AncillaryChoice {
  passenger: { index: number; key?: string };
  key: string;
  /** What a reservation holds already isn't bought again. */
  purchaseKey?: string;
  ancillaryItem: AncillaryItem;
  ancillaryCharges: AncillaryCharge[];
  ancillaryCharge?: AncillaryCharge;
  /** 1 outbound, 2 return, or the position in a multi-city trip. */
  journey: { index: number; key?: string };
  requirementLocation?: RequirementLocation;
}

/** Chosen items by service kind. */
export type ChosenAncillaries = Record<string, AncillaryChoice[]>;

/** What one journey offers: the items by category name, beside three members of its own. */
export interface AncillaryGroups {
  categories: Record<string, AncillaryOption[]>;
  bookingKey?: string[];
  /** Items that the fare already includes. */
  free?: { PackageItems: AncillaryOption[] };
  defaultChooseBaggage: AncillaryChoice[];
}

export type TripKey = 'departureFlight' | 'arrivalFlight';

export interface MultiCityLegAncillaries {
  ancillaries: AncillaryGroups;
  defaultChooseBaggage: AncillaryChoice[];
  journeyIndex: number;
  defaultBaggage?: boolean;
}

export interface InsuranceQuote {
  chargeAmount: CurrencyAmount;
  purchaseKey: string;
}

export interface ServiceRequest {
  key: string;
  code: string;
  description: string;
}

// --- Slice ---

/** By service, passenger and flight. */
export type ConfirmedTurns = Record<string, Record<string, Record<string, boolean>>>;

export interface MultiCityServices {
  ancillaries: MultiCityLegAncillaries[];
  seats: SeatMapsByFlight[];
  chosenAncillaries: ChosenAncillaries;
  /** What the reservation already holds. */
  chosenAncillariesCache?: ChosenAncillaries;
  chosenSeats: SeatChoice[];
  chosenSeatsCache?: SeatChoice[];
  loadingSeats: boolean;
  /** Travellers who have confirmed a choice or a refusal, and on which flights. */
  passengerHasSelectedAncillary: ConfirmedTurns;
}

/** What the flight has to which a booked journey is to be moved. */
export interface NewFlightOffer {
  /** Of its fare. */
  bookingKey: string;
  extras: AncillaryGroups;
  /** Absent while nobody has a seat that could come along. */
  seats?: SeatMapsByFlight;
}

export interface ServiceState {
  /** By trip tab, then by flight code. */
  seats: { departure?: SeatMapsByFlight; return?: SeatMapsByFlight };
  seatsChoose: SeatsByTrip;
  /** What the reservation already holds. */
  seatsChooseCache: Partial<SeatsByTrip>;
  chooseAncillary: ChosenAncillaries;
  chooseAncillaryCache: ChosenAncillaries;
  ancillary: Partial<Record<TripKey, AncillaryGroups>>;
  /** null: not asked yet, or being asked; empty: asked, and nothing offered. */
  insurance: InsuranceQuote | EmptyRecord | null;
  /** The chosen insurance. */
  CardInsurance: InsuranceQuote | EmptyRecord;
  message: string;
  loadingSeatMap: boolean;
  /** Both ways are asked for at once. */
  awaitedSeatMaps: number;
  serviceRequests: ServiceRequest[];
  finishedFetchingAncillaries: boolean;
  finishedFetchingSeats: boolean;
  multiCityBooking: MultiCityServices;
  /** The reading over which the choices are laid; absent for a new booking. */
  heldFrom?: Holdings;
  /** Wishes of those who aren't ticked at check-in any more. They have them again once they are. */
  setAside?: Services;
  newFlight?: NewFlightOffer;
}
