/*
 * Declares the actions by which screens ask for payments and learn how they went, each with the
 * type of its payload. There is no logic here: an action does only what reducers and effects make
 * of it. Most requests have a success and a failure of their own, and failures mostly carry
 * `unknown`, which a reader has to narrow first. The string, not the constant's name, identifies
 * an action, and the two often differ, so a string must stay unique in the store.
 */
import { createAction } from '@reduxjs/toolkit';
import type {
  ExternalPaymentResponse,
  ExternalPaymentResult,
  PaymentMethodRecord,
} from '@/core/records/payments';
import type { CurrencyRecord } from '@/core/records/reference';
import type { BookingRequest, VoucherQuote } from '../booking/types';
import type { EmptyRecord } from '../emptyRecord';
import type {
  BankTransaction,
  ExternalPaymentTokenRequest,
  PaymentRequest,
  PaymentResult,
  PaymentState,
  PriceObject,
  ProcessingFeeQuote,
  ReservationChangeRequest,
} from './types';

// What is to be paid
export const updateTotal = createAction<{ total: number; priceObject?: PriceObject | EmptyRecord }>(
  'CALC_TOTAL_PRICE',
);
/**
 * Takes the same payload as `pay_to_fly`, so the fee can be asked for with the request that would
 * then be paid.
 */
export const getProcessingFee = createAction<PaymentRequest>('GET_PROCESSING_FEE');
/**
 * For a booking that exists already, with the payload that `paymentReservationAddAncillary` takes.
 */
export const getProcessingFeeReservation = createAction<ReservationChangeRequest>(
  'GET_PROCESSING_FEE_RESERVATION',
);
/**
 * Has the same payload as the one above, so the type alone says that the fee is for another
 * flight.
 */
export const getProcessingFeeEditFlight = createAction<ReservationChangeRequest>(
  'GET_PROCESSING_FEE_EDIT_FLIGHT',
);
/**
 * One pair of outcomes is declared for the three requests above. The type doesn't tell which of
 * them was answered.
 */
export const pro_fee_ok = createAction<ProcessingFeeQuote>('PROCESSING_FEE_OK');
export const pro_fee_fail = createAction<unknown>('PROCESSING_FEE_FAIL');

// Methods
export const fetchPayment = createAction<{ bookingKeyDeparture: string; bookingKeyArrival?: string }>(
  'GET_PAYMENT_METHODS_F',
);
/**
 * Wraps the list in an object, unlike the success for several journeys below, which carries the
 * bare array. A reducer can't handle both with the same code.
 */
export const paymentMethod_ok = createAction<{ paymentMethods: PaymentMethodRecord[] }>('PAYMENT_METHOD_OK');
export const paymentMethod_fail = createAction<unknown>('PAYMENT_METHOD_FAIL_ZB');
/** One booking key per journey. */
export const fetchMultiCityBookingPaymentMethods = createAction<string[]>(
  'FETCH_MULTI_CITY_BOOKING_PAYMENT_METHODS',
);
export const fetchMultiCityBookingPaymentMethodsOk = createAction<PaymentMethodRecord[]>(
  'FETCH_MULTI_CITY_BOOKING_PAYMENT_METHODS_OK',
);
/**
 * Separate from `paymentMethod_fail`, so whoever handles failed methods has to listen to both.
 */
export const fetchMultiCityBookingPaymentMethodsFailed = createAction<unknown>(
  'FETCH_MULTI_CITY_BOOKING_PAYMENT_METHODS_FAILED',
);

// Paying
export const pay_to_fly = createAction<PaymentRequest>('PAY_TO_FLY_ZB');
/**
 * This and the next two carry the same kind of request. What is being paid for shows in the
 * action's type, so dispatching the wrong one isn't caught by the compiler.
 */
export const paymentReservationAddAncillary = createAction<ReservationChangeRequest>(
  'PAYMENT_RESERVATION_ADD_ANCILLARY',
);
export const paymentChangeFlight = createAction<ReservationChangeRequest>('PAYMENT_CHANGE_FLIGHT_FINAL');
export const paymentDueBalance = createAction<ReservationChangeRequest>('PAYMENT_DUE_BALANCE');
/**
 * Carries the result itself, whereas the successes further down wrap it as `{ payment }`. Other
 * slices may follow it, too: check-in's reducer takes the paid booking from its `data`.
 */
export const pay_ok = createAction<PaymentResult>('PAY_OK');
/**
 * The payload may be anything that was thrown or answered, so check its shape before showing it.
 */
export const pay_fail = createAction<unknown>('PAY_FAIL');
/** Forgets the payment under way. With a booking's code only one for that booking: by then another one may be paid for. */
export const clearPayment = createAction<string | undefined>('CLEAR_PAYMENT');
/** A way to pay was left. What another flight costs on top doesn't depend on that, and stays. */
export const leaveMethod = createAction('PAYMENT_METHOD_LEFT');
/**
 * Needs a string, so it can't be used to empty the value; `clearPaypalMetadataId` is there for
 * that. `setPaypalOrder` below does both by itself, as its payload may be undefined.
 */
export const setPaypalMetadataId = createAction<string>('SET_PAYPAL_METADATA_ID');
export const clearPaypalMetadataId = createAction('CLEAR_PAYPAL_METADATA_ID');
/** Carries nothing once PayPal has sent the traveller back, or they have left it. */
export const setPaypalOrder = createAction<PaymentState['paypalOrder']>('SET_PAYPAL_ORDER');

// Pages of outside gateways
export const getExternal3rdPartyPaymentToken = createAction<ExternalPaymentTokenRequest>(
  'GET_EXTERNAL_THIRD_PARTY_PAYMENT_TOKEN',
);
/**
 * Answers the request for a token, not the payment: whether that went through is asked separately,
 * with `checkExternal3rdPartyPaymentResult`.
 */
export const getExternal3rdPartyPaymentTokenSuccess = createAction<ExternalPaymentResponse>(
  'GET_EXTERNAL_THIRD_PARTY_PAYMENT_TOKEN_SUCCESS',
);
export const getExternal3rdPartyPaymentTokenFail = createAction<unknown>(
  'GET_EXTERNAL_THIRD_PARTY_PAYMENT_TOKEN_FAIL',
);
/**
 * Needs nothing but the payment's id, so it can be dispatched without the request that began the
 * payment.
 */
export const checkExternal3rdPartyPaymentResult = createAction<{ paymentId: string }>(
  'CHECK_EXTERNAL_THIRD_PARTY_PAYMENT_RESULT',
);
export const checkExternal3rdPartyPaymentResultSuccess = createAction<ExternalPaymentResult>(
  'CHECK_EXTERNAL_THIRD_PARTY_PAYMENT_RESULT_SUCCESS',
);
/**
 * Carries a string where the other failures carry `unknown`. Whoever dispatches it has to turn an
 * error into text first.
 */
export const checkExternal3rdPartyPaymentResultFail = createAction<string>(
  'CHECK_EXTERNAL_THIRD_PARTY_PAYMENT_RESULT_FAIL',
);
/**
 * Asks by method, booking and reference together; all three are required. The check above goes by
 * the payment's id instead.
 */
export const getThirdPartyPaymentStatus = createAction<{
  paymentMethodIdentifier: string;
  reservationLocator: string;
  referenceNumber: string;
}>('PAYMENT_THIRD_PARTY_GET_STATUS');
/**
 * Has the same payload as `getReservationDetailsSuccess`, a `PaymentResult` under `payment`, so
 * the two can share a reducer.
 */
export const getThirdPartyPaymentStatusSuccess = createAction<{ payment: PaymentResult }>(
  'PAYMENT_THIRD_PARTY_GET_STATUS_SUCCESS',
);
export const getThirdPartyPaymentStatusFail = createAction<unknown>('PAYMENT_THIRD_PARTY_GET_STATUS_FAIL');

// Vouchers, and what the booking says of its payment
export const checkVoucher = createAction<{
  data: BookingRequest;
  /**
   * The compiler doesn't check what stands in here, so a misspelt criterion goes unnoticed until
   * the request is made.
   */
  paymentMethodCriteria: Record<string, unknown>;
}>('CHECK_VOUCHER');
export const voucherOk = createAction<{ vouchers: VoucherQuote }>('VOUCHER_OK');
/** Carries no `voucher` when no answer came; `isUnsure` when nobody has refused the voucher. */
export const voucherFail = createAction<{ voucher?: VoucherQuote; isUnsure?: boolean }>('VOUCHER_FAIL');
/**
 * Names no voucher, so it can't single out one of several.
 */
export const voucherDel = createAction('VOUCHER_DEL');
/**
 * Neither a success nor a failure is declared for it here, so don't wait for one of these actions
 * after dispatching it.
 */
export const cancelPayment = createAction<{
  reservationCode: string;
  cancellationToken: string;
  cancellationReason: string;
}>('CANCEL_PAYMENT');
/**
 * Reads the booking by its locator alone, without the method or reference that
 * `getThirdPartyPaymentStatus` needs.
 */
export const getReservationDetails = createAction<{ reservationLocator: string }>('GET_RESERVATION_DETAILS');
export const getReservationDetailsSuccess = createAction<{ payment: PaymentResult }>(
  'GET_RESERVATION_DETAILS_SUCCESS',
);
export const getReservationDetailsFail = createAction<unknown>('GET_RESERVATION_DETAILS_FAIL');

// Older flows: the loyalty club's one-time password, and payments verified by transaction number
export const paymentAurel = createAction<{
  OTP: string;
  TransactionID: string;
  /**
   * May be null, so whoever builds the request has to allow for a missing currency.
   */
  currency: CurrencyRecord | null;
  SendMail: boolean;
}>('PAYMENT_AUREL');
/**
 * Ends the payment with its own action instead of `pay_ok`: a reducer that listens to `pay_ok`
 * alone misses it.
 */
export const payment_aurel_ok = createAction<{ payment: PaymentResult }>('PAYMENT_AUREL_OK');
export const payment_aurel_fail = createAction<unknown>('PAYMENT_AUREL_FAIL');
export const tryAgainOTB = createAction<{ TransactionID: string }>('TRY_AGAIN_OTB');
/**
 * The only outcome declared for `tryAgainOTB`. Without a payload it can say that the attempt is
 * over, but not how it went.
 */
export const try_again_complete = createAction('TRY_AGAIN_OTB_COMPLETE');
/**
 * Takes a whole `BankTransaction`, while `tryAgainOTB` takes just the transaction's number.
 */
export const verificaitonTransactionID = createAction<BankTransaction>('VERIFICATION_TRANSACTION_ID');
/**
 * The result comes under `payment`, as with `payment_aurel_ok`.
 */
export const verificaiton_transaction_id_ok = createAction<{ payment: PaymentResult }>(
  'VERIFICATION_TRANSACTION_ID_SUCCESS',
);
export const verificaiton_transaction_id_fail = createAction<unknown>('VERIFICATION_TRANSACTION_ID_FAIL');
