import type { StackRoute } from '@/features/common/reservation/FlowStack';

/** Moves a journey to another flight. */
export const stackEditFlight: StackRoute[] = [
  ['EditFlight', 'labelFooter_my_flight'],
  ['ChooseFLightEdit', 'titleHeader_Booking'],
  ['ChooseServiceFlightEdit', 'change_flight'],
];

/** Pays for a booking that exists. Paying later belongs to new bookings alone. */
export const defaultStackPaymentMyBooking: StackRoute[] = [
  ['PaymentMyBooking', 'titleHeader_Payment'],
  ['PaymentQR', 'qr_code'],
  ['PaymentDebit', 'domestic_debit_card'],
  ['PaymentExternalWithIframe', 'payment_external_3rd_party'],
  ['PaymentAurel', 'aurel'],
  ['PaymentInstallment', 'installment'],
  ['PaymentThirdParty', 'payment_method_bcel_title'],
  ['PaymentPayPal', 'payment_method_paypal_title'],
  ['CreditInternational', 'international_debit_card'],
  ['ThreeDSecureStepUpIFrame', 'international_debit_card'],
  ['BookingSuccess', 'titleHeader_BookingSuccess', { headerLeft: () => null }],
];

/** The booking itself, and more services for it. */
export const defaultStackMoreAncillary = (title: string, detailRoute = 'InfoTrip'): StackRoute[] => [
  [detailRoute, title],
  ['MoreAncillary', 'labelFooter_ancillary'],
];
