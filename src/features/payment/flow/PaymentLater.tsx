import { PaymentPage, type PaymentPageProps } from './PaymentPage';
import { usePayment } from './usePayment';

/** Makes the booking now and has it paid for before the hold ends. */
export function PaymentLater(props: PaymentPageProps) {
  const payment = usePayment({ name: 'Paylater', kind: 'pay_later' });
  return <PaymentPage {...props} payment={payment} onConfirm={() => void payment.confirm(payment.pay)} />;
}
