import { type App, expect, test } from './app';
import { findBooking } from './bookingLookup';
import { PaymentStep } from './paymentStep';

/** From a held booking to the page of a provider. */
async function goAndPay(app: App, locator: string, method: string): Promise<void> {
  const { page } = app;
  await findBooking(app, locator);
  await app.button('Pay now').click();
  await new PaymentStep(app, page).accept();
  await choose(app, method);
}

async function choose(app: App, method: string): Promise<void> {
  await app.page.getByRole('button', { name: method, exact: true }).click();
  await app.button('Confirm').click();
}

/** What happens on the provider's page. */
const press = ({ page }: App, answer: string) =>
  page.frameLocator('iframe').getByRole('button', { name: answer, exact: true }).click();

const ways = [
  { method: '2C2P', identifier: '2C2P' },
  { method: 'Cash at a counter', identifier: '2C2POTC' },
  { method: 'Tingg', identifier: 'TINGG' },
  { method: 'WaafiPay', identifier: 'WP_MWA' },
  { method: 'Nets Easy', identifier: 'NETSESY' },
  { method: 'PayMongo', identifier: 'PAYMOGO' },
  { method: 'Maya', identifier: 'MAYA' },
  { method: 'BCEL', identifier: 'BCEL' },
  { method: 'PayPal', identifier: 'PP', answer: 'Pay with PayPal' },
];

for (const { method, identifier, answer = 'Pay' } of ways) {
  test(`a held booking is paid with ${method}`, async ({ app, sandbox }) => {
    const { locator } = sandbox.book({ status: 'held' });
    await goAndPay(app, locator, method);
    await press(app, answer);
    await expect(app.button('Done')).toBeVisible({ timeout: 15_000 });
    const [booking] = sandbox.reservations();
    expect(booking?.paymentTransactions.map(({ paymentMethod }) => paymentMethod.identifier)).toEqual([
      identifier,
    ]);
    expect(booking?.bookingInformation.hold).toBeNull();
  });
}
