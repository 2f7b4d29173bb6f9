/*
 * Checks the payment methods of the sandbox data against the tables that the flow looks them up
 * in: screens, gateway identifiers, texts and return addresses. A method or address added in one
 * place but not in the other fails here, mostly with a message that names the table to complete.
 */
import { expect, test } from 'vitest';
import type { PaymentMethodConfig } from '@/core/airline/parameters';
import * as partnerPages from '@/core/constants/partnerPages';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { cardRoutes } from '@/features/common/reservation/paymentRoutes';
import { gatewayIdentifiers } from '@/state/payment/gateways/gateways';
import type { PaymentResult } from '@/state/payment/types';
import { paymentParameters } from '../../../../sandbox/data/paymentParameters';
import { dictionary } from '../../../../sandbox/texts/dictionary';
import { findMethodScreen, hasPageIn, isPaidBy } from './paymentMethodScreens';

const offered = paymentParameters('').configs_payment_methods as PaymentMethodConfig[];

test.each(offered)('$key has a page and its texts', ({ key, title = '', description = '', ...method }) => {
  const screen = findMethodScreen(key);
  expect(screen, 'It lacks its row in paymentMethodScreens.ts').toBeDefined();
  if (screen?.route === 'PaymentExternalWithIframe') {
    const identifiers = method.lookupIdentifiers?.map((identifier) => identifier.toLowerCase());
    // A method without identifiers passes, as an empty list is contained in every array.
    expect(gatewayIdentifiers, 'It lacks its row in gateways.ts').toEqual(
      expect.arrayContaining(identifiers ?? []),
    );
  }
  // Comparing the filtered list with an empty one makes a failure print the very texts that the
  // dictionary lacks.
  expect([title, description].filter((text) => !Object.hasOwn(dictionary, text))).toEqual([]);
});

test('only what has a page in the flow is offered there', () => {
  const routeNames = ['PaymentMyBooking', ...cardRoutes.map(([name]) => name)];
  const checkIn = { getState: () => ({ routeNames }) } as unknown as AnyNavigation;
  const keys = ['international_debit_card', 'paypal', 'payment_tingg_card', 'other_electronic_wallets'];
  // PayPal and the Tingg card have screens whose routes are absent from this navigator, so they
  // drop out. The wallets have no screen of their own at all, and `hasPageIn` lets such keys
  // through.
  expect(keys.filter((key) => hasPageIn(checkIn, key))).toEqual([
    'international_debit_card',
    'other_electronic_wallets',
  ]);
});

test('what was begun in one way is gone on with there only, also where the airline has one name for several', () => {
  const begunBy = (typePayment: string, identifier: string) => {
    // Only what `isPaidBy` reads is filled in: the type of the payment and the identifier of the
    // awaited transaction.
    const awaited = { paymentMethod: { identifier }, currencyAmounts: [{ totalAmount: 60 }] };
    const begun = { typePayment, data: { paymentTransactions: [awaited] } } as unknown as PaymentResult;
    return offered.filter((method) => isPaidBy(method, begun)).map(({ key }) => key);
  };
  expect(begunBy('qr_code', 'VNPAY')).toEqual(['qr_code']);
  expect(begunBy('domestic_debit_card', 'PL30')).toEqual(['domestic_debit_card']);
  // No key equals this type, so the identifier decides, which counts only for methods whose page
  // is shared.
  expect(begunBy('payment_external_3rd_party', 'TINGG')).toEqual(['payment_tingg']);
});

test('the app knows each address to which a payment page leads back: whoever comes there would find home', () => {
  const addressesIn = (value: unknown): string[] =>
    typeof value === 'string' ? [value] : Object.values(value ?? {}).flatMap(addressesIn);
  const addresses = addressesIn({ ...partnerPages });
  // Without this, the check below would also pass if no address had been found.
  expect(addresses.length).toBeGreaterThan(5);
  expect(
    addresses.filter((address) => !partnerPages.isBackFromPaying(address)),
    'They are missing from isBackFromPaying in partnerPages.ts',
  ).toEqual([]);
});
