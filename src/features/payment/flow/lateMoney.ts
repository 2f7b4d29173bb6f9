import { delay } from 'es-toolkit';
import { showAlert } from '@/app/core/messages';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import type { useAppStore } from '@/state/hooks';
import { refreshReservation } from '@/state/myBooking/actions';
import { isPaid } from '@/state/payment/isPaid';
import { hasMoneyCome, settleNewBooking } from '@/state/payment/returnedPayment';
import type { PaymentResult } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';

type Store = ReturnType<typeof useAppStore>;

/** The payment page in front leads on by itself when the money for its trip comes. */
let inFront: { store: Store; goOn: () => void } | undefined;

export function expectMoney(store: Store, goOn: () => void): () => void {
  const page = { store, goOn };
  inFront = page;
  return () => {
    if (inFront === page) inFront = undefined;
  };
}

/** Pauses between two looks at a booking: short at first, then for as long as it is usually held. */
const waits = [...Array(12).fill(5000), ...Array(40).fill(30_000)] as number[];

const followed = new Set<string>();

/** A success page has told it. */
const isKnownAsPaid = (locator: string, { openTrips }: RootState) =>
  Object.values(openTrips).some(
    ({ payment: { payment } }) => payment?.data.locator === locator && isPaid(payment),
  );

/** Who went elsewhere than to the payment page keeps no seats that nobody is going to pay. */
async function giveBackUnpaid(store: Store, { isBooking, data }: PaymentResult): Promise<void> {
  const { payment } = store.getState().payment;
  const isStillOpen = payment?.data.locator === data.locator && !isPaid(payment);
  if (isBooking && isStillOpen && inFront?.store !== store) await settleNewBooking(store);
}

async function follow(store: Store, begun: PaymentResult): Promise<void> {
  const { getState, dispatch } = store;
  const { data } = begun;
  for (const wait of waits) {
    await delay(wait);
    const hasCome = await hasMoneyCome(data, getState()).catch(() => false);
    if (!hasCome) {
      await giveBackUnpaid(store, begun);
      continue;
    }
    if (hasCome === 'never' || isKnownAsPaid(data.locator, getState())) return;
    if (getState().myBooking.reservation?.locator === data.locator) dispatch(refreshReservation());
    if (inFront?.store === store) inFront.goOn();
    else showAlert(format(translate('payment_arrived'), data.locator));
    return;
  }
}

/** The traveller has left a payment whose money may still come, and learns of it wherever they are by then. */
export async function followPayment(store: Store, payment: PaymentResult): Promise<void> {
  const { locator } = payment.data;
  if (followed.has(locator)) return;
  followed.add(locator);
  await follow(store, payment).finally(() => followed.delete(locator));
}
