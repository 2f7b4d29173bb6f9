/*
 * Registers the screens for payment at the bank and declares the params that each route takes. The
 * names under pages, in PayingRoutes and in fromTripScript have to agree, since they tie a
 * navigation call to its screen.
 */
import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';
import type { FlowParams } from '../flow/flowOf';

/**
 * Merges into the interface of the routes module, which keeps the routes that others declare
 * there.
 */
declare module '@/core/navigation/routes' {
  interface PayingRoutes {
    PaymentQR: FlowParams | undefined;
    PaymentDebit: FlowParams | undefined;
    PaymentAurel: FlowParams | undefined;
    PaymentInstallment: FlowParams | undefined;
    /**
     * Params are required here, unlike above: PaymentAurel opens the sheet with the typeCall being
     * paid.
     */
    ModalAurelOTP: FlowParams;
  }
}

/** Payments that the traveller confirms at the bank: by QR code, by domestic card and from the club's wallet. */
export const bankPaymentFeature = {
  pages: {
    PaymentQR: { screen: fromTripScript('PaymentQR'), opensAgain: false, link: 'Home' },
    PaymentDebit: { screen: fromTripScript('PaymentDebit'), opensAgain: false, link: 'Home' },
    PaymentAurel: { screen: fromTripScript('PaymentAurel'), opensAgain: false, link: 'Home' },
    PaymentInstallment: { screen: fromTripScript('PaymentInstallment'), opensAgain: false, link: 'Home' },
    ModalAurelOTP: {
      screen: fromTripScript('ModalAurelOTP'),
      above: 'sheet',
      opensAgain: false,
      link: 'Home',
    },
  },
} satisfies Feature;
