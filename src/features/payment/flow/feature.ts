/*
 * Registers the pages and modules of paying with the app's frame, each through a loader from the
 * trip script, and tells the navigation types which parameters these pages take.
 */
import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';
import type { FlowParams } from './flowOf';

/**
 * This merges with the interfaces declared by the routes module, so navigating to these pages is
 * type-checked without that module having to import this feature.
 */
declare module '@/core/navigation/routes' {
  interface Routes {
    Payment: { pageName?: string } | undefined;
    BookingSuccess: FlowParams | undefined;
  }
  interface PayingRoutes {
    PaymentLater: FlowParams | undefined;
  }
}

/**
 * One loader serves three module names below, so they all show the same component.
 */
const CardPaymentDetailPrice = fromTripScript('CardPaymentDetailPrice');
/**
 * Four names of success titles share this one, whichever flow the page was reached from.
 */
const SuccessTitle = fromTripScript('BookingSuccessfulTitleModule');

/** How a trip is paid, and the page that confirms it. */
export const paymentFeature = {
  pages: {
    Payment: { screen: fromTripScript('Payment'), link: 'Home' },
    PaymentLater: { screen: fromTripScript('PaymentLater'), opensAgain: false, link: 'Home' },
    BookingSuccess: { screen: fromTripScript('BookingSuccess'), link: 'Home' },
  },
  modules: {
    PayMethod: fromTripScript('PayMethod'),
    PaymentDetail: CardPaymentDetailPrice,
    AurelPayDetail: CardPaymentDetailPrice,
    PaymentDetailPriceMyBooking: CardPaymentDetailPrice,
    PromotionCodeAndGift: fromTripScript('PromotionCodeAndGift'),
    ProhibitedItems: fromTripScript('ProhibitedItems'),

    BookingSuccessfulTitleModule: SuccessTitle,
    MyBookingSuccessTitle: SuccessTitle,
    MoreAncillarySuccessTitle: SuccessTitle,
    HistoryFlightSuccessTitle: SuccessTitle,
    ReservationInfomation: fromTripScript('CardInfoReservations'),
    FareDetails: fromTripScript('DetailPriceBooking'),
    PaymentCode: fromTripScript('PaymentCode'),
    WaitingPayments: fromTripScript('WaitingPayments'),
    ModuleInfoPassengerPayment: fromTripScript('InfoPassengerPayment'),
  },
} satisfies Feature;
