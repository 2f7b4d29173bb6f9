import { data, type Router, type SandboxRequest } from '../http';
import { quoteBooking, quoteChange } from '../payment/quotation';
import { known } from '../refusal';
import { readBookingRequest } from '../reservations/bookingRequest';
import { type ChangeRequest, readBalanceChange, readChange } from '../reservations/changeRequest';
import type { SandboxState } from '../state';

/** What a payment costs before it is made, for a new booking or for one that was made already. */
export function registerQuotationRoutes(router: Router, state: SandboxState): void {
  const quote = ({ query, body }: SandboxRequest) => {
    const request = (body ?? {}) as ChangeRequest;
    // The older backend finds the reservation in the request itself.
    const reservationKey = query.reservationKey ?? request.reservationKey;
    if (!reservationKey) return data(quoteBooking(readBookingRequest(body), state.spentVouchers));
    const reservation = known(state.reservations.find(({ key }) => key === reservationKey));
    const read = request.remainingAmount ? readBalanceChange : readChange;
    const transactions = request.paymentTransactions ?? [];
    return data(
      quoteChange(reservation, read(reservation, request), transactions, state.spentVouchers, Date.now()),
    );
  };
  router.put('/mobile/quotations', quote);
  router.put('/api/reserve/quotations', quote);
  router.put('/api/ancillary/quotationPayment', quote);
}
