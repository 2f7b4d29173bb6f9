import { findFlight } from '../flights/timetable';
import {
  type Answer,
  data,
  done,
  type Handler,
  type Router,
  refuse,
  type SandboxRequest,
  whole,
} from '../http';
import { type RequestedPayment, readBookingRequest } from '../reservations/bookingRequest';
import {
  type Booked,
  book,
  cancel,
  findReservation,
  payBalance,
  type Reservation,
} from '../reservations/reservation';
import { olderReservationRecord, reservationRecord } from '../reservations/reservationRecord';
import type { SandboxState } from '../state';
import { refusing } from './refusing';

/** Making bookings, and finding, paying and cancelling those that were made. */
export function registerReservationRoutes(router: Router, state: SandboxState): void {
  const byKey = ({ params }: SandboxRequest) => state.reservations.find(({ key }) => key === params.key);
  const byCode = ({ query }: SandboxRequest) => {
    const { passengerFirstName: first, passengerLastName: last } = query;
    const isOwnTrip = first === undefined && last === undefined;
    // The older backend calls the booking code a number.
    const locator = query.reservationLocator ?? query.reservationNumber;
    return findReservation(state, locator, isOwnTrip ? undefined : { first, last });
  };

  router.post(
    '/mobile/reservations',
    refusing((request) =>
      confirmation(book(readBookingRequest(request.body), state, Date.now()), (reservation) =>
        data(reservationRecord(reservation, request)),
      ),
    ),
  );
  // The traveller pays on a page outside the app, so the booking begins on hold.
  router.post(
    '/RESTv1/reservations',
    refusing((request) => {
      const { reservation } = book(readBookingRequest(request.body), state, Date.now(), true);
      const externalPayment = { paymentId: `external-${reservation.key}` };
      return whole({ ...reservationRecord(reservation, request), velaMetadata: { externalPayment } });
    }),
  );
  router.put(
    '/mobile/reservations/:key/pay',
    refusing((request) => {
      const reservation = byKey(request);
      if (!reservation) return notFound();
      const { paymentTransactions } = request.body as { paymentTransactions?: RequestedPayment[] };
      return confirmation(payBalance(reservation, paymentTransactions ?? [], state, Date.now()), (paid) =>
        data(reservationRecord(paid, request)),
      );
    }),
  );

  const show =
    (
      find: (request: SandboxRequest) => Reservation | undefined,
      answer: (record: object) => Answer,
    ): Handler =>
    (request) => {
      const reservation = find(request);
      return reservation ? answer(reservationRecord(reservation, request)) : notFound();
    };
  router.get('/mobile/reservations', show(byCode, data));
  router.get('/RESTv1/reservations/:key', show(byKey, whole));

  const cancelFound = (reservation: Reservation | undefined, reason: string) => {
    if (!reservation) return notFound();
    cancel(reservation, reason, state, Date.now());
    return done();
  };
  router.put('/mobile/reservations/cancel', ({ body }) => {
    const { cancellationToken, reason = '' } = (body ?? {}) as {
      cancellationToken?: string;
      reason?: string;
    };
    return cancelFound(
      state.reservations.find((one) => one.cancellationToken === cancellationToken),
      reason,
    );
  });

  const sendItinerary = (locator: string | undefined, email: string | undefined) => {
    if (!findReservation(state, locator)) return notFound();
    return /^\S+@\S+$/.test(email ?? '') ? done() : refuse(400, 'This is not an e-mail address.');
  };
  router.post('/mobile/reservations/emailItinerary', ({ body }) => {
    const { reservationLocator, email } = (body ?? {}) as { reservationLocator?: string; email?: string };
    return sendItinerary(reservationLocator, email);
  });

  // Every fare can be changed, and nothing is cancelled.
  router.get('/reservations/:key/journeys/:journeyKey/status', (request) =>
    byKey(request) ? whole({ flightChangeRestriction: { byFareClass: { enabled: false } } }) : notFound(),
  );
  router.get('/RESTv1/flightStatuses', ({ query }) => {
    const { airlineCode, flightNumber, departure = '' } = query;
    const flight = findFlight(`${airlineCode}${flightNumber}-${departure.replaceAll('-', '')}`);
    return whole(flight ? [{ key: flight.key, legs: [{ flightLegStatus: { cancelled: false } }] }] : []);
  });

  // The older backend
  const showOlder: Handler = (request) => {
    const reservation = byCode(request);
    return reservation ? data(olderReservationRecord(reservation, request)) : notFound();
  };
  router.get('/api/checkin/reservation', showOlder);
  router.get('/api/checkin/reservationDetail', showOlder);
  router.get('/api/reserve/sendMail', ({ query }) => sendItinerary(query.ReservationCode, query.Email));
  router.delete('/api/cancelBooking', ({ query }) =>
    cancelFound(findReservation(state, query.reservationCode), 'Canceled by app'),
  );
}

function confirmation({ reservation, silent }: Booked, answer: (reservation: Reservation) => Answer): Answer {
  return silent ? { status: 0 } : answer(reservation);
}

function notFound(): Answer {
  return refuse(404, 'reservation_not_found');
}
