import { randomUUID } from 'node:crypto';
import type { TestCard } from './cards';

/** A card holder who is asked to prove that the card is theirs. */
export interface Authentication {
  /** Names it in the app's requests. */
  reference: string;
  /** Lets the bank's pages find it. */
  token: string;
  card: TestCard;
  lastDigits: string;
  /** "1,250.00 USD" as the bank shows it, once it is known. */
  amount: string;
  /** The bank's pages speak the language that the app was set to. */
  language: string;
  wrongCodes: number;
  /** Given out when the holder has proven it, and asked for when the card pays. */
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

/** The holder has proven it: what the card's network says about it, for the payment to carry. */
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
