import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { isUnanswered } from '@/core/backends/failures';
import { readOlderReservation, readReservation } from '@/core/records/readReservation';
import type { Reservation } from '@/core/records/reservation';
import { anyRecord } from '@/core/shapes';
import { call, path } from '../http';
import type { ReservationView } from '../myBooking/types';
import type { RootState } from '../rootState';
import { openReservation } from '../trip/openReservation';
import { paymentChangeFlight, paymentDueBalance, paymentReservationAddAncillary } from './actions';
import { answeredBooking } from './answered';
import { isPriced } from './bookingState';
import { viewOf } from './bookingView';
import { emailItinerary, emailItineraryRestv1 } from './emailItinerary';
import { rulesOf } from './kinds';
import { paying, Unpaid } from './pay';
import { fetchReservation } from './requests';
import type { ReservationChangeRequest } from './types';

/** Whether the money for a change is registered with a request of its own, after it. */
const isPaidApart = ({ typePayment }: ReservationChangeRequest) =>
  rulesOf(typePayment)?.requestTo === 'Orsina';

/** Who gets the e-mail. Which traveller owns the booking stands in the booking alone, not in requests. */
function addresseeOf({ reservationCode, passengers }: ReservationChangeRequest, state: RootState) {
  const open = openReservation(state);
  return {
    language: state.system.language,
    passengers: open?.locator === reservationCode ? open.passengers : passengers,
  };
}

/** The order to e-mail the itinerary. A payment outside the app brings it later, by itself. */
const itineraryOf = (request: ReservationChangeRequest, state: RootState) =>
  isPaidApart(request) && request.paymentTransactions?.length
    ? undefined
    : emailItinerary(addresseeOf(request, state));

/** The part of the request that the serverless API adds to a change: what is paid with it, and who hears of it. */
const paymentPart = (request: ReservationChangeRequest, state: RootState) => ({
  paymentTransactions: isPaidApart(request) ? undefined : request.paymentTransactions,
  velaMetadata: { emailItinerary: itineraryOf(request, state) },
});

/** PayPal takes the money with this request. A gateway has the traveller pay on its page afterwards. */
async function payApart(
  { reservationKey, paymentTransactions, typePayment }: ReservationChangeRequest,
  itinerary: object | undefined,
): Promise<Reservation> {
  const mayHavePaid = rulesOf(typePayment)?.charges === 'at once';
  const reservationPath = path`/RESTv1/reservations/${reservationKey}`;
  const registered = await backendClients.velaApi
    .post(`${reservationPath}/paymentTransactions`, {
      ...paymentTransactions?.[0],
      velaMetadata: { emailItinerary: itinerary },
    })
    .catch((error: unknown) => {
      throw mayHavePaid && isUnanswered(error) ? error : new Unpaid(error);
    });
  const { data } = await backendClients.velaApi.get(reservationPath).catch((error: unknown) => {
    throw mayHavePaid
      ? new Error('Nobody knows what became of the payment', { cause: error })
      : new Unpaid(error);
  });
  const { velaMetadata } = anyRecord<{ velaMetadata?: unknown }>(registered.data) ?? {};
  const reservation = readReservation({ ...anyRecord(data), velaMetadata });
  // PayPal's payment is listed already.
  if (mayHavePaid) return reservation;
  const made = reservation.paymentTransactions.filter(({ key }) => key);
  return { ...reservation, paymentTransactions: [...(paymentTransactions ?? []), ...made] };
}

/** Whether a change isn't paid yet: the older backend may have had PayPal's money with it. Without a price the booking tells. */
async function isOwed(
  view: ReservationView,
  { paymentTransactions, typePayment }: ReservationChangeRequest,
  state: RootState,
): Promise<boolean> {
  if (view.remainingAmount > 0) return true;
  if (isPriced(view) || !paymentTransactions?.length) return false;
  if (App.serverlessEnabled || rulesOf(typePayment)?.charges !== 'at once') return true;
  const booking = await fetchReservation(view.locator).catch(() => undefined);
  return booking !== undefined && viewOf(booking, state).remainingAmount > 0;
}

/** What has been changed is paid with the change itself, or afterwards outside the app. */
async function finishChange(
  changed: Reservation,
  request: ReservationChangeRequest,
  state: RootState,
): Promise<ReservationView> {
  const view = viewOf(changed, state);
  if (!isPaidApart(request) || !(await isOwed(view, request, state))) return view;
  const unpaid = await payApart(request, emailItineraryRestv1(addresseeOf(request, state), true));
  return viewOf(unpaid, state);
}

const callToChange = (requests: Parameters<typeof call>[0]) =>
  answeredBooking(call(requests), App.serverlessEnabled ? readReservation : readOlderReservation);

export function changeServices(request: ReservationChangeRequest, state: RootState): Promise<Reservation> {
  const { handlingSeat, handlingAncillary, PaymentType, ...rest } = request;
  const change = {
    ...rest,
    ...paymentPart(request, state),
    seatSelections: handlingSeat,
    ancillaryPurchases: handlingAncillary,
  };
  const address = path`/mobile/reservations/${request.reservationKey}/changeSeatsAndAncillaries`;
  return callToChange({
    sls: (client) => client.post(address, change, { headers: request.extraHeadersData }),
    api: (client) => client.post('/api/ChangeFlight/handlingAncillary', request),
  });
}

function changeJourney(request: ReservationChangeRequest, state: RootState): Promise<Reservation> {
  const { SeatSelections, Ancillaries, journeyKey = '', PaymentType, ...rest } = request;
  const change = {
    ...rest,
    ...paymentPart(request, state),
    key: journeyKey,
    seatSelections: SeatSelections,
    ancillaryPurchases: Ancillaries,
  };
  const address = path`/mobile/reservations/${request.reservationKey}/journeys/${journeyKey}`;
  return callToChange({
    sls: (client) => client.put(address, change, { headers: request.extraHeadersData }),
    api: (client) => client.put('/api/ChangeFlight/changeJourney', request),
  });
}

/** Pays what a booking owes. The older backend has no such request. */
async function payBalance(request: ReservationChangeRequest, state: RootState): Promise<Reservation> {
  const itinerary = itineraryOf(request, state);
  if (isPaidApart(request)) return payApart(request, itinerary);
  const address = path`/mobile/reservations/${request.reservationKey}/pay`;
  const body = { ...request, velaMetadata: { emailItinerary: itinerary } };
  return answeredBooking(backendClients.sls.put(address, body, { headers: request.extraHeadersData }));
}

const transactionsOf = ({ paymentTransactions }: ReservationChangeRequest) => paymentTransactions;
const kindOf = ({ typePayment }: ReservationChangeRequest) => typePayment;

/** The request that puts back what was there before a change. */
const undo = (request: ReservationChangeRequest) => ({
  ...request,
  handlingSeat: request.oldSeat,
  handlingAncillary: request.oldAncillary,
  oldSeat: request.handlingSeat,
  oldAncillary: request.handlingAncillary,
  paymentTransactions: null,
  insurancePolicies: null,
  Insurance: null,
  purchaseKey: undefined,
});

export const payServices = paying(paymentReservationAddAncillary, {
  purpose: 'extras',
  transactionsOf,
  kindOf,
  send: async (request, state) => {
    const changed = await changeServices(request, state);
    return finishChange(changed, request, state).catch(async (error: unknown) => {
      // The extras are in the booking already, and nobody can pay for them.
      if (error instanceof Unpaid) {
        error.stage = await changeServices(undo(request), state).then(
          () => 'ended',
          () => 'open',
        );
      }
      throw error;
    });
  },
  // Whoever only gives something up pays nothing, and has booked no extras.
  hasExtras: ({ Ancillaries, SeatSelections, paymentTransactions }) =>
    Boolean(paymentTransactions?.length && (Ancillaries?.length || SeatSelections?.length)),
});

export const payFlightChange = paying(paymentChangeFlight, {
  purpose: 'flight',
  transactionsOf,
  kindOf,
  send: async (request, state) => {
    const changed = await changeJourney(request, state);
    return finishChange(changed, request, state).catch((error: unknown) => {
      if (error instanceof Unpaid) error.stage = 'open';
      throw error;
    });
  },
});

export const payDueBalance = paying(paymentDueBalance, {
  purpose: 'extras',
  transactionsOf,
  kindOf,
  send: async (request, state) => viewOf(await payBalance(request, state), state),
});
