import type { TypeCall } from '@/core/constants/enums';
import type { BoardingPassTicket, CheckInMessage } from '@/core/records/boardingPasses';
import type { PassengerLegDetail } from '@/core/records/reservation';
import type { PassengerFormData } from '../booking/types';
import type { EmptyRecord } from '../emptyRecord';
import type {
  JourneyView,
  ReservationPassengerView,
  ReservationView,
  SegmentWithoutSeat,
} from '../myBooking/types';
import type { SeatChoice } from '../service/types';
import type { OnWay } from './movedPasses';

export interface CheckInReservation extends ReservationView {
  /** `from` is there where a pass or the departures say so: the airport of the flight. */
  passengerLegDetails: (PassengerLegDetail & { from?: string; isByPass?: boolean })[];
  /** By the traveller. Nobody has anything on them any more. */
  cancelledJourneys: JourneyView[];
}

/** A passenger as prepared for the check-in of one journey. */
export interface CheckInPassenger extends Omit<ReservationPassengerView, 'seatChoose' | 'segmentNotSeat'> {
  /** For one flight of the journey at least: the passes for the others follow. */
  isCheckin: boolean;
  /** Codes of the flights for which they have no pass yet, although they are checked in. */
  flightsToCome?: string[];
  seatChoose: SeatChoice[];
  segmentNotSeat: SegmentWithoutSeat[];
}

export interface CheckInLookup {
  /** The locator. */
  reservation: string;
  lastName: string;
  firstName: string;
  typeCall?: TypeCall;
  departureAirport?: string;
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

/** For one journey. */
export interface CheckInChoice {
  /** Keys of those who are to be checked in. */
  ticked: string[];
  /** For this check-in, also by those who are unticked by now and may be ticked again. */
  seats: SeatChoice[];
}

/** What was entered on the way to the check-in: it outlives a step back, and a restart. */
export interface CheckInEntries {
  /** By journey. */
  choices: Record<string, CheckInChoice>;
  /** By passenger, as they were typed. */
  documents: Record<string, PassengerFormData>;
}

export interface CheckInState {
  /** Empty until one is found; absent in a trip that is being booked. */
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
  /** All that was wished for has been paid on the way: the check-in follows by itself. */
  isPaid?: boolean;
  /** Keys of the passengers who were checked in when the latest check-in began. */
  wereIn?: string[];
  /** Keys of the passengers who answered the health questionnaire correctly. */
  healthCheckQuestionAnsweredPaxIds: string[];
  /** Of all bookings that were looked at. */
  searchedBoardingPasses: BoardingPassTicket[];
  /** Those that a list has shown, and doesn't any more. */
  gonePasses: OnWay[];
}
