import type { App } from '@/app/core/constants/app';

/** As the requests name them. */
export type PaymentKind = keyof typeof App.paymentType;

interface Kind {
  /** When the money is taken: by the very request that books or changes, on a page that opens after its answer, or never. */
  charges: 'at once' | 'on a page' | 'never';
  /**
   * Who says how it ended. Whatever they say, only what the booking shows counts; without an answer nobody knows. With
   * `answer` the pages have nothing to wait for after it.
   */
  endsBy: 'answer' | 'booking' | 'gateway' | 'bank' | 'wallet';
  /**
   * `platform`: one request to the platform does all. `reservation system`: a new trip is booked there, and what a booking
   * owes is registered there as its next payment.
   */
  requestTo: 'platform' | 'reservation system';
}

/** What each kind of payment does. Whoever sends a request that charges `at once` a second time charges twice. */
export const paymentKinds: Readonly<Record<PaymentKind, Kind>> = {
  international_debit_card: { charges: 'at once', endsBy: 'answer', requestTo: 'platform' },
  pay_later: { charges: 'never', endsBy: 'answer', requestTo: 'platform' },
  // PayPal: its customer has agreed before.
  payment_third_party_transactional: {
    charges: 'at once',
    endsBy: 'booking',
    requestTo: 'reservation system',
  },
  payment_external_3rd_party: { charges: 'on a page', endsBy: 'gateway', requestTo: 'reservation system' },
  payment_third_party: { charges: 'on a page', endsBy: 'bank', requestTo: 'platform' },
  qr_code: { charges: 'on a page', endsBy: 'bank', requestTo: 'platform' },
  domestic_debit_card: { charges: 'on a page', endsBy: 'bank', requestTo: 'platform' },
  aurel: { charges: 'on a page', endsBy: 'wallet', requestTo: 'platform' },
};

/** Requests may also come from older devices, or name none. */
export const rulesOf = (name: string | undefined): Kind | undefined => paymentKinds[name as PaymentKind];
