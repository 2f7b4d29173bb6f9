import type { External3rdPartyPaymentStep } from '@/app/core/constants/enums';
import { anyFlag, anyText, mapOf, or, record, type Shape } from '../shapes';
import type { CurrencyAmount } from './amounts';
import type { CurrencyRecord } from './reference';

export interface PaymentMethodRecord {
  key: string;
  /** The reservation system's code of the method, such as "VO" for vouchers. */
  identifier: string;
  description: string;
  type?: Record<string, boolean>;
}

export const paymentMethod: Shape<PaymentMethodRecord> = record(
  { key: anyText, identifier: anyText, description: or(anyText, '') },
  { type: mapOf(anyFlag) },
);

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
}

/** The form by which a traveller gets to a bank. */
export interface BankForm {
  postURL: string;
  postParameters: Record<string, string | undefined>;
}

/** A gateway's hosted page. */
export interface ExternalPaymentResponse {
  webPaymentUrl?: string;
  paymentExpiry?: string;
  [field: string]: unknown;
}

export interface ExternalPaymentResult {
  paymentStep: External3rdPartyPaymentStep;
  [field: string]: unknown;
}
