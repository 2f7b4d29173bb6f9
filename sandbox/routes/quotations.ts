import { data, type Router, refuse, type SandboxRequest } from '../http';
import { quoteBooking, quotePayments } from '../payment/quotation';
import { type RequestedPayment, readBookingRequest } from '../reservations/bookingRequest';
import { currencyOf } from '../reservations/reservation';
import type { SandboxState } from '../state';
import { refusing } from './refusing';

interface ChangeRequest {
  reservationKey?: string;
  paymentTransactions?: RequestedPayment[] | null;
}

/** What a payment costs before it is made, for a new booking or for one that was made already. */
export function registerQuotationRoutes(router: Router, state: SandboxState): void {
  const quote = refusing(({ query, body }: SandboxRequest) => {
    // The older backend finds the reservation in the request itself.
    const { paymentTransactions, reservationKey = query.reservationKey } = (body ?? {}) as ChangeRequest;
    if (!reservationKey) return data(quoteBooking(readBookingRequest(body), state.spentVouchers));
    const reservation = state.reservations.find(({ key }) => key === reservationKey);
    return reservation
      ? data(quotePayments(paymentTransactions ?? [], currencyOf(reservation)))
      : refuse(404, 'reservation_not_found');
  });
  router.put('/mobile/quotations', quote);
  router.put('/api/reserve/quotations', quote);
  router.put('/api/ancillary/quotationPayment', quote);
}
