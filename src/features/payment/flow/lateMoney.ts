import { compact, delay } from 'es-toolkit';
import { TYPE_CALL } from '@/core/constants/enums';
import { showAlert } from '@/core/messages';
import { covered } from '@/core/overlay';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import type { useAppStore } from '@/state/hooks';
import { isTriedOnce } from '@/state/payment/bookingState';
import { isStillWaiting, lostTry } from '@/state/payment/earlier';
import { isInPlay, isWaiting, mayBePaid } from '@/state/payment/records';
import { settlePayment } from '@/state/payment/settle';
import type { PaymentRecord } from '@/state/payment/types';
import { persistor } from '@/state/store';
import { openReservation } from '@/state/trip/openReservation';
import { isTripStack, stateOf, storeOf } from '@/state/trip/openTrips';
import { refreshOpenReservation } from '@/state/trip/refreshOpenReservation';
import { describePayment, subjectOf } from './describePayment';
import { hasMoreWishes, loadPaid } from './showSuccess';

type Store = ReturnType<typeof useAppStore>;

interface Page {
  store: Store;
  goOn: (payment: PaymentRecord) => void;
  /** The traveller may be paying on the page right now. */
  isPaying: boolean;
}

/** The payment page in front leads on by itself when an earlier payment for the same has come to its end. */
let inFront: Page | undefined;

export function expectMoney(store: Store, goOn: Page['goOn'], isPaying = false): () => void {
  const page = { store, goOn, isPaying };
  inFront = page;
  return () => {
    if (inFront === page) inFront = undefined;
  };
}

/** The payment page in front, if it is for the same trip, wherever the payment was left. */
const pageFor = (payment: PaymentRecord) =>
  inFront && isInPlay(inFront.store.getState(), payment) ? inFront : undefined;

/** The stores of the trips in which a payment's booking is open. */
function showing(store: Store, { booking }: PaymentRecord): Store[] {
  const state = store.getState();
  return Object.keys(state.openTrips)
    .filter(isTripStack)
    .filter((stack) => booking && openReservation(stateOf(state, stack))?.locator === booking.locator)
    .map((stack) => storeOf(store, stack));
}

/** Looks where a payment stands. Nothing ends while somebody is at it, or has opened the trip to pay for it in another way. */
function settle(store: Store, payment: PaymentRecord): Promise<PaymentRecord> {
  const isAtIt = pageFor(payment)?.isPaying || (payment.purpose === 'trip' && showing(store, payment).length);
  return settlePayment(payment, store, isAtIt ? 'seen' : 'left');
}

/** Says where a payment stands. Where nothing was paid, another try for the same trip may have been: that is said, too. */
export function tellPayment({ getState }: Store, payment: PaymentRecord, why?: string): void {
  const text = compact([why, describePayment(payment)]).join(' ');
  const isUnsure = payment.stage === 'ended' && subjectOf(payment) === 'trip' && lostTry(getState(), payment);
  // Where the money is still awaited, the page behind may go on by itself.
  const holds = isWaiting(payment) ? isStillWaiting(getState, payment) : undefined;
  if (text) showAlert(isUnsure ? `${text} ${translate('try_without_answer')}` : text, { holds });
}

/** Whether a request that was to charge somebody was refused after all, when nobody knew more before. */
const wasRefused = (before: PaymentRecord, now: PaymentRecord) =>
  now.stage !== 'paid' &&
  !mayBePaid(now) &&
  before.sources.some((source) => source.state === 'promised' && isTriedOnce(source));

/** Pauses between two looks at a booking: short at first, then for as long as it is usually held. */
const waits = [...Array(12).fill(5000), ...Array(40).fill(30_000)] as number[];

/** Names the latest request of a payment. Travellers who pay once more are left alone until they leave that page, too. */
const requestOf = ({ id, begun }: PaymentRecord) => `${id} ${begun}`;

const followed = new Set<string>();

/**
 * Reads a payment's booking anew where it is open, so that no page shows anything else than what the traveller is told. Gives
 * back whether they wish for more on one of these pages than the booking has by now.
 */
async function refreshWhereOpen(store: Store, payment: PaymentRecord): Promise<boolean> {
  const trips = showing(store, payment);
  await Promise.all(trips.map(refreshOpenReservation));
  return trips.some(({ getState }) => {
    const { reservation } = getState().myBooking;
    const typeCall = reservation ? TYPE_CALL.MY_BOOKING : TYPE_CALL.CHECKIN_MORE_ANCILLARY;
    return hasMoreWishes(getState(), payment, typeCall);
  });
}

/** Tells what has become of a payment. The page in front goes on from there; wherever else the traveller is, they read it. */
async function report(store: Store, payment: PaymentRecord, isRefused: boolean): Promise<void> {
  const pageOf = () => (isRefused ? undefined : pageFor(payment));
  const awaiting = pageOf();
  if (awaiting && payment.stage === 'paid') await loadPaid(payment, awaiting.store);
  const page = pageOf();
  if (page) {
    page.goOn(payment);
    return;
  }
  const isNew = isRefused || !isWaiting(payment);
  const hasMoreWishes = isNew && (await refreshWhereOpen(store, payment));
  if (hasMoreWishes && payment.stage === 'paid')
    showAlert(format(translate('earlier_payment_arrived'), payment.booking?.locator ?? ''));
  else tellPayment(store, payment, isRefused ? translate('declined_transaction') : undefined);
  // Told here, it isn't told again after a reload.
  persistor.releasePaid();
}

/**
 * Looks after a payment until it has come to its end. Whoever `hasLeft` its page just now reads at once where it stands;
 * others only what is new.
 */
export async function settleInBackground(store: Store, begun: PaymentRecord, hasLeft = false): Promise<void> {
  const request = requestOf(begun);
  const isFollowed = followed.has(request);
  if (isFollowed && !hasLeft) return;
  followed.add(request);
  let known = begun;
  async function look(payment: PaymentRecord, isAsked = false): Promise<void> {
    const found = await settle(store, payment);
    const isRefused = wasRefused(known, found);
    const hasMoved = known === begun && found.stage !== begun.stage;
    const isNews = isAsked || isRefused || hasMoved || !isWaiting(found);
    known = found;
    if (isNews && requestOf(found) === request) await report(store, found, isRefused);
  }
  await (hasLeft && pageFor(begun) ? covered(() => look(begun, true)) : look(begun, hasLeft));
  if (isFollowed) return;
  for (const wait of waits) {
    if (requestOf(known) !== request || !isWaiting(known)) break;
    await delay(wait);
    const present = store.getState().paymentRecords.find((one) => requestOf(one) === request);
    // A page that shows the booking has found out the end of the payment.
    if (!present) break;
    await look(present);
  }
  followed.delete(request);
}
