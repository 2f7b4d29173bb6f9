import { AnalyticsService } from '@/app/core/analytics';
import { App } from '@/app/core/constants/app';
import { BookingType } from '@/app/core/trips';
import { mapToAnalyticsPaymentInfo } from '@/state/booking/analyticsItems';
import type { RootState } from '@/state/store';
import type { PaymentKind } from './paymentRequest';

/** The trip being booked, as the statistics know it. */
export function paidTrip({ booking }: RootState, kind?: PaymentKind) {
  const { departureFlight, arrivalFlight, multiCityBooking, type, pax } = booking;
  return mapToAnalyticsPaymentInfo({
    departureFlight,
    arrivalFlight,
    multiCityFlights: type === BookingType.MultiCity ? multiCityBooking.selectedFlights : [],
    tripType: type,
    pax,
    paymentType: kind && App.paymentType[kind],
  });
}

export const logPaymentInfo = (state: RootState, kind: PaymentKind) =>
  AnalyticsService.logAddPaymentInfo({
    currency: state.payment.currency?.code ?? '',
    ...paidTrip(state, kind),
  });
