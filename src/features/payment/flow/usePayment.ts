import type { App } from '@/app/core/constants/app';
import type { TypeCall } from '@/app/core/constants/enums';
import type { PaymentMethodRecord, PaymentTransaction } from '@/state/booking/types';

export type PaymentCriteria = PaymentTransaction['paymentMethodCriteria'];

export interface PaymentScreen {
  /** The screen's entry in `pagesName`. */
  name: string;
  kind: keyof typeof App.paymentType;
}

export interface Payment {
  /** The flow that the screen serves. */
  typeCall: TypeCall;
  /** Code of the content page that the screen shows in this flow. */
  pageName: string;
  /** Whether the flow has anything to pay; if not, the screen only confirms. */
  isPayment: boolean;
  /** The fee is being asked for, or the payment is under way: the pay button waits. */
  isBusy: boolean;
  /** A `FeeQuoteStatus`, or the status code of a refused quotation. */
  feeStatus: number | undefined;
  /** Pays with this method from now on, and asks for its fee. Without one nothing but vouchers is paid. */
  chooseMethod: (method: PaymentMethodRecord | undefined, criteria?: PaymentCriteria) => void;
  /** Pays at once with exactly these criteria, and leads to the success page. Repeated presses send nothing. */
  pay: (criteria?: PaymentCriteria) => void;
}
