/*
 * Plays the case in which a payment reaches the airline long after the app has given up on it.
 * `payUnheard` goes through the check-in up to the card, while `delayRequest` aborts the paying
 * request and returns a function that sends it later. Each test does something else in between,
 * then calls that function and checks what the app makes of the money.
 */
import type { Page } from '@playwright/test';
import { type App, expect } from './helpers/app';
import { addBag } from './helpers/baggage';
import { type CheckInSteps, test } from './helpers/checkInSteps';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';

/** Holds back the first such request, which reaches the airline only when the test says so; the app hears nothing of it. */
async function delayRequest(page: Page, address: RegExp) {
  let send: (() => Promise<unknown>) | undefined;
  await page.route(address, async (route) => {
    const request = route.request();
    // Once a request is held back, `send` is set, and later ones to this address go through.
    if (send) {
      await route.continue();
      return;
    }
    const [method, data, headers] = [request.method(), request.postData() ?? '', request.headers()];
    // Goes out through the page's request context, which page routes don't catch, so it isn't held
    // back again.
    send = () => page.request.fetch(request.url(), { method, data, headers });
    await route.abort();
  });
  // Looks up `send` at the time of the call, as it is still empty when this function is returned.
  // Without a request before, the call does nothing.
  return () => send?.();
}

/** Pays for a bag during the check-in, and nobody knows whether it was paid. */
async function payUnheard(app: App, checkIn: CheckInSteps, locator: string) {
  const { page } = app;
  await checkIn.findBooking(locator);
  await checkIn.chooseFlight();
  await checkIn.choosePassengers('Lan Tran');
  await addBag(app);
  await checkIn.goOn();
  await checkIn.confirm();
  await new PaymentStep(app, page).chooseCard(GOOD_CARD);
  // Has to stand before “Confirm”, which sends the request.
  const arrive = await delayRequest(page, /changeSeatsAndAncillaries$/);
  await app.button('Confirm').click();
  await app.button('Close').last().click();
  return arrive;
}

test('a question whether to leave the check-in is over once the money has come and everybody has a pass', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({ days: [1], seats: true, fare: 'Light' });
  const arrive = await payUnheard(app, checkIn, locator);
  await app.openFromMenu('Flight status');
  const question = page.getByText('This check-in isn’t finished yet.');
  // The question has to be open when the money comes, or its disappearance would prove nothing.
  await expect(question).toBeVisible();
  await arrive();
  await checkIn.expectPasses('Lan Tran');
  await expect(question).toBeHidden();
});

test('money for the first extra checks nobody in who has chosen another one since', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({ days: [1], seats: true, fare: 'Light' });
  const arrive = await payUnheard(app, checkIn, locator);
  // One step back for each screen named here.
  for (const _ of ['card', 'ways to pay', 'last look']) await page.goBack();
  await app.button(/^Priority/).click();
  await page.getByRole('checkbox', { name: /^Priority/ }).click();
  await app.button('Confirm').last().click();
  await checkIn.goOn();
  await checkIn.confirm();
  await expect(page.getByRole('heading', { name: 'What you pay' })).toBeVisible();
  // The late money is for the bag alone, while the payment now open also holds the priority chosen
  // since.
  await arrive();
  await expect(page.getByText(/What you have chosen since isn’t booked yet/)).toBeVisible();
  await app.button('Close').last().click();
  await page.goBack();
  await checkIn.goOn();
  const payment = new PaymentStep(app, page);
  await payment.chooseCard(GOOD_CARD);
  await app.button('Confirm').click();
  await checkIn.expectPasses('Lan Tran');
  const bought = sandbox.reservations()[0]?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key);
  // Both have to be among the purchases; their order and anything beside them don't matter.
  expect(bought).toEqual(expect.arrayContaining(['bag-20', 'priority']));
});
