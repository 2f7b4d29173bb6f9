/** One boarding pass: a checked-in passenger on one departure. */
export interface BoardingPassTicket {
  flightCode: string;
  /** Airport wall time, "YYYY-MM-DD HH:mm:ss". */
  dateTime: string;
  gate: string;
  from: string;
  to: string;
  seat: string;
  SEQ: string;
  /** Of the passenger in the reservation; an infant's is that of whoever carries it. */
  key: string;
  /** The backend's key for the same, which an infant may have of its own. */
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
  /** When it was made here, as long as no list has shown it. */
  madeAt?: number;
  /** Whom a list has shown it. */
  listedFor?: string[];
  /** Since it was read, nothing was in the list's place. */
  mayBeVoid?: boolean;
}

/** The airline has made none yet: this one only holds its place, and can be neither sent nor kept. */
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
