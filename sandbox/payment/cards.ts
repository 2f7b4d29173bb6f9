import { Refusal } from '../refusal';
import type { CreditCard } from '../reservations/bookingRequest';

/** What the card's bank wants to know before it lets somebody pay. */
export type CardAuthentication = 'none' | 'silent' | 'code' | 'codeFails' | 'refused';

export interface TestCard {
  /** The identifier of the payment method that takes this card. */
  method: string;
  authentication: CardAuthentication;
  /** Why the bank doesn't pay, in the words of the payment processor. */
  refusal?: string;
  /** Whether the bank pays, but the answer is lost on the way. */
  silent?: boolean;
}

/** The cards that exist here. Any other number is refused, so that nobody tries a real one. */
const cards: Record<string, TestCard> = {
  '4111111111111111': { method: 'VI', authentication: 'none' },
  '3530111333300000': { method: 'JC', authentication: 'silent' },
  '378282246310005': { method: 'AX', authentication: 'none' },
  '5555555555554444': { method: 'MC', authentication: 'code' },
  '5200828282828210': { method: 'MC', authentication: 'codeFails' },
  '5105105105105100': { method: 'MC', authentication: 'refused' },
  '4000000000000002': {
    method: 'VI',
    authentication: 'none',
    refusal: 'Processor answered 05: do not honor',
  },
  '4000000000009995': { method: 'VI', authentication: 'none', refusal: 'AccountHasInsufficientBalance' },
  '4000000000000119': { method: 'VI', authentication: 'none', silent: true },
};

export function findCard(number: string | undefined): TestCard | undefined {
  return number && Object.hasOwn(cards, number) ? cards[number] : undefined;
}

/** Finds the card, which its bank may still refuse, or throws the refusal of the processor. */
export function readCard(
  card: CreditCard,
  method: string | undefined,
  isAuthenticated: (proof: string | undefined) => boolean,
  now: number,
): TestCard {
  const found = findCard(card.number);
  if (!found || found.method !== method) throw new Refusal(400, 'CardNumberInvalid');
  // A card is good until its month is over.
  const end = Date.UTC(2000 + Number(card.expiryYear), Number(card.expiryMonth), 1);
  if (!(end > now)) throw new Refusal(400, 'Processor answered 54: expired card');
  if (!/^\d{3,4}$/.test(card.verificationNumber ?? '')) {
    throw new Refusal(400, 'Processor answered N7: security code mismatch');
  }
  const asksForCode = found.authentication === 'code' || found.authentication === 'codeFails';
  if (asksForCode && !isAuthenticated(card.threeDSecure?.universalCardholderAuthenticationField)) {
    throw new Refusal(402, 'Processor answered 65: authentication required');
  }
  return found;
}
