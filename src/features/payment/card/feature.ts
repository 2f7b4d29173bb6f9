import type { Feature } from '@/app/registry';
import { fromTripScript } from '@/features/common/lazyScripts';

/** Payment by card, with the bank's check of its holder. */
export const cardPaymentFeature: Feature = {
  screens: {
    CreditInternational: fromTripScript('CardCreditInternational'),
    ThreeDSecureStepUpIFrame: fromTripScript('ThreeDSecureStepUpIFrame'),
  },
  modules: { CreditCard: fromTripScript('PaymentInternational') },
};
