/*
 * Registers the card form and the bank's page as lazily loaded screens, offers the card module,
 * and adds both routes to the app's typed navigation.
 */
import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';
import type { FlowParams } from '../flow/flowOf';
import type { ThreeDSecureResult } from './stepUpResult';
import type { ChallengeParameters } from './ThreeDSecureStepUpIFrame';

declare module '@/core/navigation/routes' {
  interface PayingRoutes {
    /**
     * The result is optional because the form is also opened before any check; the bank's page
     * navigates back here with it once there is an outcome.
     */
    CreditInternational: (FlowParams & { threeDSecureResult?: ThreeDSecureResult }) | undefined;
    ThreeDSecureStepUpIFrame: ChallengeParameters;
  }
}

/** Payment by card, with the bank's check of its holder. */
export const cardPaymentFeature = {
  pages: {
    CreditInternational: {
      screen: fromTripScript('CardCreditInternational'),
      opensAgain: false,
      link: 'Home',
    },
    ThreeDSecureStepUpIFrame: {
      screen: fromTripScript('ThreeDSecureStepUpIFrame'),
      opensAgain: false,
      link: 'Home',
    },
  },
  modules: { CreditCard: fromTripScript('PaymentInternational') },
} satisfies Feature;
