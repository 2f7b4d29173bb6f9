import type { External3rdPartyPaymentStep, TypeCall } from '@/app/core/constants/enums';
import type { CurrencyRecord } from '@/app/core/records/reference';
import type {
  BookingRequest,
  CurrencyAmount,
  PaymentMethodRecord,
  PaymentTransaction,
} from '../booking/types';
import type { EmptyRecord } from '../emptyRecord';
import type {
  ChangeFlightRequest,
  ReservationCharge,
  ReservationPassengerView,
  ReservationView,
} from '../myBooking/types';
import type { InsuranceQuote } from '../service/types';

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

/** The form by which a traveller gets to a bank. */
export interface BankForm {
  postURL: string;
  postParameters: Record<string, string | undefined>;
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

/** A gateway's hosted page. */
export interface ExternalPaymentResponse {
  webPaymentUrl?: string;
  paymentExpiry?: string;
  [field: string]: unknown;
}

export interface ExternalPaymentResult {
  paymentStep: External3rdPartyPaymentStep;
  [field: string]: unknown;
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
