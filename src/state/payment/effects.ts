/*
 * Gathers the effects of paying, from loading the ways to pay to following a payment's end, into
 * one list. An effect that is only imported here, but not listed, isn't part of it.
 */
import { followExternalPayment, openPaymentPage } from './gateways/externalPayments';
import { cancelUnpaidBooking, loadPaidBooking } from './madeBooking';
import { payNewBooking } from './newBooking';
import { loadMultiCityPaymentMethods, loadPaymentMethods } from './paymentMethods';
import { feeQuotations } from './processingFees';
import { quoteVoucher } from './quoteVoucher';
import { payDueBalance, payFlightChange, payServices } from './reservationPayments';
import { checkThirdPartyPayment, payByAurel, resendAurelCode, verifyTransaction } from './verifiedPayments';

/**
 * `feeQuotations` is spread because it holds several effects itself; without that, the list would
 * contain a nested one.
 */
export const paymentEffects = [
  loadPaymentMethods,
  loadMultiCityPaymentMethods,
  ...feeQuotations,
  quoteVoucher,
  payNewBooking,
  payServices,
  payFlightChange,
  payDueBalance,
  cancelUnpaidBooking,
  loadPaidBooking,
  openPaymentPage,
  followExternalPayment,
  payByAurel,
  resendAurelCode,
  verifyTransaction,
  checkThirdPartyPayment,
];
