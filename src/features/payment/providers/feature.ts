import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';
import type { FlowParams } from '../flow/flowOf';

/** Key of the payment method's configuration: one screen serves several providers. */
type ProviderParams = FlowParams & { paymentMethodType: string };

declare module '@/core/navigation/routes' {
  interface PayingRoutes {
    PaymentExternalWithIframe: ProviderParams & { title?: string };
    PaymentPayPal: ProviderParams & { token?: string };
    PaymentThirdParty: ProviderParams;
  }
}

/** Payments on the page of a provider: gateways, PayPal, and banks that take a form. */
export const providerPaymentFeature = {
  pages: {
    PaymentExternalWithIframe: {
      screen: fromTripScript('PaymentExternalWithIframe'),
      opensAgain: false,
      link: 'Home',
    },
    PaymentPayPal: { screen: fromTripScript('PaymentPayPal'), opensAgain: false, link: 'Home' },
    PaymentThirdParty: { screen: fromTripScript('PaymentThirdParty'), opensAgain: false, link: 'Home' },
  },
} satisfies Feature;
