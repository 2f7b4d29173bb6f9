import { paymentMethods } from '../data/paymentMethods';
import { findFare } from '../flights/bookingKey';
import { holdEnd } from '../flights/deadlines';
import { data, type Router, refuse, type SandboxRequest } from '../http';
import { balanceOf, findReservation } from '../reservations/reservation';
import { reservationRecord } from '../reservations/reservationRecord';
import type { SandboxState } from '../state';

export function registerPaymentRoutes(router: Router, state: SandboxState): void {
  /** Tells how the fares can be paid; a return flight may be missing. */
  const methodsFor = (departure: string | undefined, back: string | undefined) => {
    const fare = findFare(departure ?? '');
    if (!fare || (back && !findFare(back))) return refuse(400, 'This fare is not on sale any more.');
    const now = Date.now();
    const canWait = holdEnd(fare.itinerary, now) > now;
    return data(paymentMethods.filter(({ identifier }) => canWait || identifier !== 'PL'));
  };

  router.get('/mobile/paymentMethods', ({ query }) =>
    methodsFor(query.departureBookingKey, query.returnBookingKey),
  );
  router.get('/api/paymentMethod', ({ query }) =>
    methodsFor(query.bookingKeyDeparture, query.bookingKeyArrival),
  );

  /** Tells whether a payment that was begun outside the app has arrived. */
  const outsidePayment = (request: SandboxRequest) => {
    const reservation = findReservation(state, request.query.reservationLocator);
    return reservation && balanceOf(reservation) <= 0
      ? data(reservationRecord(reservation, request))
      : refuse(402, 'PaymentNotSuccess');
  };
  router.get('/mobile/reservations/thirdPartyPaymentStatus', outsidePayment);
  router.get('/api/payments/thirdPartyPaymentStatus', outsidePayment);
}
