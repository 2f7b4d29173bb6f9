import { delay, isEqual, mapValues, sortBy } from 'es-toolkit';
import { LONGEST_WAIT_MS } from '@/core/backends/clients';
import { failureOf, isOutage } from '@/core/backends/failures';
import { showAlert } from '@/core/messages';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { tabLocks } from '@/platform/tabLocks/tabLocks';
import { withinTime } from '@/platform/timeLimit';
import { answerTo, type EffectApi, isFailure } from '../effects';
import type { ReservationView } from '../myBooking/types';
import { getSeatNames } from '../service/choiceTexts';
import type { SeatChoice, Services } from '../service/types';
import { allHoldings } from '../trip/held';
import { listExtras } from '../trip/servicesChange';
import { heldOf, nothing, withWishes } from '../trip/wishes';
import { cancelPayment, clearPayment, getReservationDetailsSuccess } from './actions';
import { renewed, travellersOf, viewOf } from './bookingView';
import { type Move, move, type News } from './move';
import { isOver } from './records';
import {
  askForTransaction,
  fetchFromBank,
  fetchFromGateway,
  fetchReservation,
  isUnknownBooking,
} from './requests';
import { changeServices } from './reservationPayments';
import { moveOn } from './trail';
import type { PaymentRecord, SourceState } from './types';

// Asks the airline, and whoever else may know, and does what `move` makes of their answers.

async function fetchBooking(
  { locator, firstName, lastName }: NonNullable<PaymentRecord['booking']>,
  { getState }: EffectApi,
): Promise<News['booking']> {
  const name = { passengerLastName: lastName, passengerFirstName: firstName };
  try {
    const reservation = await fetchReservation(locator, name);
    return reservation ? viewOf(reservation, getState()) : null;
  } catch (error) {
    if (failureOf(error) === 'unread') crashReporting.report(error);
    return isUnknownBooking(error) ? null : undefined;
  }
}

/**
 * How long a bank is waited for. After ten seconds the traveller hears what the booking says, and the bank's word counts with
 * the next look; but nothing is given up before the bank has had its time.
 */
const longestCheckMs = (state: SourceState, occasion: News['occasion']) =>
  occasion.startsWith('unwanted') || state === 'refused' || state === 'closed' ? LONGEST_WAIT_MS : 10_000;

async function fetchNews(
  { booking, sources }: PaymentRecord,
  api: EffectApi,
  occasion: News['occasion'],
  known?: ReservationView,
): Promise<News> {
  const steps: Record<string, string | undefined> = {};
  await Promise.all(
    sources.map(async ({ state, gatewayPaymentId: id, bankReference, bankTransaction }) => {
      if (id) steps[id] = (await fetchFromGateway(id))?.paymentStep;
      // Banks may look for the money only when they are asked. The booking then shows what they have found.
      if (bankTransaction)
        await withinTime(longestCheckMs(state, occasion), askForTransaction(bankTransaction)).catch(
          () => undefined,
        );
      if (booking && bankReference)
        await fetchFromBank(booking.locator, bankReference).catch(() => undefined);
    }),
  );
  return {
    occasion,
    steps,
    booking: known ?? (booking && (await fetchBooking(booking, api))),
    now: Date.now(),
  };
}

/** Puts the extras first that came last. An airline that gives other keys in each answer lists those last. */
const latestFirst = (held: Services, before: readonly string[] = []): Services => ({
  ...held,
  extras: mapValues(held.extras, (units) =>
    sortBy([...units].reverse(), [({ key }) => before.includes(key)]),
  ),
});

/** Another flight has taken the place of the one for which these were chosen. */
function onFlightsOf({ journeys }: ReservationView, { extras, seats }: Services): Services {
  const move = <Unit extends Pick<SeatChoice, 'journey'>>(unit: Unit): Unit => {
    const { index } = unit.journey;
    return { ...unit, journey: { index, key: journeys.find((journey) => journey.index === index)?.key } };
  };
  return { extras: mapValues(extras, (units) => units.map(move)), seats: seats.map(move) };
}

/** Takes out what a payment was for, and leaves all else in the booking: of two equal extras the one that was there before. */
async function takeOut(
  { wishes, heldBefore }: PaymentRecord,
  booking: ReservationView,
  api: EffectApi,
): Promise<void> {
  if (!wishes) return;
  const held = latestFirst(allHoldings(booking), heldBefore);
  const givenUp = onFlightsOf(booking, wishes.givenUp);
  async function bringBack(added: Services): Promise<void> {
    const wanted = withWishes(held, { added, givenUp: heldOf(held, wishes?.added ?? nothing) });
    await changeServices(
      {
        reservationKey: booking.key,
        reservationCode: booking.locator,
        passengers: travellersOf(booking),
        handlingAncillary: listExtras(wanted),
        handlingSeat: [...wanted.seats],
        oldAncillary: listExtras(held),
        oldSeat: [...held.seats],
        paymentTransactions: null,
      },
      api.getState(),
    );
  }
  await bringBack(givenUp).catch(async (error: unknown) => {
    // On another flight somebody else may have a seat by now, and what was paid for it counts for the change. Only those have no
    // key: nobody had them there.
    const isElsewhere = givenUp.seats.length > 0 && !givenUp.seats.some(({ seatKey }) => seatKey);
    if (!isElsewhere || isOutage(error)) throw error;
    await bringBack({ ...givenUp, seats: [] });
    showAlert(format(translate('seats_lost'), getSeatNames(givenUp.seats)));
  });
}

/** Does the task, and says where the payment stands then. What can't be undone stays, and is tried again with the next look. */
async function carryOut(
  { payment, task }: Move,
  booking: ReservationView,
  api: EffectApi,
  isUnwanted: boolean,
): Promise<PaymentRecord> {
  const { purpose, cancellationToken = '', isKnownToStay } = payment;
  if (task === 'take out') {
    const after: Partial<PaymentRecord> = purpose === 'flight' ? { wishes: undefined } : { stage: 'ended' };
    return takeOut(payment, booking, api).then(
      () => ({ ...payment, ...after }),
      () => payment,
    );
  }
  const cancellation = { cancellationToken, cancellationReason: 'Canceled by app' };
  const request = { reservationCode: booking.locator, ...cancellation };
  const answer = await answerTo(api.dispatch(cancelPayment(request)));
  if (!isFailure(answer)) return { ...payment, stage: 'ended' };
  // Until the booking ends by itself, its traveller has to do without its seats and vouchers.
  if (isUnwanted || !isKnownToStay) showAlert(translate('booking_not_cancelled'));
  return { ...payment, isKnownToStay: true };
}

/** Shows on the pages of a payment where it stands now. */
function show(payment: PaymentRecord, booking: News['booking'], { getState, dispatch }: EffectApi): void {
  const { payment: begun } = getState().payment;
  if (!begun || begun.data.locator !== payment.booking?.locator) return;
  const { stage, charged, sources, purpose } = payment;
  if (stage === 'paid' && booking)
    dispatch(getReservationDetailsSuccess({ payment: renewed(booking, getState()) }));
  // Whoever wants to pay begins anew, also when somebody may have paid on an earlier page. A new trip would be booked twice then.
  const isOpen = sources.some((source) => purpose === 'trip' || source.begun >= payment.begun);
  const isUnpaid = stage === 'open' && !isOpen && charged !== 'never';
  if (stage === 'ended' || isUnpaid) dispatch(clearPayment());
}

const judgedBookings = new WeakMap<PaymentRecord, ReservationView>();

/** The booking by which `settlePayment` has judged a payment. */
export const judgedBookingOf = (payment: PaymentRecord) => judgedBookings.get(payment);

const PAUSE_MS = 2000;

async function judge(
  begun: PaymentRecord,
  api: EffectApi,
  occasion: News['occasion'],
  known?: ReservationView,
): Promise<PaymentRecord> {
  const find = () => api.getState().paymentRecords.find(({ id }) => id === begun.id);
  const payment = find() ?? begun;
  if (!payment.booking) return payment;
  const news = await fetchNews(payment, api, occasion, known);
  // Meanwhile the payment may have been tried once more, or have come to its end.
  const present = find();
  if (present && !isEqual(present, payment)) return present;
  const next = move(payment, news);
  const { task, reason } = next;
  if (task === 'wait') {
    await delay(PAUSE_MS);
    return judge(begun, api, occasion);
  }
  // Nobody finds ended what they are paying for in another tab.
  const isUnwanted = occasion.startsWith('unwanted');
  const mayUndo =
    task && news.booking && (isUnwanted || !(await tabLocks.isHeldElsewhere(news.booking.locator)));
  const found = mayUndo && news.booking ? await carryOut(next, news.booking, api, isUnwanted) : next.payment;
  if (news.booking) judgedBookings.set(found, news.booking);
  if (present) moveOn(api, found, mayUndo ? `${reason}: ${task}` : reason);
  if (occasion !== 'seen' || found.stage !== 'open') show(found, news.booking, api);
  return found;
}

/** The latest look at each payment, by its id: the next one begins after that. */
const turns = new Map<string, Promise<PaymentRecord>>();

/**
 * Finds out where a payment stands, and ends what surely wasn't paid; with `seen` it changes nothing in the booking. Every
 * way out of a payment comes here: the page that was left and the one that opens may both do so. Whoever has just got the
 * booking with an answer hands it in, since a look-up may still show an older one.
 */
export function settlePayment(
  payment: PaymentRecord,
  api: EffectApi,
  occasion: News['occasion'] = 'left',
  booking?: ReservationView,
): Promise<PaymentRecord> {
  const earlier = turns.get(payment.id);
  const turn = (earlier ?? Promise.resolve(payment))
    .then((found) => (earlier && isOver(found) ? found : judge(found, api, occasion, booking)))
    .finally(() => {
      if (turns.get(payment.id) === turn) turns.delete(payment.id);
    });
  turns.set(payment.id, turn);
  return turn;
}
