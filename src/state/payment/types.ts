import type { TypeCall } from '@/core/constants/enums';
import type { CurrencyAmount } from '@/core/records/amounts';
import type { TravelOptionFlight } from '@/core/records/flights';
import type {
  ExternalPaymentResponse,
  PaymentMethodRecord,
  PaymentTransaction,
} from '@/core/records/payments';
import type { CurrencyRecord } from '@/core/records/reference';
import type { ReservationCharge } from '@/core/records/reservation';
import type { InsuranceQuote } from '@/core/records/services';
import type { BookingRequest } from '../booking/types';
import type { EmptyRecord } from '../emptyRecord';
import type { ChangeFlightRequest, ReservationPassengerView, ReservationView } from '../myBooking/types';
import type { Wishes } from '../service/types';

/** Breakdown of an amount due on an existing reservation. */
export interface PriceObject {
  /** May be below 0 after a change of flight; shown as 0. */
  requirePayment: number;
  paid?: number;
  newPrice?: number;
}

export interface PaymentResult {
  data: ReservationView & { redirect_url?: string; transactionID?: string };
  typePayment?: string;
  isBooking?: boolean;
  isAncillaryMore?: boolean;
  /** The record of the payment; absent for a booking that was only looked up. */
  record?: Omit<PaymentRecord, 'wishes'>;
}

export interface ProcessingFeeQuote {
  data: CurrencyAmount[];
  totalQuotation?: number;
  /** Change of flight only: the new charges for changing, and for insurance. */
  routing_fee?: ReservationCharge[];
  travelInsuranceFee?: ReservationCharge[];
}

/** A payment on an existing reservation. */
export interface ReservationChangeRequest extends Partial<ChangeFlightRequest> {
  reservationKey: string;
  reservationCode: string;
  /** The main one first, then the vouchers; null when nothing is to be paid. */
  paymentTransactions: PaymentTransaction[] | null;
  PaymentType?: number;
  typePayment?: string;
  Ancillaries?: unknown[];
  SeatSelections?: unknown[];
  /** All extras that the reservation is to hold afterwards; `handlingSeat` has the seats. */
  handlingAncillary?: unknown[];
  handlingSeat?: unknown[];
  /** The chosen insurance; `totalOld` is what the reservation owed before it. */
  insurancePolicies?:
    | (InsuranceQuote & { totalOld?: number; paymentTransactions?: PaymentTransaction[] | null })
    | null;
  passengers: ReservationPassengerView[];
  remainingAmount?: number;
  typeCall?: TypeCall;
  extraHeadersData?: Record<string, string>;
  DepartureAirport?: string;
  ArrivalAirport?: string;
  OldBaggage?: unknown;
  purchaseKey?: string;
  /** The extras that the reservation holds before the change; `oldSeat` has the seats. */
  oldAncillary?: unknown[];
  oldSeat?: unknown[];
  Insurance?: unknown;
}

export type PaymentRequest = BookingRequest & { paymentTransactions?: PaymentTransaction[] };

export interface ExternalPaymentTokenRequest extends PaymentResult {
  paymentMethodIdentifier: string;
  promoCode?: string;
}

/** What the flows are called that the backend verifies by transaction number. */
export type VerifiedPaymentFlag = 'paymentSuccessQRCode' | 'paymentSuccessDepit';

export const FeeQuoteStatus = { Fetching: -1, Idle: 0, Quoted: 200 } as const;

export interface PaymentState {
  /** The backend's message of the last failed quotation or payment. */
  message: string;
  currency: CurrencyRecord | null;
  totalPrice: number;
  priceObject: PriceObject | EmptyRecord;
  methods: PaymentMethodRecord[];
  /** Keys of the fares for which `methods` were asked. */
  methodsOf: string[];
  /** The booking with the last answer to a payment. Where each payment stands is in `paymentRecords`, beside this slice. */
  payment: PaymentResult | null;
  processing_fee: CurrencyAmount[];
  routing_fee: ReservationCharge[];
  travelInsuranceFee?: ReservationCharge[];
  /** What the last quotation leaves to pay. */
  totalQuotation?: number;
  /** A `FeeQuoteStatus`, the status code of a refused quotation, or nothing when no answer came. */
  statusGetProcessingFee?: number;
  paymentStatusAurel: boolean;
  /** Names the payment that was begun last for this trip, as it is chosen now. */
  paymentId?: string;
  paypalMetadataId?: string;
  /** What the traveller is asked to agree to at PayPal right now, and the configured method that has led there. */
  paypalOrder?: { amount: number; methodKey: string };
  paymentExternalWithIframeToken: ExternalPaymentResponse | null;
}

/**
 * Where a payment stands, from "Confirm" to its end.
 *
 * | stage   | what is known                                                                              |
 * | ------- | ------------------------------------------------------------------------------------------ |
 * | `sent`  | the request is under way                                                                   |
 * | `lost`  | no answer came, or none that can be read: it may have booked, and paid                     |
 * | `open`  | what it is for stands in the booking, and the money isn't there yet                        |
 * | `paid`  | the end: the booking is confirmed, and owes nothing for it                                 |
 * | `ended` | the end: nothing of it is booked                                                           |
 *
 * Whether somebody may have paid for what is `open`, its `sources` say. `pay.ts` sends the request, and says whether it was
 * answered; from then on `move.ts` leads from one stage to the next, by what the booking says.
 */
export type PaymentStage = 'sent' | 'lost' | 'open' | 'paid' | 'ended';

/** What is paid for: a new trip, extras, another flight, or what a booking owes. */
export type PaymentPurpose = 'trip' | 'extras' | 'flight' | 'balance';

/** When a request costs money: right then, on a page that opens after its answer, or never. */
export type Charged = 'at once' | 'on a page' | 'never';

/**
 * What is known of the money from one source.
 *
 * | state        | what is known                                                                           |
 * | ------------ | --------------------------------------------------------------------------------------- |
 * | `unanswered` | the request that charges has no answer yet                                              |
 * | `open`       | its page has opened, and somebody may pay there                                         |
 * | `refused`    | the last try was refused; on the same page the next one may pay                         |
 * | `closed`     | it was refused, and the provider has sent its customer back                             |
 * | `promised`   | it was asked for, or its provider says that it was paid: nobody undoes it               |
 */
export type SourceState = 'unanswered' | 'open' | 'refused' | 'closed' | 'promised';

/** Where the money may come from: a request that charges, or a page to which the traveller was sent. */
export interface MoneySource {
  begun: number;
  state: SourceState;
  /**
   * When somebody last said where the money stands: a provider, or its page. Equals `begun` where the traveller had agreed with
   * the provider before the request, as at PayPal. Absent as long as nobody has said a word, as of a card without an outcome.
   */
  heard?: number;
  /** Number under which a gateway keeps a record of the payment. */
  gatewayPaymentId?: string;
  /** Names the payment to a bank that gets its customers by a form. */
  bankReference?: BankReference;
  /** Names the payment to a bank that has a page of its own for QR codes or cards. */
  bankTransaction?: BankTransaction;
  /** The page with a code that is paid elsewhere. */
  code?: PaymentCode;
}

export interface PaymentCode {
  page: string;
  until?: string;
}

/**
 * What is known of a payment until it has come to its end, and what to ask as long as nobody knows that. `isExpected` is about
 * the payment of the open pages, the last two questions are about one of its sources.
 *
 * | question      | a yes means                                         | who has to ask                                     |
 * | ------------- | --------------------------------------------------- | -------------------------------------------------- |
 * | `isWaiting`   | no end is known, and no request is under way        | who would look again, or stop looking              |
 * | `mayBePaid`   | somebody may have paid, or may still do so          | who offers to pay once more, or calls it unpaid    |
 * | `isExpected`  | its provider calls it paid, or a request charged it | who would open its page again, or believe a “no”   |
 * | `isLost`      | a new trip may be booked, under an unknown code     | who calls the trip not booked, or finds it taken   |
 * | `isInDoubt`   | what was asked for may be booked, or not            | who shows, keeps or offers what it was for         |
 * | `hasNoAnswer` | the latest request wasn’t answered                  | who reads the booking: only a difference tells     |
 * | `isUnheard`   | a card was to be charged, and no outcome is known   | who gives it up: its traveller has to know that    |
 * | `isTriedOnce` | the source charges once at most                     | who finds a refusal: that is the end of the source |
 */
export interface PaymentRecord {
  id: string;
  /** Whose session it was begun in: nobody else gets to see it. Empty for guests. */
  owner: string;
  stage: PaymentStage;
  purpose: PaymentPurpose;
  /** When its latest request was sent. */
  begun: number;
  charged: Charged;
  /** Where the money may still come from. */
  sources: MoneySource[];
  /** When its traveller was last where it is paid. */
  leftAt: number;
  /** Absent for a new trip until an answer names it. */
  booking?: { key: string; locator: string; firstName: string; lastName: string };
  /** The `tripId` of the new trip that is paid for. */
  tripId?: string;
  /** The flights of a new trip, or the one that a booking is changed to. */
  flights?: string;
  /** The flight with which a new trip begins: until there is a booking, travellers know the trip by that. */
  firstFlight?: Pick<TravelOptionFlight, 'flightCode' | 'departure'>;
  /** What the booking was like when the latest request was sent. */
  before: BookingBefore;
  /** How much of what is paid on a page the booking listed as paid before anybody could pay there. */
  listed?: number;
  /** With this a new trip can be cancelled that wasn't paid. */
  cancellationToken?: string;
  /** The extras, as a difference to what was held before. */
  wishes?: Wishes;
  /** Keys of the extras that were held before. */
  heldBefore?: string[];
  /** The airline has held the booking for its money. */
  wasHeld?: boolean;
  /** Until when the airline holds the booking, as it said last. */
  until?: string;
  /** When its first flight departs: nothing can be paid at a counter after that. */
  departure?: string;
  /** Nothing but vouchers was to pay. */
  isByVouchers?: boolean;
  /** Serial numbers of the vouchers that stand in the booking. */
  vouchers?: string[];
  /** The traveller has decided to pay once more all the same. */
  isPaidAnyway?: boolean;
  /** The booking couldn't be cancelled, and its traveller has read so. */
  isKnownToStay?: boolean;
  /** Begun on the way to a boarding pass, which doesn't come by itself once it is paid. */
  isAtCheckIn?: boolean;
  /** Who has put its notice away, by `selectOwner`. */
  hiddenFrom?: string[];
}

/** What a booking was like when somebody began to pay. */
export interface BookingBefore {
  /** How much it had received. */
  received: number;
  /** How much of `received` wasn't vouchers, which can be spent once more when a booking ends unpaid. */
  money: number;
  /** How many payments were refused, or paid back. */
  refusals?: number;
  /** In which ways money was awaited already. */
  awaited?: string[];
  /** Its flights, seats and extras. */
  contents: string;
}

/** A payment on a bank's own page, as the backend wants to be asked for it. */
export interface BankTransaction {
  keySuccess: VerifiedPaymentFlag;
  transactionID: string;
  /** Whether its traveller wants the booking by e-mail. */
  SendMail: boolean;
}

/** Which payment a bank is asked for that gets its customers by a form. */
export interface BankReference {
  paymentMethodIdentifier: string;
  referenceNumber: string;
}
