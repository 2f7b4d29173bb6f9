export interface PaymentMethod {
  key: string;
  /** The reservation system's code, by which the app finds the screen for it. */
  identifier: string;
  description: string;
  type: { creditCard: boolean };
}

export const paymentMethods: readonly PaymentMethod[] = [
  method('VI', 'Visa', true),
  method('MC', 'Mastercard', true),
  method('JC', 'JCB', true),
  method('AX', 'American Express', true),
  method('PL', 'Pay later'),
  method('VO', 'Voucher'),
];

function method(identifier: string, description: string, creditCard = false): PaymentMethod {
  return {
    key: `payment-method-${identifier.toLowerCase()}`,
    identifier,
    description,
    type: { creditCard },
  };
}
