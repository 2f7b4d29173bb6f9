import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const road = () => import('@/bookingRoad');

/** Payment by card, with the bank's check of its holder. */
export const cardPaymentFeature: Feature = {
  screens: {
    CreditInternational: lazily(road, 'CardCreditInternational'),
    ThreeDSecureStepUpIFrame: lazily(road, 'ThreeDSecureStepUpIFrame'),
  },
  modules: { CreditCard: lazily(road, 'PaymentInternational') },
};
