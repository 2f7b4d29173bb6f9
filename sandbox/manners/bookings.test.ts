/*
 * Pays for a held booking by card under many manners and checks what the booking then says of its
 * payments, charges, hold and lock. `tell` books, asks for a quotation, pays, and looks twice with
 * the clock moved in between. The table gives each case its card, its manners and the expected
 * looks.
 */
import { expect, test, vi } from 'vitest';
import { card, connect, methods, payWith } from '../testClient';
import type { Manners } from './manners';

const client = connect();
const { call, ok } = client;

const GOOD = '4111111111111111';
const REFUSED = '4000000000000002';

/** What a held booking tells right after somebody has tried to pay for it, and half a minute later. */
async function tell(number: string, manners: Partial<Manners>) {
  client.sandbox.setManners({ heldRefusals: true, ...manners });
  const { key } = client.sandbox.book({ status: 'held' });
  const asked = payWith(methods.visa, card(number));
  const quotation = `/mobile/quotations?httpMethod=post&reservationKey=${key}`;
  // The payment below must be of the quoted total, so the quotation is asked for first and its
  // amount taken from the answer.
  const [{ currencyAmounts }] = (await ok('PUT', quotation, { paymentTransactions: asked }))
    .paymentTransactions;
  const paymentTransactions = payWith(methods.visa, card(number), currencyAmounts[0].totalAmount);
  await call('PUT', `/mobile/reservations/${key}/pay`, { paymentTransactions });
  const look = async () => {
    const { bookingInformation: about, charges, ...booking } = await ok('GET', `/RESTv1/reservations/${key}`);
    // Each payment shrinks to words: one with status "Pending", a key and an amount above zero
    // reads "Pending key money".
    return {
      payments: booking.paymentTransactions.map(
        (one: { key: string | null; status?: string; currencyAmounts: { totalAmount: number }[] }) =>
          [one.status ?? '', one.key && 'key', one.currencyAmounts[0]?.totalAmount ? 'money' : 'nothing']
            .filter(Boolean)
            .join(' '),
      ),
      hasKeys: charges.every((charge: { key: string | null }) => charge.key),
      isHeld: about.hold !== null,
      isLocked: about.lock !== null,
    };
  };
  const now = await look();
  // Thirty seconds outlast the 20 of `keyless`, `later` and `reviewMs` here, but not the 72 hours
  // of `pending`.
  vi.setSystemTime(Date.now() + 30_000);
  return { now, soon: await look() };
}

const paid = { payments: ['key money'], hasKeys: true, isHeld: false, isLocked: false };
const refused = { payments: [], hasKeys: false, isHeld: true, isLocked: false };

// A row without a fourth entry expects the second look to equal the first, as with `pending`.
test.each<[string, Partial<Manners>, object, object?]>([
  [GOOD, {}, paid],
  [GOOD, { received: 'pending' }, { ...paid, payments: ['Pending key money'] }],
  [GOOD, { received: 'keyless' }, { ...paid, payments: ['money'] }, paid],
  [GOOD, { received: 'later' }, { ...paid, payments: [] }, paid],
  [GOOD, { chargeKeys: 'never' }, { ...paid, hasKeys: false }],
  [GOOD, { held: 'lasting' }, { ...paid, isHeld: true }],
  [
    GOOD,
    { reviewMs: 20_000, locksReviewed: true },
    { payments: ['Pending key money'], hasKeys: false, isHeld: true, isLocked: true },
    paid,
  ],
  [REFUSED, {}, refused],
  [REFUSED, { keepsRefused: true }, { ...refused, payments: ['key nothing'] }],
  [REFUSED, { keepsRefused: 'declined' }, { ...refused, payments: ['Declined money'] }],
  [REFUSED, { chargeKeys: 'always' }, { ...refused, hasKeys: true }],
  [REFUSED, { held: 'never' }, { ...refused, isHeld: false }],
])('card %s, in these manners: %j', async (number, manners, now, soon = now) => {
  expect(await tell(number, manners)).toEqual({ now, soon });
});
