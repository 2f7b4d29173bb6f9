import type { TypeCall } from '@/core/constants/enums';
import type { BoardingPassTicket, CheckInMessage } from '@/core/records/boardingPasses';
import type { PassengerLegDetail } from '@/core/records/reservation';
import type { PassengerFormData } from '../booking/types';
import type { EmptyRecord } from '../emptyRecord';
import type { Surname } from '../myBooking/eitherSpelling';
import type {
  JourneyView,
  ReservationPassengerView,
  ReservationView,
  SegmentWithoutSeat,
} from '../myBooking/types';
import type { SeatChoice } from '../service/types';
import type { OnWay } from './movedPasses';

export interface CheckInReservation extends ReservationView {
  /** Who is checked in. `from` is the flight's airport, which only passes and departures name; a booking's detail has none. */
  passengerLegDetails: (PassengerLegDetail & { from?: string; isByPass?: boolean })[];
  /** Journeys that the traveller has cancelled; they hold no seats or services any more. */
  cancelledJourneys: JourneyView[];
}

/** A passenger as prepared for the check-in of one journey. */
export interface CheckInPassenger extends Omit<ReservationPassengerView, 'seatChoose' | 'segmentNotSeat'> {
  /** Whether they are checked in for one flight of the journey at least: the passes for the others follow. */
  isCheckin: boolean;
  /** Codes of the flights for which they have no pass yet, although they are checked in. */
  flightsToCome?: string[];
  seatChoose: SeatChoice[];
  segmentNotSeat: SegmentWithoutSeat[];
}

export interface CheckInLookup extends Surname {
  /** The booking's code. */
  reservation: string;
  firstName: string;
  typeCall?: TypeCall;
  departureAirport?: string;
  /** Whether a pass from before opens where the backend can't be reached. */
  hasKnownPass?: boolean;
}

export interface CheckInRow {
  passengerKey: string;
  selectionKey: string;
  flightNumber: string;
  airlineCode: string;
  departureAirport: string;
  arrivalAirport: string;
}

export interface CheckInRequest {
  reservationNumber: string;
  reservationLocator: string;
  journeyKey: string;
  listSupportCheckin: CheckInRow[];
}

export interface BoardingPassRequest {
  sendEmail: boolean;
  emailRecipient?: string;
  mergePdfs?: boolean;
  mergedPdfName?: string;
  returnPdfs?: boolean;
  locale: string;
  passengers: { passengerKey: string; passengerJourneyDetailKey: string; departureKey: string }[];
}

export interface BoardingPassSearch {
  reservationLocator: string;
  passengerLastName: string;
  passengerFirstName: string;
}

export interface AdvancePassengerInfoUpdate {
  reservationNumber: string;
  reservationLocator: string;
  reservationKey: string;
  /** One record of form values per passenger. */
  data: ({ passengerKey: string } & Record<string, unknown>)[];
}

/** What was chosen for the check-in of one journey. */
export interface CheckInChoice {
  /** Keys of the passengers who are to be checked in. Until somebody ticks or unticks one, everybody is who can be. */
  ticked?: string[];
  /** The seats picked for this check-in, also those of passengers who are unticked by now and may be ticked again. */
  seats: SeatChoice[];
}

/** What was entered on the way to the check-in: it outlives a step back, and a restart. */
export interface CheckInEntries {
  /** By the journey's key. */
  choices: Record<string, CheckInChoice>;
  /** The entries as they were typed, by the passenger's key. */
  documents: Record<string, PassengerFormData>;
}

export interface CheckInState {
  /** An empty record until a reservation is found; absent while a new trip is booked. */
  reservation?: CheckInReservation | EmptyRecord;
  /** The boarding passes of the check-in just made. */
  tickets: BoardingPassTicket[];
  listMessage?: CheckInMessage[];
  /** The boarding passes of the signed-in traveller. */
  ticketsUser: BoardingPassTicket[];
  entries: CheckInEntries;
  passengers: CheckInPassenger[];
  journey?: JourneyView;
  seatsChoose?: SeatChoice[];
  /** Whether everything wished for at check-in has been paid: the check-in follows by itself. */
  isPaid?: boolean;
  /** Keys of the passengers who were checked in when the latest check-in began. */
  wereIn?: string[];
  /** Keys of the passengers who answered the health questionnaire correctly. */
  healthCheckQuestionAnsweredPaxIds: string[];
  /** The boarding passes of all bookings that were looked at. */
  searchedBoardingPasses: BoardingPassTicket[];
  /** Whose pass for which journey a list has shown before, and doesn't any more. */
  gonePasses: OnWay[];
}
