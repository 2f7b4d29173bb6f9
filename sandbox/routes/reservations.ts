import { accountOf } from '../accounts/session';
import { findFlight } from '../flights/timetable';
import { type Answer, data, done, type Router, refuse, type SandboxRequest, whole } from '../http';
import { checkWallet, openBankPayment } from '../payment/bank/bankPayments';
import { settle } from '../payment/payments';
import { openFormPayment, openGatewayPayment } from '../payment/providers/providerPayments';
import { type Booked, book } from '../reservations/book';
import { type RequestedPayment, readBookingRequest } from '../reservations/bookingRequest';
import { change, isChangeOver, type Wanted } from '../reservations/change';
import { type ChangeRequest, positionIn, readBalanceChange, readChange } from '../reservations/changeRequest';
import { Refusal } from '../reservations/refusal';
import {
  balanceOf,
  cancel,
  currencyOf,
  findReservation,
  type Reservation,
  receive,
} from '../reservations/reservation';
import { olderReservationRecord, reservationRecord } from '../reservations/reservationRecord';
import type { Reader } from '../services/extraOptions';
import type { SandboxState } from '../state';
import { notFound, refusing } from './refusing';

type Find = (request: SandboxRequest) => Reservation | undefined;
/** How a backend writes a reservation into its answer. */
type Show = (reservation: Reservation, request: SandboxRequest) => Answer;

const mobile: Show = (...shown) => data(reservationRecord(...shown));
const older: Show = (...shown) => data(olderReservationRecord(...shown));
const plain: Show = (...shown) => whole(reservationRecord(...shown));

/** Making bookings, and finding, changing, paying and cancelling those that were made. */
export function registerReservationRoutes(router: Router, state: SandboxState): void {
  const byKey: Find = ({ params, body }) => {
    const key = params.key ?? (body as ChangeRequest | undefined)?.reservationKey;
    return state.reservations.find((one) => one.key === key);
  };
  const byCode: Find = ({ query }) => {
    const { passengerFirstName: first, passengerLastName: last } = query;
    const isOwnTrip = first === undefined && last === undefined;
    // The older backend calls the booking code a number.
    const locator = query.reservationLocator ?? query.reservationNumber;
    return findReservation(state, locator, isOwnTrip ? undefined : { first, last });
  };

  /** A reservation, with the bank's page where it is to be paid at one. */
  const payable =
    (write: (reservation: Reservation, reader: Reader) => object): Show =>
    (reservation, request) =>
      data({
        ...write(reservation, request),
        ...openBankPayment(reservation, request, state),
        ...openFormPayment(reservation, request, state),
      });

  router.post(
    '/mobile/reservations',
    refusing((request) => {
      const wanted = readBookingRequest(request.body);
      checkWallet(request, state);
      const booked = book(wanted, state, Date.now());
      booked.reservation.owner = accountOf(request, state)?.email;
      return confirmation(booked, payable(reservationRecord), request);
    }),
  );
  // Mostly the traveller pays on a gateway's page, so the booking begins on hold.
  router.post(
    '/RESTv1/reservations',
    refusing((request) => {
      const wanted = readBookingRequest(request.body);
      const show: Show = (reservation) =>
        whole({
          ...reservationRecord(reservation, request),
          ...openGatewayPayment(reservation, wanted.paymentTransactions, state),
        });
      return confirmation(book(wanted, state, Date.now()), show, request);
    }),
  );

  const missing = ({ path }: SandboxRequest): Answer => {
    const { unknownBooking } = state.manners;
    if (unknownBooking === 'usual') return notFound();
    if (unknownBooking === 'refused') return refuse(400, 'reservation_not_found');
    return path.startsWith('/RESTv1/') ? whole(null) : data(null);
  };
  const showing = (find: Find, show: Show) => (request: SandboxRequest) => {
    const reservation = find(request);
    return reservation ? show(reservation, request) : missing(request);
  };
  router.get('/mobile/reservations', showing(byCode, mobile));
  router.get('/mobile/oci/reservations', showing(byCode, mobile));
  router.get('/RESTv1/reservations/:key', showing(byKey, plain));
  router.get('/api/checkin/reservation', showing(byCode, older));
  router.get('/api/checkin/reservationDetail', showing(byCode, older));
  router.get('/api/checkin/reservationCheckin', showing(byCode, older));

  const changing = (show: Show, read: (reservation: Reservation, request: ChangeRequest) => Wanted) =>
    refusing((request) => {
      const reservation = byKey(request);
      if (!reservation) return notFound();
      checkWallet(request, state);
      const body = (request.body ?? {}) as ChangeRequest;
      const wanted = read(reservation, { ...body, journeyKey: request.params.journeyKey ?? body.journeyKey });
      const payments = body.paymentTransactions ?? [];
      return confirmation(change(reservation, wanted, payments, state, Date.now()), show, request);
    });
  router.post(
    '/mobile/reservations/:key/changeSeatsAndAncillaries',
    changing(payable(reservationRecord), readChange),
  );
  router.put(
    '/mobile/reservations/:key/journeys/:journeyKey',
    changing(payable(reservationRecord), readChange),
  );
  router.put('/mobile/reservations/:key/pay', changing(payable(reservationRecord), readBalanceChange));
  router.post('/api/ChangeFlight/handlingAncillary', changing(payable(olderReservationRecord), readChange));
  router.put('/api/ChangeFlight/changeJourney', changing(payable(olderReservationRecord), readChange));
  // What a change has left open is paid on a page outside the app.
  router.post(
    '/RESTv1/reservations/:key/paymentTransactions',
    refusing((request) => {
      const reservation = byKey(request);
      if (!reservation) return notFound();
      const total = balanceOf(reservation);
      if (total <= 0) throw new Refusal(409, 'PaymentNotFound');
      const transactions = [request.body as RequestedPayment];
      const bill = { total, currency: currencyOf(reservation) };
      const { payments, silent } = settle(transactions, bill, state, Date.now());
      receive(reservation, payments);
      const show: Show = () => whole(openGatewayPayment(reservation, transactions, state) ?? {});
      return confirmation({ reservation, silent }, show, request);
    }),
  );

  const cancelFound = (reservation: Reservation | undefined, reason: string) => {
    if (!reservation || (reservation.cancellation && state.manners.endedAreGone)) return notFound();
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
  router.delete('/api/cancelBooking', ({ query }) =>
    cancelFound(findReservation(state, query.reservationCode), 'Canceled by app'),
  );

  const sendItinerary = (locator: string | undefined, email: string | undefined) => {
    if (!findReservation(state, locator)) return notFound();
    return /^\S+@\S+$/.test(email ?? '') ? done() : refuse(400, 'This is not an e-mail address.');
  };
  router.post('/mobile/reservations/emailItinerary', ({ body }) => {
    const { reservationLocator, email } = (body ?? {}) as { reservationLocator?: string; email?: string };
    return sendItinerary(reservationLocator, email);
  });
  router.get('/api/reserve/sendMail', ({ query }) => sendItinerary(query.ReservationCode, query.Email));

  router.get('/reservations/:key/journeys/:journeyKey/status', (request) => {
    const fare = byKey(request)?.fares[positionIn(request.params.journeyKey ?? '') - 1];
    if (!fare) return notFound();
    const enabled = isChangeOver(fare, Date.now());
    return whole({ flightChangeRestriction: { byFareClass: { enabled } } });
  });
  // Nothing is cancelled.
  router.get('/RESTv1/flightStatuses', ({ query }) => {
    const { airlineCode, flightNumber, departure = '' } = query;
    const flight = findFlight(`${airlineCode}${flightNumber}-${departure.replaceAll('-', '')}`);
    return whole(flight ? [{ key: flight.key, legs: [{ flightLegStatus: { cancelled: false } }] }] : []);
  });
}

function confirmation({ reservation, silent }: Booked, show: Show, request: SandboxRequest): Answer {
  return silent ? { status: 0 } : show(reservation, request);
}
