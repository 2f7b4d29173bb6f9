/*
 * Checks what the store holds after a processing fee is requested for a payment method: the
 * request status and whether a modal is open. Each test first sets how the shared sandbox replies,
 * then calls askForFee, which prepares a booking, dispatches the request and reads the state.
 */
import { expect, test } from 'vitest';
import { answerTo } from '../effects';
import { connectTestBackend } from '../testBackend';
import { getProcessingFee } from './actions';
import { payWith, prepareBooking } from './testBooking';

const backend = await connectTestBackend();

const PAYPAL = { key: 'payment-method-pp', identifier: 'PP', description: 'PayPal' };

/**
 * The dispatch is awaited through answerTo before getState, so the status and modal flag are read
 * after the reply rather than mid-request.
 */
async function askForFee() {
  const { withPayments } = await prepareBooking();
  await answerTo(backend.store.dispatch(getProcessingFee(withPayments(payWith(PAYPAL, {})))));
  const { payment, modal } = backend.store.getState();
  return { status: payment.statusGetProcessingFee, isTold: modal.modal.status };
}

test('a way to pay has no fee where the airline answers the question for it by a remark', async () => {
  backend.sandbox.setManners({ freeInWords: true });
  expect(await askForFee()).toEqual({ status: 200, isTold: false });
});

test.each([
  ['a quotation', {}],
  ['nothing', { body: { data: null } }],
])('nobody waits for a second answer where the first is %s', async (_, answer) => {
  // The empty row sets no body of its own; the other sends null data, which still counts as an
  // answer: status 200, one request.
  backend.sandbox.answer({ path: '/mobile/quotations', ...answer });
  expect(await askForFee()).toEqual({ status: 200, isTold: false });
  expect(backend.sandbox.requests('/mobile/quotations')).toHaveLength(1);
});

// Null data alone passes above with 200, so in the first and third rows the fields beside it must
// cause the 400.
test.each([
  ['a mark beside nothing', { data: null, success: false, message: 'Closed' }],
  ['a mark in place of the quotation', { data: { statusCode: 409, message: 'Closed' } }],
  ['the word that the fare is gone', { data: null, message: 'The fare is sold out.' }],
])('%s refuses, and is told before anybody pays', async (_, body) => {
  backend.sandbox.answer({ path: '/mobile/quotations', body });
  expect(await askForFee()).toEqual({ status: 400, isTold: true });
});
