import { paymentMethods } from '../data/paymentMethods';
import { findFare } from '../flights/bookingKey';
import { data, type Router, refuse } from '../http';

export function registerPaymentRoutes(router: Router): void {
  /** How the fares can be paid; a return flight may be missing. */
  const methodsFor = (departure: string | undefined, back: string | undefined) =>
    findFare(departure ?? '') && (!back || findFare(back))
      ? data(paymentMethods)
      : refuse(400, 'This fare is not on sale any more.');

  router.get('/mobile/paymentMethods', ({ query }) =>
    methodsFor(query.departureBookingKey, query.returnBookingKey),
  );
  router.get('/api/paymentMethod', ({ query }) =>
    methodsFor(query.bookingKeyDeparture, query.bookingKeyArrival),
  );
}
