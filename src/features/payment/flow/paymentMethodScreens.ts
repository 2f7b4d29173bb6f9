import type { PaymentMethodConfig } from '@/core/airline/parameters';
import type { AnyNavigation } from '@/core/navigation/navigation';
import type { PayingRoutes } from '@/core/navigation/routes';
import { awaitedIn } from '@/state/payment/answered';
import type { PaymentResult } from '@/state/payment/types';

/** The screen for a method, and what it must know of that method where it serves several. */
type MethodScreen = {
  [Name in keyof PayingRoutes]: undefined extends PayingRoutes[Name]
    ? { route: Name; paramsOf?: undefined }
    : { route: Name; paramsOf: (method: PaymentMethodConfig) => PayingRoutes[Name] };
}[keyof PayingRoutes];

const withType = ({ key }: PaymentMethodConfig) => ({ paymentMethodType: key });

const bankPage: MethodScreen = { route: 'PaymentThirdParty', paramsOf: withType };

const gateway: MethodScreen = {
  route: 'PaymentExternalWithIframe',
  paramsOf: (method) => ({ ...withType(method), title: method.title }),
};

/** Key of a payment method → the screen that pays with it. */
const paymentMethodScreenRoutes: Record<string, MethodScreen> = {
  international_debit_card: { route: 'CreditInternational' },
  pay_later: { route: 'PaymentLater' },
  installment: { route: 'PaymentInstallment' },
  aurel: { route: 'PaymentAurel' },
  qr_code: { route: 'PaymentQR' },
  domestic_debit_card: { route: 'PaymentDebit' },
  payment_third_party: bankPage,
  bcel: bankPage,
  paypal: { route: 'PaymentPayPal', paramsOf: withType },
  payment_2c2p: gateway,
  payment_2c2potc: gateway,
  payment_netseasy: gateway,
  payment_paymongo: gateway,
  payment_paymaya: gateway,
};

/** How the keys of gateways begin that have one for each of their own ways to pay. */
const gatewayFamilies = ['payment_tingg', 'payment_waafipay'];

export function findMethodScreen(key: string): MethodScreen | undefined {
  if (Object.hasOwn(paymentMethodScreenRoutes, key)) return paymentMethodScreenRoutes[key];
  return gatewayFamilies.some((family) => key.startsWith(family)) ? gateway : undefined;
}

/**
 * Whether a payment was begun in this way. Several ways may have one identifier, and each a page of its own; where they
 * share a page, it tells them apart.
 */
export function isPaidBy({ key, lookupIdentifiers }: PaymentMethodConfig, begun: PaymentResult): boolean {
  const identifier = awaitedIn(begun.data)?.paymentMethod.identifier ?? '';
  const sharesPage = findMethodScreen(key)?.paramsOf !== undefined;
  return begun.typePayment === key || (sharesPage && lookupIdentifiers.includes(identifier));
}

/** A flow may have pages for some ways to pay only, whatever the airline offers in it. */
export function hasPageIn(navigation: Pick<AnyNavigation, 'getState'>, key: string): boolean {
  const screen = findMethodScreen(key);
  return !screen || navigation.getState().routeNames.includes(screen.route);
}
