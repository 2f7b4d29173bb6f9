import { type Answer, data, type Router, type SandboxRequest, whole } from '../http';
import { quoteBooking, quoteChange } from '../payment/quotation';
import { known } from '../refusal';
import { readBookingRequest } from '../reservations/bookingRequest';
import { type ChangeRequest, readBalanceChange, readChange } from '../reservations/changeRequest';
import type { SandboxState } from '../state';

/** What a payment costs before it is made, for a new booking or for one that was made already. */
export function registerQuotationRoutes(router: Router, state: SandboxState): void {
  function priced({ query, body }: SandboxRequest) {
    const request = (body ?? {}) as ChangeRequest;
    // The older backend finds the reservation in the request itself.
    const reservationKey = query.reservationKey ?? request.reservationKey;
    if (!reservationKey) {
      const quotation = quoteBooking(readBookingRequest(body), state.spentVouchers);
      return { quotation, isOfPaymentAlone: true };
    }
    const reservation = known(state.reservations.find(({ key }) => key === reservationKey));
    const read = request.remainingAmount ? readBalanceChange : readChange;
    const transactions = request.paymentTransactions ?? [];
    const wanted = read(reservation, request);
    const quotation = quoteChange(reservation, wanted, transactions, state.spentVouchers, Date.now());
    // Another flight always has a price of its own.
    return { quotation, isOfPaymentAlone: !wanted.flight && !quotation.charges.length };
  }

  function quote(request: SandboxRequest): Answer {
    const { quotation, isOfPaymentAlone } = priced(request);
    const isFree = quotation.paymentTransactions.every(
      // What a voucher pays is said by the quotation alone.
      ({ paymentMethod, processingCurrencyAmounts }) =>
        !processingCurrencyAmounts.length && paymentMethod?.identifier !== 'VO',
    );
    return isFree && isOfPaymentAlone && state.manners.freeInWords
      ? whole({ data: null, message: 'No fee' })
      : data(quotation);
  }
  router.put('/mobile/quotations', quote);
  router.put('/api/reserve/quotations', quote);
  router.put('/api/ancillary/quotationPayment', quote);
}
