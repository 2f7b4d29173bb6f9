/*
 * Holds what the payment pages share: the price and currency, the methods on offer, the fee
 * quotation and the answer to a payment. A fee request wipes the old fees and sets the status to
 * Fetching, and an answer or a failure then settles it. The quotation effects drop an answer once
 * that status has changed, so setting it to Idle also calls off a quotation under way. Cases run
 * before matchers, and every matcher that fits an action runs, in the order written.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { compact } from 'es-toolkit';
import { errorReLogin, refusalOf } from '@/core/backends/failures';
import {
  booking_ok,
  clear_choose_flight,
  fetchMultiCityBookingTravelOptionsOk,
  renewFare,
  reset,
} from '../booking/actions';
import { check_in_reservation_success, clear_reservation } from '../checkIn/actions';
import {
  get_reservation,
  get_reservation_detail_history,
  get_reservation_success,
} from '../myBooking/actions';
import { setCurrency } from '../sharedActions';
import {
  clearPayment,
  clearPaypalMetadataId,
  fetchMultiCityBookingPaymentMethods,
  fetchMultiCityBookingPaymentMethodsFailed,
  fetchMultiCityBookingPaymentMethodsOk,
  fetchPayment,
  getExternal3rdPartyPaymentTokenFail,
  getExternal3rdPartyPaymentTokenSuccess,
  getProcessingFee,
  getProcessingFeeEditFlight,
  getProcessingFeeReservation,
  leaveMethod,
  pay_fail,
  pay_ok,
  pay_to_fly,
  payment_aurel_fail,
  payment_aurel_ok,
  paymentMethod_fail,
  paymentMethod_ok,
  pro_fee_fail,
  pro_fee_ok,
  setPaypalMetadataId,
  setPaypalOrder,
  updateTotal,
} from './actions';
import { isReadAgain, paymentMoved } from './records';
import { FeeQuoteStatus, type PaymentState } from './types';

/**
 * Given as a function, so each fresh state gets arrays and objects of its own. Optional members
 * such as `paymentId` and `totalQuotation` are left out and start as undefined.
 */
const initialState = (): PaymentState => ({
  message: '',
  currency: null,
  totalPrice: 0,
  priceObject: {},
  methods: [],
  methodsOf: [],
  payment: null,
  processing_fee: [],
  routing_fee: [],
  statusGetProcessingFee: FeeQuoteStatus.Idle,
  paymentStatusAurel: false,
  paymentExternalWithIframeToken: null,
});

/** The words of a failure. Those that say that the club's session has ended come first: its page then asks to log in again. */
function messageOf(error: unknown): string {
  const { reasons = [] } = refusalOf(error) ?? {};
  // With several reasons the one about logging in wins even if it stands last; otherwise the first
  // is taken, and a failure without reasons gives an empty text.
  return reasons.find((reason) => errorReLogin.includes(reason)) ?? reasons[0] ?? '';
}

function forgetFees(state: PaymentState): void {
  state.processing_fee = [];
  state.routing_fee = [];
  state.travelInsuranceFee = undefined;
  // The total only holds with the fee that it was quoted with.
  state.totalQuotation = undefined;
}

/**
 * Runs for all three fee requests and ignores their payload. The status has to be Fetching before
 * the answer comes, or the answer would be dropped.
 */
function startFeeQuote(state: PaymentState): void {
  forgetFees(state);
  state.paymentStatusAurel = false;
  state.statusGetProcessingFee = FeeQuoteStatus.Fetching;
}

/**
 * Leaves the price, the methods and `paymentId` alone; callers that need those gone clear them
 * themselves.
 */
function forgetPayment(state: PaymentState): void {
  forgetFees(state);
  state.paymentStatusAurel = false;
  state.paymentExternalWithIframeToken = null;
  state.statusGetProcessingFee = FeeQuoteStatus.Idle;
  state.message = '';
  state.payment = null;
}

const isForOtherTrip = isAnyOf(
  booking_ok,
  fetchMultiCityBookingTravelOptionsOk,
  reset,
  check_in_reservation_success,
);

export const paymentReducer = createReducer(initialState, (builder) => {
  builder
    // What is to be paid
    .addCase(renewFare, (state, { payload: { before, now } }) => {
      // Swaps the key in its place, so the methods still count as those of the chosen flights:
      // with `before` 'a' and a new key 'c', ['a', 'b'] becomes ['c', 'b'].
      state.methodsOf = state.methodsOf.map((key) => (key === before ? now.key : key));
    })
    .addCase(setCurrency, (state, { payload }) => {
      state.currency = payload.currency;
    })
    .addCase(get_reservation_success, (state, { payload }) => {
      state.currency = payload.bookingInformation.currency;
    })
    .addCase(updateTotal, (state, { payload }) => {
      state.totalPrice = payload.total;
      state.priceObject = payload.priceObject ?? {};
      // What is priced anew is paid anew, and a quotation is for one sum.
      state.payment = null;
      // For a new trip, `isInPlay` compares this id with that of a record, so without it no
      // earlier record is in play any more.
      state.paymentId = undefined;
      forgetFees(state);
      // A quotation still under way was asked for the old sum; with Idle its answer no longer
      // counts.
      state.statusGetProcessingFee = FeeQuoteStatus.Idle;
    })
    .addCase(pro_fee_ok, (state, { payload }) => {
      state.processing_fee = payload.data;
      state.routing_fee = payload.routing_fee ?? [];
      state.travelInsuranceFee = payload.travelInsuranceFee;
      // Written even when the answer has no total, as for added services, so that the total of an
      // earlier quotation can't survive.
      state.totalQuotation = payload.totalQuotation;
      state.statusGetProcessingFee = FeeQuoteStatus.Quoted;
    })
    .addCase(pro_fee_fail, (state, { payload: error }) => {
      forgetFees(state);
      // A refusal keeps its HTTP status, such as 409, and a failure without an answer gives
      // undefined. Either way the quotation is no longer being fetched.
      state.statusGetProcessingFee = refusalOf(error)?.status;
      state.message = messageOf(error);
    })

    // Methods
    .addCase(paymentMethod_ok, (state, { payload }) => {
      state.methods = payload.paymentMethods;
    })
    .addCase(fetchMultiCityBookingPaymentMethodsOk, (state, { payload }) => {
      state.methods = payload;
    })
    .addCase(leaveMethod, (state) => {
      // These two must be read before `forgetPayment` empties them. They are put back because they
      // belong to the change of flight, not to the method that is left, while the processing fee
      // and the total go.
      const { routing_fee, travelInsuranceFee } = state;
      forgetPayment(state);
      Object.assign(state, { routing_fee, travelInsuranceFee });
    })

    // Paying
    .addCase(paymentMoved, (state, { payload: { id, stage } }) => {
      // Only the start of a payment makes it the current one. Later moves, perhaps of an older
      // payment, must not take its place.
      if (stage === 'sent') state.paymentId = id;
    })
    .addCase(pay_to_fly, (state) => {
      state.payment = null;
      state.message = '';
    })
    .addCase(pay_ok, (state, { payload }) => {
      state.payment = payload;
      // This token leads to the page of an earlier payment.
      state.paymentExternalWithIframeToken = null;
    })
    .addCase(pay_fail, (state, { payload: error }) => {
      state.payment = null;
      state.message = messageOf(error);
    })
    .addCase(setPaypalOrder, (state, { payload }) => {
      state.paypalOrder = payload;
    })

    // Pages of outside gateways
    .addCase(getExternal3rdPartyPaymentTokenSuccess, (state, { payload }) => {
      state.paymentExternalWithIframeToken = payload;
    })
    .addCase(getExternal3rdPartyPaymentTokenFail, (state) => {
      state.paymentExternalWithIframeToken = null;
    })

    // Older flows
    .addCase(clear_choose_flight, (state) => {
      state.payment = null;
    })

    // When the booking can't be read, the payment stays: it may be made, and would be made once more.
    .addMatcher(isReadAgain, (state, { payload }) => {
      state.payment = payload.payment;
    })
    .addMatcher(isAnyOf(payment_aurel_ok, payment_aurel_fail), (state, action) => {
      // True only for the success. That action also fits `isReadAgain` above, so it stores the
      // payment as well, while a failure leaves the payment as it was.
      state.paymentStatusAurel = payment_aurel_ok.match(action);
    })
    .addMatcher(isAnyOf(setPaypalMetadataId, clearPaypalMetadataId), (state, { payload }) => {
      state.paypalMetadataId = payload;
    })
    .addMatcher(
      isAnyOf(getProcessingFee, getProcessingFeeReservation, getProcessingFeeEditFlight),
      startFeeQuote,
    )
    // Methods are asked for when flights were chosen just now.
    .addMatcher(isAnyOf(fetchPayment, fetchMultiCityBookingPaymentMethods), (state, { payload }) => {
      forgetPayment(state);
      state.paymentId = undefined;
      state.methods = [];
      // Several flights come as a list of keys, otherwise there is one key for each direction. A
      // one-way trip has no arrival key, and `compact` drops the gap: departure 'a' alone gives
      // ['a'].
      state.methodsOf = Array.isArray(payload)
        ? payload
        : compact([payload.bookingKeyDeparture, payload.bookingKeyArrival]);
    })
    .addMatcher(isAnyOf(paymentMethod_fail, fetchMultiCityBookingPaymentMethodsFailed), (state) => {
      state.methods = [];
    })
    .addMatcher(isAnyOf(clearPayment, clear_reservation), (state, { payload: locator }) => {
      // Without a locator everything goes. With one, only the payment of that booking is
      // forgotten, so clearing one booking leaves the payment of another in place.
      if (!locator || state.payment?.data.locator === locator) forgetPayment(state);
    })
    .addMatcher(isAnyOf(get_reservation, get_reservation_detail_history), (state) => {
      state.processing_fee = [];
      state.methods = [];
    })
    // Nothing is known yet of what the other trip costs.
    .addMatcher(isForOtherTrip, (state) => {
      // The currency isn't touched, so the new trip starts in the one chosen before.
      state.totalPrice = 0;
      state.priceObject = {};
      state.payment = null;
      state.paymentId = undefined;
      state.totalQuotation = 0;
    });
});
