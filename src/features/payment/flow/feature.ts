import type { Feature } from '@/app/registry';
import { onBookingRoad } from '@/features/common/onBookingRoad';

const CardPaymentDetailPrice = onBookingRoad('CardPaymentDetailPrice');
const SuccessTitle = onBookingRoad('BookingSuccessfulTitleModule');

/** How a trip is paid, and the page that confirms it. */
export const paymentFeature: Feature = {
  screens: {
    Payment: onBookingRoad('Payment'),
    PaymentLater: onBookingRoad('PaymentLater'),
    BookingSuccess: onBookingRoad('BookingSuccess'),
  },
  modules: {
    PayMethod: onBookingRoad('PayMethod'),
    PaymentDetail: CardPaymentDetailPrice,
    AurelPayDetail: CardPaymentDetailPrice,
    PromotionCodeAndGift: onBookingRoad('PromotionCodeAndGift'),
    ProhibitedItems: onBookingRoad('ProhibitedItems'),

    BookingSuccessfulTitleModule: SuccessTitle,
    MyBookingSuccessTitle: SuccessTitle,
    MoreAncillarySuccessTitle: SuccessTitle,
    HistoryFlightSuccessTitle: SuccessTitle,
    ReservationInfomation: onBookingRoad('CardInfoReservations'),
    FareDetails: onBookingRoad('DetailPriceBooking'),
    ModuleInfoPassengerPayment: onBookingRoad('InfoPassengerPayment'),
  },
};
