import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const CardPaymentDetailPrice = lazily(() => import('./CardPaymentDetailPrice'), 'CardPaymentDetailPrice');
const SuccessTitle = lazily(
  () => import('../success/BookingSuccessfulTitleModule'),
  'BookingSuccessfulTitleModule',
);

/** How a trip is paid, and the page that confirms it. */
export const paymentFeature: Feature = {
  screens: {
    Payment: lazily(() => import('./Payment'), 'Payment'),
    PaymentLater: lazily(() => import('./PaymentLater'), 'PaymentLater'),
    BookingSuccess: lazily(() => import('../success/BookingSuccess'), 'BookingSuccess'),
  },
  modules: {
    PayMethod: lazily(() => import('./PayMethod'), 'PayMethod'),
    PaymentDetail: CardPaymentDetailPrice,
    AurelPayDetail: CardPaymentDetailPrice,
    PromotionCodeAndGift: lazily(() => import('./PromotionCodeAndGift'), 'PromotionCodeAndGift'),
    ProhibitedItems: lazily(() => import('./ProhibitedItems'), 'ProhibitedItems'),

    BookingSuccessfulTitleModule: SuccessTitle,
    MyBookingSuccessTitle: SuccessTitle,
    MoreAncillarySuccessTitle: SuccessTitle,
    HistoryFlightSuccessTitle: SuccessTitle,
    ReservationInfomation: lazily(() => import('../success/CardInfoReservations'), 'CardInfoReservations'),
    FareDetails: lazily(() => import('../success/DetailPriceBooking'), 'DetailPriceBooking'),
    ModuleInfoPassengerPayment: lazily(
      () => import('../success/InfoPassengerPayment'),
      'InfoPassengerPayment',
    ),
  },
};
