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
  /** Its record; absent for what was only looked up. */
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
  /** All that the reservation is to hold afterwards. */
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
  /** What it holds before. */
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
  /** Keys of the fares that they are asked for. */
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
 * Whether somebody may have paid is said by `sources` alone. `pay.ts` sends the request, and says whether it was answered;
 * from then on `move.ts` leads from one stage to the next, by what the booking says.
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
  /** When that was learned, if it wasn't so from the beginning. */
  heard?: number;
  /** Number under which a gateway keeps a record of it. */
  gatewayPaymentId?: string;
  /** With which a bank is asked that gets its customers by a form. */
  bankReference?: BankReference;
  /** With which one is asked that has a page for QR codes or cards of its own. */
  bankTransaction?: BankTransaction;
  /** The page with a code that is paid elsewhere. */
  code?: PaymentCode;
}

export interface PaymentCode {
  page: string;
  until?: string;
}

export interface PaymentRecord {
  id: string;
  /** The owner of the session in which it was begun, with which it goes. Empty for guests. */
  owner: string;
  stage: PaymentStage;
  purpose: PaymentPurpose;
  /** When its latest request was sent. */
  begun: number;
  charged: Charged;
  /** As long as there is one, somebody may have paid. */
  sources: MoneySource[];
  /** When its traveller was last where it is paid. */
  leftAt: number;
  /** Absent for a new trip until an answer names it. */
  booking?: { key: string; locator: string; firstName: string; lastName: string };
  /** The new trip that it is for, by its own name. */
  tripId?: string;
  /** The flights of a new trip, or the one that a booking is changed to. */
  flights?: string;
  /** With which a new trip begins: until there is a booking, travellers know it by that. */
  firstFlight?: Pick<TravelOptionFlight, 'flightCode' | 'departure'>;
  /** As the booking was when the latest request was sent. */
  before: BookingBefore;
  /** So much the booking lists already of what is paid on a page, before anybody could pay there. */
  listed?: number;
  /** Gives a new trip back. */
  cancellationToken?: string;
  /** The extras, as a difference to what was held before. */
  wishes?: Wishes;
  /** Keys of the extras that were held before. */
  heldBefore?: string[];
  /** The airline has held the booking for its money. */
  wasHeld?: boolean;
  /** Until when it does, as it said last. */
  until?: string;
  /** When its first flight departs: nothing can be paid at a counter after that. */
  departure?: string;
  /** Nothing but vouchers was to pay. */
  isByVouchers?: boolean;
  /** Serial numbers of the vouchers that stand in the booking. */
  vouchers?: string[];
  /** The traveller has decided to pay once more all the same. */
  isPaidAnyway?: boolean;
  /** It couldn't be given back, and its traveller has read so. */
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
  /** How much of that wasn't vouchers, which can be spent once more when a booking ends unpaid. */
  money: number;
  /** How many payments were refused, or paid back. */
  refusals?: number;
  /** In which ways money was awaited already. */
  awaited?: string[];
  /** Its flights, seats and extras. */
  contents: string;
}

/** As the backend wants to be asked for it. */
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
