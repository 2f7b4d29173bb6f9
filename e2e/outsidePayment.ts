import type { App } from './app';
import { findBooking } from './bookingLookup';
import { PaymentStep } from './paymentStep';

/** From a held booking to the page on which it is paid outside the app. */
export async function goAndPay(app: App, locator: string, method: string): Promise<void> {
  const { page } = app;
  await findBooking(app, locator);
  await app.button('Pay now').click();
  await new PaymentStep(app, page).accept();
  await choose(app, method);
}

/** On the payment page. */
export async function choose(app: App, method: string): Promise<void> {
  // The list moves while the header above it folds, and a click would miss.
  await app.page.getByRole('button', { name: method, exact: true }).press('Enter');
  await app.button('Confirm').click();
}

/** What happens on the page of the bank or provider. */
export const press = ({ page }: App, answer: string) =>
  page.frameLocator('iframe').getByRole('button', { name: answer, exact: true }).click();
