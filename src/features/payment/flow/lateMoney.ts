import { delay } from 'es-toolkit';
import { showAlert } from '@/app/core/messages';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import type { useAppStore } from '@/state/hooks';
import { refreshReservation } from '@/state/myBooking/actions';
import { isPaid } from '@/state/payment/isPaid';
import { hasMoneyCome, settleReturnedPayment } from '@/state/payment/returnedPayment';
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

const tell = (textKey: string, { locator }: PaymentResult['data']) =>
  showAlert(format(translate(textKey), locator));

async function follow(store: Store, data: PaymentResult['data']): Promise<void> {
  const { getState, dispatch } = store;
  for (const wait of waits) {
    await delay(wait);
    const hasCome = await hasMoneyCome(data, getState()).catch(() => false);
    if (!hasCome) continue;
    if (hasCome === 'never' || isKnownAsPaid(data.locator, getState())) return;
    if (getState().myBooking.reservation?.locator === data.locator) dispatch(refreshReservation());
    if (inFront?.store === store) inFront.goOn();
    else tell('payment_arrived', data);
    return;
  }
}

/**
 * A new booking is settled before the traveller can choose anything else, which might need the same seats or vouchers.
 * Says whether its money may still come.
 */
async function settleNew(store: Store, { data }: PaymentResult): Promise<boolean> {
  const isBooked = await settleReturnedPayment(store);
  const isOpen = !isBooked && store.getState().payment.payment?.data.locator === data.locator;
  // The payment page goes on by itself.
  const isElsewhere = inFront?.store !== store;
  if (isElsewhere && isBooked) tell('payment_arrived', data);
  if (isElsewhere && isOpen) tell('payment_open', data);
  return isOpen;
}

/**
 * The traveller has left the page of a payment that has come to no end, in whatever way. If its money may still come,
 * they learn of it wherever they are by then.
 */
export async function leavePayment(store: Store, payment: PaymentResult): Promise<void> {
  const { isBooking, isOver, data } = payment;
  const mayCome = isBooking ? await settleNew(store, payment) : !isOver;
  if (!mayCome || followed.has(data.locator)) return;
  followed.add(data.locator);
  await follow(store, data).finally(() => followed.delete(data.locator));
}
