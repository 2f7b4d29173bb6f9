import type { ServiceRequest } from '@/core/records/serviceRequests';
import type {
  AncillaryItem,
  AncillaryOption,
  InsuranceQuote,
  OwnFlight,
  RequirementLocation,
  SeatMapGrid,
  ServiceCharge,
} from '@/core/records/services';
import type { EmptyRecord } from '../emptyRecord';

// --- Seats ---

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
  seatCharges?: ServiceCharge;
}

export interface SeatsByTrip {
  departure: SeatChoice[];
  return: SeatChoice[];
}

// --- Other services ---

/** One chosen unit of an item; several units are repeated entries. */
export interface AncillaryChoice {
  passenger: { index: number; key?: string };
  key: string;
  /** The key under which a reservation holds it already, so that it isn't bought again. */
  purchaseKey?: string;
  ancillaryItem: AncillaryItem;
  ancillaryCharges: ServiceCharge[];
  ancillaryCharge?: ServiceCharge;
  /** 1 outbound, 2 return, or the position in a multi-city trip. */
  journey: { index: number; key?: string };
  requirementLocation?: RequirementLocation;
  ownFlight?: OwnFlight;
  ownAirport?: string;
}

/** Chosen items by service kind. */
export type ChosenAncillaries = Record<string, AncillaryChoice[]>;

/** What one journey offers: the items by category name, beside three members of its own. */
export interface AncillaryGroups {
  categories: Record<string, AncillaryOption[]>;
  bookingKey?: string[];
  /** The kind of fare for which all this is. */
  fareClass?: string;
  /** Items that the fare already includes. */
  free?: { PackageItems: AncillaryOption[] };
  defaultChooseBaggage: AncillaryChoice[];
  /** Whether the extras couldn't be had. Who books with one press may pay without, and who looks for extras asks again. */
  isMissing?: boolean;
}

export type TripKey = 'departureFlight' | 'arrivalFlight';

export interface MultiCityLegAncillaries {
  ancillaries: AncillaryGroups;
  journeyIndex: number;
  defaultBaggage?: boolean;
}

// --- Slice ---

/** Whether a choice or a refusal was confirmed, by service, passenger and flight. */
export type ConfirmedTurns = Record<string, Record<string, Record<string, boolean>>>;

export interface MultiCityServices {
  ancillaries: MultiCityLegAncillaries[];
  /** The seat maps by leg; absent where one has no map. */
  seats: (SeatMapsByFlight | undefined)[];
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
  /** The booking key of the new flight's fare. */
  bookingKey: string;
  extras: AncillaryGroups;
  /** The seat maps; absent while nobody has a seat that could come along. */
  seats?: SeatMapsByFlight;
  /** What couldn't be found out, as the key of its text. */
  missing?: string;
  /** Wishes from another flight, until it is known whether this one can meet them. */
  waiting?: { extras: ChosenAncillaries; seats: SeatChoice[] };
}

export interface ServiceState {
  /** The seat maps by trip tab, then by flight code. */
  seats: { departure?: SeatMapsByFlight; return?: SeatMapsByFlight };
  seatsChoose: SeatsByTrip;
  /** What the reservation already holds. */
  seatsChooseCache: Partial<SeatsByTrip>;
  chooseAncillary: ChosenAncillaries;
  chooseAncillaryCache: ChosenAncillaries;
  ancillary: Partial<Record<TripKey, AncillaryGroups>>;
  /** What insures the trip. null: not asked yet, or being asked; empty: asked, and nothing offered. */
  insurance: InsuranceQuote | EmptyRecord | null;
  /** The chosen insurance. */
  CardInsurance: InsuranceQuote | EmptyRecord;
  isInsuranceDeclined?: boolean;
  loadingSeatMap: boolean;
  /** How many answers with seat maps are still to come: both ways are asked for at once. */
  awaitedSeatMaps: number;
  serviceRequests: ServiceRequest[];
  multiCityBooking: MultiCityServices;
  /** The reading over which the choices are laid; absent for a new booking. */
  heldFrom?: Holdings;
  /** Wishes of those who aren't ticked at check-in any more. They have them again once they are. */
  setAside?: Services;
  newFlight?: NewFlightOffer;
}

/** Extras by category, and seats: what somebody has, or is to have. */
export interface Services {
  extras: ChosenAncillaries;
  seats: readonly SeatChoice[];
}

/** The difference that the traveller wants to what is held. */
export interface Wishes {
  added: Services;
  givenUp: Services;
}

/** What the passengers who choose have without wishing for anything, as it was read last. */
export interface Holdings extends Services {
  /** The keys of those for whom something can be wished. */
  choosing: readonly string[];
  /** Whether it is a tour, whose services are kept in a place of their own. */
  isTour: boolean;
  /** The side under which a tour's changed flight is kept. It counts as the way out, whatever its number is. */
  side?: keyof SeatsByTrip;
}
