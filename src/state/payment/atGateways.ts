import { isWithinLatestWord, mayHaveMoney } from './move';
import { readGateway } from './readings';
import type { MoneySource, PaymentRecord } from './types';

// What gateways know of a payment whose end nobody else knows yet: for whoever is about to pay once more.

type Word = 'begun' | 'nothing' | 'unknown';

async function wordOn({ state, gatewayPaymentId: id }: MoneySource): Promise<Word> {
  if (state === 'closed') return 'nothing';
  if (!id) return 'unknown';
  return state === 'promised' || mayHaveMoney((await readGateway(id))?.paymentStep) ? 'begun' : 'nothing';
}

const wordsOn = ({ sources }: PaymentRecord) => Promise.all(sources.map(wordOn));

/** Its money may be on its way, though its page would open once more. */
export const isBegun = async (payment: PaymentRecord) => (await wordsOn(payment)).includes('begun');

/** Somebody has only looked at its pages. What was done there a moment ago may not be known yet. */
export const isUntouched = async (payment: PaymentRecord) =>
  payment.stage === 'open' &&
  !isWithinLatestWord(payment.leftAt) &&
  // A code may be paid at a counter right now.
  payment.sources.every(({ code }) => !code) &&
  (await wordsOn(payment)).every((word) => word === 'nothing');
