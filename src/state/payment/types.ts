import type { TypeCall } from '@/app/core/constants/enums';
import type { CurrencyAmount } from '@/app/core/records/amounts';
import type { TravelOptionFlight } from '@/app/core/records/flights';
import type {
  ExternalPaymentResponse,
  ExternalPaymentResult,
  PaymentMethodRecord,
  PaymentTransaction,
} from '@/app/core/records/payments';
import type { CurrencyRecord } from '@/app/core/records/reference';
import type { ReservationCharge } from '@/app/core/records/reservation';
import type { InsuranceQuote } from '@/app/core/records/services';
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
  /** Change of flight only: baggage that isn't carried over, and what is, by passenger and category. */
  oldBaggageDelete?: unknown[];
  oldAncillaryFilterPass?: Record<string, Record<string, unknown[]>>;
}

export interface PaymentResult {
  data: ReservationView & { redirect_url?: string; transactionID?: string };
  typePayment?: string;
  isBooking?: boolean;
  isAncillaryMore?: boolean;
  isEditFlight?: boolean;
}

export interface ProcessingFeeQuote {
  data: CurrencyAmount[];
  charges?: ReservationCharge[];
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
  typePayment: string;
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

/** The flags of the flows that the backend verifies by transaction number. */
export type VerifiedPaymentFlag = 'paymentSuccessQRCode' | 'paymentSuccessDepit' | 'paymentThirdPartySuccess';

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
  /** The booking with the last answer to a payment. Where each payment stands is in `payments`, beside this slice. */
  payment: PaymentResult | null;
  processing_fee: CurrencyAmount[];
  routing_fee: ReservationCharge[];
  travelInsuranceFee?: ReservationCharge[];
  /** What the last quotation leaves to pay. */
  totalQuotation?: number;
  charges?: ReservationCharge[];
  /** A `FeeQuoteStatus`, the status code of a refused quotation, or nothing when no answer came. */
  statusGetProcessingFee?: number;
  paymentStatusAurel: boolean;
  // Nothing in the app reads the next four, nor the last field: where a payment stands is in `payments`.
  paymentSuccessQRCode: boolean;
  paymentSuccessDepit: boolean;
  paymentThirdPartySuccess: boolean;
  /** null: undecided. */
  paymentSuccess: boolean | null;
  /** Names the payment that was begun last for this trip, as it is chosen now. */
  paymentId?: string;
  paypalMetadataId?: string;
  paymentExternalWithIframeToken: ExternalPaymentResponse | null;
  paymentExternalWithIframeTransactionResult: ExternalPaymentResult | null;
}

/**
 * The life of a payment, from "Confirm" to its end.
 *
 * | stage         | what is known                                             | what it leads to                                                                      |
 * | ------------- | --------------------------------------------------------- | ------------------------------------------------------------------------------------- |
 * | `sent`        | the request is under way                                  | by its answer `paid` or `open`; without one `perhapsPaid`                             |
 * | `open`        | it stands in the booking, to be paid on a page or by code | `paid`, or `perhapsPaid` while money is on its way; left unpaid `givenBack` or `owed` |
 * | `perhapsPaid` | the money may have been taken, or be on its way           | `paid`; when none has come `open`, `givenBack` or `owed`                              |
 * | `owed`        | it stays in the booking, and the money for it isn't there | `paid`; `givenBack` when nobody wants it any more                                     |
 * | `paid`        | the booking has what was wished for, and owes nothing     | the end                                                                               |
 * | `givenBack`   | nothing was paid, and nothing of it is booked             | the end                                                                               |
 *
 * A booking has one record, whoever tries to pay for it and how often. Whoever tries once more is back at `sent`. When
 * that request is refused, the record is again what it was before; the first attempt leaves none.
 *
 * Each attempt for a new trip may make a booking of its own, so it has a record of its own:
 *
 * | the answer         | what is known of the attempt                                                             |
 * | ------------------ | ---------------------------------------------------------------------------------------- |
 * | names a booking    | that is its record from now on, and moves on as above                                    |
 * | refuses            | nothing was booked, and no record stays                                                  |
 * | never came         | `perhapsPaid` without a booking: nobody can be asked, only the traveller can find it out |
 *
 * The last one stays and warns whatever later attempts come to, until its time on the device is over. Several of them for
 * one trip are one record, since there is one thing to find out. Whoever pays once more all the same has decided that for
 * the next booking, and is asked again before the one after it.
 *
 * `pay.ts` sends and hears the answer. After that `settlePayment.ts` asks the reservation and the gateway, and goes by
 * what they say, never by how a page was left or by the clock of the device. Only a provider's word that it was paid
 * counts at once, as `perhapsPaid`. A record also ends when its booking is read for another reason and has been paid.
 * What has received money is never given back.
 */
export type PaymentStage = 'sent' | 'open' | 'perhapsPaid' | 'paid' | 'owed' | 'givenBack';

/** What is paid for: a new trip, extras, another flight, or what a booking owes. */
export type PaymentPurpose = 'trip' | 'extras' | 'flight' | 'balance';

/** One way in which it was tried. The money may still come by an earlier one when the latest has failed. */
export interface PaymentAttempt {
  begun: number;
  /** Without an answer the request may still be under way. */
  isAnswered?: boolean;
  /** Nothing is charged with it: the money comes later. */
  onlyBooks?: boolean;
  /** The money is asked for on a page that opens after the answer. */
  paysAfterwards?: boolean;
  /** What is wished for costs nothing. */
  isFree?: boolean;
  /** Number under which a gateway keeps a record of it. */
  gatewayPaymentId?: string;
  /** With which a bank is asked that gets its customers by a form. */
  bankReference?: BankReference;
  /** What happens on a bank's own page nobody sees. */
  isUnseen?: boolean;
  /** The provider says that it was paid. */
  isExpected?: boolean;
  /** The page with a code that is paid elsewhere. Leaving that page is the usual way to pay. */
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
  /** From the first to the latest. */
  attempts: PaymentAttempt[];
  /** Absent for a new trip until an answer names it. */
  booking?: { key: string; locator: string; firstName: string; lastName: string };
  /** The new trip that it is for, by its own name. */
  tripId?: string;
  /** The flights of a new trip, or the one that a booking is changed to. */
  flights?: string;
  /** With which a new trip begins: until there is a booking, travellers know it by that. */
  firstFlight?: Pick<TravelOptionFlight, 'flightCode' | 'departure'>;
  /** As the booking was when the latest attempt began. */
  before: BookingBefore;
  /** Gives a new trip back. */
  cancellationToken?: string;
  /** The extras, as a difference to what was held before. */
  wishes?: Wishes;
  /** Until when the airline holds the booking, as it said last. */
  until?: string;
  /** When its first flight departs: nothing can be paid at a counter after that. */
  departure?: string;
  /** Serial numbers of the vouchers that stand in the booking. */
  vouchers?: string[];
  /** The traveller has decided to pay once more all the same. */
  isPaidAnyway?: boolean;
  /** Begun on the way to a boarding pass, which doesn't come by itself once it is paid. */
  isAtCheckIn?: boolean;
  /** Who has put its notice away, by `selectOwner`. */
  hiddenFrom?: string[];
}

/** What a booking was like when somebody began to pay. */
export interface BookingBefore {
  /** How many payments it had received. */
  received: number;
  /** How many of them weren't vouchers, which can be spent once more when a booking ends unpaid. */
  money: number;
  owed: number;
  /** Its flights, seats and extras. */
  contents: string;
}

/** Which payment a bank is asked for that gets its customers by a form. */
export interface BankReference {
  paymentMethodIdentifier: string;
  referenceNumber: string;
}

/** What was booked last, as a look-up asks for it: who has no account has the code in an e-mail only. */
export interface LastBooking {
  locator: string;
  lastName: string;
}
