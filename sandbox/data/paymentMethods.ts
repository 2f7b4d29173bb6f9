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
  method('PL30', 'Pay on hold'),
  method('VNPAY', 'Bank payment'),
  method('ZBPAY', 'Aurel wallet'),
  method('PP', 'PayPal'),
  method('2C2P', '2C2P'),
  method('2C2POTC', '2C2P over the counter'),
  method('TINGG', 'Tingg'),
  method('WP_MWA', 'WaafiPay'),
  // "NETSESY" and "PAYMOGO" are the reservation system's own spelling.
  method('NETSESY', 'Nets Easy'),
  method('PAYMOGO', 'PayMongo'),
  method('MAYA', 'Maya'),
  method('BCEL', 'BCEL'),
];

function method(identifier: string, description: string, creditCard = false): PaymentMethod {
  return {
    key: `payment-method-${identifier.toLowerCase()}`,
    identifier,
    description,
    type: { creditCard },
  };
}
