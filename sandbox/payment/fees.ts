import { paymentMethods } from '../data/paymentMethods';

const cardFeeShare = 0.015;

/** What paying this way costs on top, in the units of the amount. */
export function processingFee(identifier: string | undefined, amount: number): number {
  const method = paymentMethods.find((candidate) => candidate.identifier === identifier);
  return method?.type.creditCard ? Math.round(amount * cardFeeShare) : 0;
}
