/*
 * Describes the current trip for the analytics service and reports the chosen way to pay, reading
 * both from the state and changing nothing in it.
 */
import { App } from '@/core/airline/app';
import { AnalyticsService } from '@/core/analytics';
import { mapToAnalyticsPaymentInfo } from '@/state/booking/analyticsItems';
import type { PaymentKind } from '@/state/payment/kinds';
import type { RootState } from '@/state/rootState';
import { journeysOf } from '@/state/trip/journeys';

/** The trip that is being booked, as statistics have it. */
export const tripForStatistics = (state: RootState, kind?: PaymentKind) =>
  mapToAnalyticsPaymentInfo({
    flights: journeysOf(state).map(({ flight }) => flight),
    tripType: state.booking.type,
    pax: state.booking.pax,
    paymentType: kind && App.paymentType[kind],
  });

/**
 * The currency code falls back to an empty text while the payment state holds no currency, so the
 * event is sent all the same.
 */
export const logPaymentInfo = (state: RootState, kind: PaymentKind) =>
  AnalyticsService.logAddPaymentInfo({
    currency: state.payment.currency?.code ?? '',
    ...tripForStatistics(state, kind),
  });
