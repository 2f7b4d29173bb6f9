import { randomUUID } from 'node:crypto';
import type { TestCard } from './cards';

/** A card holder who is asked to prove that the card is theirs. */
export interface Authentication {
  /** The name under which the app asks for it. */
  reference: string;
  /** The token by which the bank's pages find it. */
  token: string;
  card: TestCard;
  lastDigits: string;
  /** The amount as the bank shows it once it is known: "1,250.00 USD". */
  amount: string;
  /** The language that the app was set to, which the bank's pages speak, too. */
  language: string;
  wrongCodes: number;
  /** The proof that the holder has given, which is asked for when the card pays. */
  proof?: string;
}

export type Authentications = Map<string, Authentication>;

export function startAuthentication(
  card: TestCard,
  cardNumber: string,
  language: string,
  authentications: Authentications,
): Authentication {
  const authentication: Authentication = {
    reference: randomUUID(),
    token: randomUUID(),
    card,
    lastDigits: cardNumber.slice(-4),
    amount: '',
    language,
    wrongCodes: 0,
  };
  authentications.set(authentication.reference, authentication);
  return authentication;
}

export function findByToken(token: string | null, authentications: Authentications) {
  return [...authentications.values()].find((authentication) => authentication.token === token);
}

export function isAuthenticated(proof: string | undefined, authentications: Authentications): boolean {
  return Boolean(proof) && [...authentications.values()].some((one) => one.proof === proof);
}

/**
 * Notes that the holder has proven that the card is theirs, and gives what the card's network says about it, for the payment to
 * carry.
 */
export function prove(authentication: Authentication) {
  authentication.proof = Buffer.from(authentication.reference).toString('base64').slice(0, 28);
  const isMastercard = authentication.card.method === 'MC';
  return {
    xid: Buffer.from(authentication.token).toString('base64').slice(0, 28),
    cavv: isMastercard ? '' : authentication.proof,
    ucaf: isMastercard ? authentication.proof : '',
    eci: isMastercard ? '02' : '05',
    collectionIndicator: isMastercard ? '2' : '',
    indicator: isMastercard ? 'spa' : 'vbv',
    paresStatus: 'Y',
  };
}
