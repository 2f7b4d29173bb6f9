import type { App } from '@/core/airline/app';
import type { VerifiedPaymentFlag } from './types';

/** The kinds of payment, as requests name them. */
export type PaymentKind = keyof typeof App.paymentType;

interface Kind {
  /** When the money is taken: by the very request that books or changes, on a page that opens after its answer, or never. */
  charges: 'at once' | 'on a page' | 'never';
  /** Where the payment ends: with the request's answer, after which its page has nothing to wait for, or on another page. */
  ends: 'with answer' | 'elsewhere';
  /** Who gets the request. Orsina books new trips, and registers the money for changes apart; the platform does all at once. */
  requestTo: 'platform' | 'Orsina';
  /** What the backend calls it when it asks the bank whether the money is there. */
  verifiedAs?: VerifiedPaymentFlag;
}

/** What each kind of payment does. Whoever sends a request that charges `at once` a second time charges twice. */
export const paymentKinds: Readonly<Record<PaymentKind, Kind>> = {
  international_debit_card: { charges: 'at once', ends: 'with answer', requestTo: 'platform' },
  pay_later: { charges: 'never', ends: 'with answer', requestTo: 'platform' },
  // PayPal: its customer has agreed before.
  payment_third_party_transactional: { charges: 'at once', ends: 'elsewhere', requestTo: 'Orsina' },
  payment_external_3rd_party: { charges: 'on a page', ends: 'elsewhere', requestTo: 'Orsina' },
  payment_third_party: { charges: 'on a page', ends: 'elsewhere', requestTo: 'platform' },
  qr_code: {
    charges: 'on a page',
    ends: 'elsewhere',
    requestTo: 'platform',
    verifiedAs: 'paymentSuccessQRCode',
  },
  domestic_debit_card: {
    charges: 'on a page',
    ends: 'elsewhere',
    requestTo: 'platform',
    verifiedAs: 'paymentSuccessDepit',
  },
  aurel: { charges: 'on a page', ends: 'elsewhere', requestTo: 'platform' },
};

/** What a kind of payment does; nothing where a request names none, or one that this version doesn't know. */
export const rulesOf = (name: string | undefined): Kind | undefined => paymentKinds[name as PaymentKind];
