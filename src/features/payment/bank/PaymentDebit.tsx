import type { PaymentPageProps } from '../flow/PaymentPage';
import { BankPayment } from './BankPayment';

const WAY = {
  name: 'PaymentDebit',
  kind: 'domestic_debit_card',
  verifiesAfterMs: 5000,
} as const;

/** Payment with a domestic card, which the bank's page asks for. */
export const PaymentDebit = (props: PaymentPageProps) => (
  <BankPayment {...props} way={WAY} title="choose_payment_ATM" />
);
