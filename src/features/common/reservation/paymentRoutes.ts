import type { StackRoute } from './FlowStack';

/** The pages of the ways to pay, in every stack that leads to a payment. */
export const paymentRoutes: readonly StackRoute[] = [
  ['PaymentQR', 'qr_code'],
  ['PaymentDebit', 'domestic_debit_card'],
  ['PaymentExternalWithIframe', 'payment_external_3rd_party'],
  ['PaymentAurel', 'aurel'],
  ['PaymentInstallment', 'installment'],
  ['PaymentThirdParty', 'payment_method_bcel_title'],
  ['PaymentPayPal', 'payment_method_paypal_title'],
];

/** The pages of cards, which pay for bookings that exist and during check-in; a new booking has other titles for them. */
export const cardRoutes: readonly StackRoute[] = [
  ['CreditInternational', 'international_debit_card'],
  ['ThreeDSecureStepUpIFrame', 'international_debit_card'],
];
