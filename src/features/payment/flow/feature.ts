import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const road = () => import('@/bookingRoad');

const CardPaymentDetailPrice = lazily(road, 'CardPaymentDetailPrice');
const SuccessTitle = lazily(road, 'BookingSuccessfulTitleModule');

/** How a trip is paid, and the page that confirms it. */
export const paymentFeature: Feature = {
  screens: {
    Payment: lazily(road, 'Payment'),
    PaymentLater: lazily(road, 'PaymentLater'),
    BookingSuccess: lazily(road, 'BookingSuccess'),
  },
  modules: {
    PayMethod: lazily(road, 'PayMethod'),
    PaymentDetail: CardPaymentDetailPrice,
    AurelPayDetail: CardPaymentDetailPrice,
    PromotionCodeAndGift: lazily(road, 'PromotionCodeAndGift'),
    ProhibitedItems: lazily(road, 'ProhibitedItems'),

    BookingSuccessfulTitleModule: SuccessTitle,
    MyBookingSuccessTitle: SuccessTitle,
    MoreAncillarySuccessTitle: SuccessTitle,
    HistoryFlightSuccessTitle: SuccessTitle,
    ReservationInfomation: lazily(road, 'CardInfoReservations'),
    FareDetails: lazily(road, 'DetailPriceBooking'),
    ModuleInfoPassengerPayment: lazily(road, 'InfoPassengerPayment'),
  },
};
