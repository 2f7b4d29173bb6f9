/** One boarding pass: a checked-in passenger on one departure. */
export interface BoardingPassTicket {
  flightCode: string;
  /** Airport wall time, "YYYY-MM-DD HH:mm:ss". */
  dateTime: string;
  /** The planned day, "YYYY-MM-DD", by which the airline knows the flight; it may leave after midnight. */
  day?: string;
  gate: string;
  from: string;
  to: string;
  seat: string;
  SEQ: string;
  /** Key of the passenger in the reservation; for an infant, of whoever carries it. */
  key: string;
  /** The backend's key of the passenger; an infant may have one of its own there. */
  askedFor?: string;
  name: string;
  /** Text of the bar code; empty where the airline gives its traveller the pass at the desk. */
  BCBP: string;
  reservationLocator: string;
  paxRequests?: string[];
  passengerKey: string;
  journeyKey: string;
  passengerJourneyDetailKey: string;
  departureKey: string;
  /** When a list showed it last. */
  readAt?: number;
  /** When the pass was made on this device, as long as no list has shown it. */
  madeAt?: number;
  /** The names of the travellers for whom a list was asked that has shown the pass. */
  listedFor?: string[];
  /** Since the pass was read, an answer came with nothing in place of the list. */
  mayBeVoid?: boolean;
}

/** Whether the airline has made no pass yet: this one only holds its place, and can be neither sent nor kept. */
export const isMissing = ({ departureKey }: Pick<BoardingPassTicket, 'departureKey'>) => !departureKey;

/** Why one passenger of one flight couldn't be checked in. */
export interface CheckInMessage {
  passengerName: string;
  airlineCode: string;
  flightNumber: string;
}

export interface WalletPass {
  appleBoardingPassBase64?: string;
  googlePayJWT?: string;
  contentType?: string;
}
