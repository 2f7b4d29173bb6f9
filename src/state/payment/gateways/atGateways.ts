import { isWithinLatestWord, mayHaveMoney, refusals } from '../move';
import { fetchFromGateway } from '../requests';
import type { MoneySource, PaymentRecord } from '../types';

// What gateways know of a payment whose end nobody else knows yet: for whoever is about to pay once more.

/** What a gateway says. `idle`: its page has opened. What is agreed to in a wallet's own app may show a minute later. */
type Word = 'begun' | 'idle' | 'refused' | 'unknown';

async function wordOn({ state, gatewayPaymentId: id }: MoneySource): Promise<Word> {
  if (state === 'closed') return 'refused';
  if (!id) return 'unknown';
  if (state === 'promised') return 'begun';
  const step = (await fetchFromGateway(id))?.paymentStep;
  if (refusals.includes(step)) return 'refused';
  return mayHaveMoney(step) ? 'begun' : 'idle';
}

const wordsOn = ({ sources }: PaymentRecord) => Promise.all(sources.map(wordOn));

/** Whether a payment's money may be on its way, though its page would open once more. */
export const isBegun = async (payment: PaymentRecord) => (await wordsOn(payment)).includes('begun');

/** Whether nobody has paid, and nobody may still do so. What was done a moment ago a gateway may not know yet. */
export const isRefused = async (payment: PaymentRecord) =>
  payment.stage === 'open' &&
  !isWithinLatestWord(payment.leftAt) &&
  // A code may be paid at a counter right now.
  payment.sources.every(({ code }) => !code) &&
  (await wordsOn(payment)).every((word) => word === 'refused');
