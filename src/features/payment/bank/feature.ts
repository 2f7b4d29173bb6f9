import type { Feature } from '@/app/registry';
import { fromTripScript } from '@/features/common/lazyScripts';
import type { FlowParams } from '../flow/flowOf';

declare module '@/app/core/routes' {
  interface Routes {
    PaymentQR: FlowParams | undefined;
    PaymentDebit: FlowParams | undefined;
  }
}

/** Payments that the traveller confirms at the bank: by QR code and by domestic card. */
export const bankPaymentFeature: Feature = {
  screens: {
    PaymentQR: fromTripScript('PaymentQR'),
    PaymentDebit: fromTripScript('PaymentDebit'),
  },
};
