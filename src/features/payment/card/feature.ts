import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

/** Payment by card, with the bank's check of its holder. */
export const cardPaymentFeature: Feature = {
  screens: {
    CreditInternational: lazily(() => import('./CardCreditInternational'), 'CardCreditInternational'),
    ThreeDSecureStepUpIFrame: lazily(() => import('./ThreeDSecureStepUpIFrame'), 'ThreeDSecureStepUpIFrame'),
  },
  modules: { CreditCard: lazily(() => import('./PaymentInternational'), 'PaymentInternational') },
};
