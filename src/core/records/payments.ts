import { External3rdPartyPaymentStep } from '../constants/enums';
import {
  anyFlag,
  anyText,
  givenKey,
  givenText,
  instant,
  keyIfAny,
  mapOf,
  oneOf,
  or,
  partial,
  type Read,
  record,
  type Shape,
  words,
} from '../shapes';
import { type CurrencyAmount, currencyAmount } from './amounts';
import { recordsOf, telling } from './reading';
import type { CurrencyRecord } from './reference';

export const paymentMethod = record(
  {
    key: keyIfAny,
    /** The reservation system's code of the method, such as "VO" for vouchers. */
    identifier: anyText,
    description: words,
  },
  { type: mapOf(anyFlag) },
);
export type PaymentMethodRecord = Read<typeof paymentMethod>;

/** The form by which a traveller gets to a bank, which has signed it word by word. */
const bankForm = record({
  postURL: anyText,
  postParameters: or(mapOf(givenText) as Shape<Record<string, string | undefined>>, {}),
});
export type BankForm = Read<typeof bankForm>;

/** One payment line of a request; without a key it isn't made yet. */
export interface PaymentTransaction {
  key?: string | null;
  paymentMethod: PaymentMethodRecord;
  /** Card, voucher or client data, as the method asks for it. */
  paymentMethodCriteria?: Record<string, unknown> | null;
  currencyAmounts: {
    totalAmount: number;
    currency: CurrencyRecord | { code: string };
    exchangeRate?: number;
  }[];
  processingCurrencyAmounts?: CurrencyAmount[] | null;
  allPassengers?: boolean;
  notes?: string;
  /** Its bank, or the airline, still looks at it. */
  isPending?: true;
}

export const noMethod = { key: '', identifier: '', description: '' };

const told = {
  paymentMethod: or(record({ key: keyIfAny, identifier: words, description: words }), noMethod),
  currencyAmounts: recordsOf(currencyAmount),
};
const toldIfAny = { key: givenKey, paymentMethodCriteria: partial({ thirdParty: bankForm }) };

export const paymentTransaction: Shape<PaymentTransaction> = record(told, toldIfAny);

/** A payment as a booking lists it. */
export const bookedPayment = telling(
  record(told, { ...toldIfAny, status: anyText }),
  ({ key, paymentMethod, currencyAmounts }) => key || paymentMethod.identifier || currencyAmounts.length,
);

/** Words for a payment that stays in the booking though it has brought nothing. One that is "voidable" has brought money. */
const REFUSED = /(?:declin|refus|reject|fail|cancel|void|expir)(?!l?able|es)/i;

/** Words for a payment that is still to be made. */
const PENDING = /pending|processing|review|await|initiali[sz]|unpaid|\b(new|open|created)\b/i;

/** A listed payment by what its status says. A pending one is still to be made while the booking waits for it (`isAwaited`). */
export function asReceived(
  { status = '', ...payment }: Read<typeof bookedPayment>,
  isAwaited: boolean,
): PaymentTransaction {
  if (REFUSED.test(status)) return { ...payment, key: payment.key ?? 'refused', currencyAmounts: [] };
  if (!PENDING.test(status)) return payment;
  return isAwaited ? { ...payment, key: null } : { ...payment, isPending: true };
}

/** A gateway's hosted page, and until when it can be paid there. */
export const externalPaymentResponse = partial({ webPaymentUrl: anyText, paymentExpiry: instant });
export type ExternalPaymentResponse = Read<typeof externalPaymentResponse>;

export const externalPaymentResult = record({
  paymentStep: oneOf(...Object.values(External3rdPartyPaymentStep)),
});
export type ExternalPaymentResult = Read<typeof externalPaymentResult>;
