import type { TypeCall } from '@/core/constants/enums';
import { flows } from '@/core/constants/flows';
import type { PaymentMethodConfig, RemoteParameters } from './parameters';

let paymentMethods: readonly PaymentMethodConfig[] = [];

/** Reservation system's identifier of a payment method → the card brands that it takes. */
const cardTypes = new Map<string, readonly string[]>();

export function setPaymentMethods(methods: readonly PaymentMethodConfig[]): void {
  paymentMethods = methods;
}

/** The methods that the airline has switched on, in its order. */
export const getPaymentMethods = () => paymentMethods.filter(({ enabled }) => enabled);

/** The payment methods that a flow offers. */
export const getPaymentMethodsOf = (typeCall: TypeCall) =>
  getPaymentMethods().filter(
    ({ applicability }) => !applicability || applicability[flows[typeCall].payments],
  );

type BrandMapping = RemoteParameters['configs_payment_method_identifiers_card_brands_mapping'];

export function setCardTypes(mapping: BrandMapping): void {
  for (const { paymentMethodIdentifier, cardBrands } of mapping) {
    cardTypes.set(paymentMethodIdentifier, cardBrands);
  }
}

export const getCardTypes = (identifier: string) => cardTypes.get(identifier) ?? [];
