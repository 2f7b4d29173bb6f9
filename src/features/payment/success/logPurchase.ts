/*
 * Reports a finished payment to the analytics, taking the amounts from the reservation and the
 * items, currency and promo code from the store.
 */
import { sumBy } from 'es-toolkit';
import { AnalyticsService } from '@/core/analytics';
import { exact } from '@/core/money';
import type { ReservationView } from '@/state/myBooking/types';
import type { PaymentResult } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { journeysOf } from '@/state/trip/journeys';
import { tripForStatistics } from '../flow/logPaymentInfo';

/**
 * Goes through every passenger and journey and adds up the sections marked as fees. Sections of
 * 100 for a fare and 10 and 15 for fees give 25.
 */
function feesOf({ passengers }: ReservationView): number {
  const sections = passengers.flatMap(({ dataDetail }) => dataDetail.flatMap(({ data }) => data.data));
  const fees = sections.filter(({ type }) => type === 'fee');
  return exact(sumBy(fees, ({ totalService }) => totalService));
}

export function logPurchase({ data, isBooking }: PaymentResult, state: RootState): void {
  const { promoCode } = state.booking;
  const hasDiscount = journeysOf(state).some(({ flight }) => flight.fareOption.promoCodeApplied);
  // Items and promo code are sent only for a new booking; the code also needs a flight it was
  // applied to.
  AnalyticsService.logPurchase({
    bookingNumber: data.number,
    currency: state.payment.currency?.code ?? '',
    items: (isBooking && tripForStatistics(state)?.items) || [],
    totalAmount: data.totalAmount,
    tax: feesOf(data),
    promoCode: (isBooking && hasDiscount && promoCode) || undefined,
  });
}
