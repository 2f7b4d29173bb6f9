import { type App, expect } from './app';
import { findBooking } from './bookingLookup';
import { PaymentStep } from './paymentStep';

/** Goes from a held booking to the page on which it is paid outside the app. */
export async function goAndPay(app: App, locator: string, method: string): Promise<void> {
  const { page } = app;
  await findBooking(app, locator);
  await app.button('Pay now').click();
  await new PaymentStep(app, page).accept();
  await choose(app, method);
}

/** Makes a new booking, from the empty home page, and goes on to the page on which it is paid outside the app. */
export async function bookAndPay(app: App, method: string): Promise<void> {
  const payment = new PaymentStep(app, app.page);
  await payment.reach();
  await payment.accept();
  await choose(app, method);
}

/** Waits until no dialog is there: one that fades away keeps the focus and takes what is pressed below it. */
const untilNoDialog = ({ page }: App) => expect(page.getByRole('dialog')).toHaveCount(0);

/** Opens a way to pay on the payment page. */
export async function openMethod(app: App, method: string): Promise<void> {
  await untilNoDialog(app);
  // A key opens it: a press where the agreement was ticked just now would pass for the second half of a double one. What a way
  // to pay costs follows its name.
  await app.button(new RegExp(`^${method}(,|$)`)).press('Enter');
}

/** Opens a way to pay, and goes on to the page of the bank or provider. */
export async function choose(app: App, method: string): Promise<void> {
  const confirm = app.button('Confirm');
  // Back from another one, the page first looks whether it has been paid; and what is left still slides away.
  await expect(async () => {
    // What was begun there opens by itself.
    if (await app.page.locator('iframe').isVisible()) return;
    if (!(await confirm.isVisible())) await openMethod(app, method);
    await confirm.click({ timeout: 5000 });
  }).toPass();
}

/** Answers as on the page of the bank or provider, but elsewhere, as in the bank's own app: the page stays as it is. */
export async function answerElsewhere({ page }: App, answer: 'late' | 'stay'): Promise<void> {
  const address = (await page.locator('iframe').getAttribute('src')) ?? '';
  await page.request.post(address, { form: { answer }, maxRedirects: 0 });
}

/** Presses a button on the page of the bank or provider, in its frame or in a window of its own. */
export async function press(app: App, answer: string): Promise<void> {
  const { page } = app;
  await untilNoDialog(app);
  // Right after "Confirm" a press on the same spot counts as its second half.
  await page.waitForTimeout(400);
  // The bank's window is the only other page: other tabs have nothing to do with it.
  const findWindow = async () => {
    const windows = page.context().pages();
    const openers = await Promise.all(windows.map((other) => other.opener()));
    return windows.find((_, place) => openers[place] === page);
  };
  const frame = page.locator('iframe');
  await expect.poll(async () => (await findWindow()) !== undefined || (await frame.count()) > 0).toBe(true);
  const provider = (await findWindow()) ?? frame.contentFrame();
  await provider.getByRole('button', { name: answer, exact: true }).click();
}

/** Opens by itself a page that refuses to stand in a frame, which the app can't see. */
export const openAlone = ({ page }: App) => page.getByRole('link', { name: /^Nothing to see\?/ }).click();
