import type { EffectApi } from '../effects';
import { isExpected, paymentInPlay, waitingPayments } from './records';
import { settlePayment } from './settle';
import { moveOn } from './trail';
import type { MoneySource, SourceState } from './types';

// What a provider's own page says of a payment. The airline has the last word, so none of this ends a payment as paid.

function hearOfLatest(api: EffectApi, state: SourceState, reason: string) {
  const payment = paymentInPlay(api.getState());
  if (!payment) return undefined;
  // The money may still come from where it was tried before.
  const latest = payment.sources.findLast(({ begun }) => begun >= payment.begun);
  const others = payment.sources.filter((source) => source !== latest);
  const heard = Date.now();
  const begun = state === 'unanswered' ? heard : (latest ?? payment).begun;
  const sources = [...others, { ...latest, begun, state, heard }];
  const changed = { ...payment, sources, leftAt: heard, isPaidAnyway: false };
  moveOn(api, changed, reason);
  return changed;
}

/** Notes that a provider calls the payment paid. Until the airline says so, too, nobody pays again unasked. */
export const expectPayment = (api: EffectApi) =>
  void hearOfLatest(api, 'promised', 'its provider says that it was paid');

/** Notes that a provider was sent what it charges by. Whoever closes the app before the answer may have paid. */
export const awaitAnswer = (api: EffectApi) =>
  void hearOfLatest(api, 'unanswered', 'its provider was asked for the money');

/** Notes that the page is open again on which the payment is made. */
export function resumePayment(api: EffectApi): void {
  const state = paymentInPlay(api.getState())?.sources.at(-1)?.state;
  if (state && state !== 'promised') hearOfLatest(api, 'open', 'its page is open again');
}

/** Notes that a provider says that nothing was paid. As long as its page is there, the traveller may try again. */
export const noteRefusal = (api: EffectApi) =>
  hearOfLatest(api, 'refused', 'its provider says that it was refused');

/** Notes that nothing was paid on a provider's page, which is closed. */
export const noteClosed = (api: EffectApi) =>
  hearOfLatest(api, 'closed', 'nothing was paid on its page, which is closed');

/** For a provider that sends its customer back, and says that nothing was paid. Gives back whether it was paid all the same. */
export async function refusePayment(api: EffectApi): Promise<boolean> {
  // A provider that has called it paid before may only be late with its records.
  const refused = isExpected(api.getState()) ? noteRefusal(api) : noteClosed(api);
  return refused !== undefined && (await settlePayment(refused, api)).stage === 'paid';
}

/**
 * A bank's page has come back with "paid" where nobody waits for it, as in a tab of its own. It doesn't say for what, so
 * nothing is given up that may have been paid there. Gateways and banks that can be asked are asked instead.
 */
export function hearOfPaid(api: EffectApi): void {
  const isMeant = ({ state, gatewayPaymentId, bankReference }: MoneySource) =>
    (state === 'open' || state === 'refused') && !gatewayPaymentId && !bankReference;
  for (const payment of waitingPayments(api.getState()).filter(({ sources }) => sources.some(isMeant))) {
    const heard = Date.now();
    const sources = payment.sources.map((source) =>
      isMeant(source) ? { ...source, state: 'promised' as const, heard } : source,
    );
    moveOn(api, { ...payment, sources }, 'a page has come back from its bank, which says that it was paid');
  }
}
