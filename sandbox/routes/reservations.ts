/*
 * Carries a reservation through its life: booked, looked up, changed, paid and cancelled, under
 * the paths of several backends. The routes are put together from two kinds of function, one that
 * finds a reservation and one that writes it into an answer, so backends differ mostly in the pair
 * they use. Bookings and changes end in confirmation, which gives the written answer or, when the
 * result is silent, a bare status 0. The writers that open a payment page run there, after the
 * reservation was changed.
 */
import { accountOf, accountOnDevice } from '../accounts/session';
import { statusRecord } from '../flights/statuses';
import { findFlight } from '../flights/timetable';
import {
  type Answer,
  data,
  done,
  fieldsOf,
  type Handler,
  type Router,
  refuse,
  type SandboxRequest,
  whole,
} from '../http';
import { checkWallet, openBankPayment } from '../payment/bank/bankPayments';
import { settle } from '../payment/payments';
import { openFormPayment, openGatewayPayment } from '../payment/providers/providerPayments';
import { known, Refusal } from '../refusal';
import { type Booked, book } from '../reservations/book';
import { type RequestedPayment, readBookingRequest } from '../reservations/bookingRequest';
import { change, isChangeOver, type Wanted } from '../reservations/change';
import { type ChangeRequest, positionIn, readBalanceChange, readChange } from '../reservations/changeRequest';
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

/**
 * Undefined means that nothing was found; the caller chooses between refusing and an empty answer.
 */
type Find = (request: SandboxRequest) => Reservation | undefined;
/** How a backend writes a reservation into its answer. */
type Show = (reservation: Reservation, request: SandboxRequest) => Answer;

/**
 * The three writers differ in the record they use and in its wrapping, by data or by whole.
 */
const mobile: Show = (...shown) => data(reservationRecord(...shown));
const older: Show = (...shown) => data(olderReservationRecord(...shown));
const plain: Show = (...shown) => whole(reservationRecord(...shown));

/** Making bookings, and finding, changing, paying and cancelling those that were made. */
export function registerReservationRoutes(router: Router, state: SandboxState): void {
  const byKey: Find = (request) => {
    // The key in the path wins; routes without one take reservationKey from the request's fields.
    const key = request.params.key ?? fieldsOf(request).reservationKey;
    return state.reservations.find((one) => one.key === key);
  };
  const byCode: Find = ({ query }) => {
    const { passengerFirstName: first, passengerLastName: last } = query;
    // With neither name given, no names are passed to the search. One name is enough for both to
    // be passed, the other as undefined.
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

  router.post('/mobile/reservations', (request) => {
    const wanted = readBookingRequest(request.body);
    // Comes before book, so that if it throws, nothing has been booked yet.
    checkWallet(request, state);
    const booked = book(wanted, state, Date.now());
    // Set after booking, as the reservation doesn't exist before; without an account the owner
    // stays undefined.
    booked.reservation.owner = accountOf(request, state)?.email;
    return confirmation(booked, payable(reservationRecord), request);
  });
  // A booking made here begins on hold, since mostly the traveller pays on a gateway's page.
  router.post('/RESTv1/reservations', (request) => {
    const wanted = readBookingRequest(request.body);
    // Only defined here: it runs in confirmation, once the booking is there. For a silent booking
    // it doesn't run, so no gateway payment is opened.
    const show: Show = (reservation) =>
      whole({
        ...reservationRecord(reservation, request),
        ...openGatewayPayment(reservation, wanted.paymentTransactions, state),
      });
    const booked = book(wanted, state, Date.now());
    booked.reservation.owner = accountOnDevice(request, state)?.email;
    return confirmation(booked, show, request);
  });

  const missing = ({ path }: SandboxRequest): Answer => {
    // How an unknown booking is answered depends on the manners: "empty" gives null in the
    // wrapping of the path's backend, "refused" a 400, and anything else a 404.
    const { unknownBooking } = state.manners;
    if (unknownBooking !== 'empty')
      return refuse(unknownBooking === 'refused' ? 400 : 404, 'reservation_not_found');
    return path.startsWith('/RESTv1/') ? whole(null) : data(null);
  };
  // Joins a finder and a writer into a handler for reading alone; a miss goes to missing instead
  // of throwing.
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

  const changing =
    (show: Show, read: (reservation: Reservation, request: ChangeRequest) => Wanted): Handler =>
    (request) => {
      // Found and checked before the change is read, so a failure up to here leaves the
      // reservation as it was.
      const reservation = known(byKey(request));
      checkWallet(request, state);
      const body = fieldsOf<ChangeRequest>(request);
      // The journey in the path goes before one in the body. Routes without it in their path rely
      // on the body.
      const wanted = read(reservation, { ...body, journeyKey: request.params.journeyKey ?? body.journeyKey });
      // A change may come without payments, which then counts as an empty list.
      const payments = body.paymentTransactions ?? [];
      return confirmation(change(reservation, wanted, payments, state, Date.now()), show, request);
    };
  const changeTrip = changing(payable(reservationRecord), readChange);
  router.post('/mobile/reservations/:key/changeSeatsAndAncillaries', changeTrip);
  router.put('/mobile/reservations/:key/journeys/:journeyKey', changeTrip);
  // Paying is a change too, read by readBalanceChange instead of readChange.
  router.put('/mobile/reservations/:key/pay', changing(payable(reservationRecord), readBalanceChange));
  const changeOlderTrip = changing(payable(olderReservationRecord), readChange);
  router.post('/api/ChangeFlight/handlingAncillary', changeOlderTrip);
  router.put('/api/ChangeFlight/changeJourney', changeOlderTrip);
  // What a change has left open is paid on a page outside the app.
  router.post('/RESTv1/reservations/:key/paymentTransactions', (request) => {
    const reservation = known(byKey(request));
    const total = balanceOf(reservation);
    // Nothing open, or a credit, leaves nothing to pay, and is refused before any payment is
    // settled.
    if (total <= 0) throw new Refusal(409, 'PaymentNotFound');
    // The body is a single transaction; settle and openGatewayPayment take a list.
    const transactions = [request.body as RequestedPayment];
    const bill = { total, currency: currencyOf(reservation) };
    const { payments, silent } = settle(transactions, bill, state, Date.now());
    // The bill holds the balance from before this line. The payments are written down even if the
    // answer stays silent, since silent matters only in confirmation.
    receive(reservation, payments);
    const show: Show = () => whole(openGatewayPayment(reservation, transactions, state) ?? {});
    return confirmation({ reservation, silent }, show, request);
  });

  // Cancels what a route has found. Under endedAreGone a reservation that was cancelled already
  // counts as not found, so a second cancelling fares like one for an unknown booking.
  const cancelFound = (found: Reservation | undefined, reason: string) =>
    cancel(
      known(found?.cancellation && state.manners.endedAreGone ? undefined : found),
      reason,
      state,
      Date.now(),
    );
  router.put('/mobile/reservations/cancel', (request) => {
    const { cancellationToken, reason = '' } = fieldsOf(request);
    // Found by its cancellation token, not by its key or booking code.
    return cancelFound(
      state.reservations.find((one) => one.cancellationToken === cancellationToken),
      reason,
    );
  });
  router.delete('/api/cancelBooking', ({ query }) =>
    cancelFound(findReservation(state, query.reservationCode), 'Canceled by app'),
  );

  const sendItinerary = (locator: string | undefined, email: string | undefined) => {
    // Called for its refusal of an unknown booking; the result isn't needed.
    known(findReservation(state, locator));
    // Asks for an at sign with something on both sides and no spaces: "a@b" passes, "a b@c"
    // doesn't. No message is sent from here.
    return /^\S+@\S+$/.test(email ?? '') ? done() : refuse(400, 'This is not an e-mail address.');
  };
  router.post('/mobile/reservations/emailItinerary', (request) => {
    const { reservationLocator, email } = fieldsOf(request);
    return sendItinerary(reservationLocator, email);
  });
  router.get('/api/reserve/sendMail', ({ query }) => sendItinerary(query.ReservationCode, query.Email));

  router.get('/reservations/:key/journeys/:journeyKey/status', (request) => {
    // Positions count from one and the array from zero, so position 2 reads fares[1]. A missing
    // reservation and a missing journey both reach known as undefined.
    const fare = known(byKey(request)?.fares[positionIn(request.params.journeyKey ?? '') - 1]);
    // The flag is that of the restriction, so true means the time for changes is over.
    const enabled = isChangeOver(fare, Date.now());
    return whole({ flightChangeRestriction: { byFareClass: { enabled } } });
  });
  router.get('/RESTv1/flightStatuses', ({ query, language }) => {
    const { airlineCode, flightNumber, departure = '' } = query;
    // Builds the flight's key by taking the hyphens out of the date: airline XX, number 123 and
    // YYYY-MM-DD give "XX123-YYYYMMDD".
    const flight = findFlight(`${airlineCode}${flightNumber}-${departure.replaceAll('-', '')}`);
    return whole(flight ? [statusRecord(flight, state.reservations, language)] : []);
  });
}

function confirmation({ reservation, silent }: Booked, show: Show, request: SandboxRequest): Answer {
  // A silent result doesn't call show, so whatever show would open stays unopened too.
  return silent ? { status: 0 } : show(reservation, request);
}
