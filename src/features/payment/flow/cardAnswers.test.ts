/*
 * Checks what becomes of extras bought by card when the airline's answer doesn't show the money
 * yet. `buyBag` quotes and pays for a bag and then rebuilds the booking as if nothing had been
 * received; the test hands both to `settleAnswered` and counts the bags that are left at the
 * sandbox.
 */
import { expect, test } from 'vitest';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { answerTo } from '@/state/effects';
import type { ReservationView } from '@/state/myBooking/types';
import { pay_ok } from '@/state/payment/actions';
import { beginPayment } from '@/state/payment/begin';
import { settleAnswered } from '@/state/payment/settle';
import type { PaymentRecord } from '@/state/payment/types';
import { connectTestBackend } from '@/state/testBackend';
import { payAction, quoteAction } from './paymentRequest';
import { openBooking, wish } from './testTrip';

const backend = await connectTestBackend();

const kind = 'international_debit_card';
const method = { key: 'payment-method-vi', identifier: 'VI', description: 'Visa' };
const creditCard = { expiryMonth: 12, expiryYear: 39, verificationNumber: '987' };

/** Adds a bag, and answers as an airline that books the money only later. */
async function buyBag(number: string): Promise<{ begun: PaymentRecord; booking: ReservationView }> {
  const { store, held } = await openBooking(backend, { fare: 'Light' });
  await wish(store, held, 'bag-20');
  // The record is taken while the bag is still a wish in the store, before any request is sent.
  const { begun } = beginPayment(store.getState(), { purpose: 'extras', kind });
  const criteria = { creditCard: { ...creditCard, number } };
  const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind, method, criteria } as const;
  // The quote comes first because `payAction` reads the store again afterwards, with the fee in
  // it.
  await answerTo(store.dispatch(quoteAction(store.getState(), choice)));
  const answer = await answerTo(store.dispatch(payAction(store.getState(), choice)));
  if (!answer || !pay_ok.match(answer)) throw new Error('The bag wasn’t sold');
  const { paymentTransactions } = held;
  // The new booking gets the payments from before the purchase and 12 still to pay, so a paid card
  // and a refused one look alike in it.
  const booking = { ...answer.payload.data, paymentTransactions, remainingAmount: 12 };
  return { begun: { ...begun, charged: 'at once', stage: 'open', sources: [] }, booking };
}

// The last two rows use the same card and differ only in `isCertain`. Both must end with no bag,
// whether the refusal was named or has to be found out.
test.each([
  ['a good card whose money shows a moment later', '4111111111111111', false, 'paid', 1],
  ['a card that is refused without a word', '4000000000009995', false, 'ended', 0],
  ['a card whose refusal is named', '4000000000009995', true, 'ended', 0],
])(
  'nobody loses extras that they have paid for: %s',
  async (_, number, isCertain, stage, bags) => {
    backend.sandbox.setManners({ heldRefusals: true });
    const { begun, booking } = await buyBag(number);
    const settled = await settleAnswered(begun, backend.store, { booking, isCertain });
    expect(settled.stage).toBe(stage);
    // The sandbox is asked rather than the store, so a bag that was only forgotten by the app
    // would still be counted.
    expect(backend.sandbox.reservations()[0]?.ancillaryPurchases).toHaveLength(bags);
  },
  30_000,
);
