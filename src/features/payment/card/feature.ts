import type { Feature } from '@/app/registry';
import { onBookingRoad } from '@/features/common/onBookingRoad';

/** Payment by card, with the bank's check of its holder. */
export const cardPaymentFeature: Feature = {
  screens: {
    CreditInternational: onBookingRoad('CardCreditInternational'),
    ThreeDSecureStepUpIFrame: onBookingRoad('ThreeDSecureStepUpIFrame'),
  },
  modules: { CreditCard: onBookingRoad('PaymentInternational') },
};
