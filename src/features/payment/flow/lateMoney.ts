import { delay } from 'es-toolkit';
import { App } from '@/app/core/constants/app';
import { showAlert } from '@/app/core/messages';
import { format } from '@/app/core/text';
import { dateFormat, translate } from '@/app/core/translation';
import type { useAppStore } from '@/state/hooks';
import { refreshReservation } from '@/state/myBooking/actions';
import { movePayment } from '@/state/payment/movePayment';
import { isWaiting, type PaymentRecord } from '@/state/payment/records';

type Store = ReturnType<typeof useAppStore>;

/** The payment page in front leads on by itself when the money for its trip comes. */
let inFront: { store: Store; goOn: (payment: PaymentRecord) => void } | undefined;

export function expectMoney(store: Store, goOn: (payment: PaymentRecord) => void): () => void {
  const page = { store, goOn };
  inFront = page;
  return () => {
    if (inFront === page) inFront = undefined;
  };
}

export const timeOf = (until: string | undefined) =>
  until ? dateFormat(new Date(until), '%a, %d %b %Y, %H:%M') : '';

/** In words, what has become of a payment whose page was left; nothing where the traveller has lost nothing. */
export function describePayment({ stage, purpose, booking, codePage, until }: PaymentRecord) {
  const say = (key: string) => format(translate(key), booking?.locator ?? '', timeOf(until));
  if (stage === 'paid') return say('payment_arrived');
  if (codePage && stage === 'open') return say(purpose === 'trip' ? 'payment_by_code' : 'extras_by_code');
  if (purpose === 'trip') {
    if (stage === 'givenBack') return say('nothing_booked');
    // Why it isn't cancelled has been told.
    return stage === 'owed' ? undefined : describeHeld(booking?.locator ?? '');
  }
  if (purpose === 'extras' && stage === 'givenBack') return say('extras_given_back');
  return purpose === 'balance' ? undefined : say('booking_owes');
}

/** A trip that is booked and waits for its money, and how to pay in another way. */
export const describeHeld = (locator: string) =>
  `${format(translate('payment_open'), locator)} ${translate(App.serverlessEnabled ? 'pay_from_booking' : 'pay_by_phone')}`;

export function tellPayment(payment: PaymentRecord): void {
  const text = describePayment(payment);
  if (text) showAlert(text);
}

/** Pauses between two looks at a booking: short at first, then for as long as it is usually held. */
const waits = [...Array(12).fill(5000), ...Array(40).fill(30_000)] as number[];

const followed = new Set<string>();

/** Looks until the payment has come to its end, and tells it wherever the traveller is by then. */
async function followPayment(store: Store, { id }: PaymentRecord, news?: 'left'): Promise<void> {
  followed.add(id);
  for (const wait of waits) {
    await delay(wait);
    const payment = store.getState().payments.find((one) => one.id === id);
    // A page that shows the booking has found it out.
    if (!payment) break;
    const moved = await movePayment(payment, store, news);
    if (isWaiting(moved)) continue;
    const { getState, dispatch } = store;
    if (getState().myBooking.reservation?.locator === moved.booking?.locator) dispatch(refreshReservation());
    if (inFront?.store === store) inFront.goOn(moved);
    else tellPayment(moved);
    break;
  }
  followed.delete(id);
}

/**
 * Finds out what has become of a payment while nobody pays, and then what becomes of it. With `left` its page has just
 * been left, in whatever way; without, it is found again later.
 */
export async function watchPayment(store: Store, payment: PaymentRecord, news?: 'left'): Promise<void> {
  if (followed.has(payment.id)) return;
  const moved = await movePayment(payment, store, news);
  const isNew = news !== undefined || moved.stage !== payment.stage;
  // The payment page goes on by itself.
  if (isNew && inFront?.store !== store) tellPayment(moved);
  if (isWaiting(moved)) await followPayment(store, moved, news);
}
